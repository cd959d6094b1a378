/*
 * Shows one yearly document from a search that the parent page owns, along with helpers for such
 * pages. A page wraps its request in `exigirCorpo`, hands the resource to the component and reads
 * the same resource through `relatorioDe` for its e-mail button, so one search serves both.
 */
import { Component, type ResourceRef, inject, input } from '@angular/core';
import { tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import type { Resposta } from '#core/http/api-service';
import { valorDe } from '#core/http/consulta';
import { TENTE_NOVAMENTE } from '#core/navigation/consulta-ao-toque';
import { juntar } from '#core/text/juntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { numeroDoContrato } from '../../../lines/payments/contrato-dezeviz';
import type { Relatorio } from '../../../lines/payments/relatorio';
import { EntregaService } from '../../shared/entrega-service';
import { acharRamo } from '../../shared/ramos';

/** One yearly statement: the button that opens it, the reason why there is none, or the loading sign. */
@Component({
  selector: 'app-documento-do-ano',
  imports: [EsperaComponent],
  template: `
    @let busca = recurso();
    <h2>{{ titulo() }}</h2>
    @if (!busca.hasValue()) {
      <app-espera compacta [quantidade]="1" [texto]="falha" [recurso]="busca" />
    } @else if (busca.value()?.data; as relatorio) {
      <div class="ui-list">
        <button
          type="button"
          class="ui-row"
          (click)="entrega.baixar({ nome: nome(), link: relatorio.downloadLink })"
        >
          <i class="fal fa-file-alt" aria-hidden="true"></i>
          <span class="ui-row-text ui-row-title">{{ nome() }}.pdf</span>
          <i class="fal fa-download" aria-hidden="true"></i>
        </button>
      </div>
    } @else {
      <p class="ui-notice is-info">
        {{ busca.value()?.mensagem || 'Não há dados a serem mostrados' }}
      </p>
    }
  `,
  host: { class: 'ui-section' },
})
export class DocumentoDoAnoComponent {
  protected readonly entrega = inject(EntregaService);

  readonly titulo = input.required<string>();
  /** The file's name, without its extension. */
  readonly nome = input.required<string>();
  readonly recurso = input.required<BuscaDeRelatorio>();

  protected readonly falha = TENTE_NOVAMENTE;
}

/**
 * Two kinds of nothing: undefined is a search without a value, null in `data` is an answer that
 * brings no document.
 */
export type BuscaDeRelatorio = ResourceRef<ApiResponse<Relatorio | null> | undefined>;

/** An empty answer is a failure: it doesn't say that there is no document. */
export function exigirCorpo<T>(pedido: Resposta<T>): Resposta<T> {
  return pedido.pipe(
    tap((resposta) => {
      // The type promises an answer, hence the cast. Throwing puts the resource in its error
      // state, so the component shows the retry text and not the notice that there is no data. An
      // answer whose `data` is null passes, as it may carry the message that explains the absence.
      if (!(resposta as unknown)) throw new Error('A resposta veio vazia');
    }),
  );
}

/** The line and number of the contract that a document is about. */
export function nomeDoContrato(ramo: string, numero: string): string {
  return juntar(', ', acharRamo(ramo)?.title, numeroDoContrato(ramo, numero));
}

/**
 * Null stands for a search without a value as well as for an answer without a document. A caller
 * that must tell them apart has to ask the resource.
 */
export function relatorioDe(busca: BuscaDeRelatorio): Relatorio | null {
  return valorDe(busca)?.data ?? null;
}
