import { Component, computed, input, signal } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import type { ConfigMascara, Mascara } from '#ui/controls/mascara/mascara';
import { lerMedida } from '../gateway/modelos';
import { type ItemPergunta, avisoDeLimite } from './pergunta-questionario';

/**
 * Asks for a number. Shows a message about its limits when the member leaves the field. The page's button
 * checks the limits too.
 */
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
      (focusout)="aoSair()"
    />
  `,
  styleUrl: './cartao-de-resposta.scss',
})
export class CardInputTextoComponent extends ControleBase<string> {
  readonly item = input.required<ItemPergunta>();

  protected readonly aviso = signal<string | null>(null);
  private readonly configurada = computed(() => lerMascara(this.item().mascara));
  private readonly decimais = computed(() => {
    const { money, decimal = 2 } = (this.configurada() ?? {}) as ConfigMascara;
    return money ? decimal : 0;
  });
  protected readonly mascara = computed((): Mascara => {
    const { len } = (this.configurada() ?? {}) as ConfigMascara;
    const decimais = this.decimais();
    return decimais
      ? (texto) => medidaDigitada(texto, decimais, len)
      : (this.configurada() ?? soNumero);
  });

  protected digitar(texto: string | null): void {
    this.mudar(texto ?? '');
    if (this.aviso()) this.conferir();
  }

  protected aoSair(): void {
    const numero = lerMedida(this.valor());
    if (this.decimais() && numero) this.mudar(numero.toFixed(this.decimais()).replace('.', ','));
    this.conferir();
  }

  private conferir(): void {
    this.aviso.set(avisoDeLimite(this.item(), this.valor()));
  }
}

/** Keeps the digits; whatever stands between them is the decimal comma. */
function soNumero(texto: string): string {
  return texto.replace(/^\D+/, '').replace(/\D+/g, ',');
}

/**
 * "82" and "82,5" stay as they were typed. Without a comma, a number of more than three digits gets its
 * decimals from the last ones: "8250" becomes "82,50".
 */
function medidaDigitada(texto: string, decimais: number, maximo = Infinity): string {
  const [inteiro, fracao] = soNumero(texto).split(',');
  if (fracao === undefined ? inteiro.length <= 3 : fracao.length <= decimais)
    return fracao === undefined ? inteiro : `${inteiro},${fracao}`;
  const numero = (inteiro + (fracao ?? '')).slice(0, maximo - 1);
  return `${numero.slice(0, -decimais)},${numero.slice(-decimais)}`;
}

function lerMascara(mascara: ItemPergunta['mascara']): Mascara | null {
  if (typeof mascara !== 'string') return mascara ?? null;
  try {
    return JSON.parse(mascara) as Mascara | null;
  } catch {
    return null;
  }
}
