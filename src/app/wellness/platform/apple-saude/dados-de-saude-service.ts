import { Service, inject } from '@angular/core';

import {
  type AmostraDoTelefone,
  SaudeDoTelefoneService,
  type TipoDeDado,
} from '#core/device/saude-do-telefone-service';
import type { Dayjs } from '#core/text/dayjs';
import type { Workout } from '../../tracking/atividade/workout';
import type { AmostraDeSono } from '../../tracking/sono/registro-sono';

/** One calendar day: "2026-03-05" and "00:00:00", up to the same of the next. */
export type JanelaDePassos = Record<
  'dataInicial' | 'horaInicial' | 'dataFinal' | 'horaFinal',
  string
>;

const UMA_MILHA_EM_METROS = 1609.34;
/** More than a watch collects in some months, with dozens of samples a night. */
const LIMITE = 10_000;
/** In ms. Who gets up for longer begins another sleep. */
const PAUSA_NA_NOITE = 3_600_000;

/** Where the phone keeps each value, and how its unit becomes ours. */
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

/** What the wellness engine takes of an iPhone's health data, in its own units and words. */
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

  /** The newest, with the moment it was measured; `desde` leaves out what is older. */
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

  /** The nights that ended since then, from their beginning. */
  async findSono(desde: Dayjs): Promise<AmostraDeSono[]> {
    const amostras = await this.saude.amostras('sleep', desde.subtract(1, 'day').toDate(), LIMITE);
    return noitesDe(amostras).filter(({ endDate }) => +endDate > +desde);
  }

  /** Nothing for a day without steps. */
  async readPassos(janela: JanelaDePassos): Promise<{ passos: number } | undefined> {
    const passos = await this.saude.passos(
      new Date(`${janela.dataInicial}T${janela.horaInicial}`),
      new Date(`${janela.dataFinal}T${janela.horaFinal}`),
    );
    return passos ? { passos } : undefined;
  }
}

/** The watch keeps each stage of sleep, the phone the time in bed: together they are one night. */
function noitesDe(amostras: AmostraDoTelefone[]): AmostraDeSono[] {
  return trechosDe(amostras, PAUSA_NA_NOITE).flatMap((noite) => {
    const acordado = noite.filter(({ sleepState }) => sleepState === 'awake');
    const dormindo = noite.filter(
      ({ sleepState }) => !['awake', 'inBed'].includes(sleepState ?? ''),
    );
    // How long they slept isn't known, or not yet: it isn't zero.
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

/** What overlaps, or follows within `pausa`, belongs together, whichever device has kept it. */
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
