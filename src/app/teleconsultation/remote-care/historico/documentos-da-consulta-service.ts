import { Service, inject } from '@angular/core';

import { ArchiveService } from '#core/cms/archive-service';
import { ehAndroid, ehIos } from '#core/config/plataforma';
import { DispositivoService } from '#core/device/dispositivo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { DocumentoFichaClinica } from '../atendimento-remoto';
import { AtendimentoRemotoClient } from '../atendimento-remoto-client';

const NOMES: Partial<Record<string, string>> = {
  receita: 'Receita médica',
  atestado: 'Atestado médico',
  'solicitacao-exame': 'Pedido de exames',
  encaminhamento: 'Encaminhamento',
};

/** Older versions of Android don't let an app save several files without asking each time. */
const PRIMEIRO_ANDROID = 13;

/** Offers the documents of a consultation, and fetches them. */
@Service()
export class DocumentosDaConsultaService {
  private readonly archiveService = inject(ArchiveService);
  private readonly client = inject(AtendimentoRemotoClient);
  private readonly dispositivoService = inject(DispositivoService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly toastService = inject(ToastDezevizService);

  readonly oferecer = umaVez(async (arquivos: readonly DocumentoFichaClinica[]) => {
    const documentos = arquivos.map(({ type = '', key }) => ({ type: NOMES[type], key }));
    const items = documentos.map((documento) => ({
      label: documento.type ?? 'Documento',
      item: () => this.baixar(documento),
    }));
    if (await this.liberarDownloadTodos())
      items.push({ label: 'Baixar todos', item: () => this.baixarTodos(documentos) });
    const opcao = await this.listaDeOpcoes.escolher<() => Promise<void>>({
      title: 'Documentos da consulta',
      items,
    });
    await opcao?.item?.();
  });

  private async liberarDownloadTodos(): Promise<boolean> {
    if (!ehAndroid()) return ehIos();
    const aparelho = await this.dispositivoService.informacao().catch(() => undefined);
    return parseInt(aparelho?.versaoSistemaOperacional ?? '') >= PRIMEIRO_ANDROID;
  }

  private async baixar({ type, key }: DocumentoFichaClinica): Promise<void> {
    const link = await aindaAqui(dadosOuNada(this.client.GetLinkDownloadAtendimentoPAFleury(key)));
    if (link) await this.archiveService.downloadOpenPdf(link.url_download, nomeDoArquivo(type));
    else this.avisar(false);
  }

  private async baixarTodos(documentos: DocumentoFichaClinica[]): Promise<void> {
    this.eventLogger.log('clique_baixarTodos_doc_fleury_SV');
    const links = await aindaAqui(
      dadosOuNada(this.client.GetLinkDownloadTodosAtendimentoPAFleury(documentos)),
    );
    if (!links) return this.avisar(false);
    let baixados = 0;
    for (const { type, key } of links) {
      const baixou = await this.fimDeSessao.nestaSessao(
        this.archiveService
          .downloadEndGetPathFile(key, nomeDoArquivo(type), 'pdf', true)
          .then(Boolean, () => false),
      );
      if (baixou) baixados++;
    }
    // Show one message for all documents: with one for each, the next would cover the message about a missing
    // document.
    const contagem = `${baixados} de ${links.length} documentos baixados`;
    this.avisar(!!baixados && baixados === links.length, links.length > 1 ? contagem : undefined);
  }

  private avisar(baixou: boolean, contagem?: string): void {
    this.toastService.showToast({
      title: contagem ?? (baixou ? 'Download concluído' : 'Não foi possível baixar o arquivo.'),
      color: baixou ? 'success' : 'danger',
      toastPosition: 'bottom',
    });
  }
}

/** "receita-medica" */
function nomeDoArquivo(nome: string | undefined): string {
  return (
    nome?.toLowerCase().replaceAll(' ', '-').normalize('NFD').replace(/\p{M}/gu, '') || 'doc-fleury'
  );
}
