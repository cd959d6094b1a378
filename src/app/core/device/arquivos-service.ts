import { Service, inject } from '@angular/core';
import type { DeleteFileOptions } from '@capacitor/filesystem';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { executar, tentar } from '#core/config/plugin';
import { ModalService } from '#core/overlays/modal-service';
import { oferecer } from '#core/overlays/perguntar';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { dayjs } from '#core/text/dayjs';
import { blobDeBase64 } from './base64';
import { formatoDeArquivo, nomeComExtensao } from './formato-de-arquivo';
import { baixarNoNavegador, soCompartilha } from './no-navegador';
import { NavegadorInternoService } from './navegador-interno-service';
import { NovaAbaService } from './nova-aba-service';

const arquivos = () => import('@capacitor/filesystem');

const PRONTO = 'O documento está pronto';
const NAO_E_DOCUMENTO = 'O que veio não é um documento';

/**
 * Files that the app writes for the member to open or share. On a phone they are in the app's cache folder
 * until the session ends. In a browser they are blob URLs.
 */
@Service()
export class ArquivosService {
  private readonly modalService = inject(ModalService);
  private readonly navegador = inject(NavegadorInternoService);
  private readonly novaAba = inject(NovaAbaService);
  /** The files by their blob URLs: a blob URL doesn't contain the file's name. */
  private readonly noNavegador = new Map<string, File>();

  constructor() {
    aoEncerrarSessao(() => void tentar(() => this.esvaziar()));
  }

  /**
   * Writes the content (Base64) and gives the file's path, or its blob URL in a browser. Extension and MIME
   * type are taken from the content. `extensao` decides where several extensions would fit. Fails if the
   * content is no document.
   *
   * A file of the same name is replaced. With `guardar`, the file goes to the member's own documents, where
   * nothing is replaced.
   */
  async gravar(
    nome: string,
    base64: string,
    { guardar = false, extensao = '' } = {},
  ): Promise<string> {
    const formato = formatoDeArquivo(base64);
    if (!formato) throw new ErroDispositivo('recusado', NAO_E_DOCUMENTO);
    const path = nomeDeArquivo(nomeComExtensao(nome, formato, extensao));
    if (!ehDispositivo()) {
      const { tipo: type } = formato;
      const arquivo = new File([blobDeBase64(base64, type)], path, { type });
      if (guardar) await this.baixar(arquivo);
      const endereco = URL.createObjectURL(arquivo);
      this.noNavegador.set(endereco, arquivo);
      return endereco;
    }
    const { Filesystem, Directory } = await arquivos();
    const directory = guardar ? Directory.Documents : Directory.Cache;
    const escrever = (arquivo: string) =>
      executar(() =>
        Filesystem.writeFile({ path: arquivo, data: base64, directory, recursive: true }),
      );
    if (!guardar) return (await escrever(path)).uri;
    // When the member has deleted a document by hand, Android calls its name free, but then refuses to write
    // it. Put date and time before the name.
    const { uri } = await escrever(await nomeLivre(path)).catch(async () =>
      escrever(await nomeLivre(`${dayjs().format('YYYY-MM-DD HH-mm-ss')} ${path}`)),
    );
    return uri;
  }

  /**
   * Opens a written file in the phone's viewer, or in a new tab. The file is downloaded if the browser can't
   * show its type, or if it is a PDF on a computer, unless the member already has the file (`jaTem`). Files on
   * the web open in a browser.
   */
  async abrir(endereco: string, jaTem = false): Promise<void> {
    if (ehDispositivo()) {
      if (/^https?:/.test(endereco)) return this.navegador.abrir(endereco);
      const { FileViewer } = await import('@capacitor/file-viewer');
      await executar(() => FileViewer.openDocumentFromLocalPath({ path: endereco }));
      return;
    }
    const arquivo = this.noNavegador.get(endereco);
    if (arquivo && !abreEmAba(arquivo, jaTem)) await this.baixar(arquivo);
    else await this.novaAba.abrir(endereco, PRONTO);
  }

  /**
   * An app on an iPhone's home screen can only share files, and the share sheet opens only at a tap. The tap
   * that asked for the file is over by now, so offer a button for a new one.
   */
  private async baixar(arquivo: File): Promise<void> {
    const baixar = () => baixarNoNavegador(arquivo, arquivo.name);
    await (soCompartilha() ? oferecer(this.modalService, PRONTO, 'Abrir', baixar) : baixar());
  }

  /** The files behind these blob URLs. Browsers share files, not blob URLs. */
  doNavegador(enderecos: readonly string[]): File[] {
    return enderecos.flatMap((endereco) => this.noNavegador.get(endereco) ?? []);
  }

  /** The folder of the app's files. Undefined in a browser, which has none. */
  async pasta(): Promise<string | undefined> {
    if (!ehDispositivo()) return undefined;
    const { Filesystem, Directory } = await arquivos();
    return (await executar(() => Filesystem.getUri({ path: '', directory: Directory.Cache }))).uri;
  }

  /**
   * Deletes the files that the app has written and the photos taken with it, so that the next member doesn't
   * find them. The member's own documents stay.
   */
  async esvaziar(): Promise<void> {
    for (const endereco of this.noNavegador.keys()) URL.revokeObjectURL(endereco);
    this.noNavegador.clear();
    if (!ehDispositivo()) return;
    const { Filesystem } = await arquivos();
    await Promise.allSettled(
      (await passageiros()).map((arquivo) => Filesystem.deleteFile(arquivo)),
    );
  }

  /** Whether there is nothing for `esvaziar` to delete. */
  async vazio(): Promise<boolean> {
    return !this.noNavegador.size && !(ehDispositivo() && (await passageiros()).length);
  }
}

/**
 * The files that the app has written, and the photos that the camera plugin has put beside them or, on iPhones,
 * in the temporary folder.
 */
async function passageiros(): Promise<DeleteFileOptions[]> {
  const { Filesystem, Directory } = await arquivos();
  const pastas = ehIos() ? [Directory.Cache, Directory.Temporary] : [Directory.Cache];
  const listas = pastas.map(async (directory) => {
    const { files } = await Filesystem.readdir({ path: '', directory });
    // Leave the folders alone: they belong to the web view and to plugins.
    return files.flatMap(({ type, name: path }) => (type === 'file' ? { path, directory } : []));
  });
  return (await Promise.all(listas)).flat();
}

function abreEmAba({ type }: File, jaTem: boolean): boolean {
  if (soCompartilha()) return false;
  // With a mouse a PDF is downloaded: a tab would save it under the name of its blob URL.
  const baixa = !jaTem && matchMedia('(hover: hover) and (pointer: fine)').matches;
  return type === 'application/pdf'
    ? navigator.pdfViewerEnabled && !baixa
    : type.startsWith('image/');
}

/** "receita (2).pdf" where the member already keeps a "receita.pdf". */
async function nomeLivre(nome: string): Promise<string> {
  const { Filesystem, Directory } = await arquivos();
  const [, inicio, fim] = /^(.*)(\.\w+)$/.exec(nome) ?? ['', nome, ''];
  let livre = nome;
  for (let numero = 2; await existe(livre); numero++) livre = `${inicio} (${numero})${fim}`;
  return livre;

  function existe(path: string): Promise<boolean> {
    return tentar(() => Filesystem.stat({ path, directory: Directory.Documents }));
  }
}

/** Names may contain titles and dates. Replaces the characters that could lead out of the folder. */
function nomeDeArquivo(nome: string): string {
  return nome.replace(/[\\/:*?"<>|\p{Cc}]+/gu, '-').replace(/^\.+/, '');
}
