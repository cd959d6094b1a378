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
const NAO_CARREGOU =
  'Não foi possível carregar o documento. Verifique sua conexão e tente novamente em instantes.';
const SEM_LEITOR =
  'Seu aparelho não conseguiu abrir o documento. Instale um aplicativo que leia esse tipo de arquivo e tente novamente.';
const SEM_ABA =
  'O navegador não abriu o documento. Permita que este site abra outras páginas e tente novamente.';

class DocumentoVazio extends Error {}

/**
 * Downloads the member's documents or writes them from Base64, and opens or shares them. File names may come
 * without extension. The methods that open a document also tell the member when that fails.
 */
@Service()
export class ArchiveService {
  private readonly api = inject(ApiService);
  private readonly httpNativo = inject(HttpNativoService);
  private readonly arquivos = inject(ArquivosService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly loaderService = inject(LoaderService);
  private readonly modalService = inject(ModalService);
  /** The documents that are just being opened: a second tap on one of them does nothing. */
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

  /** A file that was attached just now opens from memory, even without a network. */
  async abrirAnexo({ nome, base64, url }: ArquivoAnexado): Promise<void> {
    if (base64) await this.abrir(nome, () => this.gravarBase64(base64, nome), { jaTem: true });
    else if (url) await this.downloadOpenFile(url, nome);
  }

  /** The URL of the written file, for the share sheet. Fails when the file can't be written. */
  downloadBase64PDFtoURL(base64: string, nome: string): Observable<string> {
    return defer(() => this.gravarBase64(base64, nome));
  }

  /**
   * Downloads a document and gives the URL of the file. Where only a browser can open the document, it gives
   * the document's own URL. With `guardar` the file goes to the member's own documents. Fails when there is no
   * file to be had.
   */
  async downloadEndGetPathFile(
    url: string,
    nome: string,
    extensao = extensaoDe(url),
    guardar = false,
  ): Promise<string> {
    this.loaderService.show(undefined, true);
    // Servers other than the back end still send their documents after a log-out.
    const mesmaSessao = this.fimDeSessao.marcar();
    try {
      const base64 = await (ehDoBackEnd(url)
        ? this.baixarDoBackEnd(url)
        : this.httpNativo.baixar(url).then((conteudo) => conteudo.base64));
      if (!mesmaSessao()) throw new Error('O membro saiu');
      if (!base64) throw new DocumentoVazio();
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
    await this.abrir(nome, obter, { depois: () => this.mostrarTextos(sucesso) });
  }

  /**
   * Sends a file before the form that names it by its reference, `data`. An answer without that reference is a
   * failure: the form would be sent without its document. Pass the Base64 of a large file as a blob: the page
   * stands still while the browser handles a text of ten megabytes.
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

  /** The folder of the app's files. Undefined in a browser, which has none. */
  obterDiretorioLocalArquivos(): Promise<string | undefined> {
    return this.arquivos.pasta();
  }

  showModalMsg(description: string, tipo: 'alert' | 'error' = 'alert'): Promise<unknown> {
    return this.modalService.presentModal({ description }, tipo);
  }

  private async abrir(
    chave: string,
    obter: () => Promise<string>,
    { depois, jaTem }: { depois?: () => Promise<unknown>; jaTem?: boolean } = {},
  ): Promise<void> {
    if (this.abrindo.has(chave)) return;
    this.abrindo.add(chave);
    const mesmaSessao = this.fimDeSessao.marcar();
    let arquivo: string | undefined;
    try {
      arquivo = await obter();
      // The member has logged out while the document was loading: don't open it for the next one.
      if (!mesmaSessao()) return;
      await this.arquivos.abrir(arquivo, jaTem);
      await depois?.();
    } catch (erro) {
      console.warn('O documento não abriu:', erro);
      if (!mesmaSessao()) return;
      if (!arquivo)
        await this.showModalMsg(naoExiste(erro) ? NAO_ENCONTRADO : NAO_CARREGOU, 'error');
      else await this.showModalMsg(ehDispositivo() ? SEM_LEITOR : SEM_ABA, 'error');
    } finally {
      this.abrindo.delete(chave);
    }
  }

  private async gravarBase64(base64: string, nome: string): Promise<string> {
    const conteudo = base64.replace(/^data:[^,]*,|\s+/g, '');
    if (!conteudo) throw new DocumentoVazio();
    return this.arquivos.gravar(nome, conteudo);
  }

  /** Downloads with the session's token, which no other server may see. */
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
 * Whether another server has sent a web page in place of the file. Shared drives, prescriptions and bank slips
 * often have a page that shows the document or asks for a log-in first. The back end has no such pages: what it
 * sends in place of a document is a refusal.
 */
function ehPaginaDeFora(url: string, base64: string): boolean {
  const deFora = /^https?:/i.test(url) && new URL(url).origin !== location.origin;
  return deFora && !ehDoBackEnd(url) && !formatoDeArquivo(base64);
}

/** Whether there is no such document. After any other failure, the member may try again. */
function naoExiste(erro: unknown): boolean {
  const { status } = ((erro as Error).cause ?? erro) as { status?: number };
  return erro instanceof DocumentoVazio || status === 404 || status === 410;
}

/**
 * Whether to open the URL itself in a browser tab. Many servers don't let other sites read their files, and the
 * browser only reports that the request failed. Never for URLs of the app's own origin: their content would run
 * with access to the session.
 */
function soParaAbas(origem: string, erro: unknown): boolean {
  const deFora = /^https?:/.test(origem) && origem !== location.origin;
  const { cause } = erro as Error;
  return deFora && !ehDispositivo() && navigator.onLine && cause instanceof TypeError;
}
