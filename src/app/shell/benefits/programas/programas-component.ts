import { Component, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { comOfertas } from '../com-ofertas';
import { ListaDeOfertasComponent } from '../lista-de-ofertas/lista-de-ofertas-component';
import { OfertaService } from '../oferta-service';
import { OfertaStore } from '../oferta-store';
import { TipoOferta } from '../tipo-oferta';

/** The programmes that are open to every member. */
@Component({
  selector: 'app-programas',
  imports: [ListaDeOfertasComponent],
  template: `
    <app-lista-de-ofertas
      detalhe="programas-single"
      tituloVazio="Ainda não temos&#10;programas disponíveis"
      [titulo]="configuracaoMenu?.titulo || 'Programas'"
      [introducao]="configuracaoMenu?.subtitulo || introducao"
      [ofertas]="data"
    />
  `,
})
export class ProgramasComponent {
  private readonly ofertaService = inject(OfertaService);

  protected readonly configuracaoMenu = inject(OfertaStore).menuDe(TipoOferta.Programa);
  protected readonly introducao = `Conheça os programas para beneficiários ${environment.nomeTenant} e veja como participar.`;
  protected readonly data = recurso({
    stream: () =>
      this.ofertaService
        .getOfertasPrograma()
        .pipe(comOfertas(({ exclusivoCooperado }) => !exclusivoCooperado)),
  });
}
