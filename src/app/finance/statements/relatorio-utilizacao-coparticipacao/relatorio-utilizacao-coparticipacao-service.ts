import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import type { Relatorio } from '../../../lines/payments/relatorio';

/** The report of what the insured have used, and what share of it they paid. */
@Service()
export class RelatorioUtilizacaoCoparticipacaoService {
  private readonly api = inject(ApiService);

  /** The days as "DD/MM/YYYY". */
  getPorPeriodo(ramo: string, dataInicial: string, dataFinal: string): Resposta<Relatorio> {
    return this.api.ler(`Relatorio/utilizacao/${segmentos(ramo)}`, {
      params: { tipoPeriodo: 1, dataInicial, dataFinal },
    });
  }

  getPorSemestre(ramo: string, ano: string, semestre: string): Resposta<Relatorio> {
    return this.api.ler(`Relatorio/utilizacao/${segmentos(ramo)}`, {
      params: { tipoPeriodo: 2, ano, semestre },
    });
  }

  enviarEmail(link: string, codigoRamo: string): Resposta<string> {
    return this.api.acionar('Relatorio/utilizacao/email', { params: { link, codigoRamo } });
  }
}
