/*
 * Stacks a transparent generic header with a back arrow, an optional title and description, and
 * whatever the page puts between the tags. Content marked `extra` goes below the padded block, all
 * other content inside it. A tap on the arrow is left to the generic header unless `customBack` is
 * set, when the header gets `fechar` as its action and the page is told through `onFechar`.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { Gmsv2TextoDescricaoComponent } from './gmsv2-texto-descricao-component';
import { Gmsv2TextoTituloComponent } from './gmsv2-texto-titulo-component';

/**
 * The header of the guides' search pages. Content between the tags stays visible while the list below scrolls.
 */
@Component({
  selector: 'gmsv2-header',
  imports: [GenericHeaderComponent, Gmsv2TextoDescricaoComponent, Gmsv2TextoTituloComponent],
  template: `
    <generic-header
      type="transparent"
      hasBack
      defaultHref="/orbel/home"
      [backButtonAction]="customBack() ? fechar : undefined"
    />
    <div class="conteudo">
      <div>
        @if (props()?.titulo; as titulo) {
          <gmsv2-texto-titulo>{{ titulo }}</gmsv2-texto-titulo>
        }
        @if (props()?.descricao; as descricao) {
          <gmsv2-texto-descricao>{{ descricao }}</gmsv2-texto-descricao>
        }
      </div>
      <ng-content />
    </div>
    <ng-content select="[extra]" />
  `,
  styles: `
    :host {
      display: block;
      background: var(--surface-page);
    }

    div {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }

    .conteudo {
      gap: var(--space-5);
      padding: 0 var(--gutter) var(--space-2);
    }
  `,
})
export class Gmsv2HeaderComponent {
  /**
   * Each part is drawn only if it has text: a missing or empty `titulo` leaves no empty heading
   * behind.
   */
  readonly props = input<{ titulo?: string; descricao?: string }>();
  /** The arrow only emits `onFechar`, and doesn't go back by itself. */
  readonly customBack = input(false, { transform: booleanAttribute });

  /**
   * Emits through `fechar` alone, so a page that listens without setting `customBack` hears
   * nothing.
   */
  readonly onFechar = output();

  protected readonly fechar: HeaderAction = { fn: () => this.onFechar.emit() };
}
