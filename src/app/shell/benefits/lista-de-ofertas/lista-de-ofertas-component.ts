import { Component, type Resource, inject, input } from '@angular/core';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SafePipe } from '#core/text/safe-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import {
  type InfoDoCard,
  OrbelInfoCardComponent,
} from '#ui/display/widgets/orbel-info-card/orbel-info-card-component';
import type { Oferta } from '../oferta';
import { OfertaService } from '../oferta-service';

/**
 * The layout that all lists of benefits share: a heading, the cards, and the loading, error and empty states.
 */
@Component({
  selector: 'app-lista-de-ofertas',
  imports: [EsperaComponent, OrbelInfoCardComponent, SafePipe, VazioComponent],
  templateUrl: './lista-de-ofertas-component.html',
  host: { class: 'ui-section' },
})
export class ListaDeOfertasComponent {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly ofertaService = inject(OfertaService);

  /** The offers to show. Null shows the empty state. */
  readonly ofertas = input.required<
    Resource<Oferta[] | null | undefined> & { reload(): boolean }
  >();
  readonly titulo = input.required<string>();
  readonly icone = input<string>();
  /** The text above the cards, as HTML. */
  readonly introducao = input.required<string>();
  readonly tituloVazio = input.required<string>();
  /** The path, below "/ofertas", of the page that shows one offer. Without it the cards open nothing. */
  readonly detalhe = input<string>();

  protected readonly figura = `assets/img/ofertas/programas/sem-resultado${
    environment.tenant === 'dezeviz' ? '-dezeviz' : ''
  }.svg`;

  protected info({ imagem, titulo, subtitulo, parceiroCategoria }: Oferta): InfoDoCard {
    const categoria = parceiroCategoria === 'Zad-iziro' ? null : parceiroCategoria;
    return { imagem, categoria, titulo, subTitulo: subtitulo };
  }

  protected abrir(oferta: Oferta): void {
    const detalhe = this.detalhe();
    if (!detalhe) return;
    this.ofertaService.setDataView(oferta);
    void this.navegacaoService.avancar(`/ofertas/${detalhe}`);
  }
}
