/*
 * Gives each member a list of past activities and shapes single activities for an answer. The rows
 * of one fixed history are shifted by the member's id, turned into records, and kept in a
 * collection, which adds the id and the "self" link. Showing an activity needs that link, because
 * the addresses of its comments and media are built on it. The catalogue supplies both the list of
 * sports and the label and energy rate of a shown activity.
 */
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import { type Resource, collection, relation, selfLink, wellnessId } from './engine.ts';

/** Key, name, whether it has a route, and kcal a minute. */
const catalogue: [string, string, boolean, number][] = [
  ['walking', 'Caminhada', true, 4.5],
  ['running', 'Corrida', true, 10],
  ['cycling', 'Ciclismo', true, 8],
  ['mountain_hiking', 'Trilha', true, 7],
  ['inline_skating', 'Patinação', true, 7],
  ['rowing', 'Remo', true, 7],
  ['gym', 'Musculação', false, 6],
  ['swimming', 'Natação', false, 8],
  ['soccer', 'Futebol', false, 9],
  ['tennis', 'Tênis', false, 8],
  ['yoga', 'Ioga', false, 3],
  ['general_workout_session', 'Treino livre', false, 6],
];

export const sports = catalogue.map(([key, label, gps]) => ({
  key,
  value: key,
  label,
  gps,
  queima: true,
  batimentos: key !== 'yoga',
}));

export interface Photo {
  id?: string;
  links?: Resource['links'];
  tipoConteudo?: string;
  conteudo?: string;
  formatosMidia?: { href: string }[];
}

export interface Activity {
  /** "05/03/2026" */
  dataAtividade: string;
  horarioAtividade: string;
  nomeModalidadeEsportiva: string;
  /**
   * In seconds; the history counts minutes, so 35 there becomes 2100 here.
   */
  duracaoAtividade: number;
  tipoRegistroAtividade: number;
  privacidade?: string | number | null;
  /**
   * In metres. Null or missing counts as 0 when the speed is worked out.
   */
  distancia?: number | null;
  subida?: number | null;
  /**
   * In kcal. Zero or missing makes showActivity estimate it from the sport and the duration.
   */
  energia?: number;
  mediaFrequenciaCardiaca?: number | null;
  comentario?: string;
  origem?: string;
  localizacao?: { lat?: number; lng?: number; cidade?: string };
  pontosGeoReferenciados?: object[];
  midias?: Photo[];
}

const park = { lat: -23.5874, lng: -46.6576, cidade: 'São Paulo' };

/** The track of one round through the park, with a point for each minute. */
function lap(daysAgo: number, minutes: number, metres: number) {
  // One point more than there are minutes, so that the round closes: 35 minutes give 36 points,
  // from 06:00 to 06:35. The minutes go straight into the clock time and also divide, so they must
  // stay between 1 and 59.
  return Array.from({ length: minutes + 1 }, (_, minute) => {
    // Runs from 0 to a full turn. The sine added to the distance is zero at both ends, so the
    // track still starts at 0 and ends at the full metres.
    const angle = (minute / minutes) * 2 * Math.PI;
    return {
      lat: park.lat + 0.004 * Math.sin(angle),
      lng: park.lng + 0.006 * Math.cos(angle),
      elevacao: Math.round(760 + 9 * Math.sin(angle * 2)),
      segmento: 0,
      distancia: (metres * minute) / minutes + 25 * Math.sin(angle * 3),
      dataHoraRegistro: `${day(-daysAgo)} 06:${String(minute).padStart(2, '0')}:00`,
    };
  });
}

/**
 * Newest first. Zero metres means an activity without a route, which decides the other fields of
 * its record.
 */
const history: [daysAgo: number, sport: string, minutes: number, metres: number, text: string][] = [
  [0, 'walking', 35, 3100, 'Volta no parque antes do trabalho.'],
  [1, 'gym', 50, 0, 'Treino de pernas.'],
  [3, 'running', 32, 5200, 'Melhor tempo do mês!'],
  [5, 'cycling', 55, 16400, ''],
  [9, 'yoga', 45, 0, ''],
  [13, 'running', 28, 4300, ''],
  [20, 'walking', 48, 4200, ''],
  [34, 'swimming', 40, 0, ''],
];

/**
 * All members have the same activities, but on different days, so that friends don't echo each other in the
 * feed.
 */
function historyOf({ id }: Member): typeof history {
  return history.map(([daysAgo], index) => {
    // The days stay in place and the rest of the row moves on. Member 1001 gets the table as it
    // stands; for 1003, today's entry is row 2, the run of 5200 metres, and the last one wraps
    // round to row 1. An id below 1001 can give a negative index, which finds no row.
    const [, ...done] = history[(index + id - 1001) % history.length];
    return [daysAgo, ...done];
  });
}

/**
 * Routes start at 06:00, like the points of their track. Today's entry does too, even without a
 * route, whereas older ones without a route get 18:30.
 */
export const activities = collection<Activity>('moves', (member) =>
  historyOf(member).map(([daysAgo, sport, minutes, metres, comentario]) => ({
    dataAtividade: brazilian(day(-daysAgo)),
    horarioAtividade: metres || !daysAgo ? '06:00:00' : '18:30:00',
    nomeModalidadeEsportiva: sport,
    duracaoAtividade: minutes * 60,
    tipoRegistroAtividade: metres ? 2 : 1,
    privacidade: '1',
    comentario,
    ...(metres
      ? {
          distancia: metres,
          subida: 18,
          localizacao: park,
          pontosGeoReferenciados: lap(daysAgo, minutes, metres),
        }
      : { origem: 'Manual', mediaFrequenciaCardiaca: 124 }),
  })),
);

/** An activity with its author and the values that the engine works out. */
export function showActivity(owner: Member, activity: Activity & Resource) {
  const { nomeModalidadeEsportiva, duracaoAtividade, distancia } = activity;
  const [, label = 'Treino livre', , kcal = 6] =
    catalogue.find(([key]) => key === nomeModalidadeEsportiva) ?? [];
  // What stands before the spread is a default that the activity may replace; what stands after it
  // wins. A walk of 3100 metres in 2100 seconds gets 4.5 × 35 = 157.5, rounded to 158 kcal, and
  // 5.3 km/h. A duration of 0 gives speed 0 instead of a division by zero.
  return {
    pontosGeoReferenciados: [],
    midias: [],
    ...activity,
    labelModalidadeEsportiva: label,
    energia: activity.energia || Math.round((kcal * duracaoAtividade) / 60),
    velocidade: duracaoAtividade && Math.round(((distancia ?? 0) / duracaoAtividade) * 36) / 10,
    idUsuario: wellnessId(owner),
    nomeUsuario: owner.name,
    usuario: { id: wellnessId(owner), nome: owner.name },
    links: [
      ...activity.links,
      ...['comments', 'media'].map((part) => ({
        rel: relation(`#${part}`),
        href: `${selfLink(activity)}/${part}`,
      })),
    ],
  };
}
