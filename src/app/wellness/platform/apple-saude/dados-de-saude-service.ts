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
/** More than anybody collects between two synchronisations. */
const LIMITE = 1000;
/** In ms. Who gets up for longer begins another sleep. */
const PAUSA_NA_NOITE = 3_600_000;

/** Where the phone keeps each value, and how its unit becomes ours. */
const MEDIDAS = {
  peso: ['weight', ({ value }) => value],
  altura: ['height', ({ value }) => value / 100],
  percentualGordura: ['bodyFat', ({ value }) => value * 100],
  bpm: ['heartRate', ({ value }) => value],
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
  quando: string;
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
    return valor ? { valor: Number(valor.toFixed(2)), quando: amostra.startDate } : undefined;
  }

  async findWorkouts(desde: Dayjs): Promise<Workout[]> {
    const treinos = await this.saude.treinos(desde.toDate(), LIMITE);
    return treinos.map(
      ({ workoutType: tipo, totalDistance = 0, totalEnergyBurned, ...treino }) => ({
        ...treino,
        miles: totalDistance / UMA_MILHA_EM_METROS,
        calories: totalEnergyBurned,
        activityType: `HKWorkoutActivityType${tipo[0].toUpperCase()}${tipo.slice(1)}`,
      }),
    );
  }

  async findSono(desde: Dayjs): Promise<AmostraDeSono[]> {
    return noitesDe(await this.saude.amostras('sleep', desde.toDate(), LIMITE));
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

/** A watch keeps one sample for each stage of sleep: those that follow each other are one night. */
function noitesDe(amostras: AmostraDoTelefone[]): AmostraDeSono[] {
  const noites: AmostraDoTelefone[][] = [];
  for (const amostra of amostras.toSorted((a, b) => inicioDe(a) - inicioDe(b))) {
    const noite = noites.findLast(([{ sourceName }]) => sourceName === amostra.sourceName);
    if (noite && inicioDe(amostra) - fimDe(noite) <= PAUSA_NA_NOITE) noite.push(amostra);
    else noites.push([amostra]);
  }
  return noites.flatMap((noite) => {
    const acordado = noite.filter(({ sleepState }) => sleepState === 'awake');
    const dormindo = noite.filter(
      ({ sleepState }) => !['awake', 'inBed'].includes(sleepState ?? ''),
    );
    if (acordado.length === noite.length) return [];
    const [{ startDate, sourceName }] = noite;
    const endDate = new Date(fimDe(noite));
    const milissegundos = dormindo.reduce((soma, um) => soma + fimDe([um]) - inicioDe(um), 0);
    const somado = {
      tempoAdormecido: Math.round(milissegundos / 60_000) * 60,
      tempoAcordado: acordado.length,
    };
    return {
      value: dormindo.length ? 1 : 0,
      startDate,
      endDate,
      sourceName,
      ...(noite.length > 1 && { somado }),
    };
  });
}

const inicioDe = ({ startDate }: AmostraDoTelefone) => +new Date(startDate);
const fimDe = (noite: AmostraDoTelefone[]) =>
  Math.max(...noite.map(({ endDate }) => +new Date(endDate)));
