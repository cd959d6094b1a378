/*
 * Keeps a member's nights, twelve of them made up at the start, and gives their efficiency and
 * daily averages. New and changed nights pass through checked before they are stored. Periods and
 * averages go by dataFim, the day of waking. Efficiency is worked out by withEfficiency on the way
 * out, so it follows any change to the times.
 */
import { caminhosBemEstar } from '#core/config/caminhos';
import { lerDia } from '#core/text/dia';
import { Refusal } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import { engineArea, type Resource, collection, inPeriod, selfLink } from '../wellness/engine.ts';

type Sleep = Record<'data' | 'hora' | 'dataFim' | 'horaFim' | 'origem', string> &
  Record<'tempoCama' | 'tempoAdormecido' | 'tempoAcordado', number>;

const sleeps = collection<Sleep>('sleeps', () =>
  Array.from({ length: 12 }, (_, ago) => {
    // Minutes after 23:00, from 10 to 54, so the time has two digits without padding. From 23:00
    // to 06:30 is 450 minutes: the latest night starts at 23:10 and lasts 440 minutes, or 26,400
    // seconds, of which 25,500 are asleep.
    const late = 10 + ((ago * 17) % 45);
    const tempoCama = (450 - late) * 60;
    return {
      data: brazilian(day(-ago - 1)),
      hora: `23:${late}:00`,
      dataFim: brazilian(day(-ago)),
      horaFim: '06:30:00',
      tempoCama,
      tempoAdormecido: tempoCama - (15 + (ago % 4) * 20) * 60,
      tempoAcordado: ago % 4,
      origem: 'Manual',
    };
  }),
);

function withEfficiency<T extends Pick<Sleep, 'tempoCama' | 'tempoAdormecido'>>(sleep: T) {
  return {
    ...sleep,
    eficiencia: sleep.tempoCama && (100 * sleep.tempoAdormecido) / sleep.tempoCama,
  };
}

function checked(sleep: Sleep): Sleep {
  const end = lerDia(sleep.dataFim);
  // One of the two times is enough, so a night with just the time asleep is accepted.
  if (end && end <= day() && (sleep.tempoCama > 0 || sleep.tempoAdormecido > 0)) return sleep;
  throw new Refusal('Confira os horários do sono.', { data_acordar: 'Confira este horário' });
}

/** A night belongs to the day on which it ends. */
const wellnessSleep = engineArea(({ get, post, put }) => {
  const within = (member: Member, query: Record<string, string>) =>
    sleeps.of(member).filter(({ dataFim }) => inPeriod(dataFim, query));

  get(caminhosBemEstar.sonos, ({ member, query }) => ({
    data: within(member, query).map(withEfficiency),
  }));

  post<Sleep>(caminhosBemEstar.sonos, ({ member, body }) =>
    withEfficiency(sleeps.add(member, checked(body))),
  );

  put<Sleep & Resource>(caminhosBemEstar.sonos, ({ member, body }) => {
    const sleep = sleeps.find(member, selfLink(body));
    if (!sleep) throw new Refusal('Registro não encontrado.');
    // checked runs before the assignment, so a refused change leaves the stored night as it was.
    return withEfficiency(Object.assign(sleep, checked(body)));
  });

  get('zad-iziro/habitos-vida/sumarios/sono', ({ member, query }) => {
    const nights = within(member, query);
    // Counts days, not records, so two sleeps ending on one day add up. Sleeps of 7 and 1 hours on
    // one day and 6 on the next give 14 / 2 = 7 hours. An empty period divides by 1 and yields
    // zeros.
    const days = new Set(nights.map(({ dataFim }) => dataFim)).size || 1;
    const daily = (field: 'tempoCama' | 'tempoAdormecido' | 'tempoAcordado') =>
      Math.round(nights.reduce((total, night) => total + night[field], 0) / days);
    // The efficiency here is that of the averages, so long nights weigh more than short ones.
    return withEfficiency({
      tempoCama: daily('tempoCama'),
      tempoAdormecido: daily('tempoAdormecido'),
      tempoAcordado: daily('tempoAcordado'),
    });
  });
});
export default wellnessSleep;
