import { Service, inject } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { type RotaDeDestino, lerRota, temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/**
 * The beginning of a key: the onboarding's id follows it. The stored value is "jaAcessou" once the member has
 * seen that onboarding.
 */
export const CHAVE_ONBOARDING_DINAMICO = 'ONBOARDING_DINAMICO_CHAVE_';

/** Home pages of the provider guides, which a section may name as `rotaApp` in its state. */
const GUIAS = ['/guia-medico/home', '/guia-odonto/home'];

/**
 * Opens the page of a section. If the section has an onboarding, that opens first. The onboarding page then
 * calls this service again, with the section marked as explained, and the feature itself opens.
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
      // The onboarding page passes this record back to `onAcao`. With the mark in it, the feature opens next.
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

  /** Whether the section's onboarding comes first. It does each time, unless it is to be shown only once. */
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
