import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { CategoriaNovidade, Novidade, NovidadeCompleta } from './novidade';
import type { PopupNovidade } from './popup-novidade';

const CAMINHO = 'Cms/novidades';

/** News and pop-ups from the back end. */
@Service()
export class NewsService {
  private readonly api = inject(ApiService);

  /** One page of the news. Beyond the last page the answer is empty. */
  getNews(
    categorias?: readonly CategoriaNovidade[] | null,
    pagina = 1,
    hideloading = true,
    { idTenant }: { idTenant?: number } = {},
  ): Resposta<Novidade[]> {
    const params = {
      pagina,
      ...(categorias?.length && {
        categorias: categorias.map(({ idCategoria }) => idCategoria).join(),
      }),
      ...(idTenant && { idTenant }),
    };
    return this.api.ler(CAMINHO, { params, headers: semAvisos(hideloading, false) });
  }

  getNew(id: number | string, hideloading = false): Resposta<NovidadeCompleta> {
    return this.api.lerDoCache(`${CAMINHO}/${segmentos(id)}`, {
      headers: semAvisos(hideloading, false),
    });
  }

  /**
   * The news item shown above all others. Without arguments the loading sign stays away; with options it shows
   * unless they say `hideloading`.
   */
  getHighlight(
    { hideloading = false, idTenant }: { hideloading?: boolean; idTenant?: number } = {
      hideloading: true,
    },
  ): Resposta<Novidade> {
    return this.api.ler('Cms/destaque-novidade', {
      params: { ...(idTenant && { idTenant }) },
      headers: { hideloading: String(hideloading) },
    });
  }

  getCategories(): Resposta<CategoriaNovidade[]> {
    return this.api.ler('Cms/categorias');
  }

  getPopupNovidade(): Resposta<PopupNovidade> {
    return this.api.emSilencio.ler(`${CAMINHO}/popup`);
  }

  /**
   * Reports that the member has seen the pop-up. The record says how often, and whether it may be shown again.
   */
  visualizacaoPopupNovidade(popup: PopupNovidade): Observable<ApiResponse> {
    return this.api.enviar(`${CAMINHO}/popup/visualizacao/${segmentos(popup.idPopup)}`, popup, {
      headers: semAvisos(true, false),
    });
  }
}
