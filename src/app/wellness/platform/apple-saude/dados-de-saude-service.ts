import { Service, inject } from '@angular/core';

import {
  type AmostraDoTelefone,
  SaudeDoTelefoneService,
  type TipoDeDado,
} from '#core/device/saude-do-telefone-service';
import type { Dayjs } from '#core/text/dayjs';
import type { Workout } from '../../tracking/atividade/workout';
import type { AmostraDeSono } from '../../tracking/sono/registro-sono';

/** One calendar day, from "2026-03-05" at "00:00:00" until the next day at "00:00:00". */
export type JanelaDePassos = Record<
  'dataInicial' | 'horaInicial' | 'dataFinal' | 'horaFinal',
  string
>;

const UMA_MILHA_EM_METROS = 1609.34;
/** The most sleep samples that are read at once: more than a watch collects in some months. */
const LIMITE = 10_000;
/** In ms. Two sleep samples that are further apart belong to two nights. */
const PAUSA_NA_NOITE = 3_600_000;

/** Each value's name in the phone's health data, and how it is converted into the wellness engine's unit. */
const MEDIDAS = {
  peso: ['weight', ({ value }) => value],
  altura: ['height', ({ value }) => value / 100],
  percentualGordura: ['bodyFat', ({ value }) => value * 100],
  bpm: ['restingHeartRate', ({ value }) => value],
  pressaoSistolica: ['bloodPressure', ({ systolic }) => systolic],
  pressaoDiastolica: ['bloodPressure', ({ diastolic }) => diastolic],
  glicose: ['bloodGlucose', ({ value }) => value],
} satisfies Record<
  string,
  [tipo: TipoDeDado, ler: (amostra: AmostraDoTelefone) => number | undefined]
>;

export type MedidaDoTelefone = keyof typeof MEDIDAS;

export interface Medicao {
  valor: number;
  quando: Date;
}

/** Reads an iPhone's health data in the units and words of the wellness engine. */
@Service()
export class DadosDeSaudeService {
  private readonly saude = inject(SaudeDoTelefoneService);

  available(): boolean {
    return this.saude.disponivel();
  }

  requestAuthorization(): Promise<boolean> {
    const medidas = Object.values(MEDIDAS).map(([tipo]): TipoDeDado => tipo);
    return this.saude.pedirPermissao([...new Set(medidas), 'steps', 'sleep', 'workouts']);
  }

  /** The newest value, with the moment when it was measured. Values from before `desde` are left out. */
  async medir(medida: MedidaDoTelefone, desde?: Dayjs): Promise<Medicao | undefined> {
    const [tipo, ler] = MEDIDAS[medida];
    const [amostra] = await this.saude.amostras(tipo, desde?.toDate() ?? new Date(0), 1);
    const valor = amostra && ler(amostra);
    return valor
      ? { valor: Number(valor.toFixed(2)), quando: new Date(amostra.startDate) }
      : undefined;
  }

  async findWorkouts(desde: Dayjs): Promise<Workout[]> {
    const treinos = await this.saude.treinos(desde.toDate(), LIMITE);
    return treinos.map(
      ({ workoutType: tipo, startDate, totalDistance = 0, totalEnergyBurned, ...treino }) => ({
        ...treino,
        startDate: new Date(startDate),
        miles: totalDistance / UMA_MILHA_EM_METROS,
        calories: totalEnergyBurned,
        activityType: `HKWorkoutActivityType${tipo[0].toUpperCase()}${tipo.slice(1)}`,
      }),
    );
  }

  /** The nights that ended after `desde`, each from its beginning. */
  async findSono(desde: Dayjs): Promise<AmostraDeSono[]> {
    const amostras = await this.saude.amostras('sleep', desde.subtract(1, 'day').toDate(), LIMITE);
    return noitesDe(amostras).filter(({ endDate }) => +endDate > +desde);
  }

  /** Gives `undefined` for a day without steps. */
  async readPassos(janela: JanelaDePassos): Promise<{ passos: number } | undefined> {
    const passos = await this.saude.passos(
      new Date(`${janela.dataInicial}T${janela.horaInicial}`),
      new Date(`${janela.dataFinal}T${janela.horaFinal}`),
    );
    return passos ? { passos } : undefined;
  }
}

/** Joins the samples of one night: the watch records the stages of sleep, the phone the time in bed. */
function noitesDe(amostras: AmostraDoTelefone[]): AmostraDeSono[] {
  return trechosDe(amostras, PAUSA_NA_NOITE).flatMap((noite) => {
    const acordado = noite.filter(({ sleepState }) => sleepState === 'awake');
    const dormindo = noite.filter(
      ({ sleepState }) => !['awake', 'inBed'].includes(sleepState ?? ''),
    );
    // With time in bed alone, the length of the sleep is not known (yet): leave the night out, or it would
    // count as 0 hours.
    if (!dormindo.length) return [];
    const milissegundos = trechosDe(dormindo).reduce(
      (soma, trecho) => soma + fimDe(trecho) - inicioDe(trecho[0]),
      0,
    );
    return {
      startDate: new Date(inicioDe(noite[0])),
      endDate: new Date(fimDe(noite)),
      sourceName: dormindo[0].sourceName,
      tempoAdormecido: Math.round(milissegundos / 60_000) * 60,
      tempoAcordado: trechosDe(acordado).length,
    };
  });
}

/** Groups the samples that overlap or follow each other within `pausa`, whichever device recorded them. */
function trechosDe(amostras: AmostraDoTelefone[], pausa = 0): AmostraDoTelefone[][] {
  const trechos: AmostraDoTelefone[][] = [];
  for (const amostra of amostras.toSorted((a, b) => inicioDe(a) - inicioDe(b))) {
    const trecho = trechos.at(-1);
    if (trecho && inicioDe(amostra) - fimDe(trecho) <= pausa) trecho.push(amostra);
    else trechos.push([amostra]);
  }
  return trechos;
}

const inicioDe = ({ startDate }: AmostraDoTelefone) => +new Date(startDate);
const fimDe = (trecho: AmostraDoTelefone[]) =>
  Math.max(...trecho.map(({ endDate }) => +new Date(endDate)));
