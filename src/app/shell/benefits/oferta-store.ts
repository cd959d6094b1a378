/*
 * Holds the picture and the tab settings in one state object that starts empty. A load asks for
 * both at once and writes them in a single step, so they come from the same round of answers.
 * Readers take the snapshot or look up one kind of offer, which finds nothing until a load has
 * succeeded.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom, forkJoin } from 'rxjs';

import { semSegurar } from '#core/http/dados-da-resposta';
import { Store } from '#core/state/store';
import type { ConfiguracaoVantagemImagem, ConfiguracaoVantagemMenu } from './oferta';
import { OfertaService } from './oferta-service';
import type { TipoOferta } from './tipo-oferta';

export interface OfertaState {
  configuracoesVantagemMenu: ConfiguracaoVantagemMenu[];
  configuracaoVantagemImagem: ConfiguracaoVantagemImagem | null;
}

/** The settings of the benefits pages: the picture at the top, and the names of the tabs. */
@Service()
export class OfertaStore extends Store<OfertaState> {
  private readonly ofertaService = inject(OfertaService);

  constructor() {
    super({ configuracoesVantagemMenu: [], configuracaoVantagemImagem: null });
  }

  /** Never fails: without an answer the last settings stay, and the pages have default texts. */
  async obterConfiguracoes(): Promise<true> {
    // `forkJoin` gives a result only when both requests have answered, so a failure of either one
    // skips `setState`.
    try {
      const { imagem, menu } = await firstValueFrom(
        forkJoin({
          imagem: semSegurar(this.ofertaService.obterConfiguracaoVantagemImagem()),
          menu: semSegurar(this.ofertaService.obterConfiguracaoVantagemMenu()),
        }),
      );
      this.setState({
        configuracaoVantagemImagem: imagem.data ?? null,
        configuracoesVantagemMenu: menu.data ?? [],
      });
    } catch (error) {
      console.warn('Configuração das vantagens não carregada:', error);
    }
    return true;
  }

  /**
   * Returns the first entry of that kind as it is now; a caller that keeps the result does not see
   * later loads.
   */
  menuDe(tipo: TipoOferta): ConfiguracaoVantagemMenu | undefined {
    return this.getSnapshot().configuracoesVantagemMenu.find((menu) => menu.tipo === tipo);
  }

  clear(): void {
    this.setState({ configuracaoVantagemImagem: null, configuracoesVantagemMenu: [] });
  }
}
