/*
 * Reads the achievement catalogue and the member's progress through the API, caches both, and
 * combines them into the summary that a card shows. The catalogue keeps one cache key, whereas the
 * key of the progress also contains the API's `versao`.
 */
import { Service, inject } from '@angular/core';
import { forkJoin, map } from 'rxjs';

import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../shared/gateway/exigir-leitura';
import type { Leitura } from '../shared/gateway/recursos-bem-estar';
import { type NivelDoCatalogo, type NivelDoMembro, resumirConquistas } from './conquista-vm';

const DO_MEMBRO = 'zad-iziro/conquistas';
const CATALOGO = 'zad-iziro/catalogo/conquistas';

/** The achievements that there are, and how far the member has come in each. */
@Service()
export class ConquistasService {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly cache = inject(CacheService);
  private readonly navegacaoService = inject(NavegacaoService);

  getConquistasDoUsuario(
    hideloading = 'false',
    cache = true,
  ): Leitura<Record<string, NivelDoMembro[]> | null> {
    // `hideloading` travels as a header, in text form, hence the string default instead of a
    // boolean.
    const leitura = this.bemEstarApi.getRecurso<Record<string, NivelDoMembro[]>>(
      DO_MEMBRO,
      'achievements',
      { t: Date.now() },
      { hideloading },
    );
    // `versao` changes with each write, so the cache is not used after one: any new record may earn an
    // achievement.
    const chave = DO_MEMBRO + this.bemEstarApi.versao;
    // With `cache` false the reading bypasses the cache both ways: it is neither looked up nor
    // stored there by this call.
    return cache ? this.cache.loadFromObservable(chave, leitura, undefined, 300) : leitura;
  }

  getCatalogoConquistas(): Leitura<Record<string, NivelDoCatalogo[]> | null> {
    const leitura = this.bemEstarApi.getRecurso<Record<string, NivelDoCatalogo[]>>(
      CATALOGO,
      'achievements',
      null,
      semAvisos(),
    );
    return this.cache.loadFromObservable(CATALOGO, leitura, undefined, 12 * 3600);
  }

  /**
   * `forkJoin` emits once, after both readings have completed, and fails as soon as one of them
   * fails. A null body becomes an empty object: without progress the tiers still count in the
   * total, and without a catalogue the summary is empty.
   */
  getConquistasToCard() {
    return forkJoin([
      exigirLeitura(this.getCatalogoConquistas()),
      exigirLeitura(this.getConquistasDoUsuario('true')),
    ]).pipe(map(([catalogo, doMembro]) => resumirConquistas(catalogo ?? {}, doMembro ?? {})));
  }

  irTodos(): void {
    void this.navegacaoService.avancar('/zad-iziro/coach-conquistas-todos');
  }
}
