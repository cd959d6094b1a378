import { Service, inject } from '@angular/core';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';
import type {
  ChaveDaConsulta,
  ConsultaProfissional,
  DadosUsuarioTeleconsulta,
  SolicitacaoConsultaProfissional,
} from './consulta-profissional';

/** The feature to which the CMS sections for doctors' teleconsultations belong. */
export const FUNCIONALIDADE = 71;

const RAIZ = 'profissional/teleconsulta/';
const headers = semAvisos(false);

/** A doctor's teleconsultations. An answer with a `mensagem` is a refusal, which its page shows. */
@Service()
export class TeleconsultaProfissionalService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly api = inject(ApiService);

  /**
   * Whether the doctor may conclude a consultation. Also true if the CMS sections can't be loaded, since there
   * is no other place to do it.
   */
  async podeConcluir(): Promise<boolean> {
    const secoes = await this.areaSecaoService.obterSecoes(false, AreaInternaApp.PROFISSIONAL);
    if (!secoes) return true;
    return !!configuracaoDaSecao<{ exibirBotaoDeConcluirTeleconsulta: boolean }>(
      secoes.data,
      FUNCIONALIDADE,
    ).exibirBotaoDeConcluirTeleconsulta;
  }

  solicitarConsulta(solicitacao: SolicitacaoConsultaProfissional): Resposta<unknown> {
    return this.api.enviar(`${RAIZ}nova-consulta`, solicitacao, { headers });
  }

  obterConsultas(): Resposta<ConsultaProfissional[]> {
    return this.api.ler(`${RAIZ}consultas`, { headers });
  }

  obterConsulta(
    { agendamentoId, ...params }: ChaveDaConsulta,
    hideLoading = false,
  ): Resposta<ConsultaProfissional> {
    const headers = semAvisos(hideLoading, false);
    return this.api.ler(`${RAIZ}${segmentos(agendamentoId)}`, { params, headers });
  }

  /** Loads without a loading sign, since the doctor is typing in the form. */
  obterDadosUsuario(carteira: string): Resposta<DadosUsuarioTeleconsulta> {
    return this.api.emSilencio.ler(`${RAIZ}dados-usuario/${segmentos(carteira)}`);
  }

  concluirAtendimento(conclusao: { numeroGuiaOperadora?: string }): Resposta<boolean> {
    return this.api.enviar(`${RAIZ}finalizar-consulta`, conclusao, { headers });
  }

  getSituacoesTeleconsulta(): Resposta<BadgeSituacaoTeleconsulta[]> {
    return this.api.emSilencio.lerDoCache(`${RAIZ}badges-situacao`);
  }
}

export function badgeDaConsulta({ motivoGlosa }: ConsultaProfissional): StatusBadgeConfig {
  return motivoGlosa
    ? { text: 'Negada', icon: 'fal fa-exclamation-circle', dezevizType: 'danger' }
    : { text: 'Autorizada', icon: 'fal fa-check', dezevizType: 'success' };
}
