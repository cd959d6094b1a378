import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { CategoriaNovidade, Novidade, NovidadeCompleta } from './novidade';
import type { PopupNovidade } from './popup-novidade';

const CAMINHO = 'Cms/novidades';

/** What the back end has to tell members. */
@Service()
export class NewsService {
  private readonly api = inject(ApiService);

  /** One page; an empty one after the last. */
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

  /** The item shown above all others. Passing options without `hideloading` shows the loading sign. */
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

  /** The member has seen it; the record says how often, and whether it may come again. */
  visualizacaoPopupNovidade(popup: PopupNovidade): Observable<ApiResponse> {
    return this.api.enviar(`${CAMINHO}/popup/visualizacao/${segmentos(popup.idPopup)}`, popup, {
      headers: semAvisos(true, false),
    });
  }
}
