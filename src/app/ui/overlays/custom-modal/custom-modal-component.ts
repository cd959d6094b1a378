/*
 * Builds a small form from the inputs in `props` and turns a tap on a button into a dismissal of
 * the surrounding Ionic modal. Taps go through `executar`: a submit goes on to `enviar`, which
 * closes with the values by field name if the form is valid, and the other types close without
 * data. `fechar` sets the flag that makes `executar` ignore later taps.
 */
import {
  Component,
  DestroyRef,
  type OnInit,
  computed,
  inject,
  input,
  isSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ehSeguradora } from '#core/config/environment';
import type { ModalAction, ModalProps } from '#core/models/modal-props';
import { HtmlDeForaDirective } from '#core/text/html-de-fora-directive';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { nomeDoIcone } from '#ui/display/headers/nome-da-acao';

/**
 * The modal for alerts and errors. It can have a picture, a title, a text, a small form, a value to tap, and
 * buttons.
 */
@Component({
  selector: 'custom-modal',
  imports: [CustomInputComponent, IonButton, LigacaoPipe, ReactiveFormsModule, HtmlDeForaDirective],
  templateUrl: './custom-modal-component.html',
  styleUrl: './custom-modal-component.scss',
  host: { class: 'custom-modal-content', '[class.centralizado]': 'centralizado()' },
})
export class CustomModalComponent implements OnInit {
  private readonly janela = inject(IonModalToken);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Never goes back to false: once closing has begun, this instance is done.
   */
  private fechando = false;

  readonly props = input.required<ModalProps>();

  protected readonly nomeDoIcone = nomeDoIcone;
  protected readonly modalDezeviz: boolean = ehSeguradora();
  protected readonly centralizado = computed(() => !!(this.props().imagerUrl || this.props().icon));
  /**
   * The text may come as a signal. Reading it inside `computed` lets the modal follow changes made
   * while it is open.
   */
  protected readonly description = computed(() => {
    const { description } = this.props();
    return isSignal(description) ? description() : description;
  });
  /**
   * The keys are the names of the inputs. They must differ: `addControl` keeps the first control
   * of a name and ignores a second.
   */
  protected readonly form = new FormRecord<FormControl<string>>({});
  protected readonly formularioInvalido = signal(false);

  ngOnInit(): void {
    // Must come before the controls are added. Adding one emits a status, so a required, empty
    // field sets `formularioInvalido` to true from the start.
    this.form.statusChanges
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.formularioInvalido.set(this.form.invalid));
    // Adding controls emits `valueChanges` too. The subscription to it therefore follows this
    // loop, or the form would open with its errors showing.
    for (const { name, value, validators } of this.props().inputs ?? []) {
      this.form.addControl(name, new FormControl(value ?? '', { nonNullable: true, validators }));
    }
    // Show the errors of the fields while the member types: they explain why the button is disabled.
    this.form.valueChanges
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.marcarCampos());
  }

  /**
   * Runs the action of a button and closes the modal. Further taps do nothing. A modal that the callback has
   * opened stays open.
   */
  protected executar({ type, callback }: ModalAction): void {
    if (this.fechando) return;
    if (type === 'submit') {
      this.enviar();
      return;
    }
    // `finally` closes the modal even if the callback throws, and the error still reaches the
    // caller. A promise from the callback is not awaited.
    try {
      if (type === 'callback') callback?.();
    } finally {
      this.fechar();
    }
  }

  /**
   * Without inputs it does nothing, and the modal stays open. An invalid form stays open too and
   * shows its errors.
   */
  protected enviar(): void {
    if (!this.props().inputs?.length) return;
    if (this.form.valid) this.fechar(this.form.getRawValue());
    else this.marcarCampos();
  }

  private marcarCampos(): void {
    this.form.markAllAsDirty();
    this.form.markAllAsTouched();
  }

  protected fechar(resultado?: Record<string, string>): void {
    this.fechando = true;
    void this.janela.dismiss(resultado);
  }

  /**
   * `lugar` is added only for the insurer and only without inputs. The classes of the action come
   * last.
   */
  protected classes({ expand, classes = [] }: ModalAction): string[] {
    const lugar = this.centralizado() ? 'btn' : 'btnRight';
    const daSeguradora = this.modalDezeviz && !this.props().inputs?.length ? [lugar] : [];
    return [...daSeguradora, ...(expand === 'none' ? ['curto'] : []), ...classes];
  }

  /**
   * For the insurer "outline" becomes "clear"; "outline-forced" gives a real outline everywhere.
   * Without a fill the button is solid.
   */
  protected preenchimento({ fill = 'solid' }: ModalAction): 'solid' | 'outline' | 'clear' {
    if (fill === 'outline-forced') return 'outline';
    return this.modalDezeviz && fill === 'outline' ? 'clear' : fill;
  }
}
