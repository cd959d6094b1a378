import { Component } from '@angular/core';

import { SearchInputComponent } from './search-input-component';

@Component({
  selector: 'search-input-examples',
  imports: [SearchInputComponent],
  host: { class: 'ui-stack' },
  template: `
    <search-input placeholder="Buscar por nome" />
    <search-input showIconSearch placeholder="Buscar" value="Cardiologista" />
    <search-input showIconSearch inputHeight="small" placeholder="Buscar na lista" />
  `,
})
export default class SearchInputExamples {}
