import { Component, input, output } from '@angular/core';

/** The heart beside a provider's name. */
@Component({
  selector: 'app-favorito',
  template: `
    <button
      type="button"
      class="ui-icon-button"
      [attr.aria-label]="nome() ? 'Favorito: ' + nome() : 'Favorito'"
      [attr.aria-pressed]="marcado()"
      (click)="alternar.emit()"
    >
      <i class="fa-heart" aria-hidden="true" [class]="marcado() ? 'fas' : 'fal'"></i>
    </button>
  `,
  styles: `
    :host {
      margin: calc(var(--space-1) * -1) calc(var(--space-2) * -1) 0;
      color: var(--brand);
    }

    [aria-pressed='true'] {
      color: var(--danger);
    }
  `,
})
export class FavoritoComponent {
  readonly nome = input.required<string>();
  readonly marcado = input.required<boolean>();
  readonly alternar = output();
}
