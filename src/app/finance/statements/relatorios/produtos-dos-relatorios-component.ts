import { Component, inject, model } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ProdutosProductCardComponent } from '#ui/display/cards/produtos-product-card/produtos-product-card-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';

/** A sheet that leads from a cooperative's reports to the authorisations. */
@Component({
  selector: 'app-produtos-dos-relatorios',
  imports: [FolhaDaPaginaComponent, ProdutosProductCardComponent],
  template: `
    <app-folha-da-pagina titulo="Produtos" [(aberta)]="exibirAutorizacoes">
      <produtos-product-card exibirChevronRight [cardContent]="card" (selectItem)="abrir()" />
    </app-folha-da-pagina>
  `,
})
export class ProdutosDosRelatoriosComponent {
  private readonly navegacao = inject(NavegacaoService);

  readonly exibirAutorizacoes = model(false);

  protected readonly card = { title: 'Plano de Saúde', icon: 'fa-briefcase-medical' };

  protected abrir(): void {
    this.exibirAutorizacoes.set(false);
    void this.navegacao.avancar('/produtos/autorizacoes/saudeSingular');
  }
}
