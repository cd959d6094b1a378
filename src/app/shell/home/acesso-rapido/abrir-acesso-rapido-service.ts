import { Injector, Service, inject } from '@angular/core';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { comPrazo } from '#core/storage/com-prazo';
import type { AcessoRapido } from './acesso-rapido';
import { AcessoRapidoHomeStore } from './acesso-rapido-home-store';

/** Shortcuts with an event of their own, beside the one that all have. */
const EVENTOS: Record<string, string> = {
  'Reembolso Seg. Saúde': 'click_acesso_rapido_reembolso_saude_SV',
  'Lisel: Saúde Bucal': 'click_acesso_avaliacao_saude_bucal_SV',
};
/**
 * How long to wait for the answer whether a feature is available, in ms. It is short: members may need their
 * card at a counter.
 */
const PRAZO = 2000;
const PRONTO_ATENDIMENTO = { id: 5975, nome: 'Pronto Atendimento 24h' };

/** Opens the feature behind a shortcut. Call `abrir` within `umaVez`. */
@Service()
export class AbrirAcessoRapidoService {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);
  private readonly store = inject(AcessoRapidoHomeStore);

  async abrir(acesso: AcessoRapido): Promise<void> {
    const { nome, idAcessoRapido, idFuncionalidade } = acesso;
    if (EVENTOS[nome]) this.eventLoggerService.log(EVENTOS[nome]);
    this.eventLoggerService.log(`click_acesso_rapido_${nome.toLowerCase().replace(/\s/g, '_')}`);

    const secoes = ehSeguradora() ? [] : await aindaAqui(this.secoesPara(acesso));
    if (!ehSeguradora() && !(await this.estaDisponivel(acesso, secoes))) return;
    const extrato =
      idFuncionalidade === TipoFuncionalidade.ExtratoProducaoMedica && (await this.extratoPM());
    if (extrato && (await aindaAqui(extrato.soEmPdf()))) {
      await extrato.escolherPeriodoEApresentar();
    } else if (
      idFuncionalidade === TipoFuncionalidade.ProntoAtendimento ||
      idAcessoRapido === PRONTO_ATENDIMENTO.id ||
      nome === PRONTO_ATENDIMENTO.nome
    ) {
      await this.abrirProntoAtendimento();
    } else {
      const secao = comoSecao(acesso, secoes);
      if (nome === 'Consultoria de Previdência')
        secao.linkExterno = await aindaAqui(this.linkDaConsultoria());
      await this.areaSecaoAcoesService.onAcaoSecao(secao);
    }
  }

  /**
   * Loads the plan's sections for shortcuts whose catalogue entry is incomplete: links, menus, and entries
   * without the id of their section.
   */
  private async secoesPara({ tipo, idSecao }: AcessoRapido): Promise<Secao[]> {
    if (idSecao && tipo !== TipoAcaoSecao.Link && tipo !== TipoAcaoSecao.Menu) return [];
    return (await this.areaSecaoService.obterSecoes(true))?.data ?? [];
  }

  /**
   * If the feature is not available, tells the member so and offers to remove the shortcut. If the request
   * fails, the feature counts as available.
   */
  private async estaDisponivel(acesso: AcessoRapido, secoes: Secao[]): Promise<boolean> {
    const id = acesso.idSecao || doMesmoNome(acesso, secoes)?.id;
    if (!id) return true;
    try {
      const status = this.areaSecaoService.obterStatusSecao(id);
      const { data } = await aindaAqui(comPrazo(status, PRAZO));
      if (data?.status !== false) return true;
      await confirmar(
        this.modalService,
        {
          description: data.mensagem || `${acesso.nome} não está disponível no momento.`,
          sim: 'Retirar do acesso rápido',
          nao: 'Manter',
          simPrimeiro: true,
          showCloseButton: true,
        },
        () => this.remover(acesso),
      );
      return false;
    } catch (error) {
      deixarPassar(error);
      console.warn('Erro ao obter o status atual da seção!', error);
      return true;
    }
  }

  private remover({ idAcessoRapido }: AcessoRapido): void {
    const { selecionados } = this.store.getSnapshot();
    this.store.setState({
      selecionados: selecionados.filter((outro) => outro.idAcessoRapido !== idAcessoRapido),
    });
    this.store.saveInStorage();
  }

  // Few members use these features: load their code on first use.
  private async extratoPM() {
    const { ExtratoProducaoMedicaService } =
      await import('../../../professional/extrato-producao-medica-service');
    return this.injector.get(ExtratoProducaoMedicaService);
  }

  private async abrirProntoAtendimento(): Promise<void> {
    const { SaudeSeguradoraAtendimentoRemotoService } =
      await import('../../../teleconsultation/saude-seguradora-atendimento-remoto-service');
    await this.injector.get(SaudeSeguradoraAtendimentoRemotoService).acessoProntoAtendimento();
  }

  private async linkDaConsultoria(): Promise<string> {
    const { ConsultoriaPrevidenciaService } =
      await import('../../../lines/pension/consultoria-previdencia-service');
    return this.injector.get(ConsultoriaPrevidenciaService).obterLink();
  }
}

/**
 * Turns the shortcut into a section, which the section actions can open. The page gets its title, and the home
 * as the target of its back button.
 */
function comoSecao(acesso: AcessoRapido, secoes: Secao[]): Secao {
  const { nome, rota, rotaOpcoes, abriEmWebView: abrirEmWebView } = acesso;
  const ids = new Set(secoes.map(({ id }) => id));
  const itensDoMenu = secoes.find(({ id }) => id && id === acesso.idSecao)?.idsItensMenu;
  const doPlano = doMesmoNome(acesso, secoes);
  return {
    ...acesso,
    tipo: acesso.tipo ?? (rota ? TipoAcaoSecao.Funcionalidade : undefined),
    habilitarSubLinkExterno: doPlano?.habilitarSubLinkExterno ?? acesso.habilitarSubLinkExterno,
    configuracao: doPlano?.configuracao ?? acesso.configuracao,
    idsItensMenu: itensDoMenu?.filter((id) => ids.has(id)) ?? acesso.idsItensMenu,
    rotaOpcoes: {
      ...rotaOpcoes,
      queryParams: {
        defaultHref: '/orbel/home',
        titulo: nome,
        abrirEmWebView,
        abrirWebViewComInAppBrowser: acesso.abrirWebViewComInAppBrowser,
        corCabecalhoAbrirWebViewComInAppBrowser: acesso.corCabecalhoAbrirWebViewComInAppBrowser,
        solicitarPermissaoCamera: acesso.solicitarPermissaoCamera,
        solicitarPermissaoMicrofone: acesso.solicitarPermissaoMicrofone,
        tituloModalPermissoes: acesso.tituloModalPermissoes,
        textoModalPermissoes: acesso.textoModalPermissoes,
      },
    },
  };
}

function doMesmoNome({ nome }: AcessoRapido, secoes: Secao[]): Secao | undefined {
  return secoes.find((secao) => secao.nome?.toLowerCase() === nome.toLowerCase());
}
