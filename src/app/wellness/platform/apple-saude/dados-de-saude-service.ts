import { Service } from '@angular/core';

import type { Dayjs } from '../../../core/text/dayjs';
import type { Workout } from '../../tracking/atividade/workout';
import type { AmostraDeSono } from '../../tracking/sono/registro-sono';

export type Valor = Promise<{ value: number | string } | undefined>;

/** One calendar day: "2026-03-05" and "00:00:00", up to the same of the next. */
export type JanelaDePassos = Record<
  'dataInicial' | 'horaInicial' | 'dataFinal' | 'horaFinal',
  string
>;

const nada = () => Promise.resolve(undefined);

/** All that the app reads of an iPhone's health data. No plugin stands behind it: it finds none. */
@Service()
export class DadosDeSaudeService {
  available = (): boolean => false;
  requestAuthorization = (): Promise<boolean> => Promise.resolve(false);
  getSampleValue: (tipo: string, unidade: string, desde: Dayjs) => Valor = nada;
  readDateOfBirth: () => Valor = nada;
  readGender: () => Valor = nada;
  readWeight: (unidade: 'kg') => Valor = nada;
  readHeight: (unidade: 'm') => Valor = nada;
  findWorkouts: () => Promise<Workout[] | undefined> = nada;
  findSono: (desde: Dayjs) => Promise<AmostraDeSono[] | undefined> = nada;
  readPassos: (janela: JanelaDePassos) => Promise<{ passos: number } | undefined> = nada;
}
