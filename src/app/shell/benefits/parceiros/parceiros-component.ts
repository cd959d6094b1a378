import { Component, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { comOfertas } from '../com-ofertas';
import { ListaDeOfertasComponent } from '../lista-de-ofertas/lista-de-ofertas-component';
import { OfertaService } from '../oferta-service';
import { OfertaStore } from '../oferta-store';
import { TipoOferta } from '../tipo-oferta';

/** The partners who give members a discount. */
@Component({
  selector: 'app-parceiros',
  imports: [ListaDeOfertasComponent],
  template: `
    <app-lista-de-ofertas
      detalhe="parceiros-single"
      tituloVazio="Ainda não temos&#10;parceiros disponíveis"
      [titulo]="configuracaoMenu?.titulo || 'Parceiros'"
      [introducao]="configuracaoMenu?.subtitulo || introducao"
      [ofertas]="data"
    />
  `,
})
export class ParceirosComponent {
  private readonly ofertaService = inject(OfertaService);

  protected readonly configuracaoMenu = inject(OfertaStore).menuDe(TipoOferta.Parceiro);
  protected readonly introducao = `Encontre parceiros que, assim como a ${environment.nomeTenant}, apoiam os Objetivos de Desenvolvimento Sustentável da ONU.`;
  protected readonly data = recurso({
    stream: () => this.ofertaService.getOfertasParceiro().pipe(comOfertas()),
  });
}
