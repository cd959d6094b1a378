/*
 * Shows `midia-img` with a record, as the icon, and without one, as the skeleton.
 */
import { Component } from '@angular/core';

import { Midia } from '../gateway/modelos';
import { MidiaImgComponent } from './midia-img-component';

@Component({
  selector: 'midia-img-examples',
  imports: [MidiaImgComponent],
  template: `
    <div><midia-img [midia]="midia" /></div>
    <div><midia-img /></div>
  `,
  styles: 'div { width: 64px; height: 64px }',
  host: { class: 'ui-stack' },
})
export default class MidiaImgExamples {
  /**
   * An empty record is enough: only its presence is tested.
   */
  protected readonly midia = new Midia();
}
