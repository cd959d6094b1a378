import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NewsService } from '#core/cms/news-service';
import { parametrosDoLink } from '#core/cms/parametros-da-secao';
import type { PopupNovidade } from '#core/cms/popup-novidade';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { ModalAction } from '#core/models/modal-props';
import { temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { textoDe } from '#core/text/texto';
import { JanelasDaHomeService } from './janelas-da-home-service';

/** The areas of the app, by the names that the back end uses. */
const AREAS: Record<string, AreaInternaApp> = {
  'Plano de Saúde': AreaInternaApp.PLANO_SAUDE,
  Profissional: AreaInternaApp.PROFISSIONAL,
};

/**
 * Shows the window that announces something new, as often as the back end allows, unless the member doesn't
 * want to see it again.
 */
@Injectable()
export class PopupNovidadeDaHomeService {
  private readonly areaSecaoAcoesService = servicoAoUsar(() =>
    import('#core/cms/area-secao-acoes-service').then((m) => m.AreaSecaoAcoesService),
  );
  private readonly areaSecaoService = servicoAoUsar(() =>
    import('#core/cms/area-secao-service').then((m) => m.AreaSecaoService),
  );
  private readonly authService = inject(AuthService);
  private readonly janelas = inject(JanelasDaHomeService);
  private readonly linkExternoService = servicoAoUsar(() =>
    import('#core/cms/link-externo-service').then((m) => m.LinkExternoService),
  );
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
    this.janelas.abrir(
      () => this.exibirModalNovidade({ ...popup, quantidadeVisualizacaoAtual }),
      'popup-novidade',
    );
  }

  /** Members who have asked not to see it again still see what is for doctors or for selected members. */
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
        imageStyle: { height: '30vh' },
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

  private async abrirNovidade(popup: PopupNovidade): Promise<void> {
    const { linkExterno, linkBotaoAcao } = popup;
    const aqui = marcarLugar();
    try {
      if (linkExterno && linkBotaoAcao) {
        (await this.linkExternoService()).abrirNavegadorExterno(linkBotaoAcao);
      } else if (temDestino(linkBotaoAcao)) await this.navegacaoService.avancar(linkBotaoAcao);
      else await this.tratarPopupNovidadeFuncionalidade(popup, aqui);
    } catch (error) {
      if (!aqui()) return;
      console.warn('A novidade não abriu:', error);
      await this.modalService.showModalError('Não foi possível abrir agora. Tente novamente.');
    }
  }

  private async tratarPopupNovidadeFuncionalidade(
    popup: PopupNovidade,
    aqui: () => boolean,
  ): Promise<void> {
    const { paginaApp, idAreaPlanoSaudeSecao: id } = popup;
    if (!id) {
      await this.modalService.showModalError('Essa novidade não está disponível no momento.');
      return;
    }
    const area = AREAS[textoDe(paginaApp).split('>', 1)[0].trim()];
    const areaSecaoService = await this.areaSecaoService();
    const secao = await firstValueFrom(areaSecaoService.obterSecaoPorId(id, area));
    if (!aqui()) return;
    if (!secao) throw new Error(`A seção ${id} não existe`);
    void (await this.areaSecaoAcoesService()).onAcaoSecao({
      ...secao,
      rotaOpcoes: {
        ...secao.rotaOpcoes,
        queryParams: {
          ...secao.rotaOpcoes?.queryParams,
          ...parametrosDoLink(secao),
          defaultHref: '/orbel/home',
          configuracao: secao.configuracao ?? '',
        },
      },
    });
  }
}
