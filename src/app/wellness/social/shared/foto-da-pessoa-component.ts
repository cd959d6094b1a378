import { Component, computed, input } from '@angular/core';

import { Midia } from '../../shared/gateway/modelos';
import { BemEstarMidiaImgComponent } from '../../shared/media/bem-estar-midia-img-component';

/** A person's round picture. */
@Component({
  selector: 'zad-iziro-foto',
  imports: [BemEstarMidiaImgComponent],
  template: `<zad-iziro-midia-img type="image" [midia]="midia()" [passaUrlMidia]="ehEndereco()" />`,
  styles: 'zad-iziro-midia-img { min-height: 0 }',
  host: { class: 'ui-avatar' },
})
export class FotoDaPessoaComponent {
  /** The picture's URL, or a picture record of the wellness engine. */
  readonly foto = input<unknown>();

  protected readonly midia = computed(() => this.foto() as Midia | string | undefined);
  protected readonly ehEndereco = computed(() => typeof this.foto() === 'string');
}
