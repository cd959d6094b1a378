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
  /** Addresses of files that the app has written. */
  arquivos?: string[];
  /** The member is about to choose a mail app. */
  porEmail?: boolean;
}

const NAO_COMPARTILHOU = 'Não foi possível compartilhar. Tente novamente.';

const plugin = () => import('@capacitor/share');

/**
 * The phone's share sheet, or the browser's. Where a browser has none for files they are downloaded, and
 * the text is copied.
 */
@Service()
export class CompartilharService {
  private readonly arquivosService = inject(ArquivosService);
  private readonly avisoService = inject(AvisoService);
  private readonly clipboard = inject(ClipboardService);

  /** Fails as `cancelado` when the member shares with nobody. */
  compartilhar({ texto, assunto, url, arquivos = [], porEmail }: Compartilhamento): Promise<void> {
    return executar(async () => {
      // What only a browser can open is shared by its address.
      const enderecos = arquivos.filter((endereco) => /^https?:/.test(endereco));
      // An iPhone hands over words and files apart. Mail takes both, WhatsApp would take the words alone.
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
      // Nothing is loaded here: browsers share and copy only at the tap.
      const files = this.arquivosService.doNavegador(arquivos);
      const text = juntar('\n', texto, url, ...enderecos) || undefined;
      const dados = soArquivos
        ? { files }
        : { title: assunto, text, ...(files.length && { files }) };
      if (!(await enviado(dados))) await this.entregar(files, text);
    });
  }

  /**
   * The same for a page that has no words of its own for a failure. Gives whether it was shared: whoever shares
   * with nobody needs none.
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

  /** Whether another app can be handed these files, which the app has written. */
  aceita(arquivos: string[]): boolean {
    return (
      ehDispositivo() ||
      !!navigator.canShare?.({ files: this.arquivosService.doNavegador(arquivos) })
    );
  }

  /** Says what to do with what the member now has. */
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

/** Many browsers on computers never do. */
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
