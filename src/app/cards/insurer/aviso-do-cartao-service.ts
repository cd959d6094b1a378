/*
 * Looks up the CMS section that belongs to a card line and shows its notice in a snackbar. The
 * entry in `LINHAS_DE_CARTAO` supplies the section, the area and the key of the notices.
 */
import { Service, inject } from '@angular/core';
import { type Observable, catchError, map, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { type AvisoDaSecao, mostrarAvisoDaSecao } from '#core/overlays/aviso-da-secao';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { LINHAS_DE_CARTAO, type LinhaDeCartao } from './linhas-de-cartao';

/** Shows the insurer's notice to members who open a card. */
@Service()
export class AvisoDoCartaoService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly snackbarStore = inject(SnackbarStore);

  /** Never fails: without an answer there is no notice. */
  mostrar(linha: LinhaDeCartao): Observable<void> {
    const { area, secao, avisos } = LINHAS_DE_CARTAO[linha];
    return this.areaSecaoService.obterSecoesPorTipoFuncionalidade(secao, area).pipe(
      map((secoes) => {
        // Only the first section counts. A missing or empty list passes undefined on, and an error
        // thrown here also ends in the `catchError` below.
        const aviso = lerChaves<AvisoDaSecao>(secoes?.[0]?.configuracao);
        mostrarAvisoDaSecao(this.snackbarStore, avisos, aviso, 5);
      }),
      catchError(() => of(undefined)),
    );
  }
}
