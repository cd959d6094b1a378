/*
 * Serves a provider guide and online booking, both built from the shared content lists. A search
 * narrows `providers` with `matches`, turns the survivors into the client's shape with `asCorvina`
 * and cuts the result with `page`. The movement lists are made from fixed positions and day
 * offsets, so their dates move with the calendar. Booking is the one part that changes state: it
 * records taken slots, which the list of free times then leaves out. A client goes from address to
 * agenda to free days to booking, and the agenda id it carries along is the provider's code as a
 * number.
 */
import { diaDaSemana } from '#core/text/dia';
import type {
  Credenciado,
  ItemDoGuia,
} from '../../src/app/guides/cooperative/guia-medico-models.ts';
import type {
  AgendamentoCorvina,
  CodigoCorvina,
  FiltroAgendaCorvina,
  FiltroBuscaCorvina,
  FiltroDiasHorariosCorvina,
  FiltroPrestadorCorvina,
  PaginaCorvina,
} from '../../src/app/guides/dental-regional/cooperative/guia-corvina-models.ts';
import { type Api, type Area, Refusal } from '../api.ts';
import { cities } from '../content/cities.ts';
import { pick, procedures, providers, qualifications, specialties } from '../content/network.ts';
import { brazilian, day } from '../dates.ts';
import { plans } from '../people/plans.ts';
import { plain } from '../text.ts';

/**
 * The codes come from the order of the names, so 'Laboratório' is '2'. `asCorvina` and `matches`
 * compare them with `provider.tipo`; a new name belongs at the end, or the existing codes shift.
 */
const kinds = ['Consultório', 'Laboratório', 'Hospital', 'Clínica'].map((nome, index) => ({
  codigo: String(index + 1),
  nome,
}));
/**
 * Keeps the cities that have at least one provider, matched by exact name. `matches` uses the same
 * list to get from a provider's city name to a city code.
 */
const towns = cities.filter(({ nome }) => providers.some(({ cidade }) => cidade === nome));
/**
 * Each time gains seconds, so '08:40' becomes '08:40:00'. Bookings are compared with these strings
 * as text, so a time sent without seconds is refused.
 */
const times = ['08:00', '08:40', '09:20', '10:40', '14:00', '15:20', '16:40'].map(
  (time) => `${time}:00`,
);

/** The Corvina cooperative's own provider guide. It shows the same network as the common guide. */
const corvinaGuide: Area = (api) => {
  const { get, post } = api;
  get('GuiaMedico/cidades', () => towns);
  get('GuiaMedico/v2/especialidades', () => specialties.map(described));
  get('GuiaMedico/qualificacoes', () => qualifications.map(described));
  get('GuiaMedico/servicos', () => procedures.map(described));
  get('GuiaMedico/tipos-recursos', () => kinds.map(described));

  // Filtering comes before paging, so the total that `page` reports counts all the matches and not
  // just the rows sent.
  post<FiltroBuscaCorvina>('GuiaMedico/guia-medico', ({ body }) =>
    page(
      'prestadores',
      providers.filter((provider) => matches(provider, body)).map(asCorvina),
      body,
    ),
  );
  // An unknown code gives an empty list, not a refusal. The code is turned into text first because
  // the stored codes are compared as strings.
  post<FiltroPrestadorCorvina>('GuiaMedico/prestador', ({ body }) => ({
    prestadores: providers
      .filter(({ codigoCredenciado }) => codigoCredenciado === String(body.codigoPrestador))
      .map(asCorvina),
  }));
  get('GuiaMedico/prestador-foto', () => '');
  // The request body matters only for paging: the plans are picked by the start of their name, so
  // the answer is the same for every provider.
  post<PaginaCorvina>('GuiaMedico/prestador-planos', ({ body }) => {
    const served = Object.values(plans).filter(({ nome }) => nome.startsWith('Vestra'));
    const planos = served.map((plan) => ({
      descricao: plan.nomeProdutoAns,
      numeroRegistroAns: plan.codigoRegistroAns,
      abrangencia: plan.abrangencia,
      situacaoRegistro: 'Ativo',
      tipoContrato: plan.tipoContratacao,
    }));
    return page('planos', planos, body);
  });
  // Odd provider codes get one phone change dated 40 days ago, and even ones get an empty list. A
  // missing or non-numeric code becomes NaN, whose remainder is falsy, so it gets an empty list
  // too.
  get('GuiaMedico/prestador-alteracoes-endereco-contato', ({ query }) => {
    const atributos = [
      { nome: 'Telefone', valor: find(query.codigoPrestador)?.endereco?.contatos?.[0] },
    ];
    return Number(query.codigoPrestador) % 2
      ? [{ operacao: 'ALTERAÇÃO', tabela: 'CONTATO', data: on(-40), atributos }]
      : [];
  });

  serveMovements(api);
  serveBooking(api);
};
export default corvinaGuide;

function serveMovements({ post }: Api): void {
  const named = (index: number) => {
    const { codigoCredenciado: codigo, nome } = pick(providers, index);
    return { codigo, nome };
  };
  post<PaginaCorvina>('GuiaMedico/prestadores-substituicoes', ({ body }) => {
    // Each index is both a position in the provider list and a day offset. Index 30 removes
    // provider 30 in 30 days and names provider 24 as the substitute, who starts in 10 days, so
    // the two overlap for 20 days.
    const changes = [30, 32].map((index) => ({
      codigoExcluido: named(index).codigo,
      nomeExcluido: named(index).nome,
      dataExcluido: on(index),
      codigoSubstituto: named(index - 6).codigo,
      nomeSubstituto: named(index - 6).nome,
      dataInicioSubstituto: on(index - 20),
    }));
    return page('substituicoes', changes, body);
  });
  post<PaginaCorvina>('GuiaMedico/prestadores-excluidos', ({ body }) => {
    // This provider is written out by hand and its date is 25 days past, while the other row lies
    // 45 days ahead. The list thus shows both a past and a coming removal.
    const gone = { codigo: '4870', nome: 'Clínica Bom Retiro', dataAtualizacaoDados: on(-25) };
    return page('prestadores', [{ ...named(29), dataAtualizacaoDados: on(45) }, gone], body);
  });
  post<PaginaCorvina>('GuiaMedico/prestadores-suspensos', ({ body }) =>
    page('prestadores', [{ ...named(26), dataInicial: on(20), dataFinal: on(50) }], body),
  );
}

function serveBooking({ get, post }: Api): void {
  // Holds one "agenda,date,time" key for each booked slot. It is created once per registration and
  // not per member, so a slot booked by one member disappears for the others as well.
  const taken = new Set<string>();
  // Looks at the 14 days from tomorrow on, drops those whose weekday number is 0 or 6, and takes
  // the booked times out of the rest. A day with no time left is dropped entirely. The key must
  // join its parts in the same order as the booking handler does.
  const freeDays = (agenda: number) =>
    Array.from({ length: 14 }, (_, offset) => day(offset + 1))
      .filter((date) => diaDaSemana(date) % 6 !== 0)
      .map((date) => ({
        date,
        free: times.filter((time) => !taken.has([agenda, date, time].join())),
      }))
      .filter(({ free }) => free.length);

  // An id of 0 means that there is nothing to book here: either the address is unknown or its
  // provider does not allow online booking.
  get('GuiaMedico/local-atendimento/endereco', ({ query }) => {
    const provider = providers.find(({ codigoEndereco }) => codigoEndereco === query.enderecoId);
    return { id: provider?.permiteAgendamentoOnline ? Number(provider.codigoEndereco) : 0 };
  });
  // The place must belong to the provider, or the answer is null. The agenda's id is the
  // provider's code, which is why the booking handler can later pass `agendaId` to `find`. The
  // visit types are numbered from 1, so 'Retorno' is 2.
  post<FiltroAgendaCorvina>('GuiaMedico/agenda/agenda-guia-medico', ({ body }) =>
    find(body.prestadorId)?.codigoEndereco === String(body.localAtendimentoId)
      ? {
          id: Number(body.prestadorId),
          tiposAtendimentos: ['Consulta', 'Retorno'].map((tipoAtendimentoDescricao, index) => ({
            tiposAtendimento: [index + 1],
            tipoAtendimentoDescricao,
            maximoPorDia: times.length,
          })),
        }
      : null,
  );
  // The dates sent here end in a midnight time, but the booking handler compares `dataAgendamento`
  // with the bare date, so a client has to send it without that ending.
  post<FiltroDiasHorariosCorvina>('GuiaMedico/agenda/dias-horario', ({ body }) =>
    freeDays(body.agendaId).map(({ date, free }) => ({
      data: `${date}T00:00:00`,
      horarios: free.map((horario) => ({ horario })),
    })),
  );
  post<AgendamentoCorvina>('GuiaMedico/agendamento', ({ member, body }) => {
    const { agendaId, dataAgendamento, horarioAgendamento } = body;
    // The card may come from any of the member's contracts, and it is checked before the slot.
    const cards = member.contracts.flatMap((contract) => contract.cards);
    if (!cards.some(({ numero }) => numero === body.beneficiarioLocalCarteirinha))
      throw new Refusal('Carteira não encontrada.');
    // Asking `freeDays` again covers several cases at once: a date outside the two weeks, a
    // dropped weekday, an unknown time and a slot taken since the list was shown. In the first two
    // `free` is undefined, which also leads to the refusal.
    const free = freeDays(agendaId).find(({ date }) => date === dataAgendamento)?.free;
    if (!find(agendaId) || !free?.includes(horarioAgendamento))
      throw new Refusal('Este horário não está mais disponível.');
    // The id is the size of the set after adding, so the first booking gets 1 and the second 2.
    // Ids stay unique because taken slots are refused above and nothing removes a key.
    return { id: taken.add([agendaId, dataAgendamento, horarioAgendamento].join()).size };
  });
}

/**
 * Tests a provider in its converted form, so the search term is held against the names and
 * descriptions that the client displays. All the criteria must hold, and one that is left empty
 * lets everyone through.
 */
function matches(provider: Credenciado, filter: FiltroBuscaCorvina): boolean {
  const { nomeFantasia, tipoEstab, especialidades, qualificacoes } = asCorvina(provider);
  // A null or empty wish list passes; otherwise one shared code is enough. Both sides become
  // strings, so 3 and '3' match. A provider that offers nothing fails as soon as something is
  // wanted.
  const some = (wanted: CodigoCorvina[] | null, offered: { codigo: CodigoCorvina }[] = []) =>
    !wanted?.length || offered.some(({ codigo }) => wanted.map(String).includes(String(codigo)));
  const words = [nomeFantasia, tipoEstab, ...especialidades.map(({ descricao }) => descricao)];
  return (
    plain(words.join(' ')).includes(plain(filter.termo ?? '')) &&
    some(
      filter.cidades,
      towns.filter(({ nome }) => nome === provider.cidade),
    ) &&
    some(filter.especialidades, especialidades) &&
    some(filter.qualificacoes, qualificacoes) &&
    some(filter.servicos, provider.procedimentos) &&
    (!filter.tipoRecurso || filter.tipoRecurso === provider.tipo) &&
    (!filter.urgenciaEmergencia || !!provider.especialidades?.some((one) => one.urgenciaEmergencia))
  );
}

/**
 * Whether `crm` is filled decides the whole shape: with it the provider is a person with a profile
 * and no services, without it a company with 'Ltda' in its name and the full list of procedures.
 * The tax number is a prefix plus the code, so a four-digit code gives 11 digits for a person and
 * 14 for a company.
 */
function asCorvina(provider: Credenciado) {
  const { codigoCredenciado: codigo, nome, crm, endereco = {}, localizacao } = provider;
  // The result follows the order of `specialties`, not the provider's own, and codes absent from
  // that list drop out.
  const offered = specialties.filter((one) =>
    provider.especialidades?.some(({ codigoEspecialidade }) => codigoEspecialidade === one.codigo),
  );
  // Without a `crm` this stays falsy, and spreading it below adds no fields.
  const doctor = crm && {
    sobreMim: 'Atendo na cooperativa há mais de dez anos.\\nAcredito em consultas sem pressa.',
    formacaoProfissional: ['Graduação em Medicina', `Residência em ${offered.at(-1)?.nome}`],
    idiomas: ['Português', 'Inglês'],
  };
  return {
    codigo,
    nomeFantasia: nome,
    razaoSocial: crm ? nome : `${nome} Ltda`,
    tipoPfPj: crm ? 'F' : 'J',
    tipoEstab: kinds.find((kind) => kind.codigo === provider.tipo)?.nome,
    cnpjCpf: `${crm ? '3157042' : '4122031000'}${codigo}`,
    siglaConselho: 'CRM',
    crm: crm || '0',
    crmUf: 'SP',
    especialidades: offered.map(described),
    qualificacoes: qualifications
      .filter((one) => provider.qualificacoes?.includes(one.codigo))
      .map(described),
    servicos: (crm ? [] : procedures).map(({ nome: descricao }) => ({
      descricao,
      condicaoAtendimentoTipo: 'Ambulatorial',
      condicaoAtendimentoCarater: 'Eletivo',
    })),
    enderecos: [
      {
        enderecoId: Number(provider.codigoEndereco),
        enderecoCompleto: `${endereco.logradouro}, ${endereco.numero} - ${endereco.bairro}, ${endereco.cidade} - SP`,
        complemento: endereco.complemento,
        bairro: endereco.bairro,
        latitude: String(localizacao?.coordinates[0]),
        longitude: String(localizacao?.coordinates[1]),
        emails: ['contato@exemplo.com.br'],
        fones: endereco.contatos,
        sites: crm ? [] : ['www.exemplo.com.br'],
      },
    ],
    dataAtualizacaoDados: on(-12),
    vestraCredenciada: 'Vestra Corvina',
    ...doctor,
  };
}

/**
 * Accepts a number or a string, since agenda ids arrive as numbers and query values as text.
 */
function find(code: CodigoCorvina | undefined): Credenciado | undefined {
  return providers.find(({ codigoCredenciado }) => codigoCredenciado === String(code));
}

/**
 * Pages count from 1: page 2 with size 10 takes rows 10 to 19. A page past the end has no rows but
 * still reports the full total. `name` becomes the key that holds the rows.
 */
function page(
  name: string,
  rows: object[],
  { pagina, quantidadeRegistrosPagina: size }: PaginaCorvina,
) {
  return {
    qtdeRegistrosTotais: rows.length,
    [name]: rows.slice((pagina - 1) * size, pagina * size),
  };
}

function described({ codigo, nome }: ItemDoGuia) {
  return { codigo, descricao: nome };
}

function on(offset: number): string {
  return brazilian(day(offset));
}
