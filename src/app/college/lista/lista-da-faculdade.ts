import { map, tap } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import type { Pagina } from '../curso';

/** A list whose answers hold their rows under `chave`, and say which page is the last. */
export function listaDaFaculdade<Chave extends string, T>(
  chave: Chave,
  pedir: (page: number) => Resposta<Pagina<Chave, T>>,
) {
  let temMais = true;
  return listaPaginada<T>({
    stream: ({ pagina }) =>
      dadosSeHouver(pedir(pagina)).pipe(
        tap((dados) => (temMais = !!dados && dados.current_page < dados.last_page)),
        map((dados) => dados?.[chave]),
      ),
    temMais: () => temMais,
  });
}
