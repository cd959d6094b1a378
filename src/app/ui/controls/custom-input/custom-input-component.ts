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
 * The general text field: one line or several, numbers and documents with their masks, stars, a
 * field that opens a chooser (`selectable`), or the chips of several choices (`type="multiple"`).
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
  /** For a field whose Enter does something of its own, such as `search` above suggestions. */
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
  /** Marks the label only if the control's own rules ask for a value. */
  readonly obrigatorio = input(false, { transform: booleanAttribute });
  readonly opcional = input(false, { transform: booleanAttribute });
  /** False where the page itself says what is wrong. */
  readonly mostrarInfoError = input(true, { transform: booleanAttribute });
  readonly mostrarIconeInfo = input(false, { transform: booleanAttribute });
  readonly mudaCorLabelError = input(false, { transform: booleanAttribute });
  /** On leaving a masked field a value beyond the control's limits becomes the limit. */
  readonly autoMaxMin = input(true, { transform: booleanAttribute });
  readonly autocomplete = input(false, { transform: booleanAttribute });
  /** What the phone offers to fill in, by its HTML name: "username". */
  readonly autofill = input<string>();
  readonly selectable = input(false, { transform: booleanAttribute });
  readonly selectableIClass = input('far fa-angle-down');
  /** Accepted, without effect: nothing covers the field: its buttons can be tapped anyway. */
  readonly hiddenBackDropSelectable = input(false, { transform: booleanAttribute });
  readonly showClearItemButton = input(false, { transform: booleanAttribute });
  readonly multipleItens = input<readonly ItemDoCampo[] | null>();
  readonly showCloseChip = input(false, { transform: booleanAttribute });
  /** From how many chips on their labels are cut to `lenghtAbrev` letters. */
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
  /** Never cut: what is left of an account's number is somebody else's. */
  private readonly daConta = computed(() => this.type() === 'conta');
  /** Plain numbers have none: they are only cleaned of other characters. */
  private readonly comMascara = computed(() => {
    const { mascara } = this.tipo();
    return !!(this.brmask() || this.mask() || (mascara && typeof mascara !== 'function'));
  });
  /** A mask keeps to the length itself: the native limit would cut a pasted text before it is read. */
  protected readonly limite = computed(() => (this.mascara() ? null : this.maxlength()));
  /** For masks that are functions: they know of no length. */
  protected readonly maximo = computed(() =>
    typeof this.mascara() === 'function' && !this.daConta()
      ? Number(this.maxlength()) || null
      : null,
  );
  /** With the blanks at its ends, between which the member goes on writing. */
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
    // Keyboards with suggestions leave a blank at the end. Of a password it is a part.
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

  /** A tap on the field alone: the one on its label comes again as one on the field. */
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
    // The button goes with the value.
    this.setFocus();
    this.clearItem.emit();
  }

  protected onCloseChipItem(evento: Event, item: ItemDoCampo): void {
    evento.stopPropagation();
    // The button goes with its chip.
    this.setFocus();
    this.closeChipItem.emit(item);
  }
}
