import { Component, computed, inject, input } from '@angular/core';

import { SEM_CPF } from '#core/http/da-pessoa';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import type { AcessoDoBeneficiario } from './acesso-do-beneficiario';

/** Stands in for a page's content until the chosen card is known to have the feature. */
@Component({
  selector: 'app-espera-de-acesso',
  imports: [EsperaComponent, VazioComponent],
  template: `
    @if (semPlano()) {
      <app-vazio
        titulo="Nenhum plano selecionado"
        texto="As informações aparecem aqui quando você tem um plano de saúde selecionado."
      />
    } @else if (acesso().semCpf()) {
      <app-vazio [titulo]="semCpf.title" [texto]="semCpf.description" />
    } @else if (!acesso().negado()) {
      <app-espera [recurso]="acesso().secao" />
    }
  `,
  host: { style: 'display: block' },
})
export class EsperaDeAcessoComponent {
  private readonly falhaDaSelecao = inject(FalhaDaSelecao);

  readonly acesso =
    input.required<Pick<AcessoDoBeneficiario, 'negado' | 'secao' | 'selecao' | 'semCpf'>>();

  protected readonly semCpf = SEM_CPF;

  protected readonly semPlano = computed(() => {
    const { beneficiarioSelecionado, permitirTroca, planos } = this.acesso().selecao() ?? {};
    if (this.falhaDaSelecao.tentar()) return false;
    return !beneficiarioSelecionado && (permitirTroca === false || planos?.length === 0);
  });
}
