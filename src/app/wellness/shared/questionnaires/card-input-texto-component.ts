import { Component, computed, input, signal } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import type { Mascara } from '#ui/controls/mascara/mascara';
import { lerMedida } from '../gateway/modelos';
import type { ItemPergunta } from './pergunta-questionario';

/** A number. Its bounds are told when the field is left; they don't make the form invalid. */
@Component({
  selector: 'zad-iziro-card-input-texto',
  imports: [CustomInputComponent],
  template: `
    <custom-input
      inputmode="decimal"
      [label]="item().pergunta"
      [placeholder]="item().placeholder ?? '__'"
      [suffix]="item().unidade"
      [mask]="mascara()"
      [value]="valor()"
      [erro]="aviso()"
      (valueChange)="digitar($event)"
      (focusout)="conferir()"
    />
  `,
  styleUrl: './cartao-de-resposta.scss',
})
export class CardInputTextoComponent extends ControleBase<string> {
  readonly item = input.required<ItemPergunta>();

  protected readonly aviso = signal<string | null>(null);
  protected readonly mascara = computed(() => lerMascara(this.item().mascara) ?? soNumero);

  protected digitar(texto: string | null): void {
    this.mudar(texto ?? '');
    if (this.aviso()) this.conferir();
  }

  protected conferir(): void {
    const { minimo, maximo } = this.item();
    const numero = lerMedida(this.valor());
    const comVirgula = (limite: number) => String(limite).replace('.', ',');
    if (minimo && numero < minimo) this.aviso.set(`Mínimo esperado é ${comVirgula(minimo)}`);
    else if (maximo && numero > maximo) this.aviso.set(`Máximo esperado é ${comVirgula(maximo)}`);
    else this.aviso.set(null);
  }
}

/** Keeps the digits; whatever stands between them is the decimal comma. */
function soNumero(texto: string): string {
  return texto.replace(/^\D+/, '').replace(/\D+/g, ',');
}

function lerMascara(mascara: ItemPergunta['mascara']): Mascara | null {
  if (typeof mascara !== 'string') return mascara ?? null;
  try {
    return JSON.parse(mascara) as Mascara | null;
  } catch {
    return null;
  }
}
