/*
 * Lists the programmes reserved for doctors. The request brings all programmes, the filter keeps
 * the reserved ones, and the shared list component draws them and opens the tapped one.
 */
import { Component, inject } from '@angular/core';

import { recurso } from '#core/http/consulta';
import { comOfertas } from '../com-ofertas';
import { ListaDeOfertasComponent } from '../lista-de-ofertas/lista-de-ofertas-component';
import { OfertaService } from '../oferta-service';

/** The programmes for the cooperative's own doctors. */
@Component({
  selector: 'app-exclusivo-cooperados',
  imports: [ListaDeOfertasComponent],
  template: `
    <app-lista-de-ofertas
      detalhe="exclusivo-cooperados-single"
      titulo="Exclusivo para cooperados"
      icone="fal fa-user-md"
      introducao="Conheça os programas exclusivos para cooperados e saiba como participar."
      tituloVazio="Ainda não temos&#10;programas disponíveis"
      [ofertas]="resultoProgramasCooperados"
    />
  `,
})
export class ExclusivoCooperadosComponent {
  private readonly ofertaService = inject(OfertaService);

  /**
   * The whole resource goes to the list, not just its value, so the list can also show loading and
   * errors and reload.
   */
  protected readonly resultoProgramasCooperados = recurso({
    // A programme without the flag counts as open and is dropped. If none is left the value is
    // null, which shows the empty state.
    stream: () =>
      this.ofertaService
        .getOfertasPrograma()
        .pipe(comOfertas(({ exclusivoCooperado }) => !!exclusivoCooperado)),
  });
}
