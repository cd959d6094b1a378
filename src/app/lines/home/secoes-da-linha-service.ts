import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { AcaoFuncionalidadeService, temOnboarding } from '#core/cms/acao-funcionalidade-service';
import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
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

/** The home of a line, as the pages that its sections open know it. */
export interface Origem {
  idSegmento: TipoPlataforma;
  defaultHref: string;
  origemRota?: string;
}

/** The sections on the homes of the product lines, and what a tap on one does. */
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
    this.areaSecaoAcoesService.onAcaoSecao({
      ...(await aindaAqui(this.semApresentacaoInutil(secao))),
      origemRota,
      rotaOpcoes: { state, queryParams: { idSegmento, defaultHref } },
    });
  });

  /** Whether the section opens its feature at once, without an onboarding before it. */
  async abreDireto(secao: Secao): Promise<boolean> {
    return !(await this.acaoFuncionalidadeService.deveExplicar(secao));
  }

  /** Leads to the feature itself where the onboarding has been seen, or has no slides. */
  async semApresentacaoInutil<T extends Secao>(secao: T): Promise<T> {
    if (!secao.idOnboardingDinamico) return secao;
    const explicar =
      !(await this.abreDireto(secao)) &&
      (await dadosOuNada(this.odontoService.getSlideOnboardingDinamico(secao.id ?? '')))?.length;
    if (explicar) return secao;
    // In place of the onboarding's page, also by none: a link is what the section leads to then.
    const rotas = temOnboarding(secao) ? [secao.rotaExtra] : [secao.rotaExtra, secao.rota];
    return { ...secao, rota: rotas.find(temDestino) ?? undefined };
  }
}
