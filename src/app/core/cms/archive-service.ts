import { Service, inject } from '@angular/core';
import { type Observable, defer, firstValueFrom, map } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { ehDispositivo } from '#core/config/plataforma';
import { ArquivosService } from '#core/device/arquivos-service';
import { base64DeBlob } from '#core/device/base64';
import { formatoDeArquivo } from '#core/device/formato-de-arquivo';
import { HttpNativoService } from '#core/device/http-nativo-service';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { EscritaRecusada, exigirEscritaAceita } from '#core/http/desfecho';
import { ehDoBackEnd } from '#core/http/interceptor';
import { LoaderService } from '#core/http/loader-service';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { ModalService } from '#core/overlays/modal-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

type Referencia = string | { url?: string | null } | null;

interface Textos {
  titulo: string;
  descricao: string;
}

const NAO_ENCONTRADO = 'Infelizmente, não encontramos o resultado que você estava procurando.';
const SEM_LEITOR =
  'Seu aparelho não conseguiu abrir o documento. Instale um aplicativo que leia esse tipo de arquivo e tente novamente.';
const SEM_ABA =
  'O navegador não abriu o documento. Permita que este site abra outras páginas e tente novamente.';

/**
 * The member's documents: downloaded or written from Base64, then opened or handed on for sharing.
 * Names may come without extension. What opens a document tells the member itself when it can't.
 */
@Service()
export class ArchiveService {
  private readonly api = inject(ApiService);
  private readonly httpNativo = inject(HttpNativoService);
  private readonly arquivos = inject(ArquivosService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly loaderService = inject(LoaderService);
  private readonly modalService = inject(ModalService);
  /** A second tap while a document is on its way opens nothing more. */
  private readonly abrindo = new Set<string>();

  downloadOpenPdf(url: string, nome: string): Promise<void> {
    return this.abrir(url, () => this.downloadEndGetPathFile(url, nome, 'pdf'));
  }

  /** Any kind of file: its content tells which. */
  downloadOpenFile(url: string, nome: string): Promise<void> {
    return this.abrir(url, () => this.downloadEndGetPathFile(url, nome));
  }

  downloadBase64PDFOpenFile(base64: string, nome: string): Promise<void> {
    return this.abrir(nome, () => this.gravarBase64(base64, nome));
  }

  /** What was attached just now opens from memory, also without a network. */
  async abrirAnexo({ nome, base64, url }: ArquivoAnexado): Promise<void> {
    if (base64) await this.downloadBase64PDFOpenFile(base64, nome);
    else if (url) await this.downloadOpenFile(url, nome);
  }

  /** The file's address, for the share sheet. Fails when it can't be written. */
  downloadBase64PDFtoURL(base64: string, nome: string): Observable<string> {
    return defer(() => this.gravarBase64(base64, nome));
  }

  /**
   * Downloads and gives the file's address, or its own where only a browser can open it. With `guardar` the
   * member finds it among his own documents. Fails when there is no file to be had.
   */
  async downloadEndGetPathFile(
    url: string,
    nome: string,
    extensao = extensaoDe(url),
    guardar = false,
  ): Promise<string> {
    this.loaderService.show(undefined, true);
    const saiu = this.marcarSessao();
    try {
      const base64 = await (ehDoBackEnd(url)
        ? this.baixarDoBackEnd(url)
        : this.httpNativo.baixar(url).then((conteudo) => conteudo.base64));
      if (saiu()) throw new Error('O membro saiu');
      if (!guardar && ehPaginaDeFora(url, base64)) return new URL(url).href;
      return await this.arquivos.gravar(nome, base64, { extensao, guardar });
    } catch (erro) {
      const { href, origin } = new URL(url, document.baseURI);
      if (guardar || !soParaAbas(origin, erro)) throw erro;
      return href;
    } finally {
      this.loaderService.hide();
    }
  }

  /** Shows a statement, which the back end gives as a link or as its content. */
  async abreLinkArquivo(
    data: string | null | undefined,
    nome: string,
    { sucesso, vazio }: { sucesso: Textos; vazio: Textos },
  ): Promise<void> {
    if (!data) {
      await this.mostrarTextos(vazio);
      return;
    }
    const obter = () =>
      /^https?:/.test(data)
        ? this.downloadEndGetPathFile(data, nome, 'pdf')
        : this.gravarBase64(data, nome);
    await this.abrir(nome, obter, () => this.mostrarTextos(sucesso));
  }

  /**
   * Sends a file ahead of the form that will name it by its reference, `data`. It fails without one:
   * the form would leave without its document. A large file should come with its Base64 as a blob:
   * while the browser takes a text of ten megabytes the page stands still.
   */
  postArquivoTemporario(
    arquivo: { nome: string; base64: string | Blob },
    hideloading = false,
    hideError = false,
  ): Observable<ApiResponse<string>> {
    const { nome, base64 } = arquivo;
    const corpo =
      typeof base64 === 'string'
        ? arquivo
        : new Blob([`{"nome":${JSON.stringify(nome)},"base64":"`, base64, '"}']);
    const headers = semAvisos(hideloading, hideError);
    return this.api.enviar<Referencia>(caminhos.arquivos, corpo, { headers }).pipe(
      exigirEscritaAceita(),
      map((resposta) => {
        const data = typeof resposta?.data === 'string' ? resposta.data : resposta?.data?.url;
        if (!data) throw new EscritaRecusada(resposta);
        return { ...resposta, data };
      }),
    );
  }

  /** Nothing in a browser, which has no folder. */
  obterDiretorioLocalArquivos(): Promise<string | undefined> {
    return this.arquivos.pasta();
  }

  showModalMsg(description: string, tipo: 'alert' | 'error' = 'alert'): Promise<unknown> {
    return this.modalService.presentModal({ description }, tipo);
  }

  /** Gives whether the member has logged out since. Other hosts answer all the same. */
  private marcarSessao(): () => boolean {
    const sessao = this.fimDeSessao.encerradas;
    return () => sessao !== this.fimDeSessao.encerradas;
  }

  private async abrir(
    chave: string,
    obter: () => Promise<string>,
    depois?: () => Promise<unknown>,
  ): Promise<void> {
    if (this.abrindo.has(chave)) return;
    this.abrindo.add(chave);
    const saiu = this.marcarSessao();
    let arquivo: string | undefined;
    try {
      arquivo = await obter();
      // Nobody opens it to the next member.
      if (saiu()) return;
      await this.arquivos.abrir(arquivo);
      await depois?.();
    } catch (erro) {
      console.warn('O documento não abriu:', erro);
      if (saiu()) return;
      if (!arquivo) await this.showModalMsg(NAO_ENCONTRADO, 'error');
      else await this.showModalMsg(ehDispositivo() ? SEM_LEITOR : SEM_ABA, 'error');
    } finally {
      this.abrindo.delete(chave);
    }
  }

  private async gravarBase64(base64: string, nome: string): Promise<string> {
    const conteudo = base64.replace(/^data:[^,]*,|\s+/g, '');
    if (!conteudo) throw new Error('Documento vazio');
    return this.arquivos.gravar(nome, conteudo);
  }

  /** With the session's token, which no other server may see. */
  private async baixarDoBackEnd(url: string): Promise<string> {
    const { href } = new URL(url, document.baseURI);
    return base64DeBlob(await firstValueFrom(this.api.emSilencio.lerArquivo(href)));
  }

  private mostrarTextos({ titulo, descricao }: Textos): Promise<unknown> {
    return this.modalService.presentModal({ title: titulo, description: descricao });
  }
}

function extensaoDe(url: string): string {
  const { pathname } = new URL(url, document.baseURI);
  return /\.(\w{1,5})$/.exec(pathname)?.[1] ?? '';
}

/**
 * Shared drives, prescriptions and bank slips often have a page that shows the document, or asks for a log-in
 * first. What the back end sends in place of one is a refusal.
 */
function ehPaginaDeFora(url: string, base64: string): boolean {
  const deFora = /^https?:/i.test(url) && new URL(url).origin !== location.origin;
  return deFora && !ehDoBackEnd(url) && !!base64 && !formatoDeArquivo(base64);
}

/**
 * Many hosts let no page read their files, and a browser says no more than that it failed. In a tab the
 * address itself opens. Never one of the app's own origin: whatever came would run beside the session.
 */
function soParaAbas(origem: string, erro: unknown): boolean {
  const deFora = /^https?:/.test(origem) && origem !== location.origin;
  const { cause } = erro as Error;
  return deFora && !ehDispositivo() && navigator.onLine && cause instanceof TypeError;
}
