/*
 * Reads friends, received requests and search results through the area's gateway and turns the raw
 * records into `UsuarioSocial` objects. The three list methods pass their reading through
 * `comoPessoas`, so they share one treatment of refusals and empty answers. The lookup by id is
 * built on top of two of them and walks the friends page by page until it finds a match. The
 * service keeps no state: each call builds a new reading.
 */
import { Service, inject } from '@angular/core';
import { EMPTY, type Observable, concat, expand, first, map } from 'rxjs';

import { caminhosBemEstar } from '#core/config/caminhos';
import { semAvisos } from '#core/http/cabecalhos';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import type { PaginaResultados } from '../../shared/gateway/modelos';
import type { Leitura } from '../../shared/gateway/recursos-bem-estar';
import { type RegistroUsuarioSocial, UsuarioSocial } from '../../usuario-social';
import type { PaginaContada } from '../../shared/gateway/lista-por-token';

type Pessoas = Leitura<PaginaContada<UsuarioSocial>>;

/** The lists of people: friends, requests received and the search. */
@Service()
export class PessoasService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  getAmigos(pagina = ''): Pessoas {
    return comoPessoas(
      pagina
        ? this.bemEstarApi.getRecurso(caminhosBemEstar.amigos, '', { pagina }, semAvisos(), false)
        : this.bemEstarApi.getAmigos(),
    );
  }

  obterListaSolicitacoesPendentes(): Pessoas {
    return comoPessoas(this.bemEstarApi.obterListaSolicitacoesPendentes());
  }

  buscarAmigos(termo: string, pagina = ''): Pessoas {
    return comoPessoas(this.bemEstarApi.buscarAmigos(termo, pagina));
  }

  /** Looks for a person among the received requests and the friends: the back end can't search by id. */
  procurar(id: string): Observable<UsuarioSocial | undefined> {
    // `expand` feeds each page back in. A first page with `proximaPagina` 'a' leads to a reading
    // of page 'a', and a page without a token gives `EMPTY`, which ends the walk.
    const amigos = exigirLeitura(this.getAmigos()).pipe(
      expand(({ proximaPagina }) =>
        proximaPagina ? exigirLeitura(this.getAmigos(proximaPagina)) : EMPTY,
      ),
    );
    // `concat` turns to the friends only once the requests have completed without a match. `first`
    // ends the walk at the first person found, and its default makes a fruitless search emit
    // undefined instead of failing with an `EmptyError`.
    return concat(exigirLeitura(this.obterListaSolicitacoesPendentes()), amigos).pipe(
      map(({ resultados }) => resultados?.find((pessoa) => mesmoCodigo(pessoa.id, id))),
      first(Boolean, undefined),
    );
  }
}

function comoPessoas(leitura: Leitura<PaginaResultados<RegistroUsuarioSocial>>): Pessoas {
  return leitura.pipe(
    map((resposta) => {
      // `exigirResposta` throws for a refusal, which would otherwise look like an empty list.
      const pagina = resposta && exigirResposta(resposta);
      const resultados = pagina?.resultados?.map((pessoa) => new UsuarioSocial(pessoa));
      // Only `resultados` is replaced. The rest of the page is copied because `procurar` needs its
      // `proximaPagina`, and a missing response passes through as it came.
      return resposta && { ...resposta, data: { ...pagina, resultados } };
    }),
  );
}
