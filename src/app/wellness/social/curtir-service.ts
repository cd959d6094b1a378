/*
 * Sends likes and their withdrawal, and reads who liked an activity. There are two request forms
 * to the same paths: `marcar` posts a tag resource, and `enviar` posts the bare id. `alternar`
 * picks the action from the activity's current state, sends it in one of the two forms, and
 * returns the activity as it should now be shown, without reading it again.
 */
import { Service, inject } from '@angular/core';
import { defer, map } from 'rxjs';

import { segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { escritaAceita } from '#core/http/desfecho';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import {
  Atividade,
  type IdRecurso,
  type PaginaResultados,
  lerMedida,
} from '../shared/gateway/modelos';
import type { Escrita, Leitura } from '../shared/gateway/recursos-bem-estar';
import { type Curtidor, foiCurtida, textoDasCurtidas } from './texto-das-curtidas';

export interface Curtida {
  idAtividade: IdRecurso;
  recursoTag?: string;
}

/** Likes of activities. */
@Service()
export class CurtirService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  curtir(curtida: Curtida): Escrita {
    return this.marcar(curtida, 'curtir');
  }

  descurtir(curtida: Curtida): Escrita {
    return this.marcar(curtida, 'descurtir');
  }

  curtirAtividade(idAtividade: IdRecurso): Escrita {
    return this.enviar(idAtividade, 'curtir');
  }

  descurtirAtividade(idAtividade: IdRecurso): Escrita {
    return this.enviar(idAtividade, 'descurtir');
  }

  /**
   * Likes an activity or takes the like back. `data` is the activity as it stands afterwards.
   * `comoRecurso` sends the like as a tag of the activity, as the activity's own page does.
   */
  alternar(atividade: Atividade, { comoRecurso = false } = {}): Escrita<Atividade | null> {
    const { id = '', curtidasAtividade: antes } = atividade;
    const curtia = foiCurtida(atividade);
    // Worked out locally: an activity with 3 likes, one of them the member's, becomes 2 and not
    // liked. The activity passed in is not changed.
    const curtidasAtividade = {
      quantidade: lerMedida(antes?.quantidade) + (curtia ? -1 : 1),
      curtidaUsuarioCorrente: !curtia,
    };
    const acao = curtia ? 'descurtir' : 'curtir';
    // `data` is null when the write was not accepted, so a caller can keep what it shows. The
    // names in `acao` select the methods, so renaming those breaks this line.
    return (comoRecurso ? this[acao]({ idAtividade: id }) : this[`${acao}Atividade`](id)).pipe(
      map((resposta) => ({
        ...resposta,
        data: escritaAceita(resposta) ? { ...atividade, curtidasAtividade } : null,
      })),
    );
  }

  getCurtidasAtividade(
    idAtividade: IdRecurso,
    pagina = '',
    limite = '10',
  ): Leitura<PaginaResultados<Curtidor>> {
    const path = caminhoDaAtividade(idAtividade, 'curtidas');
    return this.bemEstarApi.getRecurso(path, '', { pagina, limite }, semAvisos(), false);
  }

  getTextoCurtidasAtividade(
    atividade: Pick<Atividade, 'curtidasAtividade'>,
    pessoas: readonly Curtidor[],
    idUsuario: IdRecurso | undefined,
    total: number,
  ): string {
    return textoDasCurtidas(foiCurtida(atividade), pessoas, idUsuario, total);
  }

  private marcar(curtida: Curtida, acao: string): Escrita {
    // `defer` puts off looking up the tag link until someone subscribes, and repeats it for each
    // subscription.
    return defer(() =>
      this.bemEstarApi.postRecurso(
        { ...curtida, recursoTag: this.bemEstarApi.obterLinkRelativo('#tags') },
        caminhoDaAtividade(curtida.idAtividade, acao),
        '#tags',
        null,
        semAvisos(),
      ),
    );
  }

  private enviar(id: IdRecurso, acao: string): Escrita {
    // The body is already JSON text, a quoted string for a text id, so the content type is stated
    // here rather than left to be derived from the body.
    const headers = { ...semAvisos(), 'Content-Type': 'application/json' };
    return this.bemEstarApi.postRecurso(
      JSON.stringify(id),
      caminhoDaAtividade(id, acao),
      '',
      null,
      headers,
    );
  }
}

function caminhoDaAtividade(id: IdRecurso, resto: string): string {
  return `zad-iziro/atividades/${segmentos(id)}/${resto}`;
}
