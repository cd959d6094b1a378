import { dayjs } from '#core/text/dayjs';
import {
  Atividade,
  type ModalidadeEsportiva,
  TipoRegistroAtividade,
} from '../../shared/gateway/modelos';

/** A workout as Apple Health keeps it. */
export interface Workout {
  /** Seconds. */
  duration?: number;
  miles?: number;
  calories?: number | string;
  activityType?: string;
  startDate: Date;
  sourceName?: string;
}

export const MODALIDADE_GENERICA: ModalidadeEsportiva = {
  key: 'general_workout_session',
  value: '-',
  label: '-',
  gps: false,
  queima: false,
  batimentos: false,
};

const UMA_MILHA_EM_METROS = 1609.34;

const MODALIDADES = new Map(
  Object.entries({
    Cycling: 'cycling',
    Gymnastics: 'gym',
    SkatingSports: 'inline_skating',
    Hiking: 'mountain_hiking',
    Other: 'orienteering',
    PaddleSports: 'paddle_boating',
    Rowing: 'rowing',
    Running: 'running',
    CrossCountrySkiing: 'skiing_crosscountry',
    Snowboarding: 'snowboarding',
    Soccer: 'soccer',
    Squash: 'squash',
    Tennis: 'tennis',
    Walking: 'walking',
  }).map(([tipo, key]) => [`HKWorkoutActivityType${tipo}`, key]),
);

export function origemDaAmostra(sourceName = ''): string {
  return sourceName === 'Health' ? 'Apple Saúde' : sourceName;
}

export function atividadeDoWorkout(workout: Workout, privacidade: number): Atividade {
  const inicio = dayjs(workout.startDate);
  return Object.assign(new Atividade(), {
    duracaoAtividade: Math.round(workout.duration ?? 0),
    tipoRegistroAtividade: TipoRegistroAtividade.Manual,
    distancia: Math.trunc((workout.miles ?? 0) * UMA_MILHA_EM_METROS),
    energia: Math.round(Number.parseFloat(String(workout.calories))) || 0,
    nomeModalidadeEsportiva: MODALIDADES.get(workout.activityType ?? '') ?? MODALIDADE_GENERICA.key,
    dataAtividade: inicio.format('YYYY-MM-DD'),
    horarioAtividade: inicio.format('HH:mm:ss'),
    comentario: '',
    privacidade,
    origem: origemDaAmostra(workout.sourceName),
  });
}
