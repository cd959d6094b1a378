import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { ProdutosService } from '../../products/produtos-service';

/** Opens the website of the digital broker, with a URL that is created for the member. */
@Service()
export class CorretoraService {
  private readonly linkExternoService = servicoAoUsar(() =>
    import('#core/cms/link-externo-service').then((m) => m.LinkExternoService),
  );
  private readonly produtosService = inject(ProdutosService);
  private readonly toastDezevizService = inject(ToastDezevizService);

  /** Returns whether the broker's page was opened. Call this within `umaVez`. */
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
