import { Service, inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { type AvisoDaSecao, mostrarAvisoDaSecao } from '#core/overlays/aviso-da-secao';
import { SnackbarStore } from '#core/overlays/snackbar-store';

export interface AvisoDoReembolso extends AvisoDaSecao {
  banner?: { bannerLinkExterno?: string; titulo?: string; descricao?: string };
}

/** The notice that the content management has for the homes of health reimbursement. */
@Service()
export class AvisoDoReembolsoService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly snackbarStore = inject(SnackbarStore);

  /** Shows the notice, and gives all that was configured. */
  mostrar(): Observable<AvisoDoReembolso> {
    return this.areaSecaoService
      .obterSecoesPorTipoFuncionalidade(TipoFuncionalidade.Reembolso, AreaInternaApp.SEGURO_SAUDE)
      .pipe(
        map((secoes) => lerChaves<AvisoDoReembolso>(secoes?.[0]?.configuracao)),
        tap((aviso) => mostrarAvisoDaSecao(this.snackbarStore, 'reembolso_saude', aviso, 5)),
      );
  }
}
