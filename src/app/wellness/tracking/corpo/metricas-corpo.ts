import { finalize, share } from 'rxjs';

import { DetalhesBodyService } from '../../shared/body/detalhes-body-service';
import { PeriodoHelper } from '../../shared/charts/periodo-helper';
import {
  type Bpm,
  type Corpo,
  type ExameSangue,
  type Imc,
  type Peso,
  type PressaoArterial,
  lerMedida,
} from '../../shared/gateway/modelos';
import type { Leitura } from '../../shared/gateway/recursos-bem-estar';
import { comDecimais } from '../shared/formatos';
import { MetricaDiaria } from '../shared/metrica-diaria';

export type RegistroDoCorpo = Corpo & Peso & Partial<Imc> & Bpm & PressaoArterial & ExameSangue;
type CampoDoCorpo = Exclude<keyof RegistroDoCorpo, 'id' | 'links' | 'data'>;
type Ler = (periodo: PeriodoHelper) => Leitura<RegistroDoCorpo[]>;

export const GRUPOS_DO_CORPO = [
  {
    tipoEnum: 1,
    nome: 'Valores físicos',
    label: 'Valores físicos',
    icone: 'fal fa-weight',
    descricao: 'Informações sobre peso, cintura e percentual de gordura',
  },
  {
    tipoEnum: 2,
    nome: 'Frequência cardíaca',
    label: 'Freq. Cardíaca',
    icone: 'fal fa-heartbeat',
    descricao: 'Informações sobre seus batimentos e pressão sanguínea',
  },
  {
    tipoEnum: 3,
    nome: 'Valores do sangue',
    label: 'Valores do sangue',
    icone: 'fal fa-tint',
    descricao: 'Informações sobre índices de colesterol e glicose',
  },
];

/** The possible distances between two marks of an axis. */
const PASSOS = [1, 2, 5, 10, 20, 50, 100, 200, 500];

/** One body value, as bars and as the rows of a table. Its periods name days "DD/MM/YYYY". */
export class MetricaDoCorpo extends MetricaDiaria<RegistroDoCorpo> {
  readonly campo: CampoDoCorpo;
  private readonly unidadeDaTabela: string;

  constructor(
    titulo: string,
    unidade: string,
    campo: CampoDoCorpo,
    ler: Ler,
    unidadeDaTabela = unidade.toLowerCase(),
  ) {
    super(titulo, unidade, ler, (registro, periodo) => escreverDia(registro, campo, periodo));
    this.campo = campo;
    this.unidadeDaTabela = unidadeDaTabela;
  }

  /** These values change little within weeks: the axis begins just below the lowest one, not at 0. */
  protected override marcas(valores: number[]): number[] | undefined {
    // The bars also show the diastolic pressure, which lies far below the systolic one: begin at 0.
    if (this.campo === 'pressaoSistolica') return undefined;
    const [menor, maior] = [Math.min(...valores), Math.max(...valores)];
    const passo = PASSOS.find((um) => um >= Math.max((maior - menor) / 4, menor / 100)) ?? 500;
    const primeira = Math.ceil(menor / passo) - 1;
    const quantas = Math.ceil(maior / passo) - primeira + 1;
    return Array.from({ length: quantas }, (_, i) => (primeira + i) * passo);
  }

  /** Empty for a record without this value. */
  texto(registro: RegistroDoCorpo): string {
    const valor = valorDe(registro, this.campo);
    const texto =
      this.campo === 'pressaoSistolica'
        ? (valor || registro.pressaoDiastolica) &&
          `${valor || '-'}/${registro.pressaoDiastolica || '-'}`
        : valor && comDecimais(valor);
    return texto ? `${texto} ${this.unidadeDaTabela}`.trim() : '';
  }
}

function valorDe(registro: RegistroDoCorpo, campo: CampoDoCorpo): number {
  const valor = lerMedida(registro[campo]) || 0;
  return campo === 'imc' ? Math.round(valor * 10) / 10 : valor;
}

function escreverDia(registro: RegistroDoCorpo, campo: CampoDoCorpo, periodo: PeriodoHelper): void {
  const value = valorDe(registro, campo);
  if (!value) return;
  periodo.executeFunction(registro.data ?? '', (dia) => {
    dia.value = value;
    if (campo !== 'pressaoSistolica') return;
    const pressaoDiastolica = valorDe(registro, 'pressaoDiastolica');
    Object.assign(dia.extra, {
      pressaoDiastolica,
      display: `/${pressaoDiastolica}`,
      eficiencia: (pressaoDiastolica / value) * 100,
    });
  });
}

/** Two charts that show the same records at the same time share one request. */
function juntos(ler: Ler): Ler {
  const emCurso = new Map<string, ReturnType<Ler>>();
  return (periodo) => {
    const chave = `${periodo.getFirstToBusca()} ${periodo.getLastToBusca()}`;
    const leitura =
      emCurso.get(chave) ??
      ler(periodo).pipe(
        finalize(() => emCurso.delete(chave)),
        share(),
      );
    emCurso.set(chave, leitura);
    return leitura;
  };
}

/** The metrics of each group, in the order of `GRUPOS_DO_CORPO`. */
export function criarMetricasCorpo(servico: DetalhesBodyService): MetricaDoCorpo[][] {
  // One record a day, but at least 250: some members weigh themselves more than once a day.
  const limite = (periodo: PeriodoHelper) => String(Math.max(250, periodo.getPeriodo()));
  const peso = juntos((p) =>
    servico.obterAvaliacaoFisicaPeso(p.getLastToBusca(), limite(p), p.getFirstToBusca()),
  );
  const corpo: Ler = (p) =>
    servico.obterAvaliacaoFisicaCorpo(p.getFirstToBusca(), p.getLastToBusca(), limite(p));
  const imc: Ler = (p) => servico.obterAvaliacaoFisicaIMC(p.getLastToBusca(), p.getFirstToBusca());
  const bpm: Ler = (p) =>
    servico.obterAvaliacaoFisicaBPM({
      dataInicio: p.getFirstToBusca(),
      dataFim: p.getLastToBusca(),
    });
  const pressao: Ler = (p) =>
    servico.obterAvaliacaoFisicaPressao(p.getLastToBusca(), p.getFirstToBusca());
  const sangue: Ler = (p) =>
    servico.obterAvaliacaoFisicaExamesSangue(p.getLastToBusca(), p.getFirstToBusca());
  return [
    [
      new MetricaDoCorpo('Peso', 'KG', 'peso', peso),
      new MetricaDoCorpo('Percentual de gordura', '%', 'percentualGordura', peso),
      new MetricaDoCorpo('Circunferência da cintura', 'CM', 'circunferenciaCintura', corpo),
      new MetricaDoCorpo('IMC', 'N°', 'imc', imc, ''),
    ],
    [
      new MetricaDoCorpo('Frequência cardíaca (em repouso)', 'BPM', 'bpmRepouso', bpm),
      new MetricaDoCorpo('Pressão arterial', 'mmHg', 'pressaoSistolica', pressao, 'mmHg'),
    ],
    [
      new MetricaDoCorpo('Colesterol total', 'mg/dl', 'colesterolTotal', sangue),
      new MetricaDoCorpo('HDL - Colesterol bom', 'mg/dl', 'hdl', sangue),
      new MetricaDoCorpo('LDL - Colesterol ruim', 'mg/dl', 'ldl', sangue),
      new MetricaDoCorpo('Triglicerídeos', 'mg/dl', 'triglicerideos', sangue),
      new MetricaDoCorpo('Glicose', 'mg/dl', 'glicose', sangue),
    ],
  ];
}
