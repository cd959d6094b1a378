import { effect, inject, signal, untracked } from '@angular/core';

import { ArchiveService } from '#core/cms/archive-service';
import { motivoDaFalha } from '#core/http/desfecho';
import type { ModalAction } from '#core/models/modal-props';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { EnvioUnico, envioPorRegistro } from '#core/navigation/envio-unico';
import { ModalService } from '#core/overlays/modal-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import type { Relatorio } from '../../lines/payments/relatorio';
import { RelatorioService } from '../../lines/payments/relatorio-service';
import { aceito } from '../shared/envio';

/** Asks the back end for a card's yearly statement, and offers to open it or to send it by e-mail. */
export class EmissaoDoDemonstrativo {
  private readonly archiveService = inject(ArchiveService);
  private readonly modalService = inject(ModalService);
  private readonly relatorioService = inject(RelatorioService);

  private readonly carteira: () => string | undefined;
  readonly ano = signal<string | null>(null);
  readonly falha = signal('');
  readonly consulta = new ConsultaAoToque((_, erro) =>
    this.falha.set(motivoDaFalha(erro) || 'Não foi possível gerar seu relatório'),
  );
  /** For each card and year: the member may send the next statement while the first is on its way. */
  private readonly envioDe = envioPorRegistro(
    () =>
      new EnvioUnico(
        'Confira o seu e-\u2060mail',
        'Não foi possível enviar o e-\u2060mail. Tente novamente.',
      ),
  );

  /** `carteira` is the card that is chosen on the page. */
  constructor(carteira: () => string | undefined) {
    this.carteira = carteira;
    // With another card or year, drop the statement that is still loading, and the failure of the one before.
    effect(() => {
      this.carteira();
      this.ano();
      untracked(() => {
        this.consulta.cancelar();
        this.falha.set('');
      });
    });
  }

  gerar(comEmail = false): void {
    const [carteira, ano] = [this.carteira(), this.ano()];
    if (!carteira || !ano) {
      void this.modalService.presentModal({ description: 'Verifique os campos!' }, 'error');
      return;
    }
    this.falha.set('');
    const envio = this.envioDe(`${carteira} ${ano}`);
    this.consulta.pedir(this.relatorioService.obterDemostrativoReembolsoDezeviz(carteira, ano), {
      sucesso: (relatorio) => this.oferecer(relatorio, envio, comEmail),
    });
  }

  private async oferecer(
    relatorio: Relatorio,
    envio: EnvioUnico,
    comEmail: boolean,
  ): Promise<void> {
    const email: ModalAction = {
      label: 'Enviar por e-mail',
      type: 'callback',
      fill: 'outline',
      callback: () => void this.enviarPorEmail(relatorio, envio),
    };
    await this.modalService.presentModal({
      imagerUrl: imagemDoTema('produtos/relatorio-ok'),
      title: 'Demonstrativo emitido',
      description: relatorio.mensagem,
      actions: relatorio.downloadLink
        ? [
            ...(comEmail ? [email] : []),
            {
              label: 'Baixar PDF',
              type: 'callback',
              callback: () =>
                void this.archiveService.downloadOpenPdf(relatorio.downloadLink, 'relatorio'),
            },
          ]
        : [],
    });
  }

  private async enviarPorEmail(relatorio: Relatorio, envio: EnvioUnico): Promise<void> {
    const description = await envio.executar(() =>
      aceito(this.relatorioService.enviarDemostrativoReembolsoPorEmail(relatorio), Boolean),
    );
    if (description && !envio.abandonado) await this.modalService.presentModal({ description });
    else this.falha.set(envio.falha());
  }
}
