/*
 * Runs the booking of consultations by video, at once or later, and in person. The choices of
 * specialty, doctor, day and time come first, then a request creates a consultation in a list held
 * in memory, which also determines which slots are still free. An immediate consultation waits for
 * its questionnaire, then for its turn in the queue, until its video room opens; a booked one is
 * confirmed, rescheduled or cancelled. No timer drives this: states move forward when
 * consultations are read through of, so handlers should reach them by that route. Access goes
 * through the member's cards, so nobody reaches the consultation of a card that is not theirs.
 */
import type { Dia } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  AtendimentoTeleconsulta,
  ChaveDoAtendimento,
} from '../../src/app/teleconsultation/wizard/models/atendimento-teleconsulta.ts';
import {
  type FiltroAgendaDatasTeleconsulta,
  type FiltroAgendaHorariosTeleconsulta,
  enderecoDaUnidade,
} from '../../src/app/teleconsultation/wizard/models/escolhas.ts';
import {
  type ReagendamentoTeleconsulta,
  type SolicitacaoTeleconsulta,
  TipoAtendimentoTeleconsulta,
} from '../../src/app/teleconsultation/wizard/models/solicitacao-teleconsulta.ts';
import { type Area, Refusal } from '../api.ts';
import { providers } from '../content/network.ts';
import {
  doctors,
  questions,
  situations,
  specialties,
  term,
  units,
} from '../content/teleconsultation.ts';
import { brazilian, day, moment, now } from '../dates.ts';
import { type Member, cardsOf, contractsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { plans } from '../people/plans.ts';
import type { Card } from '../people/records.ts';
import { type Doctor, findDoctor, slotCode, slotsOf } from '../scheduling/cooperative-agenda.ts';
import { comingDays } from '../scheduling/free-times.ts';

const base = 'produto/vestra/agendamento';
/**
 * The codes are strings because they are compared with situacao and looked up in the valor of
 * situations, which supplies the label.
 */
const state = {
  booked: '0',
  confirmed: '1',
  cancelled: '2',
  done: '3',
  roomOpen: '6',
  inQueue: '998',
  unanswered: '999',
};
/**
 * Maps the tipo of a consultation to the text shown for it. Its keys are also the types that add
 * and book accept.
 */
const kinds = { Imediato: 'Imediato', Presencial: 'Presencial', NaoPresencial: 'Online' };

/** How long the doctor on duty takes for each consultation in the queue, in ms. */
const turn = 10_000;

/** A cooperative's booking: by video at once or later, and in person at its units. */
const teleconsultation: Area = ({ people, get, post }) => {
  // Must be declared before the sample consultations below, since add reads its length and pushes
  // to it. Nothing is taken out of it: cancelling only changes the state.
  const consultations: AtendimentoTeleconsulta[] = [];
  /** When each consultation in the queue has its turn, in ms since the epoch. */
  const called = new Map<AtendimentoTeleconsulta, number>();
  // The samples belong to the first card of the first person. Without one, the list starts empty.
  const holder = people[0] && cards(people[0])[0];
  if (holder) {
    // add stamps the current time as dataCriacao, so it is overwritten here to place the request
    // before the consultation itself.
    add(holder, 'Presencial', state.done, moment(-12, '09:20'), doctors[0]).dataCriacao =
      moment(-20);
    add(holder, 'Presencial', state.booked, moment(6, '10:00'), doctors[4]).dataCriacao =
      moment(-3);
    add(holder, 'NaoPresencial', state.roomOpen, moment(0, '19:00'), doctors[15]).dataCriacao =
      moment(-2);
  }

  get(`${base}/badges-situacao`, () => situations);
  get(`${base}/termo-aceite`, () => term);
  get(`${base}/questionario`, () => questions);
  get(`${base}/unidades`, () => units);
  get(
    `${base}/planoPersonal/:product`,
    ({ params }) => params.product === plans.empresa.codigoRegistroAns,
  );
  // True only for a provider that has a crm and whose code, as text, equals the one in the path.
  get(`${base}/possuiAgendamento/:provider`, ({ params }) =>
    providers.some(
      ({ codigoCredenciado, crm }) => !!crm && String(codigoCredenciado) === params.provider,
    ),
  );
  // A consultation that already took place counts as well; only cancelled ones are left out.
  get(`${base}/existeConsultaPresencial/:card`, ({ member, params }) =>
    of(cardOf(member, params.card)).some(
      ({ tipo, situacao }) => tipo === 'Presencial' && situacao !== state.cancelled,
    ),
  );

  get(`${base}/especialidades`, ({ query }) => {
    // Thirteen is still a child, fourteen is not. A missing age becomes NaN, and the comparison
    // then treats the patient as an adult.
    const isChild = Number(query.idade) < 14;
    // An immediate consultation offers no choice: the doctor on duty is a paediatrician for a
    // child and a general practitioner for anybody else.
    if (query.tipoAtendimento === 'imediata')
      return specialties.filter(
        ({ descricao }) => descricao === (isChild ? 'Pediatria' : 'Clínica Médica'),
      );
    // A child keeps the adult specialties and gets paediatrics in addition; gynaecology depends on
    // the sex in the query.
    const offered = specialties.filter(
      ({ descricao }) =>
        (descricao !== 'Pediatria' || isChild) &&
        (!descricao.startsWith('Gineco') || query.sexo === 'F'),
    );
    return [
      ...(query.planoPersonal === 'S'
        ? [{ codigo: '999', descricao: 'Médico de referência' }]
        : []),
      ...offered,
    ];
  });
  get(`${base}/servicos`, ({ query }) => [
    { codigo: '10', descricao: 'Consulta' },
    ...(query.especialidadeDescricao === 'Cardiologia' && query.tipoSolicitacao === 'presencial'
      ? [{ codigo: '11', descricao: 'Consulta com eletrocardiograma' }]
      : []),
  ]);
  get(`${base}/mensagemPorServico/:service`, ({ params }) =>
    params.service === '11'
      ? 'No dia do exame, não use cremes no peito e leve os exames anteriores.'
      : '',
  );
  get(`${base}/tiposatendimentos`, ({ member, query }) => {
    // A return visit is offered only after a finished consultation in the same specialty within
    // the last thirty days. The comparison is between ISO texts, and the empty default for a
    // missing start sorts before any date.
    const recent = of(cardOf(member, query.nrCarteira)).some(
      ({ situacao, especialidadeCodigo, dataHoraInicio = '' }) =>
        situacao === state.done &&
        especialidadeCodigo === query.especialidadeCodigo &&
        dataHoraInicio > day(-30),
    );
    return [
      { codigo: 1, descricao: 'Nova consulta' },
      ...(recent ? [{ codigo: 2, descricao: 'Retorno' }] : []),
    ];
  });

  get(`${base}/medicos`, ({ query }) => {
    // An absent name becomes an empty string, which every name includes, so that filter then lets
    // all doctors through.
    const name = query.medicoNome?.toLowerCase() ?? '';
    const found = doctors.filter(
      ({ nome, especialidadeCodigo, unit }) =>
        especialidadeCodigo === query.especialidadeCodigo &&
        nome.toLowerCase().includes(name) &&
        (!query.credenciados || query.credenciados.split(',').includes(unit?.codigo ?? '')),
    );
    // The unit is set to undefined so that it drops out of the JSON. An empty search is reported
    // as an item with msgErro in the list, not as a Refusal.
    return found.length
      ? found.map((doctor) => ({ ...doctor, unit: undefined }))
      : [{ msgErro: 'Não há médicos para esta busca.' }];
  });
  // The card, total and days in the path are not read: the first three doctors come back for
  // everybody.
  get(`${base}/localMedicoReferencia/:card/:total/:days`, () =>
    doctors
      .slice(0, 3)
      .map(({ codigo, nome, especialidadeCodigo, especialidadeDescricao, unit }) => ({
        codigoLocal: unit?.codigo,
        nomeLocal: unit?.descricao,
        endereco: unit,
        codigoMedico: codigo,
        nomeMedico: nome,
        codigoEspecialidade: especialidadeCodigo,
        descricaoEspecialidade: especialidadeDescricao,
      })),
  );

  post<FiltroAgendaDatasTeleconsulta>(`${base}/agenda-medico-datas`, ({ body }) => {
    const chosen = findDoctor(body.codigo);
    // A doctor who was chosen by code is used alone, and the specialty and unit of the request are
    // then ignored.
    const attending = chosen
      ? [chosen]
      : doctors.filter(
          ({ especialidadeCodigo, unit }) =>
            especialidadeCodigo === String(body.especialidadeCodigo) &&
            (!body.codigoEndereco || mesmoCodigo(unit?.codigo, body.codigoEndereco)),
        );
    // The month is padded to match ISO dates: year 2025 and month 3 keep the days that start with
    // 2025-03. Each remaining day yields one entry per doctor who still has a free slot, so a day
    // can appear several times.
    const dates = comingDays()
      .filter((on) => on.startsWith(`${body.ano}-${String(body.mes).padStart(2, '0')}`))
      .flatMap((on) =>
        attending
          .filter((doctor) => free(doctor, on).length)
          .map(({ codigo }) => ({
            dataAgenda: `${on}T00:00:00`,
            medicoCodigo: codigo,
            agendaSistemaExternoId: codigo,
          })),
      );
    return dates.length ? dates : [{ msgErro: 'Não há agenda disponível para esta escolha.' }];
  });
  // Unknown doctor codes become empty arrays, which flatMap drops. The slots of all doctors are
  // then merged and sorted by time as text.
  post<FiltroAgendaHorariosTeleconsulta>(`${base}/v2/agenda-medico-horarios`, ({ body, query }) =>
    body.medicos
      .flatMap(({ codigo }) => findDoctor(codigo) ?? [])
      .flatMap((doctor) =>
        free(doctor, body.dataAgenda?.slice(0, 10) as Dia, query.tipoSolicitacao === 'Presencial'),
      )
      .sort((a, b) => a.horaAgenda.localeCompare(b.horaAgenda)),
  );

  // One number that is not among the member's cards refuses the whole request. Reversing puts the
  // latest additions of each card first, and also the last card before the first.
  post<string[]>(`${base}/atendimentos`, ({ member, body }) =>
    body.flatMap((numero) => of(cardOf(member, numero))).reverse(),
  );
  get(`${base}/:id`, ({ member, params }) => find(member, params.id));
  post<ChaveDoAtendimento>(`${base}/:id/confirmar`, ({ member, body }) =>
    change(findNamed(member, body), state.confirmed),
  );
  // Gives the consultation a new turn at the back of the queue, whatever open state it was in.
  post<ChaveDoAtendimento>(`${base}/:id/renovar`, ({ member, body }) =>
    enqueue(findNamed(member, body)),
  );
  post<ChaveDoAtendimento>(`${base}/:id/cancelar`, ({ member, body }) =>
    change(findNamed(member, body), state.cancelled),
  );

  post<SolicitacaoTeleconsulta>(`${base}/criar-atendimento`, ({ member, body }) => {
    const card = cardOf(member, body.paciente?.numeroCarteira);
    const inPerson = body.tipo === TipoAtendimentoTeleconsulta.Presencial;
    // Both kinds of video consultation need the current consent term; a visit in person does not.
    if (!inPerson && body.termo?.termoId !== term.termoId)
      throw new Refusal('Aceite o termo de consentimento para continuar.');
    const existing = of(card).find(
      (other) =>
        isOpen(other) &&
        other.tipo === 'Presencial' &&
        other.especialidadeDescricao === body.profissional?.especialidadeDescricao,
    );
    // Nothing is booked here. The app gets the question and the slot code of the existing visit,
    // which the reagendar route expects back as agendaSistemaExternoIdOrigem.
    if (inPerson && existing) {
      return {
        reagendamentoAutomatico: 'S',
        agendaSistemaExternoIdOrigem: existing.agendaSistemaExternoId,
        mensagemAgendamentoAutomatico: `Você já tem uma consulta desta especialidade em ${brazilian(existing.dataHoraInicio)}. Deseja trocá-la pelo novo horário?`,
      };
    }
    // An immediate consultation has no doctor and no slot to check. It stays unanswered until the
    // questionnaire route puts it in the queue.
    const made =
      body.tipo === TipoAtendimentoTeleconsulta.Imediata
        ? add(card, 'Imediato', state.unanswered, now())
        : book(card, inPerson ? 'Presencial' : 'NaoPresencial', body);
    describe(made, body);
    return {
      agendamentoId: made.agendamentoId,
      agendaSistemaExternoIdOrigem: made.agendaSistemaExternoId,
      numeroGuiaOperadora: made.numeroGuiaOperadora,
    };
  });

  post<ReagendamentoTeleconsulta>(`${base}/reagendar`, ({ member, body }) => {
    const card = cardOf(member, body.paciente?.numeroCarteira);
    const old = of(card).find(
      (other) =>
        isOpen(other) && other.agendaSistemaExternoId === body.agendaSistemaExternoIdOrigem,
    );
    if (!old)
      return { reagendado: false, mensagemErro: 'O agendamento anterior não foi encontrado.' };
    // The new slot is booked before the old one is cancelled. If book refuses, the member keeps
    // the old appointment; in the opposite order they would lose both. The kind of visit comes
    // from the old consultation, not from the request.
    const made = book(card, old.tipo === 'Presencial' ? 'Presencial' : 'NaoPresencial', body);
    describe(made, body);
    change(old, state.cancelled);
    return {
      reagendado: true,
      agendamentoId: made.agendamentoId,
      numeroGuiaOperadora: made.numeroGuiaOperadora,
    };
  });

  // The questionnaire is what moves an immediate consultation from unanswered into the queue. An
  // empty one is refused before the state is touched.
  post<SolicitacaoTeleconsulta>(`${base}/criar-atendimento-sistema-externo`, ({ member, body }) => {
    if (!body.questionario?.length) throw new Refusal('Responda ao questionário.');
    return enqueue(findOpen(member, String(body.agendamentoId)));
  });

  function enqueue(consultation: AtendimentoTeleconsulta) {
    // The state changes before the count, so the consultation counts itself. Alone in the queue it
    // gets position 2 + 1 = 3 and its turn comes 30 seconds later; the next one gets 4 and waits
    // 40.
    change(consultation, state.inQueue);
    const posicaoFila =
      2 + consultations.filter(({ situacao }) => situacao === state.inQueue).length;
    called.set(consultation, Date.now() + posicaoFila * turn);
    return { atualizado: true, posicaoFila };
  }

  /**
   * Brings a consultation up to date: it moves on in the queue, and its video room opens on the day for which
   * it is booked.
   */
  function advance(consultation: AtendimentoTeleconsulta): AtendimentoTeleconsulta {
    const { situacao, tipo, dataHoraInicio } = consultation;
    if (situacao === state.inQueue) {
      // Without an entry in called, the wait is negative and the room opens at once.
      const wait = (called.get(consultation) ?? 0) - Date.now();
      // Rounds up, so that 25 seconds left still means position 3. It reaches 0 only when the turn
      // has come, which is also when the room opens.
      consultation.posicaoFila = Math.max(0, Math.ceil(wait / turn));
      if (wait <= 0) change(consultation, state.roomOpen);
    } else if (
      situacao === state.confirmed &&
      tipo === 'NaoPresencial' &&
      dataHoraInicio?.startsWith(day(0))
    ) {
      // Only a confirmed video consultation gets here: one that is merely booked stays as it is,
      // even on its own day.
      change(consultation, state.roomOpen);
    }
    return consultation;
  }

  // The single place where consultations are created, for the samples as well as for requests. It
  // does not check whether the slot is free; book does that first.
  function add(
    card: Card,
    tipo: keyof typeof kinds,
    situacao: string,
    time: string,
    doctor?: Doctor,
  ): AtendimentoTeleconsulta {
    // Ids follow the length of the list, so they stay unique as long as nothing is removed: the
    // first is 48210, the third 48212.
    const id = String(48210 + consultations.length);
    const unit = tipo === 'Presencial' ? doctor?.unit : undefined;
    const room = `${partnerPage('telemedicina')}?sala=${id}`;
    // A visit in person carries its id as numeroAgendamentoMv and has no room links; the video
    // kinds carry it as agendamentoId. The method find accepts either.
    const consultation = {
      ...(tipo === 'Presencial'
        ? { numeroAgendamentoMv: id }
        : {
            agendamentoId: id,
            urlSalaAtendimentoPacienteMobile: room,
            urlSalaOrientacoesPacienteMobile: room,
          }),
      agendaSistemaExternoId: doctor ? slotCode(doctor, time) : id,
      tipo,
      tipoDescricao: kinds[tipo],
      numeroGuiaOperadora: `20${id}7`,
      dataCriacao: now(),
      dataHoraInicio: time,
      pacienteNome: card.person.nome,
      numeroCarteira: card.numero,
      especialidadeCodigo: doctor?.especialidadeCodigo,
      especialidadeDescricao: doctor?.especialidadeDescricao,
      profissionalNome: doctor?.nome,
      unidadeCodigo: unit?.codigo,
      unidadeDescricao: unit?.descricao,
      unidadeEndereco: unit && enderecoDaUnidade(unit),
    };
    // Sets the code together with its label, before anybody can read the consultation from the
    // list.
    change(consultation, situacao);
    consultations.push(consultation);
    return consultation;
  }

  function book(
    card: Card,
    tipo: keyof typeof kinds,
    { profissional, dataHoraInicio, idHorario }: SolicitacaoTeleconsulta,
  ): AtendimentoTeleconsulta {
    const doctor = findDoctor(profissional?.profissionalId);
    // The app may send the time with a space between date and hour; the T makes it match the form
    // of the other times here.
    const time = dataHoraInicio?.replace(' ', 'T') ?? '';
    // The slot is checked again at this point, because somebody else may have taken it since the
    // app listed the times.
    if (
      !doctor ||
      !free(doctor, time.slice(0, 10) as Dia).some(({ codigo }) => codigo === idHorario)
    ) {
      throw new Refusal('Este horário não está mais disponível. Escolha outro.');
    }
    return add(card, tipo, state.booked, time, doctor);
  }

  // Occupation is not stored anywhere: a slot is taken while an open consultation holds its code.
  // Cancelling or finishing a consultation therefore frees the slot without further work.
  function free(doctor: Doctor, on: Dia, inPerson = false) {
    return slotsOf(doctor, on, inPerson).filter(
      ({ codigo }) =>
        !consultations.some((other) => isOpen(other) && other.agendaSistemaExternoId === codigo),
    );
  }

  // Reading through here brings each consultation up to date first, so the checks on its state
  // that follow see the current one.
  function of({ numero }: Card): AtendimentoTeleconsulta[] {
    return consultations.filter(({ numeroCarteira }) => numeroCarteira === numero).map(advance);
  }

  // Searches only the member's own cards, so another person's id gives the same refusal as one
  // that does not exist.
  function find(member: Member, id: string | undefined): AtendimentoTeleconsulta {
    const found = cards(member)
      .flatMap(of)
      .find(
        ({ agendamentoId, numeroAgendamentoMv }) => (agendamentoId ?? numeroAgendamentoMv) === id,
      );
    if (!found) throw new Refusal('Agendamento não encontrado.');
    return found;
  }

  // For changes: a cancelled or finished consultation can still be viewed through find, but not
  // altered.
  function findOpen(member: Member, id: string | undefined): AtendimentoTeleconsulta {
    const found = find(member, id);
    if (!isOpen(found)) throw new Refusal('Este agendamento já foi encerrado.');
    return found;
  }

  // The id alone is not enough to confirm, renew or cancel: the card and the patient's name must
  // also match exactly.
  function findNamed(
    member: Member,
    { agendamentoId, carteira, nomePaciente }: ChaveDoAtendimento,
  ): AtendimentoTeleconsulta {
    const found = findOpen(member, String(agendamentoId));
    if (found.numeroCarteira !== carteira || found.pacienteNome !== nomePaciente)
      throw new Refusal('Informe o paciente e o cartão.');
    return found;
  }
};
export default teleconsultation;

/**
 * Limited to the contracts of the cooperative's line; cards from other lines are refused by
 * cardOf.
 */
function cards(member: Member): Card[] {
  return contractsOf(member, 'singular').flatMap((contract) => cardsOf(member, contract));
}

function cardOf(member: Member, numero: string | undefined): Card {
  const card = cards(member).find((candidate) => candidate.numero === numero);
  if (!card) throw new Refusal('Cartão não encontrado.');
  return card;
}

/**
 * Everything not cancelled or finished is open, including consultations that are unanswered or
 * waiting in the queue.
 */
function isOpen({ situacao }: AtendimentoTeleconsulta): boolean {
  return situacao !== state.cancelled && situacao !== state.done;
}

/**
 * Keeps situacao and its label in step, so the state should not be set directly. A code that no
 * situation lists leaves the label undefined. The return value serves as the answer of the confirm
 * and cancel routes.
 */
function change(consultation: AtendimentoTeleconsulta, situacao: string): { atualizado: true } {
  consultation.situacao = situacao;
  consultation.situacaoDescricao = situations.find(({ valor }) => valor?.includes(situacao))?.nome;
  return { atualizado: true };
}

/** Copies the patient's contacts, the specialty, the service and the unit from the request. */
function describe(consultation: AtendimentoTeleconsulta, request: SolicitacaoTeleconsulta): void {
  const { paciente, profissional, tipoAtendimentoCodigo, tipoAtendimentoDescricao } = request;
  // Object.assign copies undefined values too, so a request without profissional clears the
  // specialty that add took from the doctor.
  Object.assign(consultation, {
    email: paciente?.email,
    telefoneCelular: paciente?.telefoneCelular,
    especialidadeCodigo: profissional?.especialidadeCodigo,
    especialidadeDescricao: profissional?.especialidadeDescricao,
    servicoCodigo: request.codigoServico,
    servicoDescricao: request.descricaoServico,
    tipoAtendimentoCodigo,
    tipoAtendimentoDescricao,
  });
  // Here the doctor's unit wins: the request fills in only what add left undefined, as it does for
  // video consultations.
  consultation.unidadeDescricao ??= request.unidadeDescricao;
  consultation.unidadeEndereco ??= request.unidadeEndereco;
}
