import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo, temAppStore } from '#core/config/plataforma';
import { executar, tentar } from '#core/config/plugin';
import { AvisoService } from '#core/overlays/aviso-service';
import { juntar } from '#core/text/juntar';
import { ArquivosService } from './arquivos-service';
import { ClipboardService } from './clipboard-service';
import { baixarNoNavegador } from './no-navegador';

export interface Compartilhamento {
  texto?: string;
  assunto?: string;
  url?: string;
  /** Paths of files that the app has written, or URLs. */
  arquivos?: string[];
  /** The member is going to choose an e-mail app in the share sheet. */
  porEmail?: boolean;
}

const NAO_COMPARTILHOU = 'Não foi possível compartilhar. Tente novamente.';

const plugin = () => import('@capacitor/share');

/**
 * Opens the share sheet of the phone or the browser. If the browser has none, or none that takes files, the
 * files are downloaded and the text is copied.
 */
@Service()
export class CompartilharService {
  private readonly arquivosService = inject(ArquivosService);
  private readonly avisoService = inject(AvisoService);
  private readonly clipboard = inject(ClipboardService);

  /** Fails as `cancelado` when the member closes the share sheet. */
  compartilhar({ texto, assunto, url, arquivos = [], porEmail }: Compartilhamento): Promise<void> {
    return executar(async () => {
      // A file on the web is shared as a link, not as a file.
      const enderecos = arquivos.filter((endereco) => /^https?:/.test(endereco));
      // iOS shares text and files as separate items. E-mail apps take both, but WhatsApp would take only the
      // text. So share only the files, unless it is for an e-mail.
      const soArquivos = temAppStore() && !porEmail && arquivos.length > enderecos.length;
      if (ehDispositivo()) {
        const files = arquivos.filter((arquivo) => !enderecos.includes(arquivo));
        const { Share } = await plugin();
        await Share.share({
          title: assunto,
          text: juntar('\n', !soArquivos && texto, ...enderecos) || undefined,
          url,
          files: files.length ? files : undefined,
        });
        return;
      }
      // Don't load anything here: browsers share and copy only while they handle the tap.
      const files = this.arquivosService.doNavegador(arquivos);
      const text = juntar('\n', texto, url, ...enderecos) || undefined;
      const dados = soArquivos
        ? { files }
        : { title: assunto, text, ...(files.length && { files }) };
      if (!(await enviado(dados))) await this.entregar(files, text);
    });
  }

  /**
   * Like `compartilhar`, for a page without an error text of its own: shows a toast when sharing fails. Gives
   * whether the member has shared. If they close the share sheet, there is no toast.
   */
  async compartilharOuAvisar(oQue: Compartilhamento): Promise<boolean> {
    try {
      await this.compartilhar(oQue);
      return true;
    } catch (erro) {
      if (ErroDispositivo.de(erro).motivo !== 'cancelado')
        void this.avisoService.mostrar(NAO_COMPARTILHOU, 5000, 'danger');
      return false;
    }
  }

  /** Whether the phone or the browser can share these files, which the app has written. */
  aceita(arquivos: string[]): boolean {
    return (
      ehDispositivo() ||
      !!navigator.canShare?.({ files: this.arquivosService.doNavegador(arquivos) })
    );
  }

  /** Downloads the files, copies the text, and tells the member what to do with them. */
  private async entregar(arquivos: File[], texto?: string): Promise<void> {
    for (const arquivo of arquivos) await baixarNoNavegador(arquivo, arquivo.name);
    const copiado = !!texto && (await tentar(() => this.clipboard.copy(texto)));
    if (!arquivos.length && !copiado) throw new ErroDispositivo('cancelado', 'Nada foi copiado');
    const baixados = arquivos.length > 1 ? 'Arquivos baixados' : 'Arquivo baixado';
    await this.avisoService.mostrar(
      !arquivos.length
        ? 'Texto copiado. Cole onde quiser compartilhar.'
        : copiado
          ? `${baixados} e texto copiado. Anexe e cole onde quiser compartilhar.`
          : `${baixados}. Anexe onde quiser compartilhar.`,
    );
  }
}

/** False if the browser can't share this, as on many computers. */
async function enviado(dados: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(dados)) return false;
  try {
    await navigator.share(dados);
    return true;
  } catch (erro) {
    if (ErroDispositivo.de(erro).motivo === 'cancelado') throw erro;
    return false;
  }
}
