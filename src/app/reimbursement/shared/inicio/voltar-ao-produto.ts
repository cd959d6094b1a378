import { inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { HeaderAction } from '#ui/display/headers/header-action';

/**
 * The back button of the insurer's reimbursement homes. It leads to `defaultHref` or, without that, to the home
 * of the product line.
 */
export function voltarAoProduto(
  linha: 'saude' | 'odonto',
  defaultHref: () => string | undefined,
): HeaderAction & { fn: () => Promise<unknown> } {
  const configuracaoService = inject(ConfiguracaoService);
  const navegacaoService = inject(NavegacaoService);
  return {
    fn: umaVez(async () => {
      const rota =
        defaultHref() ||
        (await aindaAqui(configuracaoService.atualizarRota(linha).catch(() => undefined)));
      return navegacaoService.voltarPara(rota || '/orbel/home');
    }),
  };
}
