import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { cepValidator, whitespaceValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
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

type Campos = ReturnType<typeof camposDeEndereco> & { complemento?: FormControl<string> };

/** The fields of an address that is typed whole. */
@Component({
  selector: 'campos-de-endereco',
  imports: [CustomInputComponent, ReactiveFormsModule],
  template: `
    @let f = campos();
    <custom-input
      label="CEP"
      type="cep"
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
      <custom-input label="Número" maxlength="10" [formControl]="f.numero" />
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
      <custom-input
        label="Estado"
        autofill="address-level1"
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
  /** What the postcode has filled in. It is marked until the member changes it. */
  readonly buscado = input<Partial<EnderecoDto>>();

  protected veioDoCep(nome: keyof ReturnType<typeof camposDeEndereco>): boolean {
    const { value } = acompanhar(this.campos()[nome]);
    return !!value && value === this.buscado()?.[nome];
  }
}
