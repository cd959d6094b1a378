/*
 * Keeps the activities that members record, with their photos and step counts, and sums them up.
 * Bodies pass through checked before they are stored, which leaves dates in the Brazilian form;
 * lerDia turns them back wherever they are sorted or compared. The listing and the summaries share
 * within, which applies the period and the order, and totals, steps and paging build on its
 * result. Activities and photos are found again by their self links, so those links must survive a
 * change.
 */
import { randomUUID } from 'node:crypto';

import { caminhosBemEstar } from '#core/config/caminhos';
import { lerDia } from '#core/text/dia';
import { Refusal, perMember } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import {
  type Activity,
  type Photo,
  activities,
  showActivity,
  sports,
} from '../wellness/activities.ts';
import {
  engineArea,
  type Resource,
  engine,
  inPeriod,
  onRemove,
  selfLink,
} from '../wellness/engine.ts';
import { showShared, visibleTo } from '../wellness/social.ts';

const PAGE = 10;

// Removes a photo by its own address from whichever activity holds it. The splice changes the
// stored list itself, and the result tells whether a photo was found.
onRemove((member, address) =>
  activities.of(member).some(({ midias = [] }) => {
    const index = midias.findIndex((photo) => selfLink(photo) === address);
    return index >= 0 && midias.splice(index, 1).length > 0;
  }),
);

/**
 * Gives a new photo an id and a self link, by which it can be removed later, and moves its content
 * into a data address. Both formats carry the same picture and differ just in the fragment after
 * the hash. A photo that already has an id passes unchanged, so it keeps its link.
 */
function stored(photo: Photo): Photo {
  if (photo.id) return photo;
  const id = randomUUID();
  const picture = `data:${photo.tipoConteudo};base64,${photo.conteudo}`;
  return {
    id,
    links: [{ rel: 'self', href: `${engine}/media/${id}` }],
    formatosMidia: ['thumbnail', 'image'].map((type) => ({ href: `${picture}#type=${type}` })),
  };
}

function checked(body: Activity): Activity {
  const date = lerDia(body.dataAtividade);
  // An unreadable date and a future one are refused alike. The comparison works on text because
  // lerDia and day both put the year first.
  if (!date || date > day())
    throw new Refusal('Confira a data da atividade.', {
      data_atividade: 'Informe uma data até hoje',
    });
  // Written as a negation so that a missing duration or NaN is refused too, which a test for <= 0
  // would let through.
  if (!(body.duracaoAtividade > 0))
    throw new Refusal('A atividade precisa ter uma duração.', { duracao: 'Informe a duração' });
  const { lat, lng } = body.localizacao ?? {};
  return {
    ...body,
    dataAtividade: brazilian(date),
    // The stand-in back end puts every place in the same city.
    localizacao: lat && lng ? { lat, lng, cidade: 'São Paulo' } : body.localizacao,
  };
}

function within(member: Member, query: Record<string, string>) {
  // Day and time joined in one text, so that activities of the same day are ordered by hour. The
  // list runs from the latest to the earliest.
  const start = (activity: Activity) =>
    `${lerDia(activity.dataAtividade)} ${activity.horarioAtividade}`;
  return activities
    .of(member)
    .filter(({ dataAtividade }) => inPeriod(dataAtividade, query))
    .sort((a, b) => start(b).localeCompare(start(a)))
    .map((activity) => showActivity(member, activity));
}

function totals(list: Activity[]) {
  const sum = (field: 'duracaoAtividade' | 'distancia' | 'energia' | 'subida') =>
    list.reduce((total, activity) => total + (activity[field] ?? 0), 0);
  return {
    exercicios: list.length,
    duracao: sum('duracaoAtividade'),
    distancia: sum('distancia'),
    caloriasQueimadas: sum('energia'),
    subida: sum('subida'),
  };
}

/** The steps that the member's phone has sent, by day. */
const counted = perMember(() => new Map<string, number>());

/** The steps of the last two months. Days for which the phone has sent none get an invented number. */
function steps(member: Member, query: Record<string, string>) {
  // Runs backwards from today. The invented number depends on how many days ago it was and lies
  // between 5200 and 10499: today gives 5200 + 2140 = 7340, yesterday 5200 + 3917 = 9117. A count
  // of 0 from the phone is kept, since ?? replaces just a missing one.
  return Array.from({ length: 60 }, (_, ago) => ({
    dataAtividade: day(-ago),
    passos: counted(member).get(day(-ago)) ?? 5200 + ((ago * 1777 + 2140) % 5300),
  })).filter(({ dataAtividade }) => inPeriod(dataAtividade, query));
}

/** The exercise that members record or type in, and its sums. */
const wellnessActivities = engineArea(({ get, post, put, people }) => {
  get(caminhosBemEstar.modalidades, () => sports);

  get('zad-iziro/atividades', ({ member, query }) => {
    const all = within(member, query);
    // The page marker is the position of the first result, not a page number. With 23 activities
    // the calls use 0, 10 and 20, and the last one answers with an empty proximaPagina.
    const from = Number(query.pagina ?? 0);
    return {
      resultados: all.slice(from, from + PAGE),
      proximaPagina: from + PAGE < all.length ? String(from + PAGE) : '',
    };
  });

  get('zad-iziro/atividades/:id', ({ member, params }) => {
    // The member's own activities are searched first, then those that visibleTo lets the member
    // see of other people. An activity that isn't visible is refused in the same words as one that
    // doesn't exist.
    for (const owner of [member, ...people]) {
      const activity = visibleTo(member, owner).find(({ id }) => id === params.id);
      if (activity) return showShared(member, owner, activity);
    }
    throw new Refusal('Atividade não encontrada.');
  });

  post<Activity>('zad-iziro/atividades', ({ member, body }) =>
    showActivity(
      member,
      activities.add(member, { ...checked(body), midias: body.midias?.map(stored) }),
    ),
  );

  put<Activity & Resource>('zad-iziro/atividades', ({ member, body }) => {
    const activity = activities.find(member, selfLink(body));
    if (!activity) throw new Refusal('Atividade não encontrada.');
    // Photos are added and deleted by calls of their own: keep those that the activity has.
    const { id, links, midias } = activity;
    // Changes the stored activity in place. checked runs before anything is assigned, so a refused
    // body leaves it untouched, and the last object wins over the body: id, links and photos stay,
    // and energia goes back to 0.
    return showActivity(
      member,
      Object.assign(activity, checked(body), { id, links, midias, energia: 0 }),
    );
  });

  post<Photo>(caminhosBemEstar.midias, ({ member, body }) => {
    // The photo's first link is the activity's address followed by /media; without that ending it
    // finds the activity.
    const activity = activities.find(member, body.links?.[0]?.href.replace(/\/media$/, ''));
    if (!activity || !body.conteudo) throw new Refusal('Não foi possível guardar a foto.');
    const photo = stored(body);
    (activity.midias ??= []).push(photo);
    return photo;
  });

  const summaries = 'zad-iziro/habitos-vida/sumarios';
  get(`${summaries}/atividade`, ({ member, query }) => totals(within(member, query)));
  post<{ amostras?: { dataInicial: string; passos: number }[] }>(
    caminhosBemEstar.passos,
    ({ member, body: { amostras = [] } }) => {
      if (!amostras.length) throw new Refusal('Nenhum passo recebido.');
      // A later sample for the same day replaces the earlier count and isn't added to it, so
      // sending the same samples twice does no harm. The day must be written as day() writes it,
      // or steps won't find it.
      for (const { dataInicial, passos } of amostras) counted(member).set(dataInicial, passos);
      return true;
    },
  );
  get(`${summaries}/passos`, ({ member, query }) => ({
    passos: steps(member, query).reduce((total, { passos }) => total + passos, 0),
  }));
  // Gives one row per day of the period, with zero totals on days without exercise.
  get(`${summaries}/atividades`, ({ member, query }) => {
    const all = within(member, query);
    return steps(member, query).map((date) => ({
      ...date,
      ...totals(all.filter(({ dataAtividade }) => lerDia(dataAtividade) === date.dataAtividade)),
    }));
  });
});
export default wellnessActivities;
