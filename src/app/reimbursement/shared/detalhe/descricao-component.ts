import { Component, computed, input, output } from '@angular/core';

import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { seloDe } from '../historico/situacao';
import type { SituacaoReembolso } from '../reembolso';

/** What the sheet with a request's details shows. */
export interface Descricao {
  /** The amount that matters in the request's situation, such as the one asked for or the one paid. */
  destaque?: { rotulo?: string; valor?: string; nota?: string | null | false };
  blocos: readonly { titulo?: string; linhas: readonly LinhaDaFicha[] }[];
  tituloDosAnexos?: string;
  anexos?: readonly { rotulo: string; link: string }[];
}

/**
 * Shows the situation of a request, then what the parent component puts inside, and then the facts and
 * documents.
 */
@Component({
  selector: 'app-descricao',
  imports: [FichaComponent, StatusBadgeComponent],
  templateUrl: './descricao-component.html',
  host: { class: 'ui-stack' },
})
export class DescricaoComponent {
  readonly situacao = input.required<SituacaoReembolso>();
  readonly descricao = input.required<Descricao>();
  readonly abrirLink = output<string>();

  protected readonly selo = computed(() => seloDe(this.situacao(), 'lg'));
  protected readonly blocos = computed(() =>
    this.descricao().blocos.filter(({ linhas }) => linhas.some(([, valor]) => valor)),
  );
}
