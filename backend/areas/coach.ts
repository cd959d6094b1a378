/*
 * Keeps a list of coach messages for each member and serves it in pages, with routes to mark,
 * answer and delete messages and to take up a goal. A goal the member follows is itself a message,
 * told apart by its `chave`. Nothing leaves the list: deleting switches `valida` off, so positions
 * stay fixed, and both the ids and the page tokens depend on that. Messages can also be removed by
 * address through the handler given to `onRemove`.
 */
import { caminhosBemEstar } from '#core/config/caminhos';
import { Refusal, perMember } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import { servePicture } from '../pictures.ts';
import { type Message, firstMessages, goals } from '../wellness/coach-content.ts';
import {
  engineArea,
  type Resource,
  memberAddress,
  onRemove,
  selfLink,
} from '../wellness/engine.ts';
import { now, pageOf } from '../wellness/pages.ts';

const MESSAGES = 'zad-iziro/coach/mensagens';

/** The coach's messages, the oldest first. Deleted ones stay in the list, but are no longer `valida`. */
const messagesOf = perMember((member): (Message & Resource)[] => {
  // The member starts out with the walking goal, dated six days back and with each step's value
  // set to 2. Its date replaces the one that `subscription` sets.
  const walking = goals
    .filter(({ chave }) => chave === 'caminhar')
    .map((goal) => ({
      ...subscription(goal),
      dataHora: `${brazilian(day(-6))} 08:00:00`,
      objetivos: goal.objetivos.map((step) => ({ ...step, valor: 2 })),
    }));
  return [...walking, ...firstMessages()].map((message, index) => stored(member, message, index));
});

/**
 * The id contains the position in the list, so a caller that appends must pass the current length.
 * The self link is what the `onRemove` handler compares with.
 */
function stored(member: Member, message: Message, index: number): Message & Resource {
  const id = `messages-${member.id}-${index}`;
  return {
    ...message,
    id,
    links: [{ rel: 'self', href: `${memberAddress(member)}/messages/${id}` }],
  };
}

/**
 * A followed goal starts as seen but not completed. It is a copy, so setting its flags leaves the
 * catalogue alone.
 */
function subscription(goal: (typeof goals)[number]) {
  return {
    ...goal,
    dataHora: now(),
    vista: true,
    completa: false,
    valida: true,
    questionario: [],
    disponibilidade: 'active',
  };
}

/**
 * A deleted message counts as not found, although it is still in the list.
 */
function find(member: Member, id: string) {
  const message = messagesOf(member).find((one) => one.id === id && one.valida);
  if (!message) throw new Refusal('Mensagem não encontrada.', null, 404);
  return message;
}

function matches(message: Message, filter: URLSearchParams): boolean {
  // A parameter that is absent accepts everything. Flags are compared as text, so the filter value
  // 'true' matches the boolean true.
  const is = (name: string, value: unknown) =>
    !filter.has(name) || filter.get(name) === String(value);
  // Categories may come as repeated parameters, as comma-separated lists, or both: 'a, b' gives a
  // and b.
  const categories = filter.getAll('categorias').flatMap((list) => list.split(/,\s*/));
  const wantsGoals = filter.get('subcategorias') === 'goal' || filter.has('messageKeys');
  // Goals and ordinary messages do not mix in one answer: goals appear when the filter asks for
  // them, and are left out otherwise. Deleted messages need the `excluidas` parameter.
  return (
    wantsGoals === !!message.chave &&
    (message.valida || filter.has('excluidas')) &&
    (!categories.length || categories.includes(message.categoria)) &&
    is('visto', message.vista) &&
    is('completa', message.completa) &&
    is('messageKeys', message.chave)
  );
}

onRemove((member, address) => {
  // Returns false when no valid message has this address, which includes one already deleted.
  const message = messagesOf(member).find((one) => selfLink(one) === address && one.valida);
  if (message) message.valida = false;
  return !!message;
});

/** The wellness coach's messages and goals. */
const coach = engineArea(({ get, post }) => {
  // Deleted goals do not count, so a member can take up a goal again after deleting it.
  const isSubscribed = (member: Member, key: string) =>
    messagesOf(member).some(({ chave, valida }) => valida && chave === key);

  // The token of the next page holds the filter and the place where the last page ended.
  get(MESSAGES, ({ member, query, search }) => {
    const filter = query.pagina
      ? new URLSearchParams(Buffer.from(query.pagina, 'base64url').toString())
      : new URLSearchParams(search);
    const all = messagesOf(member);
    // Cuts off what earlier pages covered, filters, and turns the rest newest first. With 25
    // matching messages and a limit of 10, the first page shows positions 24 to 15 and stores 15
    // in `antes`, and the next one shows 14 to 5. Messages that arrive in between are appended and
    // do not shift these positions.
    const found = all
      .slice(0, Number(filter.get('antes') ?? all.length))
      .filter((message) => matches(message, filter))
      .reverse();
    const resultados = found.slice(0, Number(filter.get('limite') ?? 10));
    // For an empty page this stores -1, but no token is issued then, because nothing is left over.
    filter.set('antes', String(all.indexOf(resultados[resultados.length - 1])));
    const proximaPagina =
      found.length > resultados.length ? Buffer.from(filter.toString()).toString('base64url') : '';
    // `quantidade` counts the matches from this page onwards: 25 on the first page of that
    // example, 15 on the second.
    return { resultados, quantidade: found.length, proximaPagina };
  });

  post<Partial<Message>>(`${MESSAGES}/:id`, ({ member, params, body }) => {
    const message = find(member, params.id);
    // Answers are handled before the flags, so one request can answer the questions and complete
    // the message. Once it is completed, further answers are refused.
    for (const { chave, resposta } of body.questionario ?? []) {
      const question = message.questionario.find((one) => one.chave === chave);
      if (!question || message.completa) throw new Refusal('Esta pergunta já foi encerrada.');
      question.resposta = resposta;
    }
    // The flags can be switched on but not off: sending false leaves them as they are.
    message.vista ||= !!body.vista;
    message.completa ||= !!body.completa;
    return message;
  });

  post(`${MESSAGES}/:id/excluir`, ({ member, params }) => {
    find(member, params.id).valida = false;
    return true;
  });

  get('zad-iziro/catalogo/mensagens', ({ member, query }) => {
    // A missing list lets everything through. Entries must match exactly, without spaces after the
    // commas.
    const listed = (list: string | undefined, value: string) =>
      !list || list.split(',').includes(value);
    const found = goals
      .filter(
        ({ chave, categoria }) =>
          listed(query.chaves, chave) && listed(query.categorias, categoria),
      )
      .map((goal) => ({
        ...goal,
        id: goal.chave,
        disponibilidade: isSubscribed(member, goal.chave) ? 'active' : 'available',
      }));
    return pageOf(found, query);
  });

  post('zad-iziro/coach/objetivos/:key', ({ member, params }) => {
    const goal = goals.find(({ chave }) => chave === params.key);
    if (!goal) throw new Refusal('Objetivo não encontrado.');
    if (isSubscribed(member, goal.chave)) throw new Refusal('Você já tem este objetivo.');
    // The current length is the next free position, and since deleted messages stay in the list,
    // the id has not been used before.
    const message = stored(member, subscription(goal), messagesOf(member).length);
    messagesOf(member).push(message);
    return message;
  });

  // The key doubles as the media id, and the route below turns that id into the name of an SVG
  // picture.
  get(`${caminhosBemEstar.assets}/:key`, ({ params }) => ({ midias: [{ id: params.key }] }));
  get('zad-iziro/midias/:id/binario', ({ params }) => servePicture(`${params.id}.svg`));
});
export default coach;
