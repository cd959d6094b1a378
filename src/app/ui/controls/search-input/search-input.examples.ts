import { Component, signal } from '@angular/core';

import { SearchBarHeaderComponent } from '#ui/controls/search-bar-header/search-bar-header-component';
import { SearchBarInputComponent } from '#ui/controls/search-bar-input/search-bar-input-component';
import { SearchInputComponent } from './search-input-component';

@Component({
  selector: 'search-input-examples',
  imports: [SearchBarHeaderComponent, SearchBarInputComponent, SearchInputComponent],
  host: { class: 'ui-stack' },
  template: `
    <search-input placeholder="Buscar por nome" />
    <search-input showIconSearch placeholder="Buscar" value="Cardiologista" />
    <search-input showIconSearch inputHeight="small" placeholder="Buscar na lista" />
    <search-bar-input placeholder="Buscar atividades" (search)="buscado.set($event)" />
    <p>Buscado: {{ buscado() || 'nada' }}</p>
    <search-bar-header
      title="Meus protocolos"
      hasBack
      placeholderSearch="Buscar número do protocolo"
      (search)="buscado.set($event)"
      (clear)="buscado.set('')"
    />
  `,
})
export default class SearchInputExamples {
  protected readonly buscado = signal('');
}
