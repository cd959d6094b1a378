import { Service } from '@angular/core';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/** Calls without which the app cannot work as usual: what follows `apiUrl`, without the query. */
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
 * Offline mode: from the failure that begins it until the app is started again, which it does by itself
 * once the back end answers, or until the session ends. The next one has nothing on the phone to live from.
 */
@Service()
export class ContigenciaService {
  private emContigencia = false;
  /** The address whose failure began it: once that answers, the back end is there again. */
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

  /** The only card that the products show meanwhile. */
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
