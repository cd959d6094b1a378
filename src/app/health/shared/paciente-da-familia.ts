import { inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { HeaderAction } from '#ui/display/headers/header-action';

export const EXPLICACAO_DO_SIGILO = {
  saude: '/produtos/saude-seguradora-autorizacoes/dependente-maior',
  odonto: '/produtos/saude-seguradora-autorizacoes/dependente-maior/checkup',
};

/**
 * The header's back button: leads to the page that opened this one, or else to the home of the product line.
 */
export function voltarAQuemAbriu(
  ramo: string,
  defaultHref: () => string | undefined,
): HeaderAction {
  const configuracaoService = inject(ConfiguracaoService);
  const navegacaoService = inject(NavegacaoService);
  return {
    fn: umaVez(async () => {
      const destino = defaultHref();
      if (destino) await navegacaoService.voltarPara(destino);
      else await navegacaoService.voltar(await aindaAqui(configuracaoService.atualizarRota(ramo)));
    }),
  };
}
