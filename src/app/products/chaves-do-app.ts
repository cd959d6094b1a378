import { inject } from '@angular/core';

import { dadosOpcionais } from '#core/http/dados-da-resposta';
import { ConfiguracaoService } from '#core/settings/configuracao-service';

/** Reads the tenant's switches and texts by their key, as soon as they are known. */
export function chavesDoApp(): (chave: string) => string | undefined {
  const entradas = dadosOpcionais(inject(ConfiguracaoService).obterConfiguracaoApp());
  return (nome) => entradas()?.find(({ chave }) => chave === nome)?.valor;
}
