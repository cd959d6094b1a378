/*
 * Lists contracts as buttons and hands the tapped one back through the modal that contains it.
 * `items` passes through `ordenados` to the template, where `isAtivo` decides the order, the
 * background and whether the status is shown. A tap goes through `select`, which must store the
 * contract before `onClose` reads it, while the sheet's own close event goes straight to
 * `onClose`. The modal comes from `IonModalToken`, so the component can't be created where nothing
 * provides it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { PercorrerComSetasDirective } from '#ui/controls/opcoes/percorrer-com-setas-directive';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/**
 * Every field may be missing. A page may pass objects with more fields than these, and gets back
 * the very object that was tapped.
 */
export interface ContratoFinanceiro {
  nome?: string | null;
  status?: string | null;
  /** Shows that a payment is late. */
  temAtrasoFatura?: boolean;
  description?: string | null;
  /** The person whom the contract insures, or its number. */
  detalhe?: string | null;
  /** Shows that the member pays for this contract. */
  responsavelFinanceiro?: boolean;
}

/**
 * Compared with the whole status in lower case, so "Inativo" doesn't count although it contains
 * "ativo". Entries must be in lower case, and a status with two genders needs both forms.
 */
const ATIVOS = ['ativo', 'ativa', 'emitido', 'emitida', 'confirmado', 'confirmada'];

/**
 * A sheet to choose a contract, the active ones first. It closes with `{ optionSelected }`, or with false.
 * `FolhaService` opens it.
 */
@Component({
  selector: 'app-custom-select-financeiro',
  imports: [FolhaComponent, PercorrerComSetasDirective, StatusBadgeComponent, TitleCasePipe],
  template: `
    <app-folha [titulo]="title()" (fechar)="onClose(true)">
      <div class="ui-list" percorrerComSetas>
        @for (item of ordenados(); track $index) {
          <button
            type="button"
            class="ui-row"
            [class.--inativo]="!isAtivo(item)"
            (click)="select(item)"
          >
            <span class="ui-row-text">
              <span class="ui-row-title">{{ item.nome }}</span>
              @if (!isAtivo(item) && item.status) {
                <status-badge
                  [config]="{
                    text: item.status | titlecase,
                    dezevizType: 'default',
                    size: 'sm',
                  }"
                />
              }
              @if (item.temAtrasoFatura) {
                <status-badge
                  [config]="{ text: 'Pagamento em atraso', dezevizType: 'atraso', size: 'sm' }"
                />
              }
              <span class="ui-row-note">{{ item.description | titlecase }}</span>
              @if (item.detalhe) {
                <span class="ui-row-note ui-number">{{ item.detalhe | titlecase }}</span>
              }
              @if (item.responsavelFinanceiro) {
                <span class="ui-row-note">Responsável financeiro</span>
              }
            </span>
          </button>
        }
      </div>
    </app-folha>
  `,
  styles: `
    .--inativo {
      background: var(--border);
    }

    status-badge {
      margin-block: var(--space-1);
      margin-inline-end: var(--space-1);
    }
  `,
})
export class CustomSelectFinanceiroComponent<T extends ContratoFinanceiro = ContratoFinanceiro> {
  private readonly janela = inject(IonModalToken);

  readonly items = input<readonly T[]>([]);
  readonly title = input('Escolha uma opção');

  /**
   * Sorted again only when `items` receives another array: changing a contract inside the same
   * array doesn't reorder the rows.
   */
  protected readonly ordenados = computed(() => this.orderItemsPorStatus(this.items()));
  private escolhido?: T;

  /** The active contracts first. Within both groups the page's order stays. */
  orderItemsPorStatus(itens: readonly T[]): T[] {
    // Sorts a copy, since `sort` would otherwise reorder the page's own array. If only `b` is
    // active the result is 1 and `b` moves ahead; if both are alike it is 0 and the stable sort
    // leaves them. SUSPENSO, EMITIDO, Ativa becomes EMITIDO, Ativa, SUSPENSO.
    return [...itens].sort((a, b) => Number(this.isAtivo(b)) - Number(this.isAtivo(a)));
  }

  /**
   * A missing status becomes an empty text, which isn't in the list, so that contract counts as
   * inactive. The template then shows no badge for it, as there is no text to put there.
   */
  isAtivo({ status }: T): boolean {
    return ATIVOS.includes((status ?? '').toLowerCase());
  }

  select(item: T): void {
    this.escolhido = item;
    this.onClose(false);
  }

  /**
   * A cancelled sheet gives false even if a contract was stored before, so callers can tell the
   * two endings apart by the result alone.
   */
  onClose(cancelado: boolean): void {
    void this.janela.dismiss(cancelado ? false : { optionSelected: this.escolhido });
  }
}
