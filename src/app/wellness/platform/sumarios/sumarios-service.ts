import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { gravarLocal, lerListaLocal } from '#core/storage/local-json';
import { type Dia, formatarDia, somarDias } from '#core/text/dia';
import { DetalhesBodyService } from '../../shared/body/detalhes-body-service';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { SUMARIOS, type SumarioItem } from './sumario-item';

export interface SumarioEscolhido {
  item: SumarioItem;
  selecionado: boolean;
}

interface SumarioItemRelativo {
  sumarioItemType: string;
  ordem: number;
  selecionado: boolean;
}

const CHAVE = 'SumarioItensRelativo';
export const MAXIMO_DE_SUMARIOS = 5;

/** The figures that the wellness home can show, and the member's choice of them. */
@Service()
export class SumariosService {
  private readonly fontes = {
    bemEstarApi: inject(BemEstarApiService),
    detalheBodyService: inject(DetalhesBodyService),
    store: inject(BemEstarStore),
  };

  /**
   * All figures in the member's order. Those that the app gained after the member's choice come last,
   * unselected.
   */
  obterSumarioItensRelativo(): SumarioEscolhido[] {
    const salvos = lerListaLocal<SumarioItemRelativo>(CHAVE);
    return SUMARIOS.map((item, indice) => {
      const { ordem, selecionado } = salvos?.find(
        ({ sumarioItemType }) => sumarioItemType === item.sumarioItemType,
      ) ?? {
        ordem: (salvos?.length ?? 0) + indice,
        selecionado: !salvos && indice < MAXIMO_DE_SUMARIOS,
      };
      return { item, ordem, selecionado };
    }).sort((a, b) => a.ordem - b.ordem);
  }

  obterSumarioItensSelecionados(): SumarioItem[] {
    return this.obterSumarioItensRelativo().flatMap(({ item, selecionado }) =>
      selecionado ? [item] : [],
    );
  }

  salvarOrdenacao(escolhas: readonly SumarioEscolhido[]): void {
    const relativos = escolhas.map(({ item: { sumarioItemType }, selecionado }, ordem) => ({
      sumarioItemType,
      ordem,
      selecionado,
    }));
    gravarLocal(CHAVE, relativos);
    this.fontes.store.setState({ lastUpdatedDate: new Date() });
  }

  ler(item: SumarioItem, dia: Dia): Observable<string> {
    return item.ler(this.fontes, formatarDia(dia), formatarDia(somarDias(dia, 1)));
  }
}
