import { Component, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** Stands on the page of an offer that was opened without one, after a reload for example. */
@Component({
  selector: 'app-sem-oferta',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Nenhuma vantagem escolhida"
      texto="Escolha uma na lista para ver os detalhes."
    >
      <button type="button" class="ui-button" (click)="verVantagens()">Ver vantagens</button>
    </app-vazio>
  `,
})
export class SemOfertaComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  protected verVantagens(): void {
    void this.navegacaoService.voltarPara('/orbel/ofertas/loja/home');
  }
}
