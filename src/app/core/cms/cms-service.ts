import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { CanalAtendimento } from '#core/models/canal-atendimento';

/** A part of the home that shows one product line. */
export interface SegmentoHome {
  nome: string;
  categoria: string;
  ordem?: number;
}

type CriarWidget = (chave: string, modo: 'inline', dados: object, opcoes: object) => void;

const UM_DIA = 86_400;
const DE_UM_DIA = { headers: semAvisos(false), segundos: UM_DIA };
/** In ms. The survey's script needs some time after it has loaded before it can place the widget. */
const ESPERA_WIDGET = 2 * 2000;

/** Content that is edited at the back end, other than the sections. */
@Service()
export class CmsService {
  private readonly api = inject(ApiService);

  GetAtendimentos(): Observable<ApiResponse<CanalAtendimento[]>> {
    const semAviso = String(ehSeguradora());
    return this.api.ler('Cms/atendimentos', {
      headers: { hideloading: semAviso, hideError: semAviso },
    });
  }

  /** `configuracao` is JSON text. */
  getConfiguracaoSecao(
    idTenant: number,
    idFuncionalidade: number,
  ): Resposta<{ configuracao: string }> {
    return this.api.ler(
      `Cms/secoes/configuracao?idTenant=${idTenant}&idFuncionalidade=${idFuncionalidade}`,
    );
  }

  getSegmentosHome(): Observable<ApiResponse<SegmentoHome[]>> {
    return this.api.lerDoCache('Cms/home-app/obter-segmentos', DE_UM_DIA);
  }

  /** The sections on the home of a product line, for one card. */
  getConfiguracoesSecoesPorSegmento<T = unknown>(
    segmento: string,
    carteirinha: string | null,
  ): Observable<ApiResponse<T[]>> {
    return this.api.lerDoCache(
      `Cms/home-app/obter-configuracoes-home/${segmentos(segmento)}?carteirinha=${carteirinha}`,
      DE_UM_DIA,
    );
  }

  /** `data` is the picture's URL. */
  getUrlBannerBoasVindas(): Resposta<string> {
    return this.api.emSilencio.lerDoCache('Cms/home-app/banner-boas-vindas', { segundos: UM_DIA });
  }

  /** Places the customer survey into the page's element "solucxWidget". */
  createScriptSolucx(document: Document, parametros: object): void {
    const { url_script_solucx: src, api_key_solucx: chave } = environment;
    if (!src) return;
    const carregado = [...document.scripts].find((script) => script.getAttribute('src') === src);
    if (!carregado) {
      const script = document.createElement('script');
      script.type = 'text/javascript';
      script.src = src;
      script.setAttribute('data-solucx', 'true');
      document.head.append(script);
    }
    setTimeout(() => {
      const janela = document.defaultView as { createSoluCXWidget?: CriarWidget } | null;
      janela?.createSoluCXWidget?.(chave, 'inline', parametros, {
        target: 'solucxWidget',
        collectInterval: 60,
      });
    }, ESPERA_WIDGET);
  }
}
