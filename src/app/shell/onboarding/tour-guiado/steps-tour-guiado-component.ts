import { Component, input, output } from '@angular/core';

/** The text of one step of the tour, with the buttons for the next and the previous step. */
@Component({
  selector: 'app-steps-tour-guiado',
  template: `
    <div class="ui-sheet-head">
      <h2>{{ title() }}</h2>
      @if (!isLast()) {
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Fechar"
          (click)="onClickClose.emit()"
        >
          <i class="fal fa-times" aria-hidden="true"></i>
        </button>
      }
    </div>
    <p>{{ text() }}</p>
    <div class="acoes">
      <span class="contador" [class.fim]="isLast()">{{ actualStep() }}/{{ totalSteps() }}</span>
      @if (!isFirst()) {
        <button type="button" class="ui-button is-small is-outline" (click)="onClickPrev.emit()">
          Voltar
        </button>
      }
      <!-- One button, so that it keeps the focus to the end. -->
      <button
        type="button"
        class="ui-button is-small"
        (click)="isLast() ? onClickFinalizar.emit() : onClickNext.emit()"
      >
        {{ isLast() ? 'Finalizar' : 'Próximo' }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    h2 {
      flex: 1;
      font: var(--type-title);
    }

    .acoes {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2);
    }

    .contador {
      flex: 1;
      color: var(--brand);
      font: var(--type-label);
      font-variant-numeric: tabular-nums;
    }

    .fim {
      color: var(--success-text);
    }
  `,
})
export class StepsTourGuiadoComponent {
  readonly title = input.required<string>();
  readonly text = input.required<string>();
  readonly isFirst = input(false);
  readonly isLast = input(false);
  readonly actualStep = input(1);
  readonly totalSteps = input(1);

  readonly onClickNext = output();
  readonly onClickPrev = output();
  readonly onClickClose = output();
  readonly onClickFinalizar = output();
}
