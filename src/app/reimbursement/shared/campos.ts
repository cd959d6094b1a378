import { type Signal, computed, effect, untracked } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import { type Dayjs, dayjs } from '#core/text/dayjs';
import { formatarDinheiro, valorOuZero } from '#core/text/dinheiro';
import { ehCnpj, lerDocumento } from '#core/text/documento';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { cnpjValidator, cpfValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';

/** Holds null until the member fills it in. */
export function campoVazio<T = string>(...regras: ValidatorFn[]): FormControl<T | null> {
  return new FormControl<T | null>(null, regras);
}

/** A required field. Holds null until the member fills it in. */
export function aPreencher<T = string>(...regras: ValidatorFn[]): FormControl<T | null> {
  return campoVazio<T>(Validators.required, ...regras);
}

/** A field that only some choices ask for is disabled, and empty, while they don't. */
export function pedir(controle: AbstractControl, pedido: boolean | undefined): void {
  if (!!pedido === controle.enabled) return;
  if (!pedido) {
    controle.reset({ value: null, disabled: true });
    return;
  }
  controle.enable();
  // A try to go on, before it was asked for, has marked it too.
  controle.markAsUntouched();
}

export function travar(controle: AbstractControl, travado: boolean): void {
  if (travado === controle.disabled) return;
  if (travado) controle.disable();
  else controle.enable();
}

export function sinalDe<T>(controle: AbstractControl<T>): Signal<T> {
  return computed(() => acompanhar(controle).value);
}

/** Runs whenever the source has something. What the action reads is not followed. */
export function aoChegar<T>(
  fonte: () => T | null | undefined | false,
  acao: (valor: T) => void,
): void {
  effect(() => {
    const valor = fonte();
    if (valor) untracked(() => acao(valor));
  });
}

export function mesmoItem(um: { codigo: Codigo }, outro: { codigo: Codigo }): boolean {
  return mesmoCodigo(um.codigo, outro.codigo);
}

/** A choice is always an entry of its list: it is completed from there, or cleared. */
export function manterNaLista<T extends { codigo: Codigo }>(
  controle: FormControl<T | null>,
  lista: () => readonly T[] | null | undefined,
): void {
  aoChegar(
    () => acompanhar(controle).value && lista(),
    (itens) => {
      const { value } = controle;
      const item = itens.find((outro) => value && mesmoItem(outro, value)) ?? null;
      if (item !== value) controle.setValue(item);
    },
  );
}

export function valorValidator(maximo: () => number | null | undefined = () => null): ValidatorFn {
  return ({ value }: AbstractControl<string | null>) => {
    if (!value) return null;
    if (!valorOuZero(value)) return { customValidator: 'Informe um valor maior que zero.' };
    return valorOuZero(value) > (maximo() ?? Infinity)
      ? {
          customValidator: `O valor máximo para este procedimento é ${formatarDinheiro(maximo())}.`,
        }
      : null;
  };
}

/** Accepts the last year. The same day one year ago is too long ago. */
export function ultimoAnoValidator({
  value,
}: AbstractControl<Dayjs | null>): ValidationErrors | null {
  return !value || value.isAfter(dayjs().subtract(1, 'year'), 'day')
    ? null
    : { templateValidator: '{fieldLabel} é menor que a esperada. Valem os últimos 12 meses.' };
}

export function documentoValidator(
  controle: AbstractControl<string | null>,
): ValidationErrors | null {
  return ehCnpj(lerDocumento(controle.value)) ? cnpjValidator(controle) : cpfValidator(controle);
}

export function diaDe(data: Dayjs | null | undefined): string | null {
  return data?.format('YYYY-MM-DD') ?? null;
}
