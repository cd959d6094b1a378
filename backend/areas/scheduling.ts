/*
 * Runs the health line's online booking: finding specialties and professionals, showing their free
 * times, and making, confirming and cancelling appointments. All of it turns on one in-memory
 * bookings list, filled with first bookings at start-up. Free times are not stored but worked out
 * as working hours minus the bookings still to come, so adding or cancelling a booking changes the
 * agendas at once. A request usually runs from search to agenda to validation to booking, and the
 * booking route checks the choice again itself.
 */
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { TipoConsulta } from '../../src/app/scheduling/tipo-consulta.ts';
import type {
  AgendaProfissional,
  Agendamento,
  Criterios,
  Especialidade,
  Paciente,
  ResultadoBuscaProfissionais,
} from '../../src/app/scheduling/agendamento.ts';
import type {
  BuscaDetalhesProfissional,
  BuscaEspecialidades,
  BuscaProfissionais,
  BuscaReagendamento,
  BuscaValidacoes,
  SolicitacaoAgendamento,
} from '../../src/app/scheduling/pedidos.ts';
import { type Area, Refusal } from '../api.ts';
import { kilometres } from '../content/insurer-network.ts';
import { day, moment, now } from '../dates.ts';
import { type Member, cardsOf, contractsOf, headOf } from '../members.ts';
import { page, partnerPage } from '../pages.ts';
import type { Card, Contract } from '../people/records.ts';
import { comingDays, workingTimes } from '../scheduling/free-times.ts';
import {
  booking,
  firstBookings,
  inStatus,
  slot,
  statuses,
} from '../scheduling/insurer-bookings.ts';
import {
  type Staff,
  collection,
  doctor,
  familyMedicine,
  placeOf,
  staff,
  therapist,
  typeOf,
} from '../scheduling/insurer-staff.ts';

const base = 'Produto/dezeviz/saude/agendamentos';
const { ConsultaMedica, Telessaude, ColetaExames } = TipoConsulta;

/** The insurer's online booking: agendas, and what members have booked in them. */
const scheduling: Area = ({ people, get, post, put, open }) => {
  // The Set drops repeats by identity. Members who share a contract object would otherwise cause
  // its first bookings to be created several times.
  const contracts = new Set(people.flatMap((member) => contractsOf(member, 'saude')));
  // Only running contracts that are not new and have more than one card start with bookings. A
  // contract without a head yields an empty array, which flatMap drops.
  const bookings = [...contracts]
    .filter((contract) => contract.cards.length > 1 && !contract.fim && !isNew(contract))
    .flatMap((contract) => headOf(contract) ?? [])
    .flatMap(firstBookings);

  get('Cms/dezeviz/saude/agendamentos/status', () => Object.values(statuses));
  get(`${base}/telemedicina/statusExibicao`, () => true);
  get(`${base}/opcoes-sexo`, () => [
    { codigo: 'A', descricao: 'Ambos (homem e mulher)' },
    { codigo: 'H', descricao: 'Homem' },
    { codigo: 'M', descricao: 'Mulher' },
  ]);
  open.get('/correio/app/endereco/index.php', () =>
    page('Busca de CEP', '<p>A busca continua aqui, no site do serviço postal.</p>'),
  );

  get(`${base}/pacientes`, ({ member }) =>
    contractsOf(member, 'saude').flatMap((contract) =>
      cardsOf(member, contract).map(({ numero, parentesco, person, situacao }): Paciente => ({
        codigo: numero,
        tipo: parentesco === 'Titular' ? 'TITULAR' : 'DEPENDENTE',
        dataNascimento: person.dataNascimento,
        nomePlano: contract.plan.nome,
        nomeSituacao: situacao ?? contract.situacao,
        pessoa: { cpf: person.cpf, nome: person.nome },
      })),
    ),
  );

  // cardOf refuses a card the member does not have. Basic care has been open for 30 days;
  // therapies open 60 days from now on a new contract and are already open on others.
  get(`${base}/beneficiario/:card/:cpf`, ({ member, params }) => {
    const contract = contractOf(member, cardOf(member, params.card).numero);
    return {
      dataCarenciaConsultaExameBasico: moment(-30),
      dataCarenciaTerapiaExamesEspeciais: moment(contract && isNew(contract) ? 60 : -30),
    };
  });

  get(base, ({ member, query }) => bookingsOf(cardOf(member, query.carteira)).filter(isComing));
  // Holds whatever is not coming, so a cancelled appointment shows here even if its day lies
  // ahead. The filter makes a new array, so sorting newest first does not reorder the shared
  // bookings.
  get(`${base}/anteriores`, ({ member, query }) =>
    bookingsOf(cardOf(member, query.carteira))
      .filter((item) => !isComing(item))
      .sort((a, b) => b.horAtendimento.localeCompare(a.horAtendimento)),
  );
  // Only coming bookings have a room, because find refuses cancelled ones and those of earlier
  // days.
  get(
    `${base}/url-atendimento/:id`,
    ({ member, params }) =>
      `${partnerPage('telemedicina')}?sala=${find(member, Number(params.id)).idHorario}`,
  );
  // Object.assign changes the booking inside the shared list, so later reads see the new status.
  // The double negation turns the returned object into a plain true.
  put<Agendamento>(
    `${base}/confirmacao-presenca`,
    ({ member, body }) =>
      !!Object.assign(find(member, body.idHorario), inStatus(statuses.confirmed)),
  );
  // The booking stays in the list with a cancelled status. That alone frees its time for others,
  // moves it to the past list, and makes a second cancellation fail in find.
  put<Agendamento>(
    `${base}/desmarcacao`,
    ({ member, body }) =>
      !!Object.assign(find(member, body.idHorario), inStatus(statuses.cancelled)),
  );

  get(`${base}/tipos-profissionais`, ({ query }) =>
    query.jornada === '1' ? [doctor] : [doctor, therapist],
  );
  // The way of attendance picks the kind first, then the type narrows its specialties. The card
  // and CPF in the path are not read.
  get(`${base}/:card/:cpf/tipos-profissionais/:type/:way/especialidades`, ({ params }) =>
    specialtiesFor(kindOf(params.way)).filter(
      (specialty) => typeOf(specialty).codTipoProfissional === Number(params.type),
    ),
  );
  post<BuscaEspecialidades>(`${base}/especialidades`, ({ body }) =>
    specialtiesFor(body.tipoAtendimento),
  );

  post<BuscaProfissionais>(
    `${base}/profissionais/busca`,
    ({ member, body }): ResultadoBuscaProfissionais => {
      // Called only for its refusal: an unknown card ends the search here.
      cardOf(member, body.carteira);
      // An explicit kind wins. The way of attendance can only tell video from an office visit, so
      // a search for exam collection has to send tipoAtendimento.
      const kind = body.tipoAtendimento ?? kindOf(body.formaAtendimento);
      const found = staff
        .filter((who) => attends(who, body.codigoEspecialidade, kind) && matches(who, body))
        .flatMap((who) => {
          // Takes the first free time that suits the search. It decides whether the professional
          // is listed at all, and where.
          const horAtendimento = freeTimes(who).find((time) => suits(time, body));
          const km =
            kind === Telessaude
              ? undefined
              : kilometres(who.provider, Number(body.latitude), Number(body.longitude));
          // Distance goes out as text with one decimal and a comma, so 3.14 becomes '3,1'. For
          // video it stays undefined.
          const local = {
            ...placeOf(who),
            horAtendimento,
            desDistancia: km?.toFixed(1).replace('.', ','),
          };
          // A professional without a suitable time becomes an empty array, which flatMap removes
          // from the results.
          return horAtendimento
            ? [{ horAtendimento, professional: { ...who.profissional, listaLocais: [local] } }]
            : [];
        })
        .sort((a, b) => a.horAtendimento.localeCompare(b.horAtendimento));
      return {
        listaResultadosPesquisa: found.map(({ professional }) => professional),
        criterioPesquisa: criteria(body.codigoEspecialidade, kind),
        listaHorariosSistemaIntegrado: [],
        numeroContrato: contractOf(member, body.carteira)?.numero,
      };
    },
  );

  // The criteria are passed through as sent, and their codTipoAtendimento decides which kind the
  // slots are made for.
  post<BuscaDetalhesProfissional>(`${base}/profissionais/detalhes`, ({ member, body }) =>
    agenda(cardOf(member, body.carteira), body.codigoProfissional, body.criterios ?? {}),
  );
  // Rebuilds the criteria from specialty and way, since this request carries no ready criteria. It
  // only shows an agenda: no booking is moved or cancelled here.
  post<BuscaReagendamento>(`${base}/profissionais/reagendamento`, ({ member, body }) =>
    agenda(
      cardOf(member, body.carteira),
      body.codigoProfissional,
      criteria(Number(body.codigoEspecialidade), kindOf(body.formaAtendimento)),
    ),
  );

  // The card is checked but not used further. Family medicine is left out by identity, so the
  // staff list must hold the imported familyMedicine object itself.
  get(`${base}/loginAOL/:cpf`, ({ member, query }) => {
    cardOf(member, query.carteirinha);
    const elegibilidades = atProvider(query.searchId)
      .flatMap(({ specialties }) => specialties.filter((specialty) => specialty !== familyMedicine))
      .map(({ codEspecialidade, desEspecialidade }) => ({
        eligible: true,
        codeAol: String(codEspecialidade),
        codeTop: String(codEspecialidade),
        nameAol: desEspecialidade,
      }));
    return { elegibilidades };
  });
  // Professionals are matched by place only; the specialty in the path is not read. Video is
  // reported as '1' and any other kind as '0'.
  get(`${base}/clinical-staff/profissionais/:cpf/:card/:provider/:specialty`, ({ params }) =>
    atProvider(params.provider).map(({ profissional, kinds }) => ({
      clinicalStaff: {
        code: String(profissional.codProfissional),
        name: profissional.desNomeProfissional,
        codeProfessionalAol: String(profissional.codProfissional),
        professionalTypeCodeAol: doctor.codTipoProfissional,
        professionalTypeDescriptionAol: doctor.desTipoProfissional,
        attendanceTypeAol: kinds.map((kind) => ({ codeAol: kind === Telessaude ? '1' : '0' })),
      },
    })),
  );

  // Uses the same alertFor as the booking route, so what is announced here is what that route
  // later insists on having confirmed.
  post<BuscaValidacoes>(`${base}/validacoes`, ({ body }) => {
    const descricaoAlerta = alertFor(body.criterios);
    return { exigeConfirmacaoLeituraAlertas: !!descricaoAlerta, descricaoAlerta };
  });

  // Every refusal comes before the booking is stored, so a failed request changes nothing. The
  // handler has no await, so no other request can take the time between the free check and the
  // push.
  post<SolicitacaoAgendamento>(base, ({ member, body }) => {
    const card = cardOf(member, body.carteira);
    if (contractOf(member, body.carteira)?.fim) throw new Refusal('O plano deste cartão terminou.');
    const who = professional(body.codigoProfissional);
    const kind = Number(body.criterios['codTipoAtendimento']);
    const specialty = who.specialties.find(
      ({ codEspecialidade }) => codEspecialidade === Number(body.codigoEspecialidade),
    );
    const free = freeTimes(who).includes(body.horaAtendimento);
    // Rebuilds the slot from professional, time and kind, then compares its id with the one sent.
    // This catches an id that belongs to a different choice than the rest of the body.
    const chosen = slot(who, body.horaAtendimento, kind);
    if (!specialty || !free || !mesmoCodigo(chosen.idHorario, body.idHorario))
      throw new Refusal('Este horário não está mais disponível. Escolha outro.');
    // The same patient cannot have two coming appointments with the same start, even with
    // different professionals. Only equal start times clash; overlapping ones are not detected.
    if (
      bookingsOf(card).some(
        (other) => isComing(other) && other.horAtendimento === body.horaAtendimento,
      )
    ) {
      throw new Refusal('O paciente já tem um atendimento neste horário.');
    }
    if (alertFor(body.criterios) && !body.confirmaAlertaPreMarcacao)
      throw new Refusal('Confirme a leitura dos alertas.');
    if (kind === ColetaExames && !body.fotos?.length) throw new Refusal('Anexe o pedido médico.');
    // Exam collection starts as waiting, while the other kinds are booked straight away.
    const made = booking(
      card,
      who,
      specialty,
      body.horaAtendimento,
      kind,
      kind === ColetaExames ? statuses.waiting : statuses.booked,
    );
    // With a collection address, the visit takes place at the patient's home, so it replaces the
    // location that booking() set.
    const home = body.dadosColetaExames?.enderecoColeta;
    if (home)
      made.local = {
        desEndereco: `${home.endereco}, ${home.numero}`,
        desBairro: home.bairro,
        desNomeLocalidade: home.cidade,
        desUf: home.uf,
        desCep: home.cep,
      };
    // From here on freeTimes leaves this time out for the professional, and bookingsOf finds it
    // for the patient.
    bookings.push(made);
    return true;
  });

  function bookingsOf({ numero }: Card): Agendamento[] {
    return bookings.filter(({ desCarteiraConvenio }) => desCarteiraConvenio === numero);
  }

  // Searches the coming bookings of all the member's cards, so another member's id, a cancelled
  // booking and one from an earlier day all end in the same refusal.
  function find(member: Member, idHorario: number): Agendamento {
    const found = cards(member)
      .flatMap(bookingsOf)
      .find((item) => mesmoCodigo(item.idHorario, idHorario) && isComing(item));
    if (!found) throw new Refusal('Este agendamento já foi cancelado ou realizado.');
    return found;
  }

  // Bookings of any kind block the time, so a video appointment also removes the office slot at
  // that hour. Cancelled bookings fail isComing and therefore give their time back.
  function freeTimes({ profissional: { codProfissional } }: Staff): string[] {
    const taken = bookings
      .filter((item) => isComing(item) && item.profissional?.codProfissional === codProfissional)
      .map(({ horAtendimento }) => horAtendimento);
    return comingDays()
      .flatMap((on) => workingTimes(codProfissional, on))
      .filter((time) => !taken.includes(time));
  }

  // Lists all the coming days, with an empty list of times where nothing is free. Free times are
  // computed once and then split by their date prefix. For video, the place is reduced to its code
  // and telephone.
  function agenda(
    { person }: Card,
    code: unknown,
    criteriosPesquisa: Criterios,
  ): AgendaProfissional {
    const who = professional(code);
    const kind = Number(criteriosPesquisa['codTipoAtendimento']);
    const free = freeTimes(who);
    return {
      profissional: who.profissional,
      local:
        kind === Telessaude
          ? { codLocal: placeOf(who).codLocal, numTelefone1: placeOf(who).numTelefone1 }
          : placeOf(who),
      pessoaMarcacao: {
        desNomePessoa: person.nome,
        numDDDCelular: person.telefone.slice(0, 2),
        numTelefoneCelular: person.telefone.slice(2),
        desEmail: person.email,
      },
      criteriosPesquisa,
      desEmailCliente: person.email,
      listaDatasComHorarios: comingDays().map((on) => ({
        datAtendimento: `${on}T00:00:00`,
        listaHorarios: free
          .filter((time) => time.startsWith(on))
          .map((time) => slot(who, time, kind)),
      })),
    };
  }
};
export default scheduling;

function cards(member: Member): Card[] {
  return contractsOf(member, 'saude').flatMap((contract) => cardsOf(member, contract));
}

/**
 * Looks through all the cards on a contract and returns undefined when none matches, where cardOf
 * refuses. Callers that need a valid card call cardOf first.
 */
function contractOf(member: Member, numero: string | undefined): Contract | undefined {
  return contractsOf(member, 'saude').find(({ cards }) =>
    cards.some((card) => card.numero === numero),
  );
}

/**
 * Whether a contract is so new that its members still wait for therapies. A plan with one card counts as new,
 * too.
 */
function isNew({ inicio, cards }: Contract): boolean {
  // Both sides are day strings that sort by date. A start exactly 180 days ago no longer counts as
  // new; 179 days ago still does.
  return cards.length === 1 || inicio > day(-180);
}

function cardOf(member: Member, numero: string | undefined): Card {
  const card = cards(member).find((candidate) => candidate.numero === numero);
  if (!card) throw new Refusal('Carteira não encontrada.');
  return card;
}

/**
 * Codes arrive as text or numbers, so they are converted before the comparison; '12' and 12 find
 * the same professional.
 */
function professional(code: unknown): Staff {
  const found = staff.find(({ profissional }) => profissional.codProfissional === Number(code));
  if (!found) throw new Refusal('Este profissional não tem mais agenda online.');
  return found;
}

/**
 * Keeps only staff who offer office visits at the place, so someone who works by video alone is
 * not returned.
 */
function atProvider(codigoBusca: string | undefined): Staff[] {
  return staff.filter(
    ({ provider, kinds }) => provider.codigoBusca === codigoBusca && kinds.includes(ConsultaMedica),
  );
}

/**
 * Compares days, not hours: an appointment at 08:00 today still counts as coming at 20:00. This
 * keeps it open to confirmation and cancellation until the day ends.
 */
function isComing({ horAtendimento, codStatusHorario }: Agendamento): boolean {
  return (
    horAtendimento.slice(0, 10) >= now().slice(0, 10) &&
    codStatusHorario !== statuses.cancelled.valor
  );
}

/**
 * 1 or '1' means video; anything else, a missing value included, means an office visit. The result
 * is therefore never ColetaExames.
 */
function kindOf(formaAtendimento: unknown): number {
  return Number(formaAtendimento) === 1 ? Telessaude : ConsultaMedica;
}

function attends({ specialties, kinds }: Staff, specialty: number, kind: number): boolean {
  return (
    kinds.includes(kind) &&
    specialties.some(({ codEspecialidade }) => mesmoCodigo(codEspecialidade, specialty))
  );
}

/**
 * The Map keeps one entry per specialty code, as several professionals share a specialty. Sorting
 * afterwards puts the names in alphabetical order.
 */
function specialtiesFor(kind: number): Especialidade[] {
  const all = staff
    .filter(({ kinds }) => kinds.includes(kind))
    .flatMap(({ specialties }) => specialties);
  return [...new Map(all.map((item) => [item.codEspecialidade, item])).values()].sort((a, b) =>
    a.desEspecialidade.localeCompare(b.desEspecialidade),
  );
}

/**
 * An unknown specialty spreads as nothing, leaving only the three fixed fields.
 * codFormaAtendimento is the reverse of kindOf: 1 for video, 0 otherwise.
 */
function criteria(codEspecialidade: number, kind: number): Criterios {
  const specialty = specialtiesFor(kind).find((item) =>
    mesmoCodigo(item.codEspecialidade, codEspecialidade),
  );
  return {
    ...specialty,
    codConvenio: 994,
    codTipoAtendimento: kind,
    codFormaAtendimento: kind === Telessaude ? 1 : 0,
  };
}

/** Whether a professional fits the search. Exam samples are collected in the city of São Paulo only. */
function matches(
  { profissional }: Staff,
  { nomeProfissional, sexoProfissional, cepClienteMarcacao }: BuscaProfissionais,
): boolean {
  // An empty name matches everyone, and an empty choice or 'A' accepts either sex. A postcode,
  // when given, must begin with 01 to 05 or 08: one starting 04 passes, one starting 06 does not.
  return (
    profissional.desNomeProfissional
      .toLowerCase()
      .includes(nomeProfissional?.toLowerCase() ?? '') &&
    ['', 'A', profissional.codSexo].includes(sexoProfissional) &&
    (!cepClienteMarcacao || /^0[1-58]/.test(cepClienteMarcacao))
  );
}

function suits(
  time: string,
  { dataInicial = '', dataFinal = '9', manha, tarde }: BuscaProfissionais,
): boolean {
  // Days compare as text, so the default end '9' sorts after any real year. Ticking both halves of
  // the day, or neither, sets no limit. With only manha, '11:40' passes and '12:00' fails; with
  // only tarde, it is the other way round.
  const [on = '', hour = ''] = time.split('T');
  return on >= dataInicial && on <= dataFinal && (!manha === !tarde || hour < '12' === !!manha);
}

function alertFor({ codEspecialidade, codFormaAtendimento }: Criterios): string | null {
  // Exam collection and video need no arrival advice. The way is compared with the number 1, as
  // criteria() writes it.
  if (mesmoCodigo(codEspecialidade, collection.codEspecialidade) || codFormaAtendimento === 1)
    return null;
  return '<p>Chegue com <b>15 minutos</b> de antecedência e leve um documento com foto e o cartão do plano.</p><p>Menores de 18 anos precisam estar acompanhados de um responsável.</p>';
}
