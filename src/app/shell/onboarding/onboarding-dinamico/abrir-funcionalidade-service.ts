/*
 * Decides where a member lands when the slides are over. A section takes one of three paths: the
 * pharmacy link, the section's own action, or a plain page. After the action a second page may
 * follow, such as the home of the product line or the member's only card, so the action must
 * finish first. Pages that this service opens by route go through ir, which skips a target that is
 * already open.
 */
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { AcaoFuncionalidadeService } from '#core/cms/acao-funcionalidade-service';
import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { type RotaDeDestino, lerRota, temDestino } from '#core/navigation/ler-rota';
import {
  NavegacaoService,
  type OpcoesDeNavegacao,
  caminhoDe,
} from '#core/navigation/navegacao-service';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';

const ESTA_PAGINA = 'onboarding-dinamico';

/** The pharmacy's website opens over the app. After this time, in ms, the home replaces the slides below it. */
const ATE_A_HOME = 2300;

/** The home of each product line. It opens below an external link, so that the member comes back to it. */
const HOMES: Partial<Record<number, string>> = {
  [AreaInternaApp.SEGURO_SAUDE]: '/produtos/saude-seguradora',
  [AreaInternaApp.ODONTO]: '/produtos/odonto',
  [AreaInternaApp.VIDA]: '/produtos/vida',
  [AreaInternaApp.RAMOS_ELEMENTARES]: '/produtos/ramos-elementares',
  [AreaInternaApp.PREVIDENCIA]: '/produtos/previdencia',
};

/** Opens what an onboarding has explained. */
@Service()
export class AbrirFuncionalidadeService {
  private readonly acaoFuncionalidadeService = inject(AcaoFuncionalidadeService);
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly cartaoSaudeService = inject(CartaoSaudeService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly router = inject(Router);

  async abrir(secao: Secao, atendimento?: unknown): Promise<void> {
    const omni = !!secao.linkExterno?.toLowerCase().includes('omni');
    // String() copes with each form of rota: undefined becomes 'undefined', which does not match,
    // and an array is joined, so its parts can still be found.
    const veioDaSecao = String(secao.rota).includes(ESTA_PAGINA);
    if (atendimento) {
      const { rotaOpcoes } = secao;
      // The section is copied, so the caller's object stays as it was. A state of { origemRota:
      // 'home' } keeps that entry and gains atendimento beside it.
      const state = { ...rotaOpcoes?.state, atendimento };
      secao = { ...secao, rotaOpcoes: { ...rotaOpcoes, state } };
    }
    if (veioDaSecao && omni) {
      // Mark the slides as seen: opening the feature must not show them again.
      await this.abrirFarmacia({ ...secao, jaAcessouOnboardingDinamico: true });
    } else if (veioDaSecao && secao.jaAcessouOnboardingDinamico) {
      await this.abrirSecao(secao);
    } else {
      // Taken by sections that do not point at this page, and by those that do but lack the seen
      // mark.
      await this.openPage(secao);
    }
  }

  private async openPage({ rota, rotaExtra, rotaOpcoes }: Secao): Promise<void> {
    // rotaExtra wins over rota. A destination on this page is dropped on the next line, because it
    // would lead back to the slides.
    const destino = [rotaExtra, rota].find(temDestino);
    if (!destino || String(destino).includes(ESTA_PAGINA)) return;
    await this.ir(destino, rotaOpcoes);
  }

  private async abrirSecao(secao: Secao): Promise<void> {
    const { areaApp = 0 } = secao;
    // A tipo that arrives as the text '2' would fail the strict comparisons below without this
    // conversion.
    const tipo = Number(secao.tipo);
    // Wait for the first page: two navigations at the same time would cancel each other.
    if (tipo === TipoAcaoSecao.Funcionalidade) await this.acaoFuncionalidadeService.onAcao(secao);
    else if (!(await this.areaSecaoAcoesService.abrir(secao))) return;
    // A page of links is itself what the member should see, so no home may open over it.
    const listaDeLinks = tipo === TipoAcaoSecao.Link && secao.habilitarSubLinkExterno;
    if (listaDeLinks || tipo === TipoAcaoSecao.EnvioArquivo || tipo === TipoAcaoSecao.Novidades) {
      return;
    }

    const home = HOMES[areaApp];
    // Brought to one form before comparing: '["/produtos", "odonto-carteiras"]' becomes
    // '/produtos/odonto-carteiras'.
    const extra = caminho(secao.rotaExtra);
    if (
      areaApp === AreaInternaApp.SEGURO_SAUDE &&
      extra === '/produtos/saude-seguradora-carteiras'
    ) {
      await this.openDetalheCartaoSaude();
    } else if (areaApp === AreaInternaApp.ODONTO && extra === '/produtos/odonto-carteiras') {
      await this.openDetalheCartaoOdonto();
    } else if (home && tipo !== TipoAcaoSecao.Funcionalidade) {
      // A feature is left out here because onAcao has already dealt with its page, and a home
      // would cover it.
      await (secao.linkExterno ? this.ir(home) : this.openPage(secao));
    }
  }

  private async openDetalheCartaoSaude(): Promise<void> {
    const cartoes = await dadosOuNada(
      this.gestaoPermissoesService.getDadosSeguradosGestaoPermissao(),
    );
    if (cartoes?.length === 1) {
      const { codigo } = cartoes[0].segurado;
      await this.cartaoSaudeService.cartaoBloqueadoDesatualizado(codigo, 'saude-seguradora');
    } else {
      // Reached with no answer, no card or several cards. If the list is already open, ir does
      // nothing.
      await this.ir('/produtos/saude-seguradora-carteiras');
    }
  }

  private async openDetalheCartaoOdonto(): Promise<void> {
    // A failed request counts as no cards, so the member gets the list instead of an error. Cards
    // without a number are dropped before counting: numbers '7' and '' leave one card, and its
    // page opens.
    const carteiras = await firstValueFrom(this.odontoService.GetCarteirasOdonto()).then(
      ({ data }) => data?.filter(({ numero }) => numero) ?? [],
      () => [],
    );
    this.eventLoggerService.logPageView('click_cartao_virtual_odonto');
    await this.ir(
      carteiras.length === 1
        ? ['/produtos', 'odonto-carteira', carteiras[0].numero]
        : '/produtos/odonto-carteiras',
    );
  }

  private async abrirFarmacia(secao: Secao): Promise<void> {
    // Remembered before the website opens. If the member has moved to another page when the timer
    // fires, the address differs and the home does not replace it.
    const { url } = this.router;
    await this.areaSecaoAcoesService.abrir(secao);
    setTimeout(() => {
      if (this.router.url === url) void this.ir('/orbel/home');
    }, ATE_A_HOME);
  }

  /** Goes to a page, unless that is open already. */
  private async ir(rota: RotaDeDestino, opcoes?: OpcoesDeNavegacao): Promise<void> {
    // The options play no part in this comparison, so a target that differs from the open page
    // only in opcoes is not opened again.
    if (caminho(rota) === caminhoDe(this.router.url)) return;
    await this.navegacaoService.avancar(rota, opcoes);
  }
}

/**
 * Turns a route given as text, array or JSON text into one path, and a missing or empty route into
 * ''.
 */
function caminho(rota: RotaDeDestino | null | undefined): string {
  return rota?.length ? [lerRota(rota).rota].flat().join('/') : '';
}
