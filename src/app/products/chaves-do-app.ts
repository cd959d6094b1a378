import { inject } from '@angular/core';

import { dadosOpcionais } from '#core/http/dados-da-resposta';
import { ConfiguracaoService } from '#core/settings/configuracao-service';

/**
 * Returns a function that gives the tenant's setting for a key. It gives undefined until the settings are
 * loaded.
 */
export function chavesDoApp(): (chave: string) => string | undefined {
  const entradas = dadosOpcionais(inject(ConfiguracaoService).obterConfiguracaoApp());
  return (nome) => entradas()?.find(({ chave }) => chave === nome)?.valor;
}
