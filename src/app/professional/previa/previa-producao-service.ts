import { Service, inject } from '@angular/core';

import { caminhos } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';
import { dayjs, lerData } from '#core/text/dayjs';
import { diasEntre, hoje, lerDia } from '#core/text/dia';
import type { Valor } from '../shared/reais-pipe';

export const TIPOS_DA_PREVIA = [
  { valor: '1', nome: 'Consultas', palavra: 'Consulta' },
  { valor: '2', nome: 'Exames', palavra: 'Exame' },
  { valor: '3', nome: 'Internações', palavra: 'Internação' },
  { valor: '4', nome: 'Outras despesas', palavra: 'Outras Despesas' },
];

export interface GuiaDaPrevia {
  numeroGuia: string;
  tipoAtendimento: string;
  beneficiario: string;
  numeroCarteira: string;
  executante?: string;
  prestador?: string;
  datasolicitacao?: string;
  /** "DD/MM/YYYY HH:mm:ss" */
  dataAtendimento?: string;
  dataVencimento?: string;
  valorGuia?: Valor;
  solicitante?: string;
  procedimentos?: {
    nomeProcedimento: string;
    prestador: string;
    dataExecucao: string;
    codigoProcedimento: string;
    quantidade: number;
    tipoRecurso: string;
  }[];
}

export interface PreviaProducao {
  previaProducao?: GuiaDaPrevia[];
  /** Older back ends send only this: the number of guides of each kind. */
  resumoAtendimentos?: Partial<Record<string, number>>;
  /** By kind. The entry "total" is for all kinds together. */
  resumoAtendimentosV2?: Partial<
    Record<string, { quantidade?: number; valorProcedimento?: Valor; valorTotal?: Valor }>
  >;
}

/**
 * Dates are written "DD/MM/YYYY". Either both are given or none. An empty `tipoAtendimento` means all kinds.
 */
export interface PreviaProducaoFiltro {
  dtIni: string;
  dtFim: string;
  tipoAtendimento: string[];
}

export const SEM_FILTRO: PreviaProducaoFiltro = { dtIni: '', dtFim: '', tipoAtendimento: [] };

/** The error message for the filter's period, if it has a mistake. */
export function erroDoPeriodo({ dtIni, dtFim }: PreviaProducaoFiltro): string | undefined {
  if (!dtIni && !dtFim) return undefined;
  const [inicio, fim] = [lerDia(dtIni), lerDia(dtFim)];
  if (!inicio || !fim) return 'Preencha o Período Inicial e Final';
  if (inicio > fim) return 'O início do período deve ser anterior ao final do período';
  if (fim > hoje()) return 'A data de fim do período não pode ser maior que a data atual';
  return diasEntre(inicio, fim) > 31
    ? 'O intervalo de dias entre o período de início e fim não deve ultrapassar 31 dias'
    : undefined;
}

@Service()
export class PreviaProducaoService {
  private readonly api = inject(ApiService);

  /** Without dates in the filter, loads the last thirty days, or with `soHoje` only today. */
  obterPreviasProducao(
    { dtIni, dtFim, tipoAtendimento }: PreviaProducaoFiltro,
    soHoje: boolean,
  ): Resposta<PreviaProducao> {
    const dias =
      dtIni && dtFim
        ? [dtIni, dtFim].map((dia) => lerData(dia, 'DD/MM/YYYY'))
        : [dayjs().subtract(soHoje ? 0 : 30, 'day'), dayjs()];
    const [inicio, fim] = dias.map((dia) => dia.format('MM/DD/YYYY'));
    const tipos = TIPOS_DA_PREVIA.map(({ valor }) => valor).filter(
      (valor) => !tipoAtendimento.length || tipoAtendimento.includes(valor),
    );
    return this.api.consultar(caminhos.previaProducao, {
      dtIni: inicio,
      dtFim: fim,
      tipoAtendimento: tipos,
    });
  }
}
