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

/** Base of the product lines' homes. Each is a page of its own, and what a tab of the home shows. */
@Directive({ host: { '[class.na-aba]': 'naAba' } })
export abstract class HomeDeLinha extends ScreenViewPage {
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** Whether this is a tab of the home, whose header is then the only one. */
  protected readonly naAba = !inject(Router).url.startsWith('/produtos/');

  /** Where the pages opened from here lead back to. */
  protected volta(propria: string): string {
    return this.naAba ? '/orbel/home' : propria;
  }

  /** Lets the member choose what to do with a contract, and does it. */
  protected async oferecer(modalTitle: string, opcoes: OpcaoDoContrato[]): Promise<void> {
    const escolha = await this.listaDeOpcoesService.escolher<OpcaoDoContrato>({
      modalTitle,
      items: opcoes.map((item) => ({ ...item, item, labelHighContrast: true })),
    });
    await escolha?.item?.abrir();
  }
}
