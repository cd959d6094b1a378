import { Service, inject } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { type RotaDeDestino, lerRota, temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/** With the onboarding's id: "jaAcessou" once the member has seen it. */
export const CHAVE_ONBOARDING_DINAMICO = 'ONBOARDING_DINAMICO_CHAVE_';

/** Homes of guides that a section names in its state. */
const GUIAS = ['/guia-medico/home', '/guia-odonto/home'];

/**
 * Opens the page of a section. One with an onboarding opens that first; its page hands the section
 * back here as explained, and then the feature itself opens.
 */
@Service()
export class AcaoFuncionalidadeService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** False for a section that names no page. */
  async onAcao(secao: Secao): Promise<boolean> {
    const { rotaExtra, rotaOpcoes, frequenciaExibicao } = secao;
    const rota = [secao.rota, rotaExtra].find(temDestino);
    if (!rota) return false;
    const guia = rotaOpcoes?.state?.['rotaApp'];

    const { queryParams, ...destino } = lerRota(rota);
    if (Object.keys(queryParams).length) {
      const simples = Object.entries(queryParams).map(([nome, valor]) => [
        nome,
        valor.replace(/[^a-z0-9]/gi, ''),
      ]);
      const contrato = rotaOpcoes?.queryParams?.['contrato'];
      await this.navegacaoService.avancar(destino.rota, {
        queryParams: {
          ...(!!contrato && { contrato }),
          ...Object.fromEntries(simples),
          defaultHref: '/orbel/home',
        },
      });
      return true;
    }

    if (await this.deveExplicar(secao)) {
      // The page hands this record back: the feature is what opens next.
      const explicada: Secao = {
        ...secao,
        tipo: secao.tipo ?? TipoAcaoSecao.Funcionalidade,
        jaAcessouOnboardingDinamico: true,
      };
      await this.abrir(secao, rota, { secao: explicada });
    } else if (!temOnboarding(secao)) {
      await this.abrir(secao, rota);
    } else if (guia && frequenciaExibicao === 'sempre') {
      await this.abrirGuia(guia as RotaDeDestino);
    } else if (temDestino(rotaExtra)) {
      await this.abrir(secao, rotaExtra);
    } else return false;
    return true;
  }

  /** Whether the section's onboarding comes first: each time, unless it is for a single view. */
  async deveExplicar(secao: Secao): Promise<boolean> {
    if (!temOnboarding(secao)) return false;
    const { jaAcessouOnboardingDinamico, frequenciaExibicao, idOnboardingDinamico } = secao;
    return !(
      jaAcessouOnboardingDinamico ||
      (frequenciaExibicao === 'visualizacaoUnica' && (await this.jaViu(idOnboardingDinamico)))
    );
  }

  private async abrir(secao: Secao, rota: RotaDeDestino, registros?: Registros): Promise<void> {
    const { rotaOpcoes = {}, responsavelFinanceiro } = secao;
    const { queryParams } = rotaOpcoes;
    await this.navegacaoService.avancar(rota, {
      ...rotaOpcoes,
      ...(registros && { state: { ...rotaOpcoes.state, ...registros } }),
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

/** Whether the section's own route is the page of its onboarding. */
export function temOnboarding({ rota }: Secao): boolean {
  return String(rota).includes('onboarding-dinamico');
}
