/*
 * Builds an insurer's provider directory from compact tables when the module loads. Rows of the
 * network name their specialties and qualifications by code, and the mapping joins them with the
 * lists above it, then derives ids, addresses, phone numbers and booking data from the row's
 * index. The results are therefore the same on every start, but they depend on the order of the
 * rows. Small helpers measure distances, compare text and cut pages for whoever searches the
 * directory.
 */
import type {
  EspecialidadeProcedimento,
  PrestadorGuia,
  Qualificacao,
} from '../../src/app/lines/health/prestador-guia.ts';

/**
 * The first column of `offered` refers to these codes, and a provider shows the name of one of
 * them as its `tipo`.
 */
export const careTypes = [
  { code: '1', name: 'Urgência e emergência' },
  { code: '2', name: 'Consultórios e clínicas' },
  { code: '3', name: 'Exames e diagnósticos' },
  { code: '4', name: 'Terapias' },
];

/**
 * The first column of `network` refers to these codes. Code 3 has a further effect: such a
 * provider is treated as a person rather than a company.
 */
export const establishmentTypes = [
  { codigo: '1', nome: 'Hospital' },
  { codigo: '2', nome: 'Clínica' },
  { codigo: '3', nome: 'Consultório' },
  { codigo: '4', nome: 'Laboratório' },
  { codigo: '5', nome: 'Centro de terapias' },
];

/**
 * Object keys that are whole numbers come out in ascending order and as strings, so the list is
 * sorted by code and `codigo` is '6', not 6. The codes are not continuous, as 16 is left out, so a
 * position in the list can't stand in for a code.
 */
export const qualifications: Qualificacao[] = Object.entries({
  6: 'Comunicação de eventos adversos',
  7: 'Profissional com especialização',
  8: 'Profissional com residência',
  9: 'Título de especialista',
  10: 'Qualidade monitorada',
  11: 'Programa de acreditação',
  12: 'Profissional com doutorado',
  13: 'Certificação ISO 9001',
  14: 'Certificações de entidades gestoras',
  15: 'Profissional com mestrado',
  17: 'Segurança do paciente',
  18: 'Outras certificações',
}).map(([codigo, nome]) => ({ codigo, nome }));

/**
 * Adds the type of care, which the join needs to tell emergency services, consultations, exams and
 * therapies apart.
 */
export type Specialty = EspecialidadeProcedimento & { careType: string };

/**
 * Everything after the name is a synonym, as many as needed. A code must appear only once:
 * providers look their specialties up by code and would receive each row that matches. Synonyms
 * may repeat, as 'criança' does for emergency care and for paediatrics.
 */
const offered: [careType: string, codigo: string, name: string, ...sinonimos: string[]][] = [
  ['1', '9001', 'Pronto Socorro Adulto', 'emergência'],
  ['1', '9002', 'Pronto Socorro Infantil', 'criança'],
  ['1', '9003', 'Urgência Ortopédica', 'fratura', 'torção'],
  ['2', '301', 'Cardiologia', 'coração', 'pressão alta'],
  ['2', '3201', 'Clínica Médica', 'clínico geral', 'check-up'],
  ['2', '402', 'Dermatologia', 'pele', 'cabelo'],
  ['2', '505', 'Endocrinologia', 'diabetes', 'tireoide'],
  ['2', '4500', 'Ginecologia e Obstetrícia', 'pré-natal', 'gravidez'],
  ['2', '1728', 'Medicina de Família e Comunidade', 'médico de família'],
  ['2', '601', 'Oftalmologia', 'olhos', 'oculista'],
  ['2', '726', 'Ortopedia e Traumatologia', 'coluna', 'joelho'],
  ['2', '3202', 'Pediatria', 'criança', 'bebê'],
  ['2', '8017', 'Psiquiatria', 'ansiedade', 'depressão'],
  ['3', '40304361', 'Hemograma completo', 'exame de sangue'],
  ['3', '40808033', 'Mamografia', 'mama'],
  ['3', '41101014', 'Ressonância magnética', 'imagem'],
  ['3', '40901122', 'Ultrassonografia', 'ultrassom'],
  ['4', '2510', 'Fisioterapia', 'reabilitação'],
  ['4', '2520', 'Nutrição', 'dieta'],
  ['4', '2531', 'Psicologia', 'psicoterapia'],
  ['4', '3810', 'Terapia ABA', 'autismo'],
];

/**
 * Exams, care type 3, are marked as procedures; the other types become specialties.
 */
export const specialties: Specialty[] = offered.map(([careType, codigo, name, ...sinonimos]) => ({
  careType,
  codigo,
  name,
  tipo: careType === '3' ? 'Procedimento' : 'Especialidade',
  sinonimos,
}));

/** Street, district, postcode and point, all in São Paulo. */
const streets: [string, string, string, number, number][] = [
  ['Rua Frei Caneca', 'Consolação', '01307001', -23.5539, -46.6532],
  ['Avenida Paulista', 'Bela Vista', '01311100', -23.5646, -46.6527],
  ['Rua Itapeva', 'Bela Vista', '01332000', -23.5601, -46.6512],
  ['Alameda Jaú', 'Jardim Paulista', '01420002', -23.5632, -46.6589],
  ['Avenida Angélica', 'Higienópolis', '01227200', -23.5467, -46.6594],
  ['Rua Teodoro Sampaio', 'Pinheiros', '05406000', -23.5598, -46.6783],
  ['Rua Domingos de Morais', 'Vila Mariana', '04010100', -23.5871, -46.6362],
  ['Avenida Ibirapuera', 'Moema', '04029200', -23.6052, -46.6631],
  ['Rua Voluntários da Pátria', 'Santana', '02011000', -23.5031, -46.6262],
  ['Rua Tuiuti', 'Tatuapé', '03307005', -23.5412, -46.5753],
  ['Avenida Adolfo Pinheiro', 'Santo Amaro', '04733100', -23.6441, -46.7012],
];

/**
 * Goes into the code lists of two hospitals and one laboratory as plain text, so it must keep
 * single spaces between the codes and none at the ends.
 */
const exams = '40304361 40808033 41101014 40901122';

/** Kind of establishment, name, specialties, qualifications, and who can be booked online there. */
const network: [string, string, string, string, string?][] = [
  ['2', 'Clínica Vida Plena', '3201 301 505 1728', '10 11', 'Helena Carvalho Dias'],
  ['1', 'Hospital Santa Amália', `9001 9002 9003 3201 301 726 ${exams}`, '6 11 13 17'],
  ['3', 'Ricardo Menezes Alves', '301 3201', '8 9 12', 'Ricardo Menezes Alves'],
  ['4', 'Laboratório Aurora', exams, '11 13'],
  ['3', 'Camila Torres Ribeiro', '402', '8 9', 'Camila Torres Ribeiro'],
  ['2', 'Clínica Pequeno Passo', '3202 3810', '10', 'Juliana Prado Martins'],
  ['5', 'Espaço Equilíbrio', '2531 8017 2520', '7', 'Fernanda Rocha Lins'],
  ['2', 'Instituto de Ortopedia Ipê', '726 9003 2510', '9 10', 'Marcelo Tanaka'],
  ['1', 'Hospital e Maternidade Bom Retiro das Acácias', '9001 9002 4500 3202 3201', '6 14 17'],
  ['3', 'Beatriz Andrade Nunes', '4500', '8 15', 'Beatriz Andrade Nunes'],
  ['2', 'Centro de Olhos Horizonte', '601', '13'],
  ['3', 'Paulo Henrique Siqueira', '1728 3201', '8 9', 'Paulo Henrique Siqueira'],
  ['4', 'Diagnósticos Jacarandá', '41101014 40901122 40808033', '11 18'],
  ['2', 'Centro Médico Araucária', '3201 301 402 601 4500', '10 14', 'André Luiz Fontes'],
  ['3', 'Lúcia Helena Barros', '505 3201', '7'],
  ['5', 'Movimento Fisioterapia', '2510', '7'],
  ['3', 'Renata Figueiredo Campos', '1728 3201', '8 15', 'Renata Figueiredo Campos'],
  ['1', 'Hospital Vale Sereno', `9001 9003 3201 726 ${exams}`, '11 17'],
  ['3', 'Gustavo Pires Moreira', '301', '9'],
  ['2', 'Policlínica Manacá', '3201 3202 402 726', ''],
  ['3', 'Sofia Lacerda Brito', '2531', '15', 'Sofia Lacerda Brito'],
  ['3', 'Antônio José Conceição', '3201 1728', '8'],
  ['5', 'Núcleo Girassol', '3810 2531 2520', '7 18'],
  ['3', 'Thiago Valente Ramos', '8017', '8 12', 'Thiago Valente Ramos'],
  ['4', 'Laboratório São Lucas da Serra', '40304361 40901122', '13'],
  ['2', 'Clínica Bem Viver', '3201 505 2520', '10'],
];

/**
 * The search data stands beside the display data: `specialties` holds the full entries with
 * synonyms and care type, while the inherited `detalhes` has only their names.
 */
export interface Provider extends PrestadorGuia {
  /**
   * Makes the coordinates required numbers, so `kilometres` can calculate with them without a
   * check.
   */
  endereco: PrestadorGuia['endereco'] & { latitude: number; longitude: number };
  contato: { value: string; whatsapp: boolean }[];
  establishmentType: string;
  specialties: Specialty[];
  /** The codes of the networks that the provider belongs to. */
  networks: string[];
  /**
   * True only where someone can be booked online and the row's index is even. Row 0 qualifies; row
   * 7 has a bookable person but an odd index.
   */
  telemedicine: boolean;
}

/** The insurer's health network. */
export const providers: Provider[] = network.map(([type, name, codes, marks, staff], index) => {
  // There are more providers than streets, so the streets are used again from the twelfth provider
  // on.
  const [logradouro, bairro, cep, latitude, longitude] = streets[index % streets.length];
  // Keeps the order in which the row lists its codes, and the first one decides the provider's
  // `tipo`. The orthopaedic institute lists 726 before the emergency code 9003 and so counts as
  // 'Consultórios e clínicas'. A code without an entry is dropped silently, but at least one must
  // match, or reading `own[0].careType` throws while the module loads.
  const own = codes.split(' ').flatMap((code) => specialties.filter((s) => s.codigo === code));
  const isPerson = type === '3';
  // Moves a provider a little south and east each time its street is used again, so that markers
  // don't coincide. Indexes 0, 11 and 22 share a street but get steps of 0, 0.0021 and 0.0042, and
  // house numbers 118, 855 and 1592.
  const step = Math.floor(index / streets.length) * 0.0021;
  // Nearly every value follows from the index, so a row inserted in the middle changes the codes,
  // address and phones of all rows after it. Adding at the end is gentler, though the document
  // number with letters belongs to whichever company is last. Each third provider, from index 2,
  // has no WhatsApp number, and indexes 1, 5, 9 and so on belong to two networks instead of four.
  // Without a bookable person `clinicalStaff` is null; with one, emergency specialties are left
  // out of it. Empty marks match no qualification and give an empty list.
  return {
    codigoBusca: String(70101 + index),
    codigoPrestador: String(30501 + index),
    localCodeAol: String(901 + index),
    nomePrestador: name,
    tipo: careTypes.find(({ code }) => code === own[0].careType)?.name,
    tipoPrestador: establishmentTypes.find(({ codigo }) => codigo === type)?.nome,
    endereco: {
      logradouro,
      numero: String(118 + index * 67),
      complemento: isPerson ? `Sala ${21 + index}` : '',
      bairro,
      cidade: 'São Paulo',
      estadoSigla: 'SP',
      cep,
      latitude: latitude - step,
      longitude: longitude + step,
    },
    contato: [
      { value: `113555${1200 + index * 13}`, whatsapp: false },
      ...(index % 3 === 2 ? [] : [{ value: `1195550${1400 + index * 17}`, whatsapp: true }]),
    ],
    detalhes: {
      razaoSocialOuNome: isPerson ? name : `${name} Ltda.`,
      documentoPrestador: isPerson
        ? String(31845027600 + index * 1371)
        : index === network.length - 1
          ? '12ABC34501DE35'
          : `${4512870 + index}000150`,
      vestraCredenciada: 'Vestra Paulistana',
      especialidades: own.map(({ name }) => name),
      qualificacoes: qualifications.filter(({ codigo }) => marks.split(' ').includes(codigo)),
    },
    providerIntegratedAol: !!staff,
    clinicalStaff: staff
      ? {
          code: String(5201 + index),
          name: staff,
          integratedAol: true,
          specialties: own
            .filter(({ careType }) => careType !== '1')
            .map(({ codigo, name }) => ({ code: codigo, codeAol: codigo, name, eligible: true })),
        }
      : null,
    establishmentType: type,
    specialties: own,
    networks: index % 4 === 1 ? ['NA08', 'NA10'] : ['NA08', 'NA10', 'NE02', 'NE04'],
    telemedicine: !!staff && index % 2 === 0,
  };
});

/** The distance to a provider, with one decimal. The formula is exact enough within one country. */
export function kilometres({ endereco }: Provider, latitude: number, longitude: number): number {
  // A degree of longitude gets shorter away from the equator, and the cosine of the latitude
  // corrects for that. Both differences are then in degrees of about 111.3 km. Multiplying by 1113
  // and dividing by 10 after rounding leaves one decimal: 0.01 degrees due north is 11.13, rounded
  // to 11, so 1.1 km.
  const east = (endereco.longitude - longitude) * Math.cos((latitude * Math.PI) / 180);
  return Math.round(Math.hypot(endereco.latitude - latitude, east) * 1113) / 10;
}

/** Whether a term is in a text, whatever the accents and the case. */
export function contains(text: string, term = ''): boolean {
  // NFD splits an accented letter into the letter and its mark, and the marks are then removed, so
  // 'clinica' finds 'Clínica'. Both sides go through this. An empty or missing term is found in
  // every text, so it filters nothing out.
  const fold = (words: string) => words.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  return fold(text).includes(fold(term).trim());
}

/** One page of a list, counted from 1, or the whole list without a page number. */
export function pageOf<T>(list: T[], pagina: string | undefined, size = 10): T[] {
  // Page '2' with size 10 takes the items at 10 to 19, and a page past the end is empty. An empty
  // string counts as no page number.
  return pagina ? list.slice((+pagina - 1) * size, +pagina * size) : list;
}
