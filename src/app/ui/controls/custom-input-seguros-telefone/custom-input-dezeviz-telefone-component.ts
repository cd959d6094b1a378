import {
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';

import { DdiService } from '#core/cms/ddi-service';
import { DDI_BRASIL, semCodigoDoPais } from '#core/text/telefone';
import { telefoneComDddValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CampoBase } from '#ui/controls/campo/campo-base';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { type NumeroDeTelefone, numeroDeTelefone } from './numero-de-telefone';

/**
 * A field for a phone number, with a select for its country. The form holds the number as shown, without the
 * country code.
 */
@Component({
  selector: 'custom-input-seguros-telefone',
  imports: [CustomInputComponent, CustomSelectInputComponent],
  template: `
    <custom-select-input
      label="DDI"
      title="DDI"
      bindLabel="ddi"
      bindOption="descricao"
      bindValue="ddi"
      [items]="ddis()"
      [disabled]="dddiDisabled() || desativado()"
      [control]="ddiInput"
      (select)="obterValorDdi()"
    />
    <custom-input
      type="tel"
      [id]="idCampo()"
      [label]="label()"
      [brmask]="isBrazilianPhone() ? 'ddd' : semCodigo"
      [disabled]="desativado()"
      [erro]="erroDoNumero()"
      [control]="controle()"
      [value]="valor()"
      (valueChange)="aoMudarNumero($event)"
      (blur)="aoSair()"
    />
  `,
  styleUrl: './custom-input-dezeviz-telefone-component.scss',
})
export class CustomInputDezevizTelefoneComponent extends CampoBase<string> {
  readonly inputError = input(false, { transform: booleanAttribute });
  readonly forceError = input(false, { transform: booleanAttribute });
  readonly msgInputError = input<string | null>();
  /**
   * Also accepts a Brazilian landline, for forms that don't need a mobile. `hasError` in `inputChange` stays
   * true for it.
   */
  readonly aceitaFixo = input(false, { transform: booleanAttribute });
  readonly dddiDisabled = input(false, { transform: booleanAttribute });

  readonly inputChange = output<NumeroDeTelefone>();

  /** The country code with "+". Brazil can be chosen before the other countries have loaded. */
  readonly ddiInput = new FormControl(DDI_BRASIL, { nonNullable: true });
  protected readonly ddis = signal([opcao('55', 'Brasil')]);
  protected readonly isBrazilianPhone = computed(
    () => acompanhar(this.ddiInput).value === DDI_BRASIL,
  );
  private readonly incompleto = signal(false);
  protected readonly erroDoNumero = computed(() => {
    if (this.inputError() || this.forceError() || this.incompleto()) {
      return this.msgInputError() || 'Telefone inválido';
    }
    // For an empty required field pass undefined: the inner field then shows its own error.
    return acompanhar(this.controle())?.hasError('required') ? undefined : null;
  });
  /** Never mark the field as a whole: the inner field of the number shows the error, not the country. */
  override readonly invalido = signal(false);

  constructor() {
    super();
    inject(DdiService)
      .getDdi()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ({ data }) => this.receberDdis((data ?? []).map(({ ddi, pais }) => opcao(ddi, pais))),
        error: (erro: unknown) => console.warn('Os códigos dos países não vieram:', erro),
      });
  }

  /** Emits the number to the page. */
  formatValue(): void {
    this.inputChange.emit(numeroDeTelefone(this.ddiInput.value, this.valor() ?? ''));
  }

  protected readonly semCodigo = (numero: string): string =>
    semCodigoDoPais(numero, this.ddiInput.value).slice(0, 20);

  /** Empties the number: another country was chosen, and the number belongs to the last one. */
  protected obterValorDdi(): void {
    this.mudar('');
    this.incompleto.set(false);
    this.formatValue();
  }

  protected aoMudarNumero(numero: string | null): void {
    this.repassar(numero);
    if (!this.temErro()) this.incompleto.set(false);
    this.formatValue();
  }

  protected aoSair(): void {
    this.incompleto.set(!!this.valor() && this.temErro());
  }

  private temErro(): boolean {
    const numero = this.valor() ?? '';
    const fixo = this.aceitaFixo() && !telefoneComDddValidator(new FormControl(numero));
    return !fixo && numeroDeTelefone(this.ddiInput.value, numero).hasError;
  }

  private receberDdis(ddis: ReturnType<typeof opcao>[]): void {
    this.ddis.set(ddis);
    const semBrasil = ddis.every(({ pais }) => pais !== 'Brasil');
    if (semBrasil && this.isBrazilianPhone()) this.ddiInput.setValue('');
  }
}

function opcao(ddi: string, pais: string) {
  return { ddi: `+${ddi}`, pais, descricao: `${ddi} - ${pais}` };
}
