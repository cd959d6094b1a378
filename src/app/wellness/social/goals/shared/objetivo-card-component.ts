/*
 * Shows a catalogue goal as a card and keeps it current while it is on screen. The card displays a
 * local copy of its input, which announcements from `ObjetivosService` replace when their key
 * matches. A tap passes that copy on, so the goal's page opens with the latest known state.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { type ObjetivoVM, estaAssinado } from '../../objetivo-vm';
import { ObjetivosService } from '../../objetivos-service';
import { ImagemDoObjetivoComponent } from './imagem-do-objetivo-component';

/** A goal of the catalogue. A tap opens the goal's page. */
@Component({
  selector: 'bemestar-objetivo-card',
  imports: [ImagemDoObjetivoComponent],
  template: `
    <bemestar-objetivo-imagem [texto]="atual().principal" />
    <button
      type="button"
      class="ui-stretched ui-row-title"
      (click)="objetivosService.irDetalhe(atual())"
    >
      {{ atual().titulo }}
    </button>
    <span class="ui-small ui-muted">{{ atual().subtitulo }}</span>
    @if (assinado()) {
      <span class="ui-badge is-neutral"
        ><i class="fal fa-flag" aria-hidden="true"></i>Inscrito</span
      >
    }
  `,
  styles: `
    :host {
      padding: var(--space-2) var(--space-2) var(--space-4);
    }
    button,
    span {
      align-self: flex-start;
      margin-inline: var(--space-2);
      text-align: start;
    }
  `,
  host: { class: 'ui-card' },
})
export class ObjetivoCardComponent {
  protected readonly objetivosService = inject(ObjetivosService);

  readonly model = input.required<ObjetivoVM>();

  /**
   * Falls back to the input whenever the parent binds another object. This is why
   * `catalogoDoCoach` hands out the same object for the same message.
   */
  protected readonly atual = linkedSignal(this.model);
  protected readonly assinado = computed(() => estaAssinado(this.atual()));

  constructor() {
    this.objetivosService
      .alterouObjetivo()
      .pipe(takeUntilDestroyed())
      .subscribe((objetivo) => {
        // Every card hears every change, so the key decides. Reading the required input is
        // possible here because `alterouObjetivo` skips the current value and doesn't call back
        // during construction.
        if (objetivo.chave === this.model().chave) this.atual.set(objetivo);
      });
  }
}
