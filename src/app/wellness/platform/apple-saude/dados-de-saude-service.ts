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

  /** The newest; `desde` leaves out what is older. */
  async medir(medida: MedidaDoTelefone, desde?: Dayjs): Promise<number | undefined> {
    const [tipo, ler] = MEDIDAS[medida];
    const [amostra] = await this.saude.amostras(tipo, desde?.toDate() ?? new Date(0), 1);
    const valor = amostra && ler(amostra);
    return valor === undefined ? undefined : Number(valor.toFixed(2));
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

  /** The times asleep and in bed, without the moments awake. */
  async findSono(desde: Dayjs): Promise<AmostraDeSono[]> {
    return (await this.saude.amostras('sleep', desde.toDate(), LIMITE))
      .filter(({ sleepState }) => sleepState !== 'awake')
      .map(({ sleepState, startDate, endDate, sourceName }) => ({
        value: sleepState === 'inBed' ? 0 : 1,
        startDate,
        endDate,
        sourceName,
      }));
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
