import { Service } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { blobDeBase64 } from './base64';
import { abrirNovaAba, baixarNoNavegador } from './navegador';

const arquivos = () => import('@capacitor/filesystem');

export interface OpcoesGravacao {
  tipo?: string;
  /** Among the member's own documents, where it stays. */
  guardar?: boolean;
}

/**
 * Files that the app writes for the member to open or share. On a phone they lie in the app's cache
 * folder, which the system empties when it needs the room; in a browser they are blob addresses.
 */
@Service()
export class ArquivosService {
  /** The files by their blob addresses, which tell no name. */
  private readonly noNavegador = new Map<string, File>();

  constructor() {
    aoEncerrarSessao(() => {
      for (const endereco of this.noNavegador.keys()) URL.revokeObjectURL(endereco);
      this.noNavegador.clear();
    });
  }

  /** Writes the content (Base64) and gives the file's address. A file of the same name is replaced. */
  async gravar(nome: string, base64: string, opcoes: OpcoesGravacao = {}): Promise<string> {
    const { tipo = 'application/pdf', guardar = false } = opcoes;
    if (!ehDispositivo()) {
      const arquivo = new File([blobDeBase64(base64, tipo)], nome, { type: tipo });
      if (guardar) baixarNoNavegador(arquivo, nome);
      const endereco = URL.createObjectURL(arquivo);
      this.noNavegador.set(endereco, arquivo);
      return endereco;
    }
    const { Filesystem, Directory } = await arquivos();
    const { uri } = await executar(() =>
      Filesystem.writeFile({
        path: nomeDeArquivo(nome),
        data: base64,
        directory: guardar ? Directory.Documents : Directory.Cache,
        recursive: true,
      }),
    );
    return uri;
  }

  /**
   * Shows a written file in the phone's viewer, or in a new tab. Browsers open one only right after a
   * tap: a file that took longer is downloaded.
   */
  async abrir(endereco: string): Promise<void> {
    if (!ehDispositivo()) {
      try {
        abrirNovaAba(endereco);
      } catch (erro) {
        const arquivo = this.noNavegador.get(endereco);
        if (!arquivo) throw erro;
        baixarNoNavegador(arquivo, arquivo.name);
      }
      return;
    }
    const { FileViewer } = await import('@capacitor/file-viewer');
    await executar(() => FileViewer.openDocumentFromLocalPath({ path: endereco }));
  }

  /** The folder of the app's files; nothing in a browser, which has none. */
  async pasta(): Promise<string | undefined> {
    if (!ehDispositivo()) return undefined;
    const { Filesystem, Directory } = await arquivos();
    return (await executar(() => Filesystem.getUri({ path: '', directory: Directory.Cache }))).uri;
  }
}

/** Names come with titles and dates in them: what would lead out of the folder goes. */
function nomeDeArquivo(nome: string): string {
  return nome.replace(/[\\/:*?"<>|\p{Cc}]+/gu, '-').replace(/^\.+/, '');
}
