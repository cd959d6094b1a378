/*
 * A list row that links to the page with the guide to reading the contract; it has no inputs and
 * no state, so any page can place it as is.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';

@Component({
  selector: 'app-guia-contratual',
  imports: [RouterLink],
  template: `
    <a class="ui-row" routerLink="/produtos/guia-leitura-contratual">
      <i class="fal fa-book" aria-hidden="true"></i>
      <span class="ui-row-text ui-row-title">Guia de Leitura Contratual</span>
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    </a>
  `,
  host: { class: 'ui-list' },
})
export class GuiaContratualComponent {}
