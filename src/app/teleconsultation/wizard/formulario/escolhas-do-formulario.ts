/*
 * Keeps the choices of the form in signals that feed each other: the specialty makes the filter,
 * the filter loads the services, and the service loads the types of care. A new list resets the
 * choice made from it, so a choice from an old list doesn't survive. `falha` reads the whole chain
 * and names the first thing that is still missing. The fields call `inject`, so an object of this
 * class has to be created in an injection context.
 */
import { type Resource, type Signal, computed, inject, linkedSignal } from '@angular/core';
import { map, of } from 'rxjs';

import { consultaPor, listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import type { FiltroServicoTeleconsulta } from '../models/escolhas';
import { AtendimentoTipoService } from '../services/atendimento-tipo-service';
import { EspecialidadeService } from '../services/especialidade-service';
import { ServicoService } from '../services/servico-service';
import { MEDICO_DE_REFERENCIA, SharedTeleconsultaService } from '../shared-teleconsulta-service';
import type { SolicitacaoEmAndamento } from '../solicitacao-em-andamento';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';

const CENTRAL = 'Desculpe! Favor entrar em contato com a central de marcação.';
const NAO_CARREGOU = 'Não foi possível carregar o que falta escolher. Tente novamente.';

/**
 * The choice of specialty, service and type of care for a request. Each list depends on the choice before it.
 */
export class EscolhasDoFormulario {
  private readonly atendimentoTipoService = inject(AtendimentoTipoService);
  private readonly especialidadeService = inject(EspecialidadeService);
  private readonly integracao = inject(TeleconsultaIntegracao);
  private readonly servicoService = inject(ServicoService);
  private readonly shared = inject(SharedTeleconsultaService);
  private readonly solicitacao: SolicitacaoEmAndamento;
  private readonly tipo: Signal<{ tipoSolicitacao?: string; tipoAtendimento?: string }>;

  constructor(solicitacao: SolicitacaoEmAndamento, tipo: EscolhasDoFormulario['tipo']) {
    // The field initializers run before this body. They may therefore read `solicitacao` and
    // `tipo` just inside functions that are called later.
    this.solicitacao = solicitacao;
    this.tipo = tipo;
  }

  /**
   * A getter, because a field would be initialized before `solicitacao` is set.
   */
  private get para(): PessoaDoPedido {
    return this.solicitacao.para;
  }

  readonly imediata = computed(() => this.tipo().tipoAtendimento === 'imediata');

  readonly especialidades = recurso({
    // Every signal read here is a reason to load again: another patient or another `tipo` gives
    // new params. Without a patient there is nothing to ask for.
    params: () => {
      const pessoa = this.solicitacao.para.pessoa();
      return (
        pessoa && {
          idade: TeleconsultaUtils.idadePorDataNascimento(pessoa.dataNascimento),
          ...this.tipo(),
          planoPersonal: this.solicitacao.planoPersonal,
          sexo: pessoa.sexo,
          carteira: pessoa.numeroCarteira,
        }
      );
    },
    // With the integration the specialties are already at hand and no request is sent. If it
    // brought none, the list is empty.
    stream: ({ params }) =>
      this.integracao.iniciarIntegracao
        ? of(this.integracao.prestador.especialidades ?? [])
        : this.para
            .pedir(() => this.especialidadeService.obterEspecialidades(params))
            .pipe(map(exigirLista)),
  });
  /**
   * Starts with the specialty selected in the integration, if the list has it. The member's choice
   * replaces it until the list changes.
   */
  readonly especialidade = linkedSignal(() =>
    listaDe(this.especialidades).find(({ codigo }) =>
      mesmoCodigo(codigo, this.integracao.prestador.especialidadeSelecionada?.codigo),
    ),
  );

  /**
   * Undefined switches off both lists below. That is the case without a specialty, for an
   * immediate consultation, and where the configuration shows no services.
   */
  private readonly filtro = computed((): FiltroServicoTeleconsulta | undefined => {
    const especialidade = this.especialidade();
    if (!especialidade || this.imediata() || !this.shared.configuracao().exibirServico)
      return undefined;
    const [pessoa, plano] = [this.para.pessoa(), this.para.plano()];
    // The birth date is cut to its day: "1980-05-07T00:00:00" becomes "1980-05-07".
    return {
      especialidadeCodigo: especialidade.codigo,
      tipoSolicitacao: this.tipo().tipoSolicitacao,
      sexo: pessoa?.sexo,
      dataNascimento: pessoa?.dataNascimento?.slice(0, 10),
      especialidadeDescricao: especialidade.descricao,
      codigoPlano: plano?.codigoRegistroAns,
      descricaoPlano: plano?.nomeProdutoAns,
      nrCarteira: pessoa?.numeroCarteira,
      codigoEncaminhamento: especialidade.codigoEncaminhamento,
      personal: this.solicitacao.planoPersonal,
    };
  });

  readonly servicos = consultaPor(
    () => this.filtro(),
    (filtro) => this.para.pedir(() => this.servicoService.obterServicos(filtro)),
    exigirLista,
  );
  /**
   * A single service is chosen for the member; with two or more they have to pick one.
   */
  readonly servico = linkedSignal(() => unico(this.servicos));

  readonly atendimentosTipos = consultaPor(
    () => {
      // Compared with undefined, so that a service whose code is 0 or an empty text still loads
      // its types of care.
      const [servico, filtro] = [this.servico()?.codigo, this.filtro()];
      return servico !== undefined && filtro ? { servico, filtro } : undefined;
    },
    ({ servico, filtro }) =>
      this.para.pedir(() => this.atendimentoTipoService.obterAtendimentosTipos(servico, filtro)),
    exigirLista,
  );
  readonly atendimentoTipo = linkedSignal(() => unico(this.atendimentosTipos));

  /** The type of care for a return visit, if the back end offers one in place of the chosen first visit. */
  readonly retorno = computed(() =>
    mesmoCodigo(this.atendimentoTipo()?.codigo, 1) &&
    !mesmoCodigo(this.especialidade()?.codigo, MEDICO_DE_REFERENCIA)
      ? listaDe(this.atendimentosTipos).at(1)
      : undefined,
  );

  /** The message that tells what is still missing. Undefined if the member can go on. */
  falha(): string | undefined {
    // The order follows the form, so the member is told of the first gap. An immediate
    // consultation needs no more than the specialty.
    if (!this.especialidade()) return 'Selecione uma especialidade para prosseguir';
    if (this.imediata()) return undefined;
    const { obrigatoriedadeServico, obrigatoriedadeTipoAtendimento } = this.shared.configuracao();
    const naoCarregou = [this.servicos, this.atendimentosTipos].some((lista) => lista.error());
    // What to say if a required list has no options: try again after a failed load, otherwise call
    // the booking centre. With the simple integration it is undefined, and the member may go on
    // without a choice.
    const semOpcoes = naoCarregou
      ? NAO_CARREGOU
      : this.shared.integracaoSimples()
        ? undefined
        : CENTRAL;
    // If services are required but the list came back empty, the simple integration leaves
    // `semOpcoes` undefined and the check falls through to the type of care. In the other cases
    // the member is stopped here.
    if (obrigatoriedadeServico && !this.servico()) {
      if (listaDe(this.servicos).length) return 'Selecione um serviço para prosseguir';
      if (semOpcoes) return semOpcoes;
    }
    if (obrigatoriedadeTipoAtendimento && !this.atendimentoTipo()) {
      return listaDe(this.atendimentosTipos).length
        ? 'Selecione um tipo de atendimento para prosseguir'
        : semOpcoes;
    }
    return undefined;
  }
}

/**
 * The sole item of a list. Undefined for an empty list as well as for several items.
 */
function unico<T>(lista: Resource<T[] | undefined>): T | undefined {
  const itens = listaDe(lista);
  return itens.length === 1 ? itens[0] : undefined;
}
