import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';

const RAIZ = 'produto/vestra/';

type Token = { token?: string } | null;

/** The tokens that identify a card, or the cooperative, to partners. */
@Service()
export class TokensDoCartaoService {
  private readonly api = inject(ApiService);

  gerarToken(carteira: string): Observable<string | undefined> {
    return this.api
      .ler<Token>(`${RAIZ}cartaovirtual/token-atendimento/${segmentos(carteira)}`, {
        params: { carteira },
        headers: { ...semAvisos(false), carteiraSelecionada: carteira },
      })
      .pipe(map(({ data }) => data?.token));
  }

  gerarTokenSingular(): Observable<string | undefined> {
    return this.api
      .lerDoCache<Token>(`${RAIZ}token-singular`, { headers: semAvisos(false) })
      .pipe(map(({ data }) => data?.token));
  }
}
