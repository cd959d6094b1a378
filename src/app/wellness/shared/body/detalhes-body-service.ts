import { Service, inject } from '@angular/core';
import { type Observable, map, switchMap } from 'rxjs';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import { exigirLeitura } from '../gateway/exigir-leitura';
import {
  type Bpm,
  type Corpo,
  type ExameSangue,
  type Imc,
  type Medida,
  type Peso,
  type PressaoArterial,
  lerMedida,
} from '../gateway/modelos';
import type { Cabecalhos, Consulta, Escrita, Leitura } from '../gateway/recursos-bem-estar';

/** All body values under the names of their form fields. */
export type ValoresDoCorpo = Omit<
  Corpo & Peso & PressaoArterial & ExameSangue,
  'id' | 'links' | 'data'
> & { bpm?: Medida };

export interface PerguntaFamiliar {
  codigo: string;
  titulo: string;
  pergunta: string;
  descricao: string;
}

export interface QuestionarioFamiliar {
  /** When the questionnaire was last answered, if ever. */
  data?: string | null;
  listaQuestionario: PerguntaFamiliar[];
}

const RELACOES = {
  corpo: '#bodies',
  imc: '#bmis',
  peso: '#weights',
  bpm: '#heartrates',
  pressao: '#bloodpressures',
  sangue: '#bloodworks',
};
export type TipoDeMedida = keyof typeof RELACOES;

const SEM_LOADING = { hideloading: 'true' };

/** The member's body values. Dates are "DD/MM/YYYY"; the latest record of a list is its last. */
@Service()
export class DetalhesBodyService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  /**
   * The changes of the body that are being saved, one after the other, and the record that the next one applies
   * to. The service holds them, because the member may close the page meanwhile and open it again.
   */
  mudancas = semMudancas();

  constructor() {
    aoEncerrarSessao(() => (this.mudancas = semMudancas()));
  }

  obterAvaliacaoFisicaCorpo(
    dataInicio = '',
    dataFim = '',
    limite = '250',
    hideloading = 'true',
    cache = true,
  ): Leitura<Corpo[]> {
    const consulta = { dataFim, limite, dataInicio, t: Date.now() };
    return this.ler('corpo', consulta, { hideloading }, cache);
  }

  obterAvaliacaoFisicaIMC(dataFim: string, dataInicio = ''): Leitura<Imc[]> {
    return this.ler('imc', { dataFim, dataInicio }, SEM_LOADING);
  }

  obterAvaliacaoFisicaPeso(dataFim: string, limite: string, dataInicio = ''): Leitura<Peso[]> {
    return this.ler('peso', { dataFim, limite, dataInicio, t: Date.now() }, SEM_LOADING);
  }

  obterPeso(
    dataInicio: string,
    dataFim: string,
    limite: number | string = 250,
    cache = true,
  ): Leitura<Peso[]> {
    return this.ler('peso', { dataInicio, dataFim, limite, t: Date.now() }, {}, cache);
  }

  obterAvaliacaoFisicaBPM(
    { dataFim, dataInicio = '' }: { dataFim: string; dataInicio?: string },
    cache = true,
  ): Leitura<Bpm[]> {
    return this.ler('bpm', { dataFim, dataInicio }, {}, cache);
  }

  obterAvaliacaoFisicaPressao(
    dataFim: string,
    dataInicio = '',
    cache = true,
  ): Leitura<PressaoArterial[]> {
    return this.ler('pressao', { dataFim, dataInicio }, {}, cache);
  }

  obterAvaliacaoFisicaExamesSangue(
    dataFim: string,
    dataInicio = '',
    cache = true,
  ): Leitura<ExameSangue[]> {
    return this.ler('sangue', { dataFim, dataInicio }, {}, cache);
  }

  /** Whether the wellness engine already has a record of that day with the same values. */
  temNoDia(tipo: TipoDeMedida, valores: ValoresDoCorpo, dia: string): Observable<boolean> {
    const dataFim = dayjs(lerDia(dia)).add(1, 'day').format('DD/MM/YYYY');
    const consulta = { dataInicio: dia, dataFim, t: Date.now() };
    return exigirLeitura(this.ler<(ValoresDoCorpo & Bpm)[]>(tipo, consulta, SEM_LOADING)).pipe(
      map((registros) =>
        (registros ?? []).some((registro) => {
          const guardados: ValoresDoCorpo = { ...registro, bpm: registro.bpmRepouso };
          return Object.entries(valores).every(([campo, valor]) =>
            saoIguais(guardados[campo as keyof ValoresDoCorpo], valor),
          );
        }),
      ),
    );
  }

  obterQuestionarioFamiliar(hideloading = 'true'): Leitura<QuestionarioFamiliar | null> {
    const path = 'zad-iziro/ultimo-questionario-familiar';
    return this.bemEstarApi.getRecurso(path, '#anamneses', null, { hideloading });
  }

  obterPontuacoesSaude(dataInicio: string, dataFim: string) {
    return this.bemEstarApi.obterPontuacoesSaude(dataInicio, dataFim);
  }

  inserirCorpo(corpo: Corpo): Escrita<Corpo> {
    return this.inserir('corpo', corpo);
  }

  inserirPeso(peso: Peso): Escrita<Peso> {
    return this.inserir('peso', peso);
  }

  inserirBpm(bpm: Bpm): Escrita<Bpm> {
    return this.inserir('bpm', bpm);
  }

  inserirPressaoArterial(pressao: PressaoArterial): Escrita<PressaoArterial> {
    return this.inserir('pressao', pressao);
  }

  inserirExameSangue(exame: ExameSangue): Escrita<ExameSangue> {
    return this.inserir('sangue', exame);
  }

  /** `respostas` holds each answer under the code of its question. */
  postQuestionarioFamiliar(respostas: Record<string, string>): Escrita<string | null> {
    return this.bemEstarApi.postRecurso(respostas, 'zad-iziro/questionario-familiar', '#anamneses');
  }

  criarCorpo(valores: ValoresDoCorpo, usuario?: { dataNascimento?: string | null }): Corpo {
    const { altura, circunferenciaCintura, sexo } = valores;
    const dataNascimento = usuario?.dataNascimento || valores.dataNascimento;
    return { altura, circunferenciaCintura, sexo, dataNascimento };
  }

  criarPeso({ peso, percentualGordura }: ValoresDoCorpo): Peso {
    return { peso, percentualGordura };
  }

  criarBpm({ bpm }: ValoresDoCorpo): Bpm {
    return { bpmRepouso: String(bpm ?? '') };
  }

  criarPressaoArterial({ pressaoDiastolica, pressaoSistolica }: ValoresDoCorpo): PressaoArterial {
    return { pressaoDiastolica, pressaoSistolica };
  }

  criarExameSangue(valores: ValoresDoCorpo): ExameSangue {
    const { colesterolTotal, glicose, hdl, ldl, triglicerideos } = valores;
    return { colesterolTotal, glicose, hdl, ldl, triglicerideos };
  }

  /**
   * Without `data` the record is of today. Sex and birth date are sent again, because pages read them from the
   * latest record.
   */
  salvarCorpo(valores: ValoresDoCorpo, data?: string): Escrita<Corpo> {
    return exigirLeitura(this.obterAvaliacaoFisicaCorpo()).pipe(
      switchMap((corpos) => {
        const { sexo, dataNascimento } = corpos?.findLast((corpo) => corpo.sexo) ?? {};
        const corpo = this.criarCorpo({ sexo, dataNascimento, ...valores });
        return this.inserirCorpo({ ...corpo, data });
      }),
    );
  }

  salvarPeso(valores: ValoresDoCorpo, data?: string): Escrita<Peso> {
    return this.inserirPeso({ ...this.criarPeso(valores), data });
  }

  salvarBpm(valores: ValoresDoCorpo, data?: string): Escrita<Bpm> {
    return this.inserirBpm({ ...this.criarBpm(valores), data });
  }

  salvarPressaoArterial(valores: ValoresDoCorpo, data?: string): Escrita<PressaoArterial> {
    return this.inserirPressaoArterial({ ...this.criarPressaoArterial(valores), data });
  }

  salvarExameSangue(valores: ValoresDoCorpo, data?: string): Escrita<ExameSangue> {
    return this.inserirExameSangue({ ...this.criarExameSangue(valores), data });
  }

  private ler<T>(
    tipo: TipoDeMedida,
    consulta: Consulta,
    headers: Cabecalhos,
    cache = true,
  ): Leitura<T> {
    const path = `zad-iziro/avaliacao-fisica/${tipo}`;
    return this.bemEstarApi.getRecurso(path, RELACOES[tipo], consulta, headers, cache);
  }

  private inserir<T>(tipo: TipoDeMedida, registro: T): Escrita<T> {
    const path = `zad-iziro/avaliacao-fisica/${tipo}`;
    return this.bemEstarApi.postRecurso(registro, path, RELACOES[tipo]);
  }
}

const semMudancas = () => ({ fila: Promise.resolve(), ultimo: {} as Corpo });

/** A record with only sex and birth date holds no measurement. */
export function temMedidaDoCorpo({ altura, circunferenciaCintura }: Corpo): boolean {
  return !!lerMedida(altura) || !!lerMedida(circunferenciaCintura);
}

/**
 * Whether two values are equal but for rounding: typed heights are rounded to the centimetre, other values to
 * one decimal.
 */
function saoIguais(um: Medida | undefined, outro: Medida | undefined): boolean {
  const folga = lerMedida(outro) < 10 ? 0.006 : 0.06;
  return Math.abs(lerMedida(um) - lerMedida(outro)) < folga;
}
