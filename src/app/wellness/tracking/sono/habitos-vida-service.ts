import { Service, inject } from '@angular/core';

import { dayjs } from '#core/text/dayjs';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import type { Escrita, Leitura } from '../../shared/gateway/recursos-bem-estar';
import { origemDaAmostra } from '../atividade/workout';
import {
  type AmostraDeSono,
  type MedidasDoSono,
  type RegistroSono,
  horariosDoSono,
} from './registro-sono';

/** The member's sleep and scores. Dates are "DD/MM/YYYY"; `dataFim` is the day after the last. */
@Service()
export class HabitosVidaService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  obterPontuacoesSaude(dataInicio: string, dataFim: string) {
    return this.bemEstarApi.obterPontuacoesSaude(dataInicio, dataFim);
  }

  obterSumariosSono(dataInicio: string, dataFim: string): Leitura<MedidasDoSono | null> {
    return this.bemEstarApi.obterSumariosSono(dataInicio, dataFim);
  }

  obterSonos(dataInicio: string, dataFim: string) {
    return this.bemEstarApi.obterSonos<RegistroSono>(dataInicio, dataFim);
  }

  inserirSono(sono: RegistroSono): Escrita<RegistroSono> {
    return this.bemEstarApi.inserirSono(sono);
  }

  editarSono(sono: RegistroSono): Escrita<RegistroSono> {
    return this.bemEstarApi.editarSono(sono);
  }

  getSonoPorSample({ startDate, endDate, sourceName, ...medidas }: AmostraDeSono): RegistroSono {
    const [inicio, fim] = [dayjs(startDate), dayjs(endDate)];
    return {
      id: '',
      links: [],
      ...horariosDoSono(inicio, fim),
      tempoCama: Math.round(fim.diff(inicio, 'minute', true)) * 60,
      ...medidas,
      origem: origemDaAmostra(sourceName),
    };
  }
}
