import { DestroyRef, Injectable, type WritableSignal, inject, signal } from '@angular/core';
import { Subject, firstValueFrom, takeUntil } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { motivoDaFalha } from '#core/http/desfecho';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { ArquivoEscolhido, ArquivoLido } from './escolha-de-arquivo-component';

/** A file that is being uploaded. */
export interface Envio extends Omit<ArquivoEscolhido, 'tamanho'> {
  tamanho: WritableSignal<number | undefined>;
  /** Why the upload failed. Empty while it runs. */
  falha: WritableSignal<string>;
  removido: Subject<void>;
}

/** Uploads the files of one field before the form is sent, one after the other. */
@Injectable()
export class EnvioDeArquivos {
  private readonly archiveService = inject(ArchiveService);
  private readonly emAndamento = signal<readonly Envio[]>([]);
  readonly envios = this.emAndamento.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.cancelar());
  }

  /** With `soLer` the files are only read, not uploaded: the form sends their content itself. */
  async enviar(
    arquivos: ArquivoEscolhido[],
    aoChegar: (arquivo: ArquivoAnexado) => void,
    soLer = false,
  ): Promise<void> {
    const envios = arquivos.map(({ nome, tamanho, ler }) => ({
      nome,
      tamanho: signal(tamanho),
      ler,
      falha: signal(''),
      removido: new Subject<void>(),
    }));
    this.emAndamento.update((outros) => [...outros, ...envios]);
    for (const envio of envios) await this.tentar(envio, aoChegar, soLer);
  }

  /**
   * Uploads one file. If the member removes it before the end, the request is cancelled and `aoChegar` isn't
   * called.
   */
  async tentar(
    envio: Envio,
    aoChegar: (arquivo: ArquivoAnexado) => void,
    soLer = false,
  ): Promise<void> {
    const { nome, tamanho, ler, falha, removido } = envio;
    falha.set('');
    try {
      if (!this.envios().includes(envio)) return;
      // Reading fails if the file was deleted or changed since it was chosen, or lies in the cloud and the
      // phone is offline.
      const ilegivel = () => ({ nome, tamanho: tamanho(), erros: { ilegivel: true } });
      const { blob, ...arquivo }: ArquivoLido = await ler().catch(ilegivel);
      if (!this.envios().includes(envio)) return;
      if (!blob || soLer) {
        this.cancelar(envio);
        return aoChegar(arquivo);
      }
      tamanho.set(arquivo.tamanho);
      const resposta = await firstValueFrom(
        this.archiveService
          .postArquivoTemporario({ nome: arquivo.nome, base64: blob }, ...SEM_AVISOS)
          .pipe(takeUntil(removido)),
        { defaultValue: undefined },
      );
      if (!resposta) return;
      this.cancelar(envio);
      aoChegar({ ...arquivo, url: resposta.data, temporario: true });
    } catch (erro) {
      console.warn('O arquivo não foi enviado:', erro);
      falha.set(motivoDaFalha(erro) || 'Não foi enviado. Verifique a conexão.');
    }
  }

  /** Cancels one upload, or all of them. */
  cancelar(envio?: Envio): void {
    const saem = envio ? [envio] : this.envios();
    this.emAndamento.update((envios) => envios.filter((outro) => !saem.includes(outro)));
    for (const { removido } of saem) removido.next();
  }
}
