import { Service } from '@angular/core';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/**
 * Requests without which the app can't work as usual. Each path is the part after `apiUrl`, without the query.
 */
const URLS_CONTIGENCIA_TOTAL = [
  'Login/refresh-token',
  'Configuracao/configuracao-aplicativo-cms',
  'Configuracao/configuracao-app',
  'cms/secoes',
  'Produto/vestra/carteiras/plano',
  'Produto/vestra/plano/familia',
  'Produto/vestra/plano',
];

export interface CardContigencia {
  codigo: string | null;
  bgIconColor: string;
  title: string;
  rota: string[];
  icon: string;
}

/**
 * Offline mode. It begins with a failure and ends with the session, or when the app starts again, which it does
 * by itself once the back end answers. It doesn't last into the next session: that member has no data on the
 * phone yet.
 */
@Service()
export class ContigenciaService {
  private emContigencia = false;
  /** The URL whose failure began offline mode. When it answers again, the back end is back. */
  semResposta?: string;

  constructor() {
    aoEncerrarSessao(() => (this.emContigencia = false));
  }

  IniciarContigencia(semResposta?: string): void {
    this.emContigencia = true;
    this.semResposta = semResposta;
  }

  EmContigencia(): boolean {
    return this.emContigencia;
  }

  ObterURLsContigencia(): readonly string[] {
    return URLS_CONTIGENCIA_TOTAL;
  }

  URLContigenciaTotal(caminho: string): boolean {
    return URLS_CONTIGENCIA_TOTAL.includes(caminho);
  }

  /** The only card that the products page shows in offline mode. */
  ObterCardsContigencia(): CardContigencia[] {
    return [
      {
        codigo: null,
        bgIconColor: '#00995d',
        title: 'Plano de Saúde',
        rota: ['/produtos', 'saude-singular'],
        icon: 'fa-briefcase-medical',
      },
    ];
  }
}
