import { HttpClient } from '@angular/common/http';
import { InjectionToken, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { CacheService } from '../http/cache-service';
import { semAvisos } from '../http/cabecalhos';

/** The tokens by which partners know a card, or the cooperative. */
export interface TokensDoCartao {
  gerarToken(numeroCarteira: string): Observable<string | undefined>;
  gerarTokenSingular(): Observable<string | undefined>;
}

type Resposta = ApiResponse<{ token?: string } | null>;

/** The member cards may fill it with their own service. */
export const TOKENS_DO_CARTAO = new InjectionToken<TokensDoCartao>('TOKENS_DO_CARTAO', {
  factory: () => {
    const http = inject(HttpClient);
    const cache = inject(CacheService);
    const vestra = 'produto/vestra/';
    const token = map((resposta: Resposta) => resposta.data?.token);
    return {
      gerarToken: (carteira) =>
        http
          .get<Resposta>(
            `${environment.apiUrl}${vestra}cartaovirtual/token-atendimento/${encodeURIComponent(carteira)}`,
            {
              params: { carteira },
              headers: { ...semAvisos(false), carteiraSelecionada: carteira },
            },
          )
          .pipe(token),
      gerarTokenSingular: () => {
        const caminho = `${vestra}token-singular`;
        const pedido = http.get<Resposta>(environment.apiUrl + caminho, {
          headers: semAvisos(false),
        });
        return cache.loadFromObservable(caminho, pedido).pipe(token);
      },
    };
  },
});
