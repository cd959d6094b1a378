/*
 * Decides where a care channel leads and goes there. A link outside is dealt with first; otherwise
 * the route is looked up, and a channel without one only gets a notice. A channel with an
 * explanation goes to the onboarding page, which receives the route and its options to continue
 * from there.
 */
import { Service, inject } from '@angular/core';

import { AcaoLinkService } from '#core/cms/acao-link-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ABRIR_ESPECIAL } from '#core/cms/secoes-especiais';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { CanalAtendimento } from '#core/models/canal-atendimento';
import { type RotaDeDestino, temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { OnboardingDinamicoService } from '../../onboarding/onboarding-dinamico-service';
import { ehLink } from './canais';

/**
 * Compared as a whole string with `rotaApp`, so a different spacing would lose the log entry,
 * though the page would still open.
 */
const SAUDE_BUCAL = '["/produtos", "avaliacao-saude-bucal"]';

/** Opens care channels. Call `abrir` within `umaVez`. */
@Service()
export class AtendimentoService {
  private readonly abrirEspecial = inject(ABRIR_ESPECIAL);
  private readonly acaoLinkService = inject(AcaoLinkService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly avisoService = inject(AvisoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly onboardingDinamicoService = inject(OnboardingDinamicoService);

  async abrir(canal: CanalAtendimento): Promise<void> {
    // `ehLink` already requires a link; the second test narrows the type for `abrirEspecial`. This
    // comes before `rotaDo`, so a channel that is a link never asks for the sections.
    if (ehLink(canal) && canal.linkExterno) {
      const { nome, linkExterno } = canal;
      // Undefined means that no special handler took the link, which then opens in the general
      // way.
      if ((await this.abrirEspecial({ nome, linkExterno })) === undefined) {
        await this.acaoLinkService.atendimentos(canal);
      }
      return;
    }
    const rota = await this.rotaDo(canal);
    // Checked on the result of `rotaDo`, since the route may come from a section rather than from
    // the channel.
    if (!temDestino(rota)) {
      await this.avisoService.mostrar(`${canal.nome} não está disponível no momento.`);
      return;
    }
    // The channel's query replaces the default as a whole: with '{"produto": 2}' the page gets no
    // `defaultHref`.
    const queryParams = lerQuery(canal) ?? { defaultHref: '/orbel/home' };
    const state = { origemRota: 'home' };
    if (await this.deveExplicar(canal)) {
      const secao = { ...canal, ...state, rotaExtra: rota, rotaOpcoes: { queryParams, state } };
      await this.navegacaoService.avancar('/produtos/onboarding-dinamico', { state: { secao } });
    } else {
      await this.navegacaoService.avancar(rota, { queryParams, state });
    }
  }

  /** For the tenant "qelto", the routes of the channels are in its sections. */
  private async rotaDo({ rotaApp, idFuncionalidade }: CanalAtendimento) {
    if (environment.tenant !== 'qelto') {
      if (rotaApp === SAUDE_BUCAL) {
        this.eventLoggerService.log('click_consultar_avaliacao_saude_bucal_SV');
      }
      return rotaApp;
    }
    this.eventLoggerService.log('click_home_atendimentos');
    const secoes = await aindaAqui(this.areaSecaoService.obterSecoes());
    // Without a matching section, or with one that has no route, the channel's own route is used.
    const secao = secoes?.data?.find((uma) => uma.idFuncionalidade === idFuncionalidade);
    return (secao?.rota ?? rotaApp) as RotaDeDestino | null | undefined;
  }

  /**
   * Without an id there is nothing to explain. The service is asked only for explanations to be
   * shown once; those of another frequency come up at each opening.
   */
  private async deveExplicar(canal: CanalAtendimento): Promise<boolean> {
    const { idOnboardingDinamico, frequenciaExibicao } = canal;
    if (!idOnboardingDinamico) return false;
    if (frequenciaExibicao !== 'visualizacaoUnica') return true;
    return (await this.onboardingDinamicoService.jaAcessou(idOnboardingDinamico)) !== 'jaAcessou';
  }
}

/**
 * Null both where the channel has no query and where it can't be parsed, so a broken one such as
 * '{' costs the parameters but not the navigation.
 */
function lerQuery({ nome, queryRotaApp }: CanalAtendimento): Record<string, unknown> | null {
  try {
    return JSON.parse(queryRotaApp ?? 'null') as Record<string, unknown> | null;
  } catch {
    console.warn(`Parâmetros ilegíveis do atendimento "${nome}"`);
    return null;
  }
}
