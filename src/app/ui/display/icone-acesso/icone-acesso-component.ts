import { Component, computed, input } from '@angular/core';

import { environment } from '#core/config/environment';
import type { Secao } from '#core/models/secao';

export type Icone = Pick<Secao, 'icone' | 'iconeCustom'>;

/** The icon of a shortcut or section: one of the app's icons, or a picture from the back end. */
@Component({
  selector: 'app-icone-acesso',
  template: `
    @if (imagem(); as endereco) {
      <img alt="" [src]="endereco" />
    } @else {
      <i [class]="acesso().icone"></i>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      font-size: var(--tamanho, var(--icon-size));
    }

    i {
      font-size: inherit;
    }

    img {
      width: 1em;
      height: 1em;
      object-fit: contain;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class IconeAcessoComponent {
  readonly acesso = input.required<Icone>();
  protected readonly imagem = computed(() => imagemDoAcesso(this.acesso()));
}

/** The URL of the picture, or undefined if `icone` holds the classes of an icon. */
function imagemDoAcesso({ icone, iconeCustom }: Icone): string | undefined {
  if (environment.tenant === 'ravovizoverav' && icone === 'quorsa') {
    return 'assets/svgs/icones/quorsa-green.svg';
  }
  return iconeCustom ? icone : undefined;
}
