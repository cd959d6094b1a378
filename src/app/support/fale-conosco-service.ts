/*
 * Reads the service desk's contact data and sends the ombudsman's form. The reads share one helper
 * that goes through the cache with the tenant's header, while the form is posted directly.
 */
import { Service, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso } from '#core/http/desfecho';
import type {
  AssuntoContato,
  CatalogoAtendimento,
  ManifestacaoOuvidoriaEnvio,
} from './atendimento';

/** The ways to reach the service desk, and the ombudsman's form. */
@Service()
export class FaleConoscoService {
  private readonly api = inject(ApiService);

  getAssunto(idContato: number): Resposta<AssuntoContato[]> {
    return this.ler(`Cms/faleconosco/contatos/${idContato}/assuntos`);
  }

  getTiposAtendimento(): Resposta<CatalogoAtendimento> {
    return this.ler('Cms/faleconosco/tipos-atendimento');
  }

  obterTiposAtendimentoCooperados(): Resposta<CatalogoAtendimento> {
    return this.ler('Cms/faleconosco/tipos-atendimento-cooperados');
  }

  getEstados(): Resposta<{ nome: string }[]> {
    return this.ler('Produto/faleconosco/estados');
  }

  /** `data` is the protocol number. No general error window: the form tells the member what became of it. */
  setFormFaleconoscoOuvidoria(manifestacao: ManifestacaoOuvidoriaEnvio): Resposta<string> {
    // Unlike the reads, this request adds no `tenant` header of its own. The response passes
    // through `aceitarComAviso` before the form sees it.
    return this.api
      .enviar<string>('Produto/faleconosco/enviarmanifestacao', manifestacao, {
        headers: semAvisos(false),
      })
      .pipe(aceitarComAviso());
  }

  private ler<T>(caminho: string): Resposta<T> {
    // The first argument is the one that `AjudaService` calls `hideloading`. It is fixed to true
    // here, so callers that need a loading state must show it themselves.
    const headers = { tenant: environment.tenant, ...semAvisos(true, false) };
    return this.api.lerDoCache(caminho, { headers });
  }
}
