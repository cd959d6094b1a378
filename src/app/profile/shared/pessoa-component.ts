import { Component, input } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';

/**
 * Names the person whose data a page or a row shows. What the caller writes between the tags stands under the
 * name.
 */
@Component({
  selector: 'app-pessoa',
  imports: [TitleCasePipe],
  template: `
    <span class="ui-avatar" aria-hidden="true">
      @if (foto()) {
        <img alt="" [src]="foto()" />
      } @else {
        <i class="fal fa-user"></i>
      }
    </span>
    <span class="ui-row-text">
      @if (tipo()) {
        <span class="ui-row-note">{{ tipo() }}</span>
      }
      <span class="ui-row-title">{{ nome() | titlecase }}</span>
      <span class="mais"><ng-content /></span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      min-width: 0;
    }
    :host-context(.ui-row) {
      flex: 1;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .mais:not(:empty) {
      display: block;
      margin-top: var(--space-1);
    }
  `,
})
export class PessoaComponent {
  readonly nome = input.required<string | undefined>();
  readonly tipo = input<string | null>();
  readonly foto = input<string>();
}
