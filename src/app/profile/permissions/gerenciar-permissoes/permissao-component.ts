import { Component, input } from '@angular/core';

import { textoDoItem } from '#core/text/texto-do-item';
import type { PermissaoCompartilhada, PermissaoRecebida } from '../../../lines/family/permissoes';

/** One service and what its permission allows. The caller writes the choices between the tags. */
@Component({
  selector: 'app-permissao',
  template: `
    <h2>{{ permissao().title }}</h2>
    <p>{{ texto() }}</p>
    <ul class="ui-muted ui-small">
      @for (item of permissao().business; track $index) {
        <li>{{ textoDoItem(item) }}</li>
      }
    </ul>
    <ng-content />
    @if (permissao().information; as nota) {
      <p class="ui-field-help"><i class="fal fa-info-circle" aria-hidden="true"></i> {{ nota }}</p>
    }
  `,
  styles: `
    h2 {
      font: var(--type-heading);
    }
    ul {
      padding-inline-start: var(--space-5);
      list-style: disc;
    }
  `,
  host: { class: 'ui-card', role: 'group', '[attr.aria-label]': 'permissao().title' },
})
export class PermissaoComponent {
  readonly permissao = input.required<PermissaoCompartilhada | PermissaoRecebida>();
  readonly texto = input.required<string>();

  protected readonly textoDoItem = textoDoItem;
}
