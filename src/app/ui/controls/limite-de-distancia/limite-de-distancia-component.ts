/*
 * Sets a distance with a slider, two step buttons and an optional checkbox, which all share the
 * two-way `km`. The slider and the buttons write through `mudar`, which never yields 0; the
 * checkbox writes `km` directly, because 0 is its way of saying "no limit". At 0 the slider and
 * the buttons are disabled, so only the checkbox or the parent can bring a distance back.
 */
import { Component, input, model } from '@angular/core';

/**
 * In km. It is the slider's upper end and also the distance set when "no limit" is unticked; the
 * one chosen earlier is not kept.
 */
export const DISTANCIA_MAXIMA = 100;

/** A slider for the distance of a search: 1 to 100 km, or 0 for no limit. */
@Component({
  selector: 'limite-de-distancia',
  template: `
    @let parado = desativado() || !km();
    <p class="ui-section-head">
      <span class="ui-field-label">{{ rotulo() }}</span>
      <strong class="ui-number">{{ km() ? km() + ' km' : 'Sem limite' }}</strong>
    </p>
    <div>
      <button
        type="button"
        class="ui-icon-button"
        aria-label="Diminuir a distância"
        [disabled]="parado"
        (click)="mudar(km() - 1)"
      >
        <i class="fal fa-minus" aria-hidden="true"></i>
      </button>
      <input
        #barra
        type="range"
        min="1"
        [max]="maxima"
        [value]="km() || maxima"
        [disabled]="parado"
        [attr.aria-label]="rotulo()"
        (input)="mudar(barra.valueAsNumber)"
      />
      <button
        type="button"
        class="ui-icon-button"
        aria-label="Aumentar a distância"
        [disabled]="parado"
        (click)="mudar(km() + 1)"
      >
        <i class="fal fa-plus" aria-hidden="true"></i>
      </button>
    </div>
    @if (semLimite()) {
      <label>
        <input
          type="checkbox"
          class="ui-mark"
          [checked]="!km()"
          [disabled]="desativado()"
          (change)="km.set(km() ? 0 : maxima)"
        />
        {{ semLimite() }}
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div,
    label {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      min-height: var(--touch);
    }

    [type='range'] {
      flex: 1;
      min-width: 0;
      height: var(--touch);
      accent-color: var(--brand);
    }

    button {
      background: var(--surface-soft);
      color: var(--brand);
    }

    button:disabled {
      color: var(--text-disabled);
    }
  `,
})
export class LimiteDeDistanciaComponent {
  /**
   * At 0 the text reads "Sem limite" and the slider's thumb stands at the maximum.
   */
  readonly km = model.required<number>();
  readonly rotulo = input.required<string>();
  /** Label of the checkbox for "no limit". Without this input there is no checkbox. */
  readonly semLimite = input<string>();
  readonly desativado = input(false);

  /**
   * Templates can read members of the class but not constants of the module.
   */
  protected readonly maxima = DISTANCIA_MAXIMA;

  protected mudar(km: number): void {
    // Keeps the step buttons in range: minus at 1 asks for 0 and gets 1, plus at 100 asks for 101
    // and gets 100. Without the lower bound, minus would turn the shortest distance into no limit.
    this.km.set(Math.min(Math.max(km, 1), DISTANCIA_MAXIMA));
  }
}
