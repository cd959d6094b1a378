import { EnvironmentInjector, Service, inject, runInInjectionContext } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehIos } from '#core/config/plataforma';
import { AplicativosExternosService, type Email } from '#core/device/aplicativos-externos-service';
import { ArquivosService } from '#core/device/arquivos-service';
import { ClipboardService } from '#core/device/clipboard-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import type { Resposta } from '#core/http/api-service';
import { aceitarComAviso } from '#core/http/desfecho';
import type { ModalAction, ModalProps } from '#core/models/modal-props';
import { TENTE_NOVAMENTE } from '#core/navigation/consulta-ao-toque';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';

/** A PDF, given by its content or by its URL. Its name has no extension. */
export interface Documento {
  nome: string;
  base64?: string | null;
  link?: string | null;
}

export interface Mensagem {
  assunto: string;
  texto: string;
}

type Aviso = Pick<ModalProps, 'title' | 'description' | 'imagerUrl'>;

export const NAO_ENCONTRADO =
  'Infelizmente, não encontramos o resultado que você estava procurando.';

/** Brings invoices and statements to the member: opened, shared, mailed or copied. */
@Service()
export class EntregaService {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly archiveService = inject(ArchiveService);
  private readonly arquivos = inject(ArquivosService);
  private readonly avisoService = inject(AvisoService);
  private readonly clipboard = inject(ClipboardService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly injector = inject(EnvironmentInjector);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly modalService = inject(ModalService);

  async baixar({ nome, base64, link }: Documento): Promise<void> {
    if (base64) await this.archiveService.downloadBase64PDFOpenFile(base64, nome);
    else if (link) await this.archiveService.downloadOpenPdf(link, nome);
    else await this.avisarErro(`${NAO_ENCONTRADO}[1]`);
  }

  /**
   * Downloads and opens documents one after another, and returns those that failed. On Android the member picks
   * each from a list: Android doesn't tell when the viewer closes, so all documents would open on top of each
   * other.
   */
  async baixarVarios<T extends Documento & { rotulo: string }>(
    documentos: readonly T[],
  ): Promise<T[]> {
    if (!ehAndroid() || documentos.length < 2) return this.abrirTodos(documentos);
    const items = documentos.map((item) => ({ item, label: item.rotulo, value: item.nome }));
    for (;;) {
      const escolha = await this.listaDeOpcoes.escolher<T>({ title: 'Boletos', items });
      if (!escolha?.item) return [];
      const faltam = await this.abrirTodos([escolha.item]);
      if (faltam.length) return faltam;
    }
  }

  private async abrirTodos<T extends Documento>(documentos: readonly T[]): Promise<T[]> {
    const mesmaSessao = this.fimDeSessao.marcar();
    const faltam: T[] = [];
    for (const documento of documentos) {
      try {
        const { nome, link } = documento;
        if (!link) throw new Error('O documento veio sem o endereço');
        const arquivo = await this.archiveService.downloadEndGetPathFile(link, nome, 'pdf');
        // The member has logged out while the document was loading: don't open it for the next one.
        if (!mesmaSessao()) return [];
        await this.arquivos.abrir(arquivo);
      } catch (erro) {
        console.warn('O documento não abriu:', erro);
        faltam.push(documento);
      }
    }
    return faltam;
  }

  readonly compartilhar = umaVez(async (documento: Documento, mensagem: Mensagem) => {
    const arquivo = await this.gravar(documento);
    if (!arquivo) return;
    await this.compartilharService
      .compartilhar({ ...mensagem, arquivos: [arquivo] })
      .catch(this.avisarFalha);
  });

  /** Opens a new message in the phone's own mail app, with the document attached. */
  readonly escreverEmail = umaVez(async (documento: Documento, email: Email) => {
    const arquivo = await this.gravar(documento);
    if (!arquivo) return;
    if (ehIos() || (await this.aplicativos.temEmail().catch(() => false))) {
      await this.aplicativos.escreverEmail({ ...email, anexos: [arquivo] }).catch(this.avisarFalha);
    } else {
      await this.avisarErro(
        'Não encontramos um aplicativo de e-\u2060mail instalado neste dispositivo.',
      );
    }
  });

  /** Says that a document is ready, and offers to open it or one other way to get it. */
  async oferecer(aviso: Aviso, documento: Documento, outra: ModalAction): Promise<void> {
    await this.modalService.presentModal({
      imagerUrl: imagemDoTema('produtos/relatorio-ok'),
      ...aviso,
      actions: [
        { label: 'Baixar PDF', type: 'callback', callback: () => void this.baixar(documento) },
        { type: 'callback', fill: 'outline', classes: ['--border-chumbo'], ...outra },
      ],
    });
  }

  oferecerExtrato(aviso: Aviso, documento: Documento, nomeNoTexto = documento.nome): Promise<void> {
    const mensagem = { assunto: 'Extrato', texto: `Em anexo ${nomeNoTexto}` };
    return this.oferecer(aviso, documento, {
      label: 'Compartilhar',
      callback: () => void this.compartilhar(documento, mensagem),
    });
  }

  /**
   * Lets the back end send a document by e-mail. The member may open other pages and ask for other documents in
   * the meantime: each result is shown on the page that is open by then.
   */
  async enviarPorEmail(pedido: Resposta<string>): Promise<void> {
    const envio = runInInjectionContext(
      this.injector,
      () => new EnvioUnico('Confira o seu e-\u2060mail', TENTE_NOVAMENTE),
    );
    const mesmaSessao = this.fimDeSessao.marcar();
    const enviado = await envio.fazer(pedido.pipe(aceitarComAviso()));
    // The answer contains the member's e-mail address: after a log-out the next member must not see it.
    if (!mesmaSessao()) return;
    if (enviado?.data) await this.confirmarEnvio(enviado.data);
    else await this.modalService.showModalError(envio.falha());
  }

  private async confirmarEnvio(description: string): Promise<void> {
    await this.modalService.presentModal({
      title: 'Enviado com sucesso!',
      imagerUrl: imagemDoTema('produtos/relatorio/email-success'),
      imageClasses: ['mt-32'],
      description,
      actions: [{ label: 'Concluir', type: 'dismiss' }],
    });
  }

  /** Confirms only what has really reached the clipboard. */
  async copiar(codigo: string, confirmacao: string, duracao = 6000): Promise<void> {
    try {
      await this.clipboard.copy(codigo);
      await this.avisoService.copiado(confirmacao, duracao);
    } catch {
      await this.avisoService.mostrar('Não foi possível copiar o código.', duracao, 'danger');
    }
  }

  /** The path of the stored file. Undefined if there is none: the member has already been told. */
  private async gravar({ nome, base64, link }: Documento): Promise<string | undefined> {
    const mesmaSessao = this.fimDeSessao.marcar();
    try {
      if (base64)
        return await firstValueFrom(this.archiveService.downloadBase64PDFtoURL(base64, nome));
      if (link) return await this.archiveService.downloadEndGetPathFile(link, nome, 'pdf');
      await this.avisarErro(`${NAO_ENCONTRADO}[1]`);
    } catch {
      if (mesmaSessao()) await this.avisarErro(`${NAO_ENCONTRADO}[2]`);
    }
    return undefined;
  }

  /** A member who closes the phone's share sheet has changed their mind: that is no failure. */
  private readonly avisarFalha = (erro: unknown): void => {
    console.warn('O documento não foi enviado:', erro);
    if (ErroDispositivo.de(erro).motivo === 'cancelado') return;
    void this.avisoService.mostrar('Não foi possível compartilhar. Tente novamente.');
  };

  private async avisarErro(description: string): Promise<void> {
    await this.modalService.presentModal({ description }, 'error');
  }
}
