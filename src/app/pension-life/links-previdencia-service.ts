/*
 * Opens pension pages of the insurer's site, and a comparison page whose address the back end
 * supplies, in the in-app browser. Each of them goes through `abrir`, which also deals with a
 * missing link. `acoesDaPrevidencia` adds the regulations to the FAQ menu in the same way.
 */
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { PrevidenciaService } from '../lines/pension/previdencia-service';

/** Opens pages outside the app that belong to the pension line. */
@Service()
export class LinksPrevidenciaService {
  private readonly avisoService = inject(AvisoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly previdenciaService = inject(PrevidenciaService);

  /**
   * An answer without a link isn't checked here, since `abrir` turns it into the notice.
   */
  readonly abrirComparador = umaVez(async () => {
    this.abrir(await aindaAqui(dadosOuNada(this.previdenciaService.getLinkComDinheiro())));
  });

  abrirNoSite(caminho: string): void {
    this.abrir(`${environment.urlSiteSeguradora}/${caminho}`);
  }

  /** Opens the link, or tells the member that it couldn't be loaded. */
  abrir(link: string | null | undefined): void {
    // An empty string counts as a missing link too.
    if (link) this.linkExternoService.abrirNavegadorInterno(link);
    else void this.avisoService.mostrar('Não foi possível abrir a página. Tente novamente.');
  }
}

/** The menu in the header of the pension pages. */
export function acoesDaPrevidencia(): HeaderAction[] {
  // `inject` works only in an injection context, so call this function from a field initializer or
  // a constructor.
  const links = inject(LinksPrevidenciaService);
  const regulamentos = {
    label: 'Regulamentos',
    fn: () => links.abrirNoSite('previdencia/regulamentos'),
  };
  // Copies each menu instead of adding to its `children`, so the objects from `acoesDoFaq` stay
  // unchanged.
  return acoesDoFaq().map((menu) => ({
    ...menu,
    children: [...(menu.children ?? []), regulamentos],
  }));
}
