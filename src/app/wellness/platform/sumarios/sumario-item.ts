import { type Observable, map, of, switchMap } from 'rxjs';

import { DataUtils } from '#core/text/data-utils';
import type { DetalhesBodyService } from '../../shared/body/detalhes-body-service';
import type { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { type SumarioAtividade, lerMedida } from '../../shared/gateway/modelos';
import type { Leitura } from '../../shared/gateway/recursos-bem-estar';

export interface FontesDoSumario {
  bemEstarApi: BemEstarApiService;
  detalheBodyService: DetalhesBodyService;
}

/** One of the figures that the wellness home shows for a day. */
export interface SumarioItem {
  sumarioItemType: string;
  icon: string;
  label: string;
  unit: string;
  /** Shown while there is no figure. */
  placeholder: string;
  link: string;
  /** The `pagina` parameter for the page behind `link`: which chart or group it shows first. */
  pagina?: string;
  /** The figure as text; empty if there is none. */
  ler(fontes: FontesDoSumario, dataInicio: string, dataFim: string): Observable<string>;
}

const CORPO = { link: '/zad-iziro/detalhes-body-valores', pagina: '1' };

/** "3,1" for 3.1, "158" for 158. */
function escreverNumero(valor: number): string {
  return valor.toLocaleString('pt-BR', { maximumFractionDigits: 2 });
}

function daAtividade(
  campo: keyof SumarioAtividade,
  escrever: (valor: number) => string,
): SumarioItem['ler'] {
  return ({ bemEstarApi }, inicio, fim) =>
    bemEstarApi.obterSumariosAtividade(inicio, fim).pipe(
      map((resposta) => lerMedida(resposta?.data?.[campo])),
      map((valor) => (valor ? escrever(valor) : '')),
    );
}

/**
 * How many weight records are read. Some scales send records with the body fat alone, so the newest may lack
 * the weight.
 */
const ULTIMOS_PESOS = '30';

/**
 * The newest record of the day that has a value in `campo`. If there is none, the newest from before that day.
 */
function ultimo<T>(ler: (inicio: string) => Leitura<T[]>, campo: keyof T, inicio: string) {
  const desde = (dia: string) =>
    ler(dia).pipe(map((resposta) => resposta?.data?.findLast((registro) => registro[campo])));
  return desde(inicio).pipe(switchMap((registro) => (registro ? of(registro) : desde(''))));
}

export const SUMARIOS: readonly SumarioItem[] = [
  {
    sumarioItemType: 'SumarioItemHorasDormidas',
    icon: 'moon',
    label: 'Horas dormidas',
    unit: 'h',
    placeholder: '--:--',
    link: '/zad-iziro/lifestyle-sono',
    ler: ({ bemEstarApi }, inicio, fim) =>
      bemEstarApi
        .obterSumariosSono(inicio, fim)
        .pipe(
          map((sono) => (sono?.data ? DataUtils.SegundosToHorario(sono.data.tempoAdormecido) : '')),
        ),
  },
  {
    sumarioItemType: 'SumarioItemQueima',
    icon: 'fire',
    label: 'Queima',
    unit: 'kcal',
    placeholder: '--',
    link: '/zad-iziro/lifestyle-atividades',
    pagina: 'queima',
    ler: daAtividade('caloriasQueimadas', escreverNumero),
  },
  {
    sumarioItemType: 'SumarioItemPasso',
    icon: 'shoe-prints',
    label: 'Passos',
    unit: '',
    placeholder: '--',
    link: '/zad-iziro/lifestyle-atividades',
    pagina: 'passos',
    ler: ({ bemEstarApi }, inicio, fim) =>
      bemEstarApi
        .obterSumariosPasso(inicio, fim)
        .pipe(map((resposta) => String(resposta?.data?.passos || ''))),
  },
  {
    sumarioItemType: 'SumarioItemFisicaPeso',
    icon: 'weight',
    label: 'Peso',
    unit: 'kg',
    placeholder: '--',
    ...CORPO,
    ler: ({ detalheBodyService }, inicio, fim) =>
      ultimo(
        (desde) => detalheBodyService.obterAvaliacaoFisicaPeso(fim, ULTIMOS_PESOS, desde),
        'peso',
        inicio,
      ).pipe(
        map((registro) => lerMedida(registro?.peso)),
        map((peso) => (peso ? escreverNumero(peso) : '')),
      ),
  },
  {
    sumarioItemType: 'SumarioItemDistancia',
    icon: 'map-marked-alt',
    label: 'Distância',
    unit: 'km',
    placeholder: '--',
    link: '/zad-iziro/lifestyle-atividades',
    pagina: 'distancia',
    ler: daAtividade('distancia', (metros) => escreverNumero(metros / 1000)),
  },
  {
    sumarioItemType: 'SumarioItemImc',
    icon: 'balance-scale',
    label: 'IMC',
    unit: '',
    placeholder: '--',
    ...CORPO,
    ler: ({ detalheBodyService }, inicio, fim) =>
      ultimo((desde) => detalheBodyService.obterAvaliacaoFisicaIMC(fim, desde), 'imc', inicio).pipe(
        map((registro) => /^\d+(,\d\d?)?/.exec(registro?.imc ?? '')?.[0] ?? ''),
      ),
  },
  {
    sumarioItemType: 'SumarioItemTempoAtividade',
    icon: 'stopwatch',
    label: 'Duração de atividades',
    unit: 'h',
    placeholder: '--:--',
    link: '/zad-iziro/lifestyle-atividades',
    pagina: 'duracaoAtividade',
    ler: daAtividade('duracao', (segundos) => DataUtils.SegundosToHorario(segundos)),
  },
];
