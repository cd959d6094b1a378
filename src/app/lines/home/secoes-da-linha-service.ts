import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { AcaoFuncionalidadeService, temOnboarding } from '#core/cms/acao-funcionalidade-service';
import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { dadosOuNada, semSegurar } from '#core/http/dados-da-resposta';
import type { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { TipoPlataforma } from '#core/models/tipo-plataforma';
import { temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { OdontoService } from '../dental/odonto-service';

const { CarenciaDoContrato, GestaoFinanceira } = TipoFuncionalidade;

/** The home from which a section was opened, in the form that the section's page needs. */
export interface Origem {
  idSegmento: TipoPlataforma;
  defaultHref: string;
  origemRota?: string;
}

/** The sections on the homes of the product lines, and what happens when members tap one. */
@Service()
export class SecoesDaLinhaService {
  private readonly acaoFuncionalidadeService = inject(AcaoFuncionalidadeService);
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);

  obter(area: AreaInternaApp, numeroCarteira?: string): Observable<Secao[]> {
    return this.areaSecaoService.obterSecoesHome(area, numeroCarteira);
  }

  readonly abrir = umaVez(async (secao: Secao, { idSegmento, defaultHref, origemRota }: Origem) => {
    const { idFuncionalidade, rota, rotaOpcoes } = secao;
    const financeiro =
      idFuncionalidade === CarenciaDoContrato ||
      idFuncionalidade === GestaoFinanceira ||
      idFuncionalidade === TipoFuncionalidade.FinanceiroVida ||
      rota === "['/produtos', 'financeiro']";
    const state = { ...rotaOpcoes?.state, secao: { ...secao, origemRota } };
    if (financeiro && temDestino(rota)) {
      await this.navegacaoService.avancar(rota, { state, queryParams: { idSegmento } });
      return;
    }
    await this.areaSecaoAcoesService.onAcaoSecao({
      ...(await aindaAqui(this.semApresentacaoInutil(secao))),
      origemRota,
      rotaOpcoes: { state, queryParams: { idSegmento, defaultHref } },
    });
  });

  /** Whether the section opens its feature at once, without an onboarding. */
  async abreDireto(secao: Secao): Promise<boolean> {
    return !(await this.acaoFuncionalidadeService.deveExplicar(secao));
  }

  /**
   * Makes the section lead to the feature itself if the member has seen the onboarding, or if it has no slides.
   */
  async semApresentacaoInutil<T extends Secao>(secao: T): Promise<T> {
    if (!secao.idOnboardingDinamico) return secao;
    const explicar =
      !(await this.abreDireto(secao)) &&
      (await dadosOuNada(semSegurar(this.odontoService.getSlideOnboardingDinamico(secao.id ?? ''))))
        ?.length;
    if (explicar) return secao;
    // `rota` can be the onboarding's own page: then use only `rotaExtra`. Without any route the section's link
    // opens.
    const rotas = temOnboarding(secao) ? [secao.rotaExtra] : [secao.rotaExtra, secao.rota];
    return { ...secao, rota: rotas.find(temDestino) ?? undefined };
  }
}
