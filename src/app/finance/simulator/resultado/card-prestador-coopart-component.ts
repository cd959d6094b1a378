import { Component, computed, input, output, signal } from '@angular/core';

import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { enderecoDoPrestador, getValorProcedimento } from '../regras-da-simulacao';
import type { PrestadorCopart, ProcedimentoCopart } from '../simulacao';
import { DestaquesDoPrestadorComponent } from './destaques-do-prestador-component';

/** A provider of a simulation. Its total opens to show the amount of each procedure. */
@Component({
  selector: 'card-prestador-coopart',
  imports: [DestaquesDoPrestadorComponent, DinheiroPipe, TitleCasePipe],
  template: `
    @let item = prestador();
    <div class="ui-row topo">
      <div class="ui-row-text">
        <h3>{{ item.nomePrestador | titlecase }}</h3>
        <button type="button" class="ui-row-note" (click)="verEndereco.emit(item)">
          {{ endereco() }}
        </button>
        <app-destaques-do-prestador [prestador]="item" />
      </div>
      <button
        type="button"
        class="ui-icon-button"
        [attr.aria-label]="'Ver ' + (item.nomePrestador || 'prestador') + ' no guia'"
        (click)="verMais.emit(item)"
      >
        <i class="fal fa-info-circle" aria-hidden="true"></i>
      </button>
    </div>
    <button
      type="button"
      class="ui-row"
      [class.parcial]="item.qtdProcRetornados < item.qtdProcRequisitados"
      [attr.aria-expanded]="aberto()"
      (click)="aberto.set(!aberto())"
    >
      <span class="ui-row-text">
        <span class="ui-row-title ui-number"
          >Total de {{ item.valorTotalEmProcedimentos | dinheiro }}</span
        >
        <span class="ui-small"
          >Atende {{ item.qtdProcRetornados }} de {{ item.qtdProcRequisitados }} procedimentos</span
        >
      </span>
      <i
        class="fal"
        aria-hidden="true"
        [class]="aberto() ? 'fa-chevron-up' : 'fa-chevron-down'"
      ></i>
    </button>
    @if (aberto()) {
      @for (procedimento of procedimentos(); track procedimento.itemMedico) {
        @let valor = valorDe(procedimento, item);
        <div class="ui-row">
          <span class="ui-row-text">{{ procedimento.nomeItem }}</span>
          <span class="ui-row-value">{{ valor === null ? 'Não atende' : (valor | dinheiro) }}</span>
        </div>
      }
    }
  `,
  styles: `
    .topo {
      align-items: flex-start;
      padding-inline-end: var(--space-1);
    }
    .ui-row-note {
      min-height: var(--space-6);
    }
    .parcial {
      background: var(--warning-soft);
      color: var(--warning-text);
    }
  `,
  host: { class: 'ui-list', role: 'article' },
})
export class CardPrestadorCoopartComponent {
  readonly prestador = input.required<PrestadorCopart>();
  readonly procedimentos = input.required<ProcedimentoCopart[]>();
  readonly verMais = output<PrestadorCopart>();
  readonly verEndereco = output<PrestadorCopart>();

  protected readonly valorDe = getValorProcedimento;
  protected readonly aberto = signal(false);
  protected readonly endereco = computed(() => enderecoDoPrestador(this.prestador()));
}
