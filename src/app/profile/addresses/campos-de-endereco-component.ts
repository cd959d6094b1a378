import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { ESTADOS } from '#core/models/estados';
import { cepValidator, whitespaceValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import type { EnderecoDto } from '../endereco-service';
import { obrigatorio } from '../shared/regras';

export function camposDeEndereco() {
  return {
    cep: obrigatorio('', cepValidator),
    logradouro: obrigatorio(),
    numero: obrigatorio('', whitespaceValidator),
    bairro: obrigatorio(),
    cidade: obrigatorio(),
    estado: obrigatorio(),
  };
}

/** Warns from the tenth character on, the most that the field takes: "Quadra 12 Lote 4" doesn't fit. */
export function numeroCheio(numero: string | null | undefined, outroCampo: string): string {
  return (numero?.length ?? 0) < 10 ? '' : `Até 10 letras. O restante cabe no ${outroCampo}.`;
}

type Campos = ReturnType<typeof camposDeEndereco> & { complemento?: FormControl<string> };

/** The fields of a street address that the member types in full. */
@Component({
  selector: 'campos-de-endereco',
  imports: [CustomInputComponent, CustomSelectInputComponent, ReactiveFormsModule],
  template: `
    @let f = campos();
    <custom-input
      label="CEP"
      type="cep"
      [aviso]="avisoDoCep()"
      [formControl]="f.cep"
      [class.--externally-changed]="veioDoCep('cep')"
    />
    <custom-input
      label="Logradouro"
      autofill="address-line1"
      [formControl]="f.logradouro"
      [class.--externally-changed]="veioDoCep('logradouro')"
    />
    <div class="ui-pair">
      <custom-input
        label="Número"
        maxlength="10"
        [aviso]="
          numeroCheio(acompanhar(f.numero).value, f.complemento ? 'complemento' : 'logradouro')
        "
        [formControl]="f.numero"
      />
      @if (f.complemento) {
        <custom-input label="Complemento" autofill="address-line2" [formControl]="f.complemento" />
      }
    </div>
    <custom-input
      label="Bairro"
      autofill="address-level3"
      [formControl]="f.bairro"
      [class.--externally-changed]="veioDoCep('bairro')"
    />
    <div class="ui-pair">
      <custom-input
        label="Cidade"
        autofill="address-level2"
        [formControl]="f.cidade"
        [class.--externally-changed]="veioDoCep('cidade')"
      />
      <custom-select-input
        label="Estado"
        title="Estado"
        [items]="estados"
        [formControl]="f.estado"
        [class.--externally-changed]="veioDoCep('estado')"
      />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-5);
    }
    .--externally-changed {
      --surface-raised: var(--brand-soft);
    }
  `,
})
export class CamposDeEnderecoComponent {
  readonly campos = input.required<Campos>();
  /** What the search by postcode has filled in. These fields are marked until the member changes them. */
  readonly buscado = input<Partial<Record<keyof EnderecoDto, unknown>>>();
  readonly avisoDoCep = input('');

  protected readonly estados = Object.keys(ESTADOS).sort();
  protected readonly acompanhar = acompanhar;
  protected readonly numeroCheio = numeroCheio;

  protected veioDoCep(nome: keyof ReturnType<typeof camposDeEndereco>): boolean {
    const { value } = acompanhar(this.campos()[nome]);
    return !!value && value === this.buscado()?.[nome];
  }
}
