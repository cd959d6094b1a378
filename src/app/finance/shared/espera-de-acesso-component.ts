import { Component, inject, input } from '@angular/core';

import { SEM_CPF } from '#core/http/da-pessoa';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import type { AcessoDoBeneficiario } from './acesso-do-beneficiario';

/** Stands in for a page's content until the chosen card is known to have the feature. */
@Component({
  selector: 'app-espera-de-acesso',
  imports: [EsperaComponent, SemPlanoComponent, VazioComponent],
  template: `
    @if (semPlano()) {
      <app-sem-plano />
    } @else if (acesso().semCpf()) {
      <app-vazio [titulo]="semCpf.title" [texto]="semCpf.description" />
    } @else if (!acesso().negado()) {
      <app-espera [recurso]="acesso().secao" />
    }
  `,
  host: { style: 'display: block' },
})
export class EsperaDeAcessoComponent {
  readonly acesso = input.required<Pick<AcessoDoBeneficiario, 'negado' | 'secao' | 'semCpf'>>();

  protected readonly semCpf = SEM_CPF;

  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
}
