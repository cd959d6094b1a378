import { Service, inject } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { ClipboardService } from '#core/device/clipboard-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { jaContada } from '#core/http/desfecho';
import type { AvisoDaSituacao } from '#core/models/situacao-autorizacao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { escaparHtml } from '#core/text/accent-fold';
import { GuiaMedicoNavegacao } from '../../guides/cooperative/guia-medico-navegacao';
import { AutorizacaoService } from '../autorizacao-service';
import type { AutorizacaoSingular } from '../autorizacao-singular';

/**
 * What members do with an authorisation's guide: copy its numbers, download it, find a provider for its
 * procedures.
 */
@Service()
export class GuiaService {
  private readonly archiveService = inject(ArchiveService);
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly avisoService = inject(AvisoService);
  private readonly clipboardService = inject(ClipboardService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  copiarGuia(guia: string): void {
    this.copiar('Número da guia copiado:', guia);
  }

  copiarProtocolo(protocolo: string): void {
    this.copiar('Protocolo copiado:', protocolo);
  }

  readonly downloadPdf = umaVez(async ({ guia, carteira }: AutorizacaoSingular) => {
    const pedido = this.autorizacaoService.downloadGuiaTiss({
      beneficiarioCodigo: carteira,
      numeroGuiaOperadora: guia,
    });
    // If the general error window has already reported the failure, say no more. A refusal without a reason is
    // reported here.
    const resposta = await firstValueFrom(pedido).catch((erro: unknown) =>
      jaContada(erro) ? undefined : null,
    );
    if (resposta === undefined) return;

    if (resposta?.sucesso && resposta.arquivoBase64) {
      await this.archiveService.downloadBase64PDFOpenFile(
        resposta.arquivoBase64,
        resposta.numeroGuiaOperadora ?? guia,
      );
      return;
    }
    await this.modalService.presentModal(
      {
        imagerUrl: 'assets/img/produtos/exclamacao-documento.svg',
        title: `Não foi possível baixar a guia ${escaparHtml(guia)}`,
        description: resposta?.mensagem,
        showCloseButton: false,
        actions: [{ label: 'OK', type: 'dismiss' }],
      },
      'alert',
      false,
    );
  });

  apresentarAviso(guia: string, aviso: AvisoDaSituacao): void {
    const seguir = () => {
      if (aviso.avisoModalAcao === 'GUIA_MEDICO') void this.buscarNoGuia(guia);
    };
    void this.modalService.presentModal({
      title: aviso.avisoModalTitulo ?? '',
      imagerUrl: 'assets/svgs/illustration-symbols/root/alert-medium.svg',
      description: aviso.avisoModalDescricao ?? '',
      actions: [{ label: 'Me leve até lá', type: 'callback', callback: seguir }],
    });
  }

  private async buscarNoGuia(guia: string): Promise<void> {
    const pedido = this.autorizacaoService.obterProcedimentosPorAutorizacoes(guia);
    // The general error window has reported a failed request. If there are no procedures, the search begins
    // empty.
    const procedimentos = await firstValueFrom(pedido.pipe(map(exigirLista))).catch(
      () => undefined,
    );
    if (!procedimentos) return;
    GuiaMedicoNavegacao.procedimentos = procedimentos;
    await GuiaMedicoNavegacao.IniciarNavegacao(this.navegacaoService);
  }

  private copiar(aviso: string, texto: string): void {
    this.clipboardService
      .copy(texto)
      .then(() => this.avisoService.copiado(`${aviso}\n${texto}`, 5000))
      .catch(console.warn);
  }
}
