import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';

export interface OpcaoDoContrato {
  label: string;
  description?: string;
  abrir(): unknown;
}

/**
 * Base of the homes of the product lines. Each of them is a page, and also the content of a tab of the main
 * home.
 */
@Directive({ host: { '[class.na-aba]': 'naAba' } })
export abstract class HomeDeLinha extends ScreenViewPage {
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** Whether the component is shown in a tab of the main home, which already has a header. */
  protected readonly naAba = !inject(Router).url.startsWith('/produtos/');

  /** The page to which the pages opened from here lead back. */
  protected volta(propria: string): string {
    return this.naAba ? '/orbel/home' : propria;
  }

  /** Opens a list of actions for a contract, and runs the chosen one. */
  protected async oferecer(modalTitle: string, opcoes: OpcaoDoContrato[]): Promise<void> {
    const escolha = await this.listaDeOpcoesService.escolher<OpcaoDoContrato>({
      modalTitle,
      items: opcoes.map((item) => ({ ...item, item, labelHighContrast: true })),
    });
    await escolha?.item?.abrir();
  }
}
