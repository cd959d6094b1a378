/*
 * Builds a new request from an existing booking and hands back a function that opens the agenda
 * with it. The lookups depend on each other, so they run in order: the patient, the units, the
 * doctors of these units, then the consent term for a visit in person. The shared request is
 * started after them, when a missing patient or a refused answer has already ended the call. The
 * caller decides when to run the returned function, which holds the prepared request.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { exigirDados, exigirLista } from '#core/http/dados-da-resposta';
import { EscritaRecusada } from '#core/http/desfecho';
import type { Beneficiario } from '#core/models/beneficiario';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { REAGENDAMENTO } from '../agenda/pedido-na-agenda';
import type { AtendimentoTeleconsulta } from '../models/atendimento-teleconsulta';
import type { UnidadeTeleconsulta } from '../models/escolhas';
import type { SolicitacaoTeleconsulta } from '../models/solicitacao-teleconsulta';
import { pacienteDoPedido } from '../paciente-do-pedido';
import { BeneficiarioService } from '../services/beneficiario-service';
import { MedicoService } from '../services/medico-service';
import { TermoConsentimentoService } from '../services/termo-consentimento-service';
import { UnidadeService } from '../services/unidade-service';
import { MEDICO_DE_REFERENCIA, SharedTeleconsultaService } from '../shared-teleconsulta-service';

/** Turns an existing booking into a request, so that the agenda page can move it. */
@Service()
export class ReagendamentoService {
  private readonly beneficiarioService = inject(BeneficiarioService);
  private readonly medicoService = inject(MedicoService);
  private readonly shared = inject(SharedTeleconsultaService);
  private readonly termoService = inject(TermoConsentimentoService);
  private readonly unidadeService = inject(UnidadeService);

  /**
   * Returns a function that opens the agenda. Fails, and changes nothing, if some of the data for it can't be
   * loaded.
   */
  async preparar(
    atendimento: AtendimentoTeleconsulta,
    online: boolean,
  ): Promise<() => Promise<boolean>> {
    // The specialty falls back to an empty code and text, as later calls need a value. The service
    // and the doctor's name may stay undefined.
    const {
      especialidadeCodigo = '',
      especialidadeDescricao = '',
      servicoCodigo,
      servicoDescricao,
      profissionalNome,
    } = atendimento;
    const tipoSolicitacao = online ? 'naoPresencial' : 'presencial';
    const pessoa = this.shared.daFamilia(atendimento.numeroCarteira);
    if (!pessoa) {
      // A message can open a consultation of any plan, also of one that isn't selected in the app.
      const mensagem = 'Para reagendar, escolha antes o plano do paciente na lista de consultas.';
      // Thrown before the first request is sent, so nothing has to be undone.
      throw new EscritaRecusada({ data: null, mensagem });
    }

    // The units have to come first: their codes limit the search for doctors below.
    const credenciados = await this.credenciados(pessoa, especialidadeCodigo);
    const medicos = await firstValueFrom(
      this.medicoService.obterMedicos(
        { medico: profissionalNome, especialidade: especialidadeCodigo },
        {
          tipoSolicitacao,
          credenciados: credenciados.map(({ codigo }) => codigo),
          codigoServico: servicoCodigo,
          codigoTipoAtendimento: REAGENDAMENTO,
          sexo: pessoa.sexo,
          dataNascimento: pessoa.dataNascimento,
          nrCarteira: pessoa.numeroCarteira,
        },
      ),
    );
    // An online consultation needs the member's own consent. The confirmation page asks for it before it sends
    // the request.
    const termo = online
      ? undefined
      : exigirDados(await firstValueFrom(this.termoService.buscarTermoConsentimento()));
    // The arguments are evaluated before `iniciar` runs, so `exigirLista` rejects a refused list
    // of doctors while the shared request is still untouched. Names are compared without outer
    // spaces: "Ana " in the booking finds "Ana" in the list. If no name matches, `medico` is
    // undefined.
    const solicitacao = await this.shared.iniciar(pessoa, {
      reagendar: true,
      tipoAgendamento: 'agendada',
      atendimentoTipo: {
        codigo: atendimento.tipoAtendimentoCodigo,
        descricao: atendimento.tipoAtendimentoDescricao,
      },
      especialidade: {
        codigo: especialidadeCodigo,
        descricao: especialidadeDescricao,
        credenciados,
      },
      unidades: credenciados,
      medico: exigirLista(medicos).find(({ nome }) => nome?.trim() === profissionalNome?.trim()),
      servico: {
        codigo: servicoCodigo,
        descricao: servicoDescricao,
        codigoEspecialidade: especialidadeCodigo,
      },
      consulta: consultaExistente(atendimento, pessoa),
    });
    // Undefined for an online consultation, where the term wasn't loaded.
    solicitacao.termo = termo;
    return () => this.shared.abrir('selecao-agenda', { tipoSolicitacao }, solicitacao);
  }

  /**
   * Gives the places where the booking can be moved to, in one shape for both sources: the places
   * of the reference doctor, or the units of the specialty.
   */
  private async credenciados(
    pessoa: Beneficiario,
    especialidade: Codigo,
  ): Promise<UnidadeTeleconsulta[]> {
    const { validarPlanoPersonal, totalMedicosExibicao, limiteDiasAtendimento } =
      this.shared.configuracao();
    // The chain stops at the first condition that fails, so the plan is looked up just for the
    // reference doctor's specialty and with the check switched on. An empty answer leads to the
    // ordinary units.
    const deReferencia =
      validarPlanoPersonal &&
      mesmoCodigo(especialidade, MEDICO_DE_REFERENCIA) &&
      (await firstValueFrom(this.beneficiarioService.planoEhPersonal(pessoa.codigoProduto ?? '')))
        .data;
    if (deReferencia) {
      const locais = await firstValueFrom(
        this.medicoService.obterLocalMedicoReferencia(
          pessoa.numeroCarteira,
          totalMedicosExibicao,
          limiteDiasAtendimento,
        ),
      );
      return exigirLista(locais).map(({ codigoLocal, nomeLocal, endereco }) => ({
        codigo: codigoLocal,
        descricao: nomeLocal,
        endereco,
      }));
    }
    const unidades = await firstValueFrom(this.unidadeService.obterUnidades(especialidade));
    // What remains of a unit after its code and description becomes the address, with `uf`
    // repeated as `estado`: a unit with `uf` "SP" gets an address with both `uf` and `estado`
    // "SP".
    return exigirLista(unidades).map(({ codigo, descricao, ...endereco }) => ({
      codigo,
      descricao,
      endereco: { ...endereco, estado: endereco.uf },
    }));
  }
}

/** The data of the existing booking that the agenda doesn't replace. */
function consultaExistente(
  atendimento: AtendimentoTeleconsulta,
  pessoa: Beneficiario,
): SolicitacaoTeleconsulta {
  const {
    agendamentoId,
    email,
    telefoneCelular,
    tipo,
    unidadeCodigo,
    unidadeDescricao,
    unidadeEndereco,
    numeroGuiaOperadora,
  } = atendimento;
  // Read once, so that `data` and `dataCriacao` are the same moment, in UTC.
  const agora = new Date().toISOString();
  // `numeroAgendamentoMv` stands in for the external id if that is null or undefined; an empty
  // text is kept as it is.
  return {
    modulo: '',
    agendamentoId,
    agendaSistemaExternoId: atendimento.agendaSistemaExternoId ?? atendimento.numeroAgendamentoMv,
    observacoes: '',
    paciente: pacienteDoPedido(pessoa, { email, telefoneCelular }),
    tipo,
    unidadeCodigo,
    unidadeDescricao,
    unidadeEndereco,
    numeroGuiaOperadora,
    codigoServico: atendimento.servicoCodigo,
    descricaoServico: atendimento.servicoDescricao,
    data: agora,
    dataCriacao: agora,
  };
}
