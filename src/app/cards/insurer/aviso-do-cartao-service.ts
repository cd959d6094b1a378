import { Service, inject } from '@angular/core';
import { type Observable, catchError, map, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { LINHAS_DE_CARTAO, type LinhaDeCartao } from './linhas-de-cartao';

interface Aviso {
  exibirAviso?: boolean;
  corAviso?: string;
  tituloAviso?: string;
  conteudoAviso?: string;
}

/** What the insurer has to say to whoever opens a card. */
@Service()
export class AvisoDoCartaoService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly snackbarStore = inject(SnackbarStore);

  /** Never fails: a notice that can't be read is none. */
  mostrar(linha: LinhaDeCartao): Observable<void> {
    const { area, secao, avisos } = LINHAS_DE_CARTAO[linha];
    return this.areaSecaoService.obterSecoesPorTipoFuncionalidade(secao, area).pipe(
      map((secoes) => {
        const aviso = JSON.parse(secoes?.[0]?.configuracao ?? '{}') as Aviso;
        if (!aviso.exibirAviso) return;
        const perigo = aviso.corAviso === 'danger';
        const action = {
          icon: perigo ? 'fal fa-exclamation-circle' : 'fal fa-info-circle',
          label: aviso.tituloAviso ?? '',
          description: aviso.conteudoAviso,
        };
        const classe = perigo ? '--danger' : '--info';
        this.snackbarStore.addSnackbar(
          { id: avisos, priority: 5, class: classe, action },
          false,
          avisos,
        );
      }),
      catchError(() => of(undefined)),
    );
  }
}
