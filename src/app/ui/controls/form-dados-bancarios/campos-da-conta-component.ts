/*
 * Draws the bank field and a row each for agency and account, writing straight into the controls
 * of a group that the parent owns. The chosen bank drives the rows: `linhas` looks up its record
 * in `bancos` and derives from it whether the agency has a check digit and how long the account
 * number may be. `aceitaX` picks the mask for the check digits, and with it the keyboard and the
 * help button. The rules for banks and digits come from `dados-bancarios`.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import type { Banco } from '#core/models/conta-bancaria';
import { digitos } from '#core/text/digitos';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { PopoverTooltipDirective } from '#ui/overlays/popover-tooltip/popover-tooltip-directive';
import {
  type GrupoDaConta,
  digitoDaConta,
  ehBancoDigital,
  limiteDaConta,
  mesmoBanco,
  opcoesDeBanco,
} from './dados-bancarios';

/** The fields in which a bank account is typed: bank, agency, number and check digits. */
@Component({
  selector: 'app-campos-da-conta',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    PopoverTooltipDirective,
    ReactiveFormsModule,
  ],
  template: `
    @let campos = grupo().controls;
    <custom-select-input
      label="Banco"
      title="Escolha o banco"
      bindLabel="option"
      [formControl]="campos.banco"
      [items]="opcoes()"
      [compareWith]="mesmoBanco"
      [searchConfig]="{ enable: true, placeholder: 'Nome ou número do banco' }"
    />
    @for (linha of linhas(); track linha.nome) {
      <div class="numero">
        <custom-input
          type="conta"
          [label]="linha.rotulo"
          [maxlength]="linha.limite"
          [formControl]="linha.numero"
        />
        @if (linha.digito; as digito) {
          <div class="digito" role="group" [attr.aria-label]="'Dígito da ' + linha.nome">
            <custom-input
              label="Dígito"
              [inputmode]="aceitaX() ? 'text' : 'numeric'"
              [mask]="aceitaX() ? digitoDaConta : soDigitos"
              [formControl]="digito"
            />
            @if (!aceitaX()) {
              <button
                type="button"
                class="ui-icon-button"
                [attr.aria-label]="linha.dica.title"
                [popoverTooltip]="linha.dica"
              >
                <i class="fal fa-info-circle" aria-hidden="true"></i>
              </button>
            }
          </div>
        }
      </div>
    }
    @if (podeSalvar()) {
      <label class="salvar">
        <input type="checkbox" class="ui-mark" [formControl]="campos.salvarContaBancaria" />
        Salvar conta neste dispositivo para o próximo uso.
      </label>
    }
  `,
  styleUrl: './campos-da-conta-component.scss',
})
export class CamposDaContaComponent {
  /**
   * Needs the controls that `controlesDaConta` makes, before this component is rendered: the
   * template and `linhas` read them by name.
   */
  readonly grupo = input.required<GrupoDaConta>();
  readonly bancos = input.required<readonly Banco[]>();
  readonly rotuloDaAgencia = input('Agência');
  /**
   * Leaves out the agency's check digit for all banks. Otherwise just the banks that
   * `ehBancoDigital` knows go without it. This hides the field and doesn't clear its control.
   */
  readonly semDigitoDaAgencia = input(false, { transform: booleanAttribute });
  /**
   * If true, a typed '1x' becomes '1X'. If false, it becomes '10', and a help button next to the
   * field explains the replacement.
   */
  readonly aceitaX = input(false, { transform: booleanAttribute });
  /**
   * The checkbox sets `salvarContaBancaria` in the group; nothing is saved here.
   */
  readonly podeSalvar = input(false, { transform: booleanAttribute });

  /**
   * The options are copies that `opcoesDeBanco` makes, so a bank set from outside is a different
   * object from its option. Comparing by code still finds it.
   */
  protected readonly mesmoBanco = mesmoBanco;
  /** Turns a typed X into 0, which the help text next to the field asks for. */
  protected readonly soDigitos = (texto: string) => digitos(texto.replace(/x/i, '0')).slice(0, 2);
  protected readonly digitoDaConta = digitoDaConta;
  protected readonly opcoes = computed(() => opcoesDeBanco(this.bancos()));

  protected readonly linhas = computed(() => {
    const campos = this.grupo().controls;
    // `value` of a form control is not a signal, so a plain read would not make this computed run
    // again when the member picks another bank.
    const escolhido = acompanhar(campos.banco).value;
    // A filled-in account may hold only the bank's code: look up the bank's record.
    const banco =
      this.bancos().find(({ codigo }) => mesmoCodigo(codigo, escolhido?.codigo)) ?? escolhido;
    const semDigito = this.semDigitoDaAgencia() || ehBancoDigital(banco);
    // Each run makes new row objects, but the template tracks them by `nome`, which keeps the
    // inputs and their focus in place. So `nome` has to be unique and must not change with the
    // bank.
    return [
      {
        nome: 'agência',
        rotulo: this.rotuloDaAgencia(),
        limite: 5,
        numero: campos.numeroAgencia,
        digito: semDigito ? null : campos.digitoAgencia,
        dica: dica('Agência'),
      },
      {
        nome: 'conta',
        rotulo: 'Conta',
        limite: limiteDaConta(banco),
        numero: campos.numeroConta,
        digito: campos.digitoConta,
        dica: dica('Conta'),
      },
    ];
  });
}

/**
 * 'Conta' gives the title 'Conta com dígito X?' and, in lower case, its place in the sentence
 * below. The text describes what `soDigitos` does, so keep the two in step.
 */
function dica(nome: string) {
  return {
    title: `${nome} com dígito X?`,
    description: `Substitua o dígito verificador X da sua ${nome.toLowerCase()} pelo número 0.`,
  };
}
