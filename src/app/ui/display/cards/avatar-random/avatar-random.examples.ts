/*
 * Shows avatars without photos for five names, to compare their letters and the colours worked out
 * from the names.
 */
import { Component } from '@angular/core';

import { AvatarRandomComponent } from './avatar-random-component';

@Component({
  selector: 'avatar-random-examples',
  imports: [AvatarRandomComponent],
  host: { class: 'ui-stack' },
  template: `
    @for (nome of ['Ana', 'abc', 'Bruno', 'Maria Aparecida', 'José']; track nome) {
      <avatar-random [nome]="nome" />
    }
  `,
})
export default class AvatarRandomExamples {}
