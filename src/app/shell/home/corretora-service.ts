import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { ProdutosService } from '../../products/produtos-service';

/** Leads to the digital broker, at an address made for the member. */
@Service()
export class CorretoraService {
  private readonly linkExternoService = servicoAoUsar(() =>
    import('#core/cms/link-externo-service').then((m) => m.LinkExternoService),
  );
  private readonly produtosService = inject(ProdutosService);
  private readonly toastDezevizService = inject(ToastDezevizService);

  /** Says whether the broker's page opened. Within `umaVez`. */
  async abrir(produto: string, utm?: string, origem?: string): Promise<boolean> {
    const resposta = await aindaAqui(
      firstValueFrom(this.produtosService.obterInfoCorretoraProdutos(produto, utm, origem)).catch(
        () => null,
      ),
    );
    if (resposta?.data) {
      (await this.linkExternoService()).abrirLinkCorretora(resposta.data);
      return true;
    }
    this.toastDezevizService.showToast({
      title: 'Lamentamos o imprevisto',
      description: 'Não foi possível abrir a página da corretora. Tente novamente em instantes.',
      color: 'danger',
      showIcon: true,
    });
    return false;
  }
}
