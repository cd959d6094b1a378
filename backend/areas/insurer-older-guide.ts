/*
 * Answers the older guide's calls: finding providers near a place, keeping favourites and a family
 * doctor, booking and cancelling visits, and taking ratings. Each route goes through `on`, which
 * checks the client id in the path, runs the handler and turns a `BadRequest` into a 400 answer.
 * The handlers share one state record per member, kept by `stateOf`. Provider data pass through
 * `professional`, and bookable times come from `agenda` by way of `freeTimes`. A family doctor has
 * to be chosen before a visit can be booked, and a member can hold one open visit at a time.
 */
import { caminhosGuiaAntigo } from '#core/config/caminhos';
import { diaDaSemana } from '#core/text/dia';
import type {
  Agendamento,
  HorarioDisponivel,
  Profissional,
  UsuarioGuia,
} from '../../src/app/guides/insurer/older/registros.ts';
import { type Area, type MemberCall, perMember } from '../api.ts';
import {
  type Provider,
  contains,
  kilometres,
  pageOf,
  providers,
  specialties,
} from '../content/insurer-network.ts';
import { day } from '../dates.ts';
import { type Member, cardsOf, contractsOf } from '../members.ts';
import { plans } from '../people/plans.ts';

const base = '/guia-medico-api';
const careTypeOf: Record<string, string> = {
  hospitais: '1',
  medicos: '2',
  exames: '3',
  terapias: '4',
};
/**
 * Types 2 and 3 both come out as 'Medico', so the word can't be turned back into the type number.
 */
const kinds = { 1: 'Hospital', 2: 'Medico', 3: 'Medico', 4: 'Exame', 5: 'Terapia' } as const;
const times = ['08:00', '09:30', '11:00', '14:00', '15:30', '17:00'];

/**
 * The first booking is built through `professional`, so provider 30512 must stay in the provider
 * list, and 30503 too, or reading the favourites is refused. Bookings run newest first; ratings
 * keep the order of arrival, because their position serves as their id.
 */
const stateOf = perMember(() => ({
  favourites: new Set(['30503']),
  familyDoctor: undefined as string | undefined,
  bookings: [booking(1, '30512', `${day(-45)}T09:30:00-03:00`, 'Realizado')],
  ratings: [] as object[],
}));

/** The older guide refuses in a form of its own: status 400 and a `Message`, without the envelope. */
class BadRequest extends Error {}

/** The back end of the insurer's older guide, with the family doctor and its bookings. */
const insurerOlderGuide: Area = (api) => {
  // Handlers must answer synchronously: a promise would be turned into JSON unresolved, and its
  // rejection would slip past the catch below.
  const on = <Body>(
    method: 'get' | 'post' | 'put' | 'patch' | 'delete',
    path: string,
    answer: (call: MemberCall<Body>) => unknown,
  ) =>
    api[method]<Body>(`${base}/${path}`, (call) => {
      try {
        // Paths without a `:client` part fall back to the member's own id, so the comparison on
        // the next line passes for them.
        const { client = String(call.member.id) } = call.params;
        if (client !== String(call.member.id)) throw new BadRequest('Cliente não encontrado.');
        // Handlers that return nothing give undefined, which `Response.json` can't serialise,
        // hence the null.
        return Response.json(answer(call) ?? null);
      } catch (error) {
        if (!(error instanceof BadRequest)) throw error;
        return Response.json({ StatusCode: 400, Message: error.message }, { status: 400 });
      }
    });
  // The array is new but the bookings in it are the stored objects, so `cancel` on one of them
  // changes the member's state.
  const active = (member: Member) =>
    stateOf(member).bookings.filter(({ status }) => status === 'Agendado');

  const freeTimes = (id: string, date: string): HorarioDisponivel[] => {
    // Bookings of all members count here, since a time taken by one person is gone for the others.
    // Cancelled ones are left out by `active`, which frees their time again.
    const taken = api.people
      .flatMap(active)
      .filter(({ profissional }) => profissional?.profissionalId === id);
    // A date outside the agenda gives an empty list. Otherwise the six times are offered less the
    // taken ones: with a booking at 09:30, five remain. The comparison is on the whole text, so
    // bookings must keep the same seconds and -03:00 ending as `dataHora`.
    return (agenda(id).includes(date) ? times : [])
      .map((time) => ({
        dataHora: `${date}T${time}:00-03:00`,
        disponibilidadeId: `${id}_${date}_${time}`,
      }))
      .filter(({ dataHora }) => !taken.some((other) => other.dataHoraAgendamento === dataHora));
  };

  on('patch', 'clientes/login', ({ member }) => guideUser(member));
  // The index keeps the ids apart even if two plans share the first four letters of their network.
  // The search for professionals cuts the id back to those four letters.
  on('get', caminhosGuiaAntigo.planos, () =>
    [plans.nacional, plans.essencial, plans.pleno].map(({ rede, nome }, index) => ({
      id: `${rede.slice(0, 4)}-${index}`,
      nomePlano: nome,
    })),
  );
  on('get', 'especialidades/:kind', ({ params }) =>
    specialties
      .filter(({ careType }) => careType === careTypeOf[params.kind])
      .map(({ codigo, name }) => ({ id: +codigo, descricao: name })),
  );

  on('get', 'profissionais', ({ query }) => {
    const away = (provider: Provider) => kilometres(provider, +query.latitude, +query.longitude);
    // The name is matched against what `professional` shows, which is the clinician's name where
    // there is one and not the clinic's. Without a `planoId` no network matches, so nothing is
    // found. A provider at exactly 60 km still counts.
    const found = providers.filter(
      (provider) =>
        provider.specialties.some(({ codigo }) => codigo === query.especialidadeId) &&
        provider.networks.includes(query.planoId?.slice(0, 4)) &&
        contains(professional(provider.codigoPrestador).nomeProfissional, query.nome) &&
        away(provider) <= 60,
    );
    // Sorting comes before paging, so that the first page holds the nearest providers; only the
    // providers of that page are then built in full.
    found.sort((a, b) => away(a) - away(b));
    return pageOf(found, query.pagina).map(({ codigoPrestador }) => professional(codigoPrestador));
  });

  on('get', 'favoritos/:client', ({ member }) => [...stateOf(member).favourites].map(professional));
  on('post', 'favoritos/:client/:id', ({ member, params }) => {
    // Looking the professional up first refuses an unknown id. Were it stored, each later reading
    // of the favourites would fail in `professional`.
    stateOf(member).favourites.add(String(professional(params.id).profissionalId));
  });
  on('delete', 'favoritos/:client/:id', ({ member, params }) =>
    stateOf(member).favourites.delete(params.id),
  );

  on('get', 'medicofamilia/:client', ({ member }) => {
    const { familyDoctor } = stateOf(member);
    return familyDoctor && professional(familyDoctor);
  });
  on('post', 'medicofamilia/:client/:id', ({ member, params }) => {
    // An empty agenda marks someone who takes no online bookings; an unknown id is refused
    // earlier, inside `professional`.
    if (!agenda(params.id).length)
      throw new BadRequest('Este profissional não atende como médico de família.');
    stateOf(member).familyDoctor = params.id;
  });
  on('delete', 'medicofamilia/:client', ({ member }) => {
    const state = stateOf(member);
    // The open visit with this doctor is cancelled before the field is cleared. In the other order
    // the filter would compare with undefined and cancel nothing.
    active(member)
      .filter(({ profissional }) => profissional?.profissionalId === state.familyDoctor)
      .forEach(cancel);
    state.familyDoctor = undefined;
  });

  on('get', 'agendamentos/ativos/:client', ({ member }) => active(member));
  on('get', 'agendamentos/inativos/:client', ({ member }) =>
    stateOf(member).bookings.filter(({ status }) => status !== 'Agendado'),
  );
  on('get', 'agendamentos/novo/:id', ({ params }) =>
    agenda(params.id).map((date) => `${date}T00:00:00`),
  );
  on('get', 'agendamentos/novo/:id/:date', ({ params }) => freeTimes(params.id, params.date));
  on('post', 'agendamentos/novo/:client/:slot', ({ member, params }) => {
    const state = stateOf(member);
    // A slot id reads provider, date and time joined by underscores, as `freeTimes` builds it.
    // Only the first two parts are needed to list the times again; the whole id then picks the one
    // wanted.
    const [id, date] = params.slot.split('_');
    const time = freeTimes(id, date).find(
      ({ disponibilidadeId }) => disponibilidadeId === params.slot,
    );
    if (!time) throw new BadRequest('Este horário não está mais disponível. Escolha outro.');
    if (state.familyDoctor !== id) throw new BadRequest('Agende com o seu médico de família.');
    if (active(member).length) throw new BadRequest('Você já possui uma consulta agendada.');
    // Cancelled bookings stay in the list, so its length only grows and the next number is unused:
    // with the one initial booking, the first new one gets 2. Adding at the front keeps the newest
    // first.
    state.bookings.unshift(booking(state.bookings.length + 1, id, time.dataHora, 'Agendado'));
  });
  on('delete', 'agendamentos/:id', ({ member, params }) => {
    // Only an open visit can be found here, so one already held or cancelled gets the refusal
    // below.
    const found = active(member).find(({ agendamentoId }) => String(agendamentoId) === params.id);
    if (!found) throw new BadRequest('Esta consulta não pode mais ser cancelada.');
    cancel(found);
  });

  on<{ nota: number }>('post', caminhosGuiaAntigo.avaliacoes, ({ member, body }) => {
    // The condition is written as a negation so that a missing or non-numeric grade, for which
    // both comparisons are false, is refused too.
    if (!(body.nota >= 1 && body.nota <= 5)) throw new BadRequest('Informe de 1 a 5 estrelas.');
    // `push` returns the new length, which becomes the rating's id: the first rating answers 1 and
    // is later found at index 0.
    return stateOf(member).ratings.push(body);
  });
  on<object>('put', `${caminhosGuiaAntigo.avaliacoes}/:id`, ({ member, params, body }) => {
    const rating = stateOf(member).ratings[+params.id - 1];
    if (!rating) throw new BadRequest('Avaliação não encontrada.');
    Object.assign(rating, body);
  });
};
export default insurerOlderGuide;

function guideUser(member: Member): UsuarioGuia {
  const contracts = contractsOf(member, 'saude');
  const family = contracts.flatMap((contract) => cardsOf(member, contract));
  // Without a health card the member stands alone, with an empty `parentesco` that comes out as
  // 'Indefinido'.
  const people = family.length ? family : [{ person: member.person, parentesco: '' }];
  // The member keeps the real id, while relatives get one made from it and their place in the
  // list: for member 7, the person at index 2 becomes 702.
  return {
    clienteId: member.id,
    planos: contracts.map(({ plan }) => ({ id: plan.rede.slice(0, 4), nomePlano: plan.nome })),
    beneficiarios: people.map(({ person, parentesco }, index) => ({
      clienteId: person === member.person ? member.id : member.id * 100 + index,
      nome: person.nome,
      tipo: !parentesco ? 'Indefinido' : parentesco === 'Titular' ? 'Titular' : 'Dependente',
    })),
  };
}

function professional(id: string): Profissional {
  const index = providers.findIndex(({ codigoPrestador }) => codigoPrestador === id);
  if (index < 0) throw new BadRequest('Profissional não encontrado.');
  const { nomePrestador, clinicalStaff, detalhes, contato, ...provider } = providers[index];
  // With clinical staff the person's name leads and the provider's name moves to `clinica`;
  // without, the provider's own name is used and `clinica` is null.
  const name = clinicalStaff?.name ?? nomePrestador;
  // Every other professional works at a second street address, too.
  const places = providers.slice(index, index + (index % 2 ? 1 : 2)).map(({ endereco }) => {
    // A second address is borrowed from the next provider in the list, for even positions. The
    // postcode gets its hyphen before the last three digits, so 12345678 becomes 12345-678.
    const { estadoSigla: uf, latitude, longitude, cep, ...rest } = endereco;
    return {
      ...rest,
      uf,
      cep: cep?.replace(/(\d{3})$/, '-$1'),
      coordenada: { latitude, longitude },
    };
  });
  // Online booking needs both a named clinician and the specialty 1728. `agenda` relies on this
  // flag, and through it so do the choice of a family doctor and the free times.
  return {
    profissionalId: id,
    nomeProfissional: name,
    clinica: name === nomePrestador ? null : nomePrestador,
    tipoAtendimento: kinds[+provider.establishmentType as keyof typeof kinds],
    especialidades: provider.specialties.map(({ codigo, name }) => ({
      id: +codigo,
      descricao: name,
    })),
    qualificacoes: detalhes?.qualificacoes?.map(({ nome }) => ({ descricao: nome })),
    locaisAtendimento: places,
    telefones: contato.map(({ value }) => value),
    flags: {
      permiteAgendamentoOnline:
        !!clinicalStaff && provider.specialties.some(({ codigo }) => codigo === '1728'),
    },
  };
}

/** Mondays, Wednesdays and Fridays of the next weeks. */
function agenda(id: string): string[] {
  if (!professional(id).flags?.permiteAgendamentoOnline) return [];
  // Looks at 50 days, from the second day after today to the 51st. The odd weekday numbers 1, 3
  // and 5 are the wanted days when Sunday counts as 0.
  return Array.from({ length: 50 }, (_, offset) => day(offset + 2)).filter(
    (date) => diaDaSemana(date) % 2 === 1,
  );
}

function booking(
  agendamentoId: number,
  id: string,
  dataHoraAgendamento: string,
  status: Agendamento['status'],
): Agendamento {
  // The flag is worked out once, from the status at creation, so whoever changes the status later
  // must change the flag as well, as `cancel` does.
  const flags = { permiteCancelamento: status === 'Agendado' };
  return { agendamentoId, profissional: professional(id), dataHoraAgendamento, status, flags };
}

function cancel(booked: Agendamento): void {
  booked.status = 'Cancelado';
  booked.flags = { permiteCancelamento: false };
}
