import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { catchError, of } from 'rxjs';

import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { digitos } from '#core/text/digitos';
import { juntar } from '#core/text/juntar';
import { DDI_BRASIL, semCodigoDoPais } from '#core/text/telefone';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { PopoverTooltipDirective } from '#ui/overlays/popover-tooltip/popover-tooltip-directive';
import { SaudeSeguradoraDadosCadastraisService } from '../../lines/health/saude-seguradora-dados-cadastrais-service';

/** The fields for a country code and a phone number. Only Brazilian numbers have a mask. */
@Component({
  selector: 'campo-telefone',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    PopoverTooltipDirective,
    ReactiveFormsModule,
  ],
  template: `
    <custom-select-input
      label="DDI"
      title="DDI"
      bindLabel="ddi"
      bindValue="ddi"
      bindOption="descricao"
      [items]="opcoes()"
      [searchConfig]="{ enable: true, placeholder: 'Buscar país', searchField: 'item.ddi' }"
      [formControl]="ddi()"
      (select)="numero().updateValueAndValidity()"
    />
    @if (brasileiro()) {
      <custom-input
        type="tel"
        [label]="rotulo()"
        [opcional]="opcional()"
        [formControl]="numero()"
      />
    } @else {
      <custom-input
        inputmode="tel"
        [mask]="soDigitos"
        [label]="rotulo()"
        [opcional]="opcional()"
        [formControl]="numero()"
      />
    }
    @if (comAjuda()) {
      <button type="button" class="ui-link" [popoverTooltip]="ajuda">
        <i class="fal fa-info-circle" aria-hidden="true"></i> O que é DDI?
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3) var(--space-2);
    }
    custom-select-input {
      flex: 1 0 6.5rem;
    }
    custom-input {
      flex: 9 1 10.5rem;
    }
    .ui-link {
      width: 100%;
      margin-block: calc(var(--space-3) * -1);
    }
  `,
})
export class CampoTelefoneComponent {
  readonly ddi = input.required<FormControl<string>>();
  readonly numero = input.required<FormControl<string>>();
  readonly rotulo = input('Telefone');
  readonly opcional = input(false, { transform: booleanAttribute });
  readonly comAjuda = input(false, { transform: booleanAttribute });

  private readonly ddis = toSignal(
    dadosSeHouver(inject(SaudeSeguradoraDadosCadastraisService).getDdi()).pipe(
      catchError(() => of(null)),
    ),
  );
  /** If the list can't be loaded, the number's own country code is the only option. */
  protected readonly opcoes = computed(
    () =>
      this.ddis()?.flatMap(({ ddi, pais }) =>
        ddi ? { ddi: `+${ddi}`, descricao: juntar(' - ', ddi, pais) } : [],
      ) ?? [{ ddi: this.ddi().value, descricao: this.ddi().value }],
  );
  protected readonly brasileiro = computed(() => acompanhar(this.ddi()).value === DDI_BRASIL);
  protected readonly soDigitos = (texto: string) => {
    const ddi = this.ddi().value;
    const numero = semCodigoDoPais(texto, ddi);
    // The member may still be typing the country code: keep its "+".
    return ddi.startsWith(numero) ? numero : digitos(numero).slice(0, 12);
  };
  protected readonly ajuda = {
    title: 'Saiba mais',
    description:
      'Os prefixos DDI são indicativos telefônicos que permitem realizar ligações entre países.',
  };
}
