import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type TemplateRef,
  booleanAttribute,
  computed,
  effect,
  input,
  output,
  untracked,
} from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { MolduraCampoComponent } from '#ui/controls/campo/moldura-campo-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { tipoDoCampo } from '#ui/controls/custom-input/tipo-do-campo';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { mascarar } from '#ui/controls/mascara/mascara';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';

export type ModoDoCampo =
  | 'text'
  | 'password'
  | 'email'
  | 'cpf'
  | 'cep'
  | 'data'
  | 'numeric'
  | 'alfanumeric'
  | 'radio'
  | 'select'
  | 'search'
  | 'review';

/** Modes that `custom-input` knows as a `type` of another name. */
const TIPOS: Partial<Record<ModoDoCampo, string>> = { numeric: 'integer', alfanumeric: 'text' };

/**
 * Any kind of field for the insurer's forms, chosen by `mode`: text, password, select, radio buttons, search.
 * Most pages bind their form control with `[control]`.
 */
@Component({
  selector: 'dezeviz-input',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    MolduraCampoComponent,
    NgTemplateOutlet,
    OptionTmpDirective,
    PasswordInputComponent,
    SearchInputComponent,
  ],
  templateUrl: './dezeviz-input-component.html',
  styleUrl: './dezeviz-input-component.scss',
})
export class DezevizInputComponent extends CampoBase<unknown> {
  readonly mode = input<ModoDoCampo>('text');
  readonly maxlength = input<number | string | null>();
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly radioItemList = input<readonly { label: string; value: unknown }[]>([
    { label: 'Sim', value: true },
    { label: 'Não', value: false },
  ]);
  readonly radioAling = input<'row' | 'column'>('row');
  /** A second tap on the chosen radio button clears the choice. */
  readonly allowEmptySelection = input(false, { transform: booleanAttribute });
  readonly selectItemList = input<readonly unknown[]>([]);
  readonly itemTemplate = input<TemplateRef<ContextoDaOpcao> | null>();
  readonly header = input('Selecione uma opção');
  readonly exibirBuscar = input(false, { transform: booleanAttribute });
  /** The property of the chosen option that the field shows. */
  readonly bindValue = input<string | null>();
  readonly exibirInfoErro = input(true, { transform: booleanAttribute });
  readonly exibirErro = input(true, { transform: booleanAttribute });

  readonly openModal = output();
  /** Emits a tap on the search button of a postcode field. */
  readonly buttonClick = output();
  readonly selectChange = output<unknown>();

  protected readonly erroCalado = computed(() => (this.exibirErro() ? undefined : null));
  protected readonly comMensagem = computed(() => this.exibirInfoErro() && !this.disabled());
  protected readonly tipo = computed(() => TIPOS[this.mode()] ?? this.mode());

  constructor() {
    super();
    let desativou = false;
    effect(() => {
      const [disabled, controle] = [this.disabled(), this.controle()];
      untracked(() => {
        // Enable the control only if this field has disabled it, not if the page has.
        if (disabled) controle?.disable({ emitEvent: false });
        else if (desativou) controle?.enable({ emitEvent: false });
        desativou = disabled;
      });
    });
  }

  /** Removes the characters that the mode doesn't allow, and applies its mask and `maxlength`. */
  readonly applyRules = (texto: string, digitando?: boolean): string => {
    const { mascara } = tipoDoCampo(this.tipo());
    const limpo = this.mode() === 'alfanumeric' ? texto.replace(/[^a-z\d]/gi, '') : texto;
    const resultado = mascara ? mascarar(limpo, mascara, digitando) : limpo;
    return resultado.slice(0, Number(this.maxlength()) || undefined);
  };

  protected escolher(valor: unknown): void {
    this.mudar(this.allowEmptySelection() && this.valor() === valor ? null : valor);
  }
}
