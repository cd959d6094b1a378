import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { AreaSecaoService } from '../../core/cms/area-secao-service';
import { configuracaoDaSecao } from '../../core/cms/configuracao-da-secao';
import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';
import { AreaInternaApp } from '../../core/models/area-interna-app';
import type { StatusBadgeConfig } from '../../ui/display/cards/status-badge/status-badge-component';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';
import type {
  ConsultaProfissional,
  DadosUsuarioTeleconsulta,
  SolicitacaoConsultaProfissional,
} from './consulta-profissional';

type Resposta<T> = Observable<ApiResponse<T | null>>;

export const TELECONSULTA_PROFISSIONAL = '/professional/teleconsulta/historico';

/** The sections of doctors' teleconsultations. */
export const FUNCIONALIDADE = 71;

/** A doctor's teleconsultations. An answer with a `mensagem` is a refusal, which its page shows. */
@Service()
export class TeleconsultaProfissionalService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  async podeConcluir(): Promise<boolean> {
    const secoes = await this.areaSecaoService.obterSecoes(false, AreaInternaApp.PROFISSIONAL);
    return !!configuracaoDaSecao<{ exibirBotaoDeConcluirTeleconsulta: boolean }>(
      secoes?.data,
      FUNCIONALIDADE,
    ).exibirBotaoDeConcluirTeleconsulta;
  }

  solicitarConsulta(solicitacao: SolicitacaoConsultaProfissional): Resposta<unknown> {
    return this.http.post<ApiResponse>(url('nova-consulta'), solicitacao, opcoes());
  }

  obterConsultas(): Resposta<ConsultaProfissional[]> {
    return this.http.get<ApiResponse<ConsultaProfissional[]>>(url('consultas'), opcoes());
  }

  obterDadosUsuario(carteira: string): Resposta<DadosUsuarioTeleconsulta> {
    return this.http.get<ApiResponse<DadosUsuarioTeleconsulta>>(
      url(`dados-usuario/${encodeURIComponent(carteira)}`),
      opcoes(),
    );
  }

  concluirAtendimento(conclusao: { numeroGuiaOperadora?: string }): Resposta<boolean> {
    return this.http.post<ApiResponse<boolean>>(url('finalizar-consulta'), conclusao, opcoes());
  }

  getSituacoesTeleconsulta(): Resposta<BadgeSituacaoTeleconsulta[]> {
    const endereco = url('badges-situacao');
    return this.cache.loadFromObservable(
      endereco,
      this.http.get<ApiResponse<BadgeSituacaoTeleconsulta[]>>(endereco, { headers: semAvisos() }),
    );
  }
}

export function badgeDaConsulta({ motivoGlosa }: ConsultaProfissional): StatusBadgeConfig {
  return motivoGlosa
    ? { text: 'Negada', icon: 'fal fa-exclamation-circle', dezevizType: 'danger' }
    : { text: 'Autorizada', icon: 'fal fa-check', dezevizType: 'success' };
}

function url(caminho: string): string {
  return `${environment.apiUrl}profissional/teleconsulta/${caminho}`;
}

function opcoes() {
  return { headers: semAvisos(false) };
}
