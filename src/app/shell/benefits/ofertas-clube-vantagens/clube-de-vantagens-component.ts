import { Component, computed, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { listaDe, recurso } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { comOfertas } from '../com-ofertas';
import type { CategoriaClubeVantagem } from '../oferta';
import { OfertaService } from '../oferta-service';
import { getIconClass } from './icone-da-categoria';

/** The link to the benefits club and its categories, as the back end describes them. */
@Component({
  selector: 'app-clube-de-vantagens',
  imports: [EsperaComponent, VazioComponent],
  templateUrl: './clube-de-vantagens-component.html',
  styleUrl: './clube-de-vantagens-component.scss',
  host: { class: 'ui-section' },
})
export class ClubeDeVantagensComponent {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly ofertaService = inject(OfertaService);

  protected readonly clubeVantagem = recurso({
    stream: () =>
      this.ofertaService
        .getClubeVantagens()
        .pipe(comOfertas(({ exclusivoCooperado }) => !exclusivoCooperado)),
  });
  /** The last entry of the answer contains the categories. */
  protected readonly categorias = computed(() =>
    lerCategorias(listaDe(this.clubeVantagem).at(-1)?.categoriaDezeviz),
  );
  protected readonly getIconClass = getIconClass;

  protected navegar(url?: string | null): void {
    if (url) this.linkExternoService.abrirNavegadorExterno(url);
  }
}

/** Reads the categories from their JSON text. Returns an empty list if the text holds something else. */
function lerCategorias(texto?: string | null): CategoriaClubeVantagem[] {
  try {
    const lidas: unknown = JSON.parse(texto ?? '');
    return Array.isArray(lidas) ? lidas.filter(Boolean) : [];
  } catch {
    return [];
  }
}
