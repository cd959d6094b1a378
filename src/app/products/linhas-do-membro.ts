import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ehSeguradora } from '#core/config/environment';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ConfigStore } from '#core/settings/config-store';
import { umaVez } from '#core/state/uma-vez';
import { ProdutosService } from './produtos-service';

/** For pages that list the member's product lines. */
export function linhasDoMembro() {
  const store = inject(AreasAppStoreService);
  const plataformas = toSignal(inject(ConfigStore).select('plataformas'));
  const areas = areasDoMembro();
  const erro = toSignal(store.select('erro'));
  const tentar = umaVez(() => store.obterAreas());
  const inativa = (plataforma: TipoPlataforma) =>
    !!plataformas()?.some(({ tipo, ativo }) => tipo === plataforma && !ativo);

  const falhou = computed(() => !!areas() && (ehSeguradora() ? !!erro() : store.semPlanos()));
  aoVoltar(() => falhou() && void store.obterAreas());

  return {
    /** Undefined until the lines are known. */
    cards: toSignal(inject(ProdutosService).obterProdutoCards()),
    /** A platform that the configuration doesn't name counts as active. */
    inativa,
    comCorretora: () => !inativa(TipoPlataforma.CorretoraDigital),
    /**
     * True if the lines couldn't be loaded. Then an empty list doesn't mean that the member has no products.
     */
    falhou,
    tentando: () => tentar.emCurso(),
    tentar,
  };
}
