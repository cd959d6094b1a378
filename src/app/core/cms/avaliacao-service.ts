import { Service, inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import type { AvaliacaoApp, ConfiguracaoAvaliacaoApp } from '#core/models/avaliacao-app';

const CONFIGURACAO = 'Cms/avaliacao-app/configuracao';

/** The ratings that members give the app. */
@Service()
export class AvaliacaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);

  getConfiguracaoAvaliacao(): Resposta<ConfiguracaoAvaliacaoApp> {
    return this.api.emSilencio.lerDoCache<ConfiguracaoAvaliacaoApp | null>(CONFIGURACAO).pipe(
      map((resposta) => ({
        ...resposta,
        data: resposta.data && { ...resposta.data, perguntas: resposta.data.perguntas ?? [] },
      })),
    );
  }

  /**
   * Sends a rating. The configuration is then read anew: after a rating the back end may ask the member for
   * less.
   */
  postAvaliacao(avaliacao: AvaliacaoApp): Observable<ApiResponse> {
    return this.api
      .enviar<unknown>('Cms/avaliacao-app', avaliacao)
      .pipe(tap(() => void this.cache.renew(chaveDe(CONFIGURACAO))));
  }
}
