import { Service, inject } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { CanalAtendimento } from '#core/models/canal-atendimento';
import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { lerChaves } from './ler-chaves';
import { LinkExternoService, opcoesDoNavegador } from './link-externo-service';
import { parametrosDaSecao } from './parametros-da-secao';
import { PreencherLinkService } from './preencher-link-service';

/** How a link opens: the settings that sections and service channels have in common. */
interface Abertura extends Partial<Omit<CanalAtendimento, 'nome' | 'linkExterno'>> {
  linkExterno: string;
}

/** The page that lists the several links behind one section or channel. */
const PAGINA_DE_SUBLINKS = ['/orbel', 'link-externo-sublink'];

/** Placeholders that only a member card can fill. */
const DO_CARTAO = /\[(BENEFICIARIO|TOKEN_CARTEIRA)\]/;

/**
 * Opens links of sections and of service channels, with the member's data filled in. Call it within `umaVez`,
 * which takes the error that `aindaAqui` throws.
 */
@Service()
export class AcaoLinkService {
  private readonly avisoService = inject(AvisoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly preencherLinkService = inject(PreencherLinkService);

  async onAcao(secao: Secao): Promise<void> {
    if (!secao.linkExterno) return;
    if (
      !ehSeguradora() &&
      DO_CARTAO.test(secao.linkExterno) &&
      !this.preencherLinkService.temCartao()
    ) {
      await this.avisoService.mostrar('Nenhum plano selecionado');
      return;
    }
    await this.abrir({
      ...secao,
      linkExterno: await aindaAqui(this.preencherLinkService.preencher(secao.linkExterno)),
      abrirEmWebView: secao.abriEmWebView,
      textoModalPermissoes:
        secao.textoModalPermissoes ||
        'Para acessar essa funcionalidade, precisamos de algumas permissões.',
    });
  }

  async onAcaoSublink(secao: Secao): Promise<void> {
    if (!secao.linkExterno) return;
    const { queryParams, ...opcoes } = secao.rotaOpcoes ?? {};
    // The same parameters as from a menu or a shortcut, so that the page looks the same from everywhere.
    await this.abrirSublinks(secao.linkExterno, {
      ...opcoes,
      queryParams: { ...queryParams, ...parametrosDaSecao(secao) },
    });
  }

  async atendimentos(canal: CanalAtendimento): Promise<void> {
    if (!canal.linkExterno) return;
    if (!temSublinks(canal)) {
      const linkExterno = await aindaAqui(this.preencherLinkService.preencher(canal.linkExterno));
      await this.abrir({ ...canal, linkExterno });
      return;
    }
    const { nome: titulo, linkExterno: url, ...opcoes } = canal;
    const areaApp = AreaInternaApp.PLANO_SAUDE;
    await this.abrirSublinks(url, { queryParams: { ...opcoes, titulo, url, areaApp } });
  }

  /**
   * Hand over the link with its placeholders: the member may choose another person on that page, which then
   * fills it for them.
   */
  private async abrirSublinks(url: string, rotaOpcoes: object): Promise<void> {
    const queryParams = { url, rotaOpcoes: JSON.stringify(rotaOpcoes) };
    await this.navegacaoService.avancar(PAGINA_DE_SUBLINKS, { queryParams });
  }

  private async abrir({ linkExterno, ...abertura }: Abertura): Promise<void> {
    if (!abertura.abrirEmWebView) {
      this.linkExternoService.abrirNavegadorExterno(linkExterno);
    } else if (!abertura.abrirWebViewComInAppBrowser) {
      this.linkExternoService.abrirNavegadorInterno(linkExterno);
    } else {
      await this.linkExternoService.abrirNavegadorInternoComInAppBrowser(
        linkExterno,
        opcoesDoNavegador(abertura.corCabecalhoAbrirWebViewComInAppBrowser),
        abertura.tituloModalPermissoes,
        abertura.textoModalPermissoes,
        abertura.solicitarPermissaoCamera,
        abertura.solicitarPermissaoMicrofone,
      );
    }
  }
}

function temSublinks({ configuracoes }: CanalAtendimento): boolean {
  return !!lerChaves<{ habilitarSubLinkExterno?: boolean }>(configuracoes).habilitarSubLinkExterno;
}
