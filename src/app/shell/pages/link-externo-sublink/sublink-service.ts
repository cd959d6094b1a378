import { Service, inject } from '@angular/core';
import { map } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';

export interface Sublink {
  titulo: string;
  url: string;
}

/** The back end names title and address in this way, or as in a section's link. */
interface SublinkRecebido extends Partial<Sublink> {
  nome?: string;
  linkExterno?: string;
}

/** The links that are grouped under one address. */
@Service()
export class SublinkService {
  private readonly api = inject(ApiService);

  /** The address may hold who the member is, so it travels in the body. */
  obterSublinks(url: string): Resposta<Sublink[]> {
    return this.api
      .consultar<(SublinkRecebido | null)[] | null>(caminhos.sublinks, { url })
      .pipe(map((resposta) => ({ ...resposta, data: resposta.data?.flatMap(ler) ?? null })));
  }
}

/** The link as the page shows it; empty for one that leads nowhere. */
function ler(recebido: SublinkRecebido | null): Sublink[] {
  const url = recebido?.url || recebido?.linkExterno;
  return url ? [{ url, titulo: recebido?.titulo || recebido?.nome || url }] : [];
}
