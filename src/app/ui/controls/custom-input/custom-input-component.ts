import {
  Component,
  booleanAttribute,
  computed,
  input,
  numberAttribute,
  output,
  signal,
} from '@angular/core';
import { Validators } from '@angular/forms';

import { hasRequiredField } from '#core/text/has-required-field';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CampoBase } from '#ui/controls/campo/campo-base';
import { conterEventos } from '#ui/controls/campo/conter-eventos';
import { MolduraCampoComponent } from '#ui/controls/campo/moldura-campo-component';
import { regraPropria } from '#ui/controls/campo/regra-propria';
import { BrMaskerDirective } from '#ui/controls/mascara/br-masker-directive';
import { type Mascara, mascarar } from '#ui/controls/mascara/mascara';
import { RatingInputComponent } from '#ui/controls/rating-input/rating-input-component';
import { nomeDoIcone } from '#ui/display/headers/nome-da-acao';
import { tipoDoCampo } from './tipo-do-campo';

export interface ItemDoCampo {
  label: string;
  icone?: string;
}

/**
 * The general text field. By its `type` it takes one line or several, masked numbers and documents, or stars.
 * With `selectable` a tap opens a chooser of the page, and `type="multiple"` shows several choices as chips.
 */
@Component({
  selector: 'custom-input',
  imports: [BrMaskerDirective, MolduraCampoComponent, RatingInputComponent],
  templateUrl: './custom-input-component.html',
  styleUrl: './custom-input-component.scss',
  host: {
    '[class]': 'estilo()',
    '[class.is-fixed]': 'isReadOnly()',
    '[class.has-label-error]': 'labelComErro()',
    '[hidden]': 'hidden()',
  },
})
export class CustomInputComponent extends CampoBase<string> {
  readonly type = input('text');
  readonly placeholder = input<string | null>();
  readonly mask = input<Mascara | null>();
  readonly brmask = input<Mascara | null>();
  readonly inputmode = input<string | null>();
  /** The label of the Enter key, for a field in which Enter does something of its own: "search". */
  readonly enterkeyhint = input<string | null>();
  readonly minlength = input<number | string | null>();
  readonly maxlength = input<number | string | null>();
  readonly pattern = input<string | null>();
  readonly rows = input(6, { transform: numberAttribute });
  readonly cols = input<number | string | null>();
  readonly orientation = input('left');
  /** Accepted, without effect: in this look every label stands above its field. */
  readonly position = input('stacked');
  readonly estilo = input('default');
  readonly classCss = input<string | Record<string, boolean | undefined> | null>();
  readonly aviso = input('');
  readonly prefix = input<string | null>();
  readonly suffix = input<string | null>();
  readonly iClass = input<string | null>();
  readonly isReadOnly = input(false, { transform: booleanAttribute });
  readonly hidden = input(false, { transform: booleanAttribute });
  readonly required = input(false, { transform: booleanAttribute });
  /** Marks the label as required if the control's validators require a value. */
  readonly obrigatorio = input(false, { transform: booleanAttribute });
  readonly opcional = input(false, { transform: booleanAttribute });
  /** False if the page itself shows the field's errors. */
  readonly mostrarInfoError = input(true, { transform: booleanAttribute });
  readonly mostrarIconeInfo = input(false, { transform: booleanAttribute });
  readonly mudaCorLabelError = input(false, { transform: booleanAttribute });
  /**
   * When the member leaves a masked field, replaces a value beyond the validators' `min` or `max` by that
   * limit.
   */
  readonly autoMaxMin = input(true, { transform: booleanAttribute });
  readonly autocomplete = input(false, { transform: booleanAttribute });
  /** The native `autocomplete` attribute, for what the phone offers to fill in: "username". */
  readonly autofill = input<string>();
  readonly selectable = input(false, { transform: booleanAttribute });
  readonly selectableIClass = input('far fa-angle-down');
  /** Accepted, without effect: nothing covers the field, so its buttons can always be tapped. */
  readonly hiddenBackDropSelectable = input(false, { transform: booleanAttribute });
  readonly showClearItemButton = input(false, { transform: booleanAttribute });
  readonly multipleItens = input<readonly ItemDoCampo[] | null>();
  readonly showCloseChip = input(false, { transform: booleanAttribute });
  /** From this number of chips on, their labels are cut to `lenghtAbrev` letters. */
  readonly itensAbrev = input<number | null>();
  readonly lenghtAbrev = input<number | null>();
  readonly quebraDeLinhaSelecaoMultipla = input(false, { transform: booleanAttribute });

  readonly openModal = output();
  readonly onTapIcon = output<true>();
  readonly clearItem = output();
  readonly closeChipItem = output<ItemDoCampo>();
  readonly inputChange = output<string>();
  readonly click = output<Event>();
  readonly blur = output<FocusEvent>();

  protected readonly tipo = computed(() => tipoDoCampo(this.type()));
  protected readonly mascara = computed<Mascara | undefined>(() => {
    const mascara = this.brmask() ?? this.mask() ?? this.tipo().mascara;
    const len = Number(this.maxlength()) || undefined;
    return typeof mascara === 'string' && /[09]/.test(mascara) ? { mask: mascara, len } : mascara;
  });
  /**
   * Account numbers are never cut to `maxlength`: the rest would be somebody else's account. They get an error
   * instead.
   */
  private readonly daConta = computed(() => this.type() === 'conta');
  /** False for types that only remove unwanted characters, such as "integer". */
  private readonly comMascara = computed(() => {
    const { mascara } = this.tipo();
    return !!(this.brmask() || this.mask() || (mascara && typeof mascara !== 'function'));
  });
  /** No native `maxlength` with a mask: the browser would cut a pasted text before the mask reads it. */
  protected readonly limite = computed(() => (this.mascara() ? null : this.maxlength()));
  /** The length limit for masks that are functions, which don't apply one themselves. */
  protected readonly maximo = computed(() =>
    typeof this.mascara() === 'function' && !this.daConta()
      ? Number(this.maxlength()) || null
      : null,
  );
  /**
   * The text as typed, with the blanks at its ends. The value has none, but without this a member couldn't type
   * a blank between two words.
   */
  protected readonly escrito = signal('');
  protected readonly texto = computed(() => {
    const valor = this.valor() ?? '';
    const mascara = this.mascara();
    if (mascara && valor !== '') return mascarar(valor, mascara);
    return this.escrito().trim() === valor ? this.escrito() : String(valor);
  });
  protected readonly marcarObrigatorio = computed(() => {
    const controle = acompanhar(this.controle());
    return this.required() || (this.obrigatorio() && !!controle && hasRequiredField(controle));
  });
  protected readonly labelComErro = computed(() => {
    const controle = acompanhar(this.controle());
    return this.mudaCorLabelError() && !!controle?.errors && controle.dirty;
  });
  protected readonly chips = computed(() => {
    const itens = this.multipleItens() ?? [];
    const abreviar = itens.length >= (this.itensAbrev() ?? Infinity);
    return itens.map((item) => ({
      item,
      texto: abreviar ? item.label.slice(0, this.lenghtAbrev() ?? undefined) : item.label,
    }));
  });
  protected readonly nomeDoIcone = computed(() => nomeDoIcone(this.iClass()) ?? 'Mais opções');

  constructor() {
    super();
    conterEventos('click');
    const controle = computed(() => (this.daConta() ? this.controle() : null));
    regraPropria({ controle }, (conta) => {
      const maximo = Number(this.maxlength());
      return maximo ? Validators.maxLength(maximo)(conta) : null;
    });
  }

  protected aoEscrever(texto: string): void {
    this.escrito.set(texto);
    // Trim the text, since keyboards with suggestions add a blank at the end. In a password blanks count.
    this.mudar(this.type() === 'password' ? texto : texto.trim());
    if (this.autocomplete()) this.inputChange.emit(texto);
  }

  protected aoSair(evento: FocusEvent): void {
    const erros = this.controle()?.errors;
    const limite = erros?.['max']?.max ?? erros?.['min']?.min;
    if (limite != null && this.autoMaxMin() && (this.comMascara() || this.type() === 'textarea')) {
      this.mudar(String(limite));
    }
    this.blur.emit(evento);
  }

  /** Ignore taps on the label: the browser repeats them as a click on the field. */
  protected onClick(evento: Event): void {
    if (this.desativado() || !(evento.target as Element).closest('.ui-field-box')) return;
    this.click.emit(evento);
    this.openModal.emit();
  }

  protected clickIcon(evento: Event): void {
    evento.preventDefault();
    evento.stopPropagation();
    this.onTapIcon.emit(true);
  }

  protected limpar(evento: Event): void {
    evento.stopPropagation();
    // Focus the field: the button that had the focus disappears with the value.
    this.setFocus();
    this.clearItem.emit();
  }

  protected onCloseChipItem(evento: Event, item: ItemDoCampo): void {
    evento.stopPropagation();
    // Focus the field: the button that had the focus disappears with its chip.
    this.setFocus();
    this.closeChipItem.emit(item);
  }
}
