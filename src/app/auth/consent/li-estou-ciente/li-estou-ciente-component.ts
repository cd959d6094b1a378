/*
 * Renders the privacy policy tick box with its link and error message. The parent owns the form
 * control and passes it in, so ticking the box changes the parent's form directly. The link only
 * emits `abrirPolitica`, and the parent decides how to open the policy. One computed value drives
 * the message, the `aria-invalid` attribute and, through it, the red outline.
 */
import { Component, computed, input, output } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';

import { acompanhar } from '#ui/controls/campo/acompanhar';
import { FaltaResponderComponent } from '../falta-responder/falta-responder-component';

/** The tick box by which the member confirms having read the privacy policy. */
@Component({
  selector: 'li-estou-ciente',
  imports: [FaltaResponderComponent, ReactiveFormsModule],
  template: `
    <div class="ui-row">
      <input
        type="checkbox"
        id="liEstouCiente"
        class="ui-mark"
        aria-describedby="liEstouCiente-erro"
        [formControl]="control()"
        [attr.aria-invalid]="falta()"
      />
      <span>
        <label for="liEstouCiente">Li e estou ciente da</label>&ngsp;
        <button type="button" class="ui-inline-link" (click)="abrirPolitica.emit()">
          Política de Privacidade.
        </button>
      </span>
    </div>
    <falta-responder id="liEstouCiente-erro" [falta]="falta()">
      Leia a política e marque que está ciente para continuar.
    </falta-responder>
  `,
  styles: `
    :host {
      display: block;
    }

    .ui-row {
      border-radius: var(--radius-card);
    }

    .ui-row:has([aria-invalid='true']) {
      box-shadow: inset 0 0 0 2px var(--danger);
    }
  `,
  // The form looks for this attribute to find the box that still has to be ticked.
  host: { formControlName: 'liEstouCiente' },
})
export class LiEstouCienteComponent {
  readonly control = input.required<FormControl<boolean | null>>();
  readonly abrirPolitica = output();

  /**
   * An untouched box is invalid but not dirty, so it shows no error at first. Ticking and then
   * unticking it leaves it invalid and dirty, and the error appears.
   */
  protected readonly falta = computed(() => {
    const controle = acompanhar(this.control());
    return controle.invalid && controle.dirty;
  });
}
