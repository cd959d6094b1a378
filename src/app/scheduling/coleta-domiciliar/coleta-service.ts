/*
 * Finds the agenda for a sample collection at the member's address, and builds the request that
 * books it. buscarAgenda makes three calls in a row, for the specialty, the team and the team's
 * details, and each needs the answer of the one before. solicitacaoDeColeta makes no call: it
 * joins the chosen booking, the address and the attached files.
 */
import { Service, inject } from '@angular/core';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosDe } from '#core/http/dados-da-resposta';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { AgendaProfissional, Paciente } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { type Marcacao, buscaDetalhes, solicitacaoBasica } from '../marcacao';
import { ModalidadeAtendimento } from '../modalidade-atendimento';
import type { BuscaProfissionais, SolicitacaoAgendamento } from '../pedidos';
import { TipoConsulta } from '../tipo-consulta';
import type { LugarDaColeta } from './endereco-da-coleta-component';

/**
 * Spread into both the specialty call and the team search, so that the two ask for the same kind
 * of booking.
 */
const COLETA = {
  codigoTipoProfissional: 1,
  formaAtendimento: ModalidadeAtendimento.Presencial,
  tipoAtendimento: TipoConsulta.ColetaExames,
};

@Service()
export class ColetaService {
  private readonly agendamentoService = inject(AgendamentoService);

  /** The agenda of the team that collects samples at this address. Undefined if no team goes there. */
  async buscarAgenda(
    { codigo: carteira, pessoa }: Paciente,
    lugar: LugarDaColeta,
  ): Promise<AgendaProfissional | undefined> {
    const especialidades = await dadosDe(
      this.agendamentoService.postEspecialidades(
        { ...COLETA, carteira, cpf: pessoa.cpf },
        ...SEM_AVISOS,
      ),
    );
    const especialidade = especialidades?.at(0);
    // An empty list gives undefined here too, and without a specialty the team search can't be
    // filled in.
    if (!especialidade) return undefined;

    const busca: BuscaProfissionais = {
      ...COLETA,
      carteira,
      descricaoTipoProfissional: 'Médico',
      latitude: lugar.latitude,
      longitude: lugar.longitude,
      cepClienteMarcacao: lugar.cep,
      codigoEspecialidade: especialidade.codEspecialidade,
      descricaoEspecialidade: especialidade.desEspecialidade,
      sexoProfissional: '',
    };
    const resultado = await dadosDe(
      this.agendamentoService.postBuscaProfissionais(busca, ...SEM_AVISOS),
    );
    const equipe = resultado?.listaResultadosPesquisa?.at(0);
    if (!resultado || !equipe) return undefined;

    const agenda = await dadosDe(
      this.agendamentoService.postBuscaDetalhesProfissional(
        buscaDetalhes(carteira, equipe, resultado),
        ...SEM_AVISOS,
      ),
    );
    // An empty list of dates is truthy, so it still gives an agenda and not undefined. The team
    // and its first place come after the spread, so they replace what the details carry under the
    // same names.
    return agenda?.listaDatasComHorarios
      ? { ...agenda, profissional: equipe, local: equipe.listaLocais?.at(0) }
      : undefined;
  }
}

/**
 * Copies the address field by field, which keeps latitude and longitude out of enderecoColeta. A
 * file without a url adds nothing to fotos: of three files with one url missing, two urls are
 * sent.
 */
export function solicitacaoDeColeta(
  marcacao: Marcacao,
  lugar: LugarDaColeta,
  arquivos: readonly ArquivoAnexado[],
): SolicitacaoAgendamento {
  const { cep, endereco, numero, complemento, referencia, cidade, bairro, uf } = lugar;
  return {
    ...solicitacaoBasica(marcacao),
    cepClienteMarcacao: cep,
    fotos: arquivos.flatMap(({ url }) => url ?? []),
    dadosColetaExames: {
      enderecoColeta: { cep, endereco, numero, complemento, referencia, cidade, bairro, uf },
    },
  };
}
