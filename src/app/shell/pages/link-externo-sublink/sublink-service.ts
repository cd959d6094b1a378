import { Service, inject } from '@angular/core';
import { map } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';

export interface Sublink {
  titulo: string;
  url: string;
}

/** A link as the back end sends it: either with `titulo` and `url`, or with the names that sections use. */
interface SublinkRecebido extends Partial<Sublink> {
  nome?: string;
  linkExterno?: string;
}

/** Loads the links that belong to one URL. */
@Service()
export class SublinkService {
  private readonly api = inject(ApiService);

  /** The URL may contain the member's personal data: send it in the body of the request. */
  obterSublinks(url: string): Resposta<Sublink[]> {
    return this.api
      .consultar<(SublinkRecebido | null)[] | null>(caminhos.sublinks, { url })
      .pipe(map((resposta) => ({ ...resposta, data: resposta.data?.flatMap(ler) ?? null })));
  }
}

/** Turns the record into a link for the page. Returns an empty list if the record has no URL. */
function ler(recebido: SublinkRecebido | null): Sublink[] {
  const url = recebido?.url || recebido?.linkExterno;
  return url ? [{ url, titulo: recebido?.titulo || recebido?.nome || url }] : [];
}
