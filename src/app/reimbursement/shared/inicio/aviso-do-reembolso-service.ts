import { Service, inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { SnackbarItem } from '#core/overlays/snackbar-item';
import { SnackbarStore } from '#core/overlays/snackbar-store';

export interface AvisoDoReembolso {
  exibirAviso?: boolean;
  corAviso?: string;
  tituloAviso?: string;
  /** HTML. */
  conteudoAviso?: string;
  banner?: { bannerLinkExterno?: string; titulo?: string; descricao?: string };
}

/** What the content management wants said on the homes of health reimbursement. */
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
        tap(
          (aviso) =>
            aviso.exibirAviso &&
            this.snackbarStore.addSnackbar(comoSnackbar(aviso), false, 'reembolso_saude'),
        ),
      );
  }
}

function comoSnackbar({
  corAviso,
  tituloAviso = '',
  conteudoAviso,
}: AvisoDoReembolso): SnackbarItem {
  const perigo = corAviso === 'danger';
  return {
    id: 'reembolso_saude',
    priority: 5,
    class: perigo ? '--danger' : '--info',
    action: {
      icon: perigo ? 'fal fa-exclamation-circle' : 'fal fa-info-circle',
      label: tituloAviso,
      description: conteudoAviso,
    },
  };
}
