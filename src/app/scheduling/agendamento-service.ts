import { Service, inject } from '@angular/core';
import { map } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { exigirResposta, somente } from '#core/http/dados-da-resposta';
import { TipoJornada } from '#core/models/tipo-jornada';
import type {
  AgendaProfissional,
  Agendamento,
  ClinicalStaff,
  ElegibilidadeAOL,
  Especialidade,
  OpcaoSexo,
  Paciente,
  PlanoBeneficiario,
  ResultadoBuscaProfissionais,
  StatusAgendamento,
  TipoProfissional,
  ValidacaoAgendamento,
} from './agendamento';
import type {
  BuscaDetalhesProfissional,
  BuscaEspecialidades,
  BuscaProfissionais,
  BuscaReagendamento,
  BuscaValidacoes,
  SolicitacaoAgendamento,
} from './pedidos';

const CAMINHO = 'Produto/dezeviz/saude/agendamentos';

/** The general loading sign and the general error window show unless switched off here. */
type Flags = [hideloading?: boolean, hideError?: boolean];

/**
 * The insurer's online booking: consultations in person and by video, and collections at home. Nothing is
 * cached.
 */
@Service()
export class AgendamentoService {
  private readonly api = inject(ApiService);

  getStatus(...flags: Flags): Resposta<StatusAgendamento[]> {
    return this.api.ler('Cms/dezeviz/saude/agendamentos/status', opcoes(flags));
  }

  getAgendamentos(carteira: string, ...flags: Flags): Resposta<Agendamento[]> {
    return this.get(CAMINHO, flags, { carteira });
  }

  getAgendamentosAnteriores(carteira: string, ...flags: Flags): Resposta<Agendamento[]> {
    return this.get(`${CAMINHO}/anteriores`, flags, { carteira });
  }

  putConfirmarPresenca(agendamento: Agendamento, ...flags: Flags): Resposta<unknown> {
    return this.api.mudar(`${CAMINHO}/confirmacao-presenca`, agendamento, opcoes(flags));
  }

  putCancelar(agendamento: Agendamento, ...flags: Flags): Resposta<unknown> {
    return this.api.mudar(`${CAMINHO}/desmarcacao`, agendamento, opcoes(flags));
  }

  getPacientes(...flags: Flags): Resposta<Paciente[]> {
    return this.get<Paciente[]>(`${CAMINHO}/pacientes`, flags).pipe(
      map(somente(({ codigo, pessoa }) => codigo && pessoa)),
    );
  }

  getTiposProfissionais(
    formaAtendimento: number,
    jornada: number = TipoJornada.Geral,
    ...flags: Flags
  ): Resposta<TipoProfissional[]> {
    return this.get(`${CAMINHO}/tipos-profissionais`, flags, { jornada, formaAtendimento });
  }

  getEspecialidades(
    carteira: string,
    cpf: string,
    codTipoProfissional: number,
    formaAtendimento: number,
    ...flags: Flags
  ): Resposta<Especialidade[]> {
    const tipo = `tipos-profissionais/${codTipoProfissional}/${formaAtendimento}`;
    return this.get(`${CAMINHO}/${segmentos(carteira, cpf)}/${tipo}/especialidades`, flags);
  }

  postEspecialidades(busca: BuscaEspecialidades, ...flags: Flags): Resposta<Especialidade[]> {
    return this.consultar(`${CAMINHO}/especialidades`, busca, flags);
  }

  getClinicas(
    carteira: string,
    codEspecialidade: string | number,
    ...flags: Flags
  ): Resposta<unknown[]> {
    return this.get(
      `${CAMINHO}/${segmentos(carteira)}/especialidades/${segmentos(codEspecialidade)}/clinicas`,
      flags,
    );
  }

  getOpcoesSexo(...flags: Flags): Resposta<OpcaoSexo[]> {
    return this.get(`${CAMINHO}/opcoes-sexo`, flags);
  }

  /** `data` is the URL of a video consultation. */
  getLinkConsulta(
    idHorario: number,
    desCodigoHorarioIntegracao?: string,
    desCnpj?: string,
    ...flags: Flags
  ): Resposta<string> {
    return this.get(`${CAMINHO}/url-atendimento/${idHorario}`, flags, {
      ...(desCnpj && { desCnpj }),
      ...(desCodigoHorarioIntegracao && { desCodigoHorarioIntegracao }),
    });
  }

  postBuscaProfissionais(
    busca: BuscaProfissionais,
    ...flags: Flags
  ): Resposta<ResultadoBuscaProfissionais> {
    return this.consultar(`${CAMINHO}/profissionais/busca`, busca, flags);
  }

  postBuscaDetalhesProfissional(
    busca: BuscaDetalhesProfissional,
    ...flags: Flags
  ): Resposta<AgendaProfissional> {
    return this.consultar(`${CAMINHO}/profissionais/detalhes`, busca, flags);
  }

  postBuscaReagendamentoProfissional(
    busca: BuscaReagendamento,
    ...flags: Flags
  ): Resposta<AgendaProfissional> {
    return this.consultar(`${CAMINHO}/profissionais/reagendamento`, busca, flags);
  }

  /** Without alerts the answer may have no `data`. */
  postBuscaValidacoes(busca: BuscaValidacoes, ...flags: Flags): Resposta<ValidacaoAgendamento> {
    return this.consultar<ValidacaoAgendamento | null>(`${CAMINHO}/validacoes`, busca, flags).pipe(
      map((resposta) => ({ ...resposta, data: exigirResposta(resposta) ?? {} })),
    );
  }

  postAgendamento(solicitacao: SolicitacaoAgendamento, ...flags: Flags): Resposta<unknown> {
    return this.api.enviar(CAMINHO, solicitacao, opcoes(flags));
  }

  /** Whether the member's group may book consultations by video. */
  getConsultaExibicao(hideloading = false, hideError = true): Resposta<boolean> {
    return this.get(`${CAMINHO}/telemedicina/statusExibicao`, [hideloading, hideError]);
  }

  getPlanoBeneficiario(codigo: string, cpf: string): Resposta<PlanoBeneficiario> {
    return this.get(`${CAMINHO}/beneficiario/${segmentos(codigo, cpf)}`);
  }

  /** The specialties that the person may book with a provider of the guide. */
  getAutenticacaoAOL(
    cpf: string,
    carteirinha?: string | null,
    searchId?: string | number | null,
  ): Resposta<{ elegibilidades?: ElegibilidadeAOL[] | null }> {
    return this.get(`${CAMINHO}/loginAOL/${segmentos(cpf)}`, [], {
      carteirinha: carteirinha ?? '',
      searchId: searchId ?? '',
    });
  }

  getProfissionaisClinicalStaff(
    cpf: string,
    codigoBusca: string | number,
    codeTop: string | number,
    carteira: string,
  ): Resposta<{ clinicalStaff: ClinicalStaff }[]> {
    return this.get(
      `${CAMINHO}/clinical-staff/profissionais/${segmentos(cpf, carteira, codigoBusca, codeTop)}`,
    );
  }

  private get<T>(
    caminho: string,
    flags: Flags = [],
    params: Record<string, string | number> = {},
  ): Resposta<T> {
    return this.api.ler(caminho, { ...opcoes(flags), params });
  }

  private consultar<T>(caminho: string, busca: object, flags: Flags): Resposta<T> {
    return this.api.consultar(caminho, busca, opcoes(flags));
  }
}

function opcoes([hideloading = false, hideError = false]: Flags) {
  return { headers: semAvisos(hideloading, hideError) };
}
