import { Service, inject } from '@angular/core';

import type { Secao } from '../models/secao';
import { type RotaDeDestino, lerRota } from '../navigation/ler-rota';
import { NavegacaoService } from '../navigation/navegacao-service';
import { ArmazenamentoService } from '../storage/armazenamento-service';

/** With the onboarding's id: "jaAcessou" once the member has seen it. */
export const CHAVE_ONBOARDING_DINAMICO = 'ONBOARDING_DINAMICO_CHAVE_';

/** Homes of guides that a section names in its state. */
const GUIAS = ['/guia-medico/home', '/guia-odonto/home'];

/**
 * Opens the page of a section. One with an onboarding opens that first; its page hands the section
 * back here, and the second time the feature itself opens.
 */
@Service()
export class AcaoFuncionalidadeService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Onboardings opened whose feature is still to come, of all sections together. */
  private rotaStringCounter = 0;

  async onAcao(secao: Secao): Promise<void> {
    const { rota, rotaExtra, frequenciaExibicao, idOnboardingDinamico } = secao;
    if (!rota) return;

    const { queryParams, ...destino } = lerRota(rota);
    if (Object.keys(queryParams).length) {
      const simples = Object.entries(queryParams).map(([nome, valor]) => [
        nome,
        valor.replace(/[^a-z0-9]/gi, ''),
      ]);
      await this.navegacaoService.avancar(destino.rota, {
        queryParams: { ...Object.fromEntries(simples), defaultHref: '/orbel/home' },
      });
      return;
    }

    if (!frequenciaExibicao) {
      await this.abrir(secao, rota);
    } else if (frequenciaExibicao !== 'sempre' && (await this.jaViu(idOnboardingDinamico))) {
      await this.abrir(secao, rotaExtra ?? rota);
    } else if (!this.rotaStringCounter) {
      this.rotaStringCounter++;
      await this.abrir(secao, rota);
    } else if (secao.rotaOpcoes?.state?.['rotaApp']) {
      await this.abrirGuia(secao.rotaOpcoes.state['rotaApp'] as RotaDeDestino);
    } else {
      this.rotaStringCounter = 0;
      await this.abrir(secao, rotaExtra ?? rota);
    }
  }

  private async abrir(secao: Secao, rota: RotaDeDestino): Promise<void> {
    const { rotaOpcoes = {}, responsavelFinanceiro } = secao;
    const { queryParams } = rotaOpcoes;
    await this.navegacaoService.avancar(rota, {
      ...rotaOpcoes,
      // The onboarding leads on to what the section opens.
      ...(String(rota).includes('onboarding-dinamico') && {
        state: { secao, ...rotaOpcoes.state },
      }),
      queryParams:
        queryParams && responsavelFinanceiro
          ? { ...queryParams, responsavelFinanceiro }
          : queryParams,
    });
  }

  private async abrirGuia(rotaApp: RotaDeDestino): Promise<void> {
    const guia = [lerRota(rotaApp).rota].flat().join('/');
    if (!GUIAS.includes(guia)) return;
    await this.navegacaoService.avancar(guia, { state: { origemRota: 'home' } });
  }

  private async jaViu(idOnboarding?: number): Promise<boolean> {
    const visto = await this.armazenamento.get(`${CHAVE_ONBOARDING_DINAMICO}${idOnboarding}`);
    return visto === 'jaAcessou';
  }
}
