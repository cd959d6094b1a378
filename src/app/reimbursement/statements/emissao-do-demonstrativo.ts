import { DestroyRef, inject, signal } from '@angular/core';

import { ArchiveService } from '#core/cms/archive-service';
import type { ModalAction } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import type { Relatorio } from '../../lines/payments/relatorio';
import { RelatorioService } from '../../lines/payments/relatorio-service';
import { aceito, envioDeReembolso } from '../shared/envio';

/** Lets the back end issue a card's yearly statement, and offers what can be done with it. */
export class EmissaoDoDemonstrativo {
  private readonly archiveService = inject(ArchiveService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);
  private readonly relatorioService = inject(RelatorioService);

  readonly ano = signal<string | null>(null);
  readonly envio = envioDeReembolso();

  escolherAno(ano: string | null): void {
    this.ano.set(ano);
    this.envio.falha.set('');
  }

  async gerar(carteira: string | undefined, comEmail = false): Promise<void> {
    const ano = this.ano();
    if (!carteira || !ano) {
      await this.modalService.presentModal({ description: 'Verifique os campos!' }, 'error');
      return;
    }
    const relatorio = await this.envio.consultar(
      () => aceito(this.relatorioService.obterDemostrativoReembolsoDezeviz(carteira, ano)),
      'Não foi possível gerar seu relatório',
    );
    if (!relatorio || this.destroyRef.destroyed) return;
    const email: ModalAction = {
      label: 'Enviar por e-mail',
      type: 'callback',
      fill: 'outline',
      callback: () => void this.enviarPorEmail(relatorio),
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

  private async enviarPorEmail(relatorio: Relatorio): Promise<void> {
    const description = await this.envio.consultar(
      () => aceito(this.relatorioService.enviarDemostrativoReembolsoPorEmail(relatorio)),
      'Não foi possível enviar o e-\u2060mail. Tente novamente.',
    );
    if (description) await this.modalService.presentModal({ description });
  }
}
