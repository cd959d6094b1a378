import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { ehDispositivo, ehIos, temAppStore } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { DispositivoService } from '#core/device/dispositivo-service';
import { exigirEscritaAceita } from '#core/http/desfecho';
import type {
  AvaliacaoApp,
  PerguntaAvaliacaoApp,
  RespostaAvaliacaoApp,
} from '#core/models/avaliacao-app';
import { RespostaLikeAvaliacaoApp } from '#core/models/resposta-like-avaliacao-app';
import { TipoAvaliacaoApp } from '#core/models/tipo-avaliacao-app';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

type Valor = RespostaAvaliacaoApp['resposta'];

const NOTA_BOA = 4;

/**
 * Sends the member's rating of the app. Members who like the app are also asked to rate it in the phone's app
 * store.
 */
@Service()
export class EnviarAvaliacaoService {
  private readonly aplicativoService = inject(AplicativoService);
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly dispositivoService = inject(DispositivoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly snackbarStore = inject(SnackbarStore);

  ehPositiva({ tipo }: PerguntaAvaliacaoApp, resposta: Valor): boolean {
    return tipo === TipoAvaliacaoApp.nota
      ? Number(resposta) >= NOTA_BOA
      : Number(resposta) === RespostaLikeAvaliacaoApp.gostei;
  }

  /**
   * Asks the member to rate the app in the phone's app store. Resolves with whether they went there. `aoIr`
   * runs before the store opens.
   */
  async convidarParaLoja(aoIr?: () => void): Promise<boolean> {
    const noIos = temAppStore();
    let avaliouLoja = false;
    const modal = await confirmar(
      this.modalService,
      {
        icon: 'fas fa-star',
        title: 'Muito obrigado!',
        description:
          'Sua avaliação é muito importante! Você também poderia avaliar o app na ' +
          `<strong>${noIos ? 'App Store' : 'Play Store'}?</strong>`,
        sim: noIos ? 'Avaliar na App Store' : 'Avaliar na Google Play Store',
        nao: { label: 'Avaliar depois', classes: ['--border-medium'] },
        simPrimeiro: true,
        showCloseButton: true,
      },
      () => {
        avaliouLoja = true;
        aoIr?.();
        this.linkExternoService.abrirNavegadorExternoSemAlertaSaida(paginaNaLoja());
      },
    );
    await modal.onDidDismiss();
    return avaliouLoja;
  }

  /** Sends the rating. Throws if the back end doesn't accept it. */
  async enviar(
    avaliacao: Pick<
      AvaliacaoApp,
      'idConfiguracaoAvaliacaoApp' | 'funcionalidadeApp' | 'avaliouLoja' | 'respostas'
    >,
  ): Promise<AvaliacaoApp> {
    const aparelho = await this.fimDeSessao.nestaSessao(this.aparelho());
    const enviada = { ...avaliacao, ...aparelho };
    await firstValueFrom(this.avaliacaoService.postAvaliacao(enviada).pipe(exigirEscritaAceita()));
    this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars.avaliacaoApp);
    return enviada;
  }

  async agradecer(): Promise<void> {
    await this.modalService.presentModal({
      icon: 'fas fa-heart',
      title: 'Muito obrigado!',
      description: 'Com a sua avaliação, o aplicativo fica melhor para todos.',
    });
  }

  private async aparelho(): Promise<
    Pick<AvaliacaoApp, 'versaoApp' | 'plataforma' | 'versaoPlataforma'>
  > {
    const { versaoSistemaOperacional } = await this.dispositivoService.informacao();
    const naApp = ehDispositivo();
    return {
      versaoApp: naApp ? (await this.aplicativoService.informacao()).versao : null,
      plataforma: naApp ? (ehIos() ? 'ios' : 'android') : null,
      versaoPlataforma: versaoSistemaOperacional,
    };
  }
}

/** URL of the app in the phone's store. If the configuration has none, it is made from the app's id. */
function paginaNaLoja(): string {
  const { app_id, app_id_ios, app_url_applestore, app_url_googleplay } = environment;
  return temAppStore()
    ? app_url_applestore || `https://apps.apple.com/app/id${app_id_ios}`
    : app_url_googleplay || `https://play.google.com/store/apps/details?id=${app_id}`;
}

/** Joins a question and its answer in the form that the back end expects. */
export function comResposta(
  { id, tipo, titulo, descricao }: PerguntaAvaliacaoApp,
  resposta: Valor,
): RespostaAvaliacaoApp {
  return {
    idPerguntaAvaliacaoApp: id,
    tipoPerguntaAvaliacaoApp: tipo,
    titulo,
    descricao,
    resposta: resposta ?? '',
  };
}
