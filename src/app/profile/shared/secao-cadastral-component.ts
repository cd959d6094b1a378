import { Component, computed, input, linkedSignal, untracked } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

import { acompanhar } from '#ui/controls/campo/acompanhar';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';

/** A section of a registration. It opens when the member taps it, and by itself if something in it is wrong. */
@Component({
  selector: 'secao-cadastral',
  imports: [ExpandCardComponent],
  template: `
    <expand-card
      dezeviz
      [title]="titulo()"
      [expanded]="aberta()"
      (toggleClick)="aberta.set($event)"
    >
      <span class="title-start ui-blob is-soft" [class.invalida]="invalida()">
        @if (invalida()) {
          <i class="fal fa-exclamation-circle" role="img" aria-label="Precisa de atenção"></i>
        } @else {
          <i class="fal" aria-hidden="true" [class]="icone()"></i>
        }
      </span>
      <div class="conteudo"><ng-content /></div>
    </expand-card>
  `,
  styles: `
    :host {
      display: block;
    }
    .conteudo {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      padding-top: var(--space-1);
    }
    .ui-blob.invalida {
      background: var(--danger-soft);
      color: var(--danger-text);
    }
  `,
})
export class SecaoCadastralComponent {
  readonly titulo = input.required<string>();
  readonly icone = input.required<string>();
  readonly controles = input<readonly AbstractControl[]>([]);

  protected readonly invalida = computed(() =>
    this.controles()
      .map(acompanhar)
      .some(({ invalid }) => invalid),
  );
  protected readonly aberta = linkedSignal({
    source: this.controles,
    computation: () => untracked(this.invalida),
  });

  abrirSeInvalida(): void {
    if (this.invalida()) this.aberta.set(true);
  }
}
