import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AreaSecaoAcoesService } from '../../../core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '../../../core/cms/area-secao-service';
import { LinkExternoService } from '../../../core/cms/link-externo-service';
import { dadosOuNada } from '../../../core/http/dados-ou-nada';
import { AreaInternaApp } from '../../../core/models/area-interna-app';
import type { ModalAction } from '../../../core/models/modal-props';
import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import { ModalService } from '../../../core/overlays/modal-service';
import { AuthService } from '../../../core/session/auth-service';
import { NewsService } from '../../news/news-service';
import type { PopupNovidade } from '../../news/popup-novidade';
import { JanelasDaHomeService } from './janelas-da-home-service';

/** The places of the app as the back end calls them. */
const AREAS: Record<string, AreaInternaApp> = {
  'Plano de Saúde': AreaInternaApp.PLANO_SAUDE,
  Profissional: AreaInternaApp.PROFISSIONAL,
};

/** Shows members what is new, as often as the back end wants and they do. */
@Injectable()
export class PopupNovidadeDaHomeService {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly authService = inject(AuthService);
  private readonly janelas = inject(JanelasDaHomeService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly newsService = inject(NewsService);

  async obterPopupNovidade(): Promise<void> {
    const popup = await dadosOuNada(this.newsService.getPopupNovidade());
    if (!popup || !this.ehPara(popup)) return;
    const quantidadeVisualizacaoAtual = (popup.quantidadeVisualizacaoAtual ?? 0) + 1;
    const { possuiLimiteVisualizacao, quantidadeLimiteVisualizacao = 0 } = popup;
    if (possuiLimiteVisualizacao && quantidadeVisualizacaoAtual > quantidadeLimiteVisualizacao) {
      return;
    }
    this.janelas.abrir(() => this.exibirModalNovidade({ ...popup, quantidadeVisualizacaoAtual }));
  }

  /** Who has had enough of it still sees what is for doctors or for chosen members. */
  private ehPara(popup: PopupNovidade): boolean {
    return (
      (!!popup.publicoCooperado && !!this.authService.currentUserValue?.usuario.crm) ||
      (!!popup.publicoBeneficiario && !popup.ignorarPopup) ||
      !!popup.distribuicaoDiferenciada
    );
  }

  private async exibirModalNovidade(popup: PopupNovidade): Promise<void> {
    const acao: ModalAction = {
      label: popup.textoBotaoAcao ?? '',
      type: 'callback',
      color: 'primary',
      classes: ['font-size-14'],
      callback: () => this.abrirNovidade(popup),
    };
    const modal = await this.modalService.presentModal(
      {
        title: popup.titulo,
        description: popup.subtitulo,
        imagerUrl: popup.imagem,
        imageClasses: ['mb-16', 'mt-24'],
        actions: popup.customBotaoAcao ? [acao] : [],
      },
      'popup-novidade',
    );
    const { data } = await modal.onDidDismiss<{ ignorarPopup: boolean }>();
    const visto = { ...popup, ignorarPopup: !!data?.ignorarPopup };
    this.newsService.visualizacaoPopupNovidade(visto).subscribe({
      error: (error: unknown) => console.warn('A visualização não foi registrada:', error),
    });
  }

  private abrirNovidade(popup: PopupNovidade): void {
    const { linkExterno, linkBotaoAcao } = popup;
    if (linkExterno) this.linkExternoService.abrirNavegadorExterno(linkBotaoAcao ?? '');
    else if (linkBotaoAcao) void this.navegacaoService.avancar(linkBotaoAcao);
    else void this.tratarPopupNovidadeFuncionalidade(popup);
  }

  private async tratarPopupNovidadeFuncionalidade(popup: PopupNovidade): Promise<void> {
    const { paginaApp = '', idAreaPlanoSaudeSecao: id } = popup;
    if (!id) return;
    const area = AREAS[paginaApp.split('>', 1)[0].trim()];
    const secao = await firstValueFrom(this.areaSecaoService.obterSecaoPorId(id, area)).catch(
      () => undefined,
    );
    if (!secao) {
      await this.modalService.showModalError('Não foi possível abrir agora. Tente novamente.');
      return;
    }
    const { nome: titulo, abriEmWebView: abrirWebview = '', linkExterno: url = '' } = secao;
    this.areaSecaoAcoesService.onAcaoSecao({
      ...secao,
      rotaOpcoes: {
        ...secao.rotaOpcoes,
        queryParams: {
          ...secao.rotaOpcoes?.queryParams,
          defaultHref: '/orbel/home',
          titulo,
          configuracao: secao.configuracao ?? '',
          abrirWebview,
          url,
          abrirWebViewComInAppBrowser: secao.abrirWebViewComInAppBrowser ?? '',
          corCabecalhoAbrirWebViewComInAppBrowser:
            secao.corCabecalhoAbrirWebViewComInAppBrowser ?? '',
          solicitarPermissaoCamera: secao.solicitarPermissaoCamera ?? false,
          solicitarPermissaoMicrofone: secao.solicitarPermissaoMicrofone ?? false,
          tituloModalPermissoes: secao.tituloModalPermissoes ?? '',
          textoModalPermissoes: secao.textoModalPermissoes ?? '',
        },
      },
    });
  }
}
