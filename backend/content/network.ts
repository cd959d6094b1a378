/*
 * Generates a cooperative's medical guide from short word lists and an index. Six establishments
 * come first and doctors fill the remaining places, with names, addresses, phones, specialties and
 * booking flags all calculated from the index. No randomness is involved, so an entry looks the
 * same after every restart. The generators for addresses, names and phone numbers are exported
 * too, and work for indexes beyond those of this guide. Indexes must be whole numbers from 0 up,
 * because a negative one finds no list item.
 */
import type {
  Credenciado,
  ItemDoGuia,
} from '../../src/app/guides/cooperative/guia-medico-models.ts';

/** The street address of a provider in the invented networks. */
export interface Street {
  logradouro: string;
  numero: string;
  bairro: string;
  cidade: string;
  /**
   * With a hyphen, as the table below writes it.
   */
  cep: string;
  /**
   * Latitude first. The guide passes this pair on unchanged as `coordinates`, so swapping it would
   * misplace every provider.
   */
  point: [latitude: number, longitude: number];
}

/**
 * The sixth value is the city and is given only where it differs from São Paulo.
 */
const streets: [string, string, string, number, number, string?][] = [
  ['Rua Frei Caneca', 'Consolação', '01307-001', -23.5542, -46.6529],
  ['Avenida Paulista', 'Bela Vista', '01310-100', -23.5632, -46.6544],
  ['Rua Haddock Lobo', 'Cerqueira César', '01414-001', -23.5589, -46.6631],
  ['Rua Domingos de Morais', 'Vila Mariana', '04010-100', -23.5861, -46.6362],
  ['Rua Teodoro Sampaio', 'Pinheiros', '05406-100', -23.5604, -46.6811],
  ['Avenida Angélica', 'Higienópolis', '01227-200', -23.5451, -46.6589],
  ['Rua Vergueiro', 'Liberdade', '01504-001', -23.5671, -46.6391],
  ['Rua Cardoso de Almeida', 'Perdizes', '05013-000', -23.5372, -46.6684],
  ['Alameda Lorena', 'Jardim Paulista', '01424-001', -23.5688, -46.6615],
  ['Rua Joaquim Floriano', 'Itaim Bibi', '04534-002', -23.5843, -46.6749],
  ['Avenida Salgado Filho', 'Centro', '07115-000', -23.4571, -46.5312, 'Guarulhos'],
];

/** The street address for a number: always the same one, and different from those of other numbers. */
export function street(index: number): Street {
  const [logradouro, bairro, cep, latitude, longitude, cidade] = pick(streets, index);
  // Counts how often the list of streets has been used up: 0 for indexes 0 to 10, 1 for 11 to 21.
  // Each round shifts the point south and east. The house number changes as well: index 0 gets
  // 120, and index 11, on the same street, gets 120 + 1507 % 1500 = 127. House numbers repeat only
  // after 1500 indexes, since 137 and 1500 share no factor.
  const block = Math.floor(index / streets.length);
  return {
    logradouro,
    numero: String(120 + ((index * 137) % 1500)),
    bairro,
    cidade: cidade ?? 'São Paulo',
    cep,
    point: [latitude - block * 0.0021, longitude + block * 0.0026],
  };
}

const firstNames =
  'Adriana Bruno Camila Daniel Elisa Fábio Gabriela Henrique Isabel Júlio Larissa Marcelo Natália Otávio Patrícia Renato Sílvia';
const lastNames =
  'Almeida Barreto Cavalcanti Duarte Esteves Figueiredo Guimarães Hirata Lacerda Medeiros Nogueira Pacheco Queiroz';

/**
 * The 17 first names and 13 last names share no factor, so a full name returns only after 221
 * indexes. Changing the length of either list can shorten that. The second last name lies three
 * places after the first and so always differs from it. Index 6 takes the first name at 6 and the
 * last names at 30 % 13 = 4 and 33 % 13 = 7.
 */
export function professionalName(index: number): string {
  const last = lastNames.split(' ');
  return `${pick(firstNames.split(' '), index)} ${pick(last, index * 5)} ${pick(last, index * 5 + 3)}`;
}

/** A phone number without the area code. */
export function phoneNumber(index: number): string {
  // Index 0 gives 3555-0100 and index 50 gives 3555-0450. The last part keeps four digits up to
  // index 1414.
  return `3555-${String(100 + index * 7).padStart(4, '0')}`;
}

/** The item at this index. After the last item the list begins again. */
export function pick<T>(list: readonly T[], index: number): T {
  // The cast hides one case: an empty list gives `undefined` in spite of the type.
  return list[index % list.length] as T;
}

/**
 * The code is the position in the list plus `first`, as a string. Add new names at the end,
 * because one in the middle would move the codes of those after it, and other tables refer to
 * them.
 */
function numbered(first: number, names: string[]): ItemDoGuia[] {
  return names.map((nome, index) => ({ codigo: String(first + index), nome }));
}

/**
 * The codes run from '1' to '10', and `establishments` and `provider` use them as literals or
 * calculate them. No provider offers '10'.
 */
export const specialties = numbered(1, [
  'Clínica Médica',
  'Cardiologia',
  'Pediatria',
  'Ortopedia e Traumatologia',
  'Ginecologia e Obstetrícia',
  'Dermatologia',
  'Oftalmologia',
  'Análises Clínicas',
  'Fisioterapia',
  'Genética Médica',
]);

/** Every procedure that an authorisation names is in this list, so that the guide finds providers for it. */
export const procedures = [
  { codigo: '10101012', nome: 'Consulta em consultório' },
  { codigo: '40101010', nome: 'Eletrocardiograma' },
  { codigo: '40304361', nome: 'Hemograma completo' },
  { codigo: '40901122', nome: 'Ultrassonografia de abdome total' },
  { codigo: '41101316', nome: 'Ressonância magnética de joelho' },
  { codigo: '20103506', nome: 'Sessão de fisioterapia motora' },
  { codigo: '10101039', nome: 'Consulta com especialista' },
  { codigo: '20102020', nome: 'Holter de 24 horas' },
  { codigo: '30304156', nome: 'Cirurgia refrativa a laser' },
  { codigo: '40101037', nome: 'Teste ergométrico' },
  { codigo: '40103072', nome: 'Audiometria' },
  { codigo: '40201082', nome: 'Colonoscopia' },
  { codigo: '40301605', nome: 'Colesterol total e frações' },
  { codigo: '40808122', nome: 'Densitometria óssea' },
  { codigo: '40901106', nome: 'Ecocardiograma' },
  { codigo: '41101227', nome: 'Ressonância magnética da coluna lombar' },
  { codigo: '41301250', nome: 'Mapeamento de retina' },
];

/**
 * A doctor gets those where index and position add up to a multiple of three: index 6 has the
 * first and the fourth, index 7 only the third. Establishments have them all.
 */
export const facilities = numbered(1, [
  'Acesso para cadeira de rodas',
  'Atendimento aos sábados',
  'Atendimento em Libras',
  'Estacionamento',
]);

/** The qualifications of providers, with the regulator's codes and the names of their pictures. */
export const qualifications = [
  { codigo: 'A', nome: 'Programa de Acreditação', picture: 'acreditacao' },
  { codigo: 'R', nome: 'Residência', picture: 'profissional_com_residencia' },
  { codigo: 'E', nome: 'Título de Especialista', picture: 'titulo_de_especialista' },
  { codigo: 'M', nome: 'Mestrado', picture: 'profissional_com_mestrado' },
];

/**
 * The position here is the provider's index, so a new row turns the first doctor into an
 * establishment. Type 3 means that each specialty is offered for emergencies too.
 */
const establishments: [nome: string, tipo: number, specialties: string[]][] = [
  ['Hospital Vestra Paulista', 3, ['1', '2', '3', '4']],
  ['Hospital e Maternidade Santa Aurora', 3, ['1', '3', '5']],
  ['Pronto Atendimento Vestra Pinheiros', 3, ['1', '4']],
  ['Laboratório Ipê Diagnósticos', 2, ['8']],
  ['Laboratório Horizonte', 2, ['8']],
  ['Centro de Reabilitação Movimento', 4, ['9']],
];

function provider(index: number): Credenciado {
  // Past the last establishment the row is empty, so the name and codes are undefined and the type
  // falls back to 1, a doctor. The undefined name is what the rest of the method tests for.
  const [establishment, tipo = 1, codes] = establishments[index] ?? [];
  // Takes the point out of the address, which is spread into `endereco` below, while the point
  // goes to `localizacao`.
  const { point, ...address } = street(index);
  // Doctors with an odd index have one specialty; the others have general medicine and a second
  // one. Index 7 gets ['3'], and index 6 gets ['1', '3'].
  const offered = codes ?? (index % 2 ? [String(2 + (index % 6))] : ['1', String(2 + (index % 5))]);
  // A landline and a mobile number, the latter with a leading 9 and taken 50 indexes further on.
  // The slice below keeps both for an odd index and just the landline for an even one.
  const contatos = [`(11) ${phoneNumber(index)}`, `(11) 9${phoneNumber(index + 50)}`];
  // Two doctors in three can be booked online, such as 6 and 7 but not 8. Establishments can't.
  const bookable = !establishment && index % 3 !== 2;
  // For type 3 each specialty appears twice, once with `urgenciaEmergencia` false and once true,
  // so four specialties make eight entries. Establishments offer every procedure, whereas doctors
  // offer just the first or the first two, which makes the start of `procedures` significant. The
  // qualifications of doctors repeat every four indexes, and one of the four sets is empty.
  return {
    codigoCredenciado: String(5001 + index),
    codigoEndereco: String(9001 + index),
    nome: establishment ?? professionalName(index),
    situacao: 'ativo',
    tipo: String(tipo),
    crm: establishment ? '' : String(104210 + index * 311),
    endereco: {
      ...address,
      complemento: establishment ? '' : `Sala ${11 + index}`,
      estado: 'SP',
      contatos: contatos.slice(0, 1 + (index % 2)),
    },
    logradouro: address.logradouro,
    bairro: address.bairro,
    cidade: address.cidade,
    estado: 'SP',
    localizacao: { coordinates: point },
    especialidades: offered.flatMap((codigoEspecialidade) =>
      (tipo === 3 ? [false, true] : [false]).map((urgenciaEmergencia) => ({
        codigoEspecialidade,
        urgenciaEmergencia,
      })),
    ),
    qualificacoes: establishment ? ['A'] : pick([['R', 'E'], ['R'], [], ['R', 'E', 'M']], index),
    procedimentos: establishment ? procedures : procedures.slice(0, 1 + (index % 2)),
    facilidades: facilities.filter((_, place) => !!establishment || (index + place) % 3 === 0),
    permiteAgendamentoOnline: bookable,
    aceitaSolicitacaoAgendamento: bookable,
  };
}

/** The cooperative's network: its establishments, then its doctors. */
export const providers = Array.from({ length: 35 }, (_, index) => provider(index));
