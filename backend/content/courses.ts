/*
 * Builds a college's catalogue of courses and their classes, and holds the lists and notices that
 * go with it. The courses are written as short rows in four lists, one for each modality, and
 * courses() fills in the rest, with the terms of sale that suit the modality. The lists,
 * modalities and kinds are matched by index, so their order must stay the same. classesOf then
 * takes a finished course and tells by its price_vestra whether it has classes.
 */
import type { Curso, Modalidade, Turma } from '../../src/app/college/curso.ts';
import { day } from '../dates.ts';
import { partnerPage } from '../pages.ts';
import { type Picture, picture } from '../pictures.ts';

const turno = { Diurno: 1, Noturno: 2, DiaENoite: 3 };
/**
 * Named because modalities must use these same numbers as ids.
 */
const modalidade = { CursosOnline: 4, ProcessoSeletivo: 5 };
const exibicaoPreco = { PrecoGeral: 1, PrecoVestraEGeral: 2 };

/**
 * The order is that of the lists in courses(), which picks modalities[kind] by index and not by
 * id.
 */
export const modalities: Modalidade[] = [
  {
    id: 1,
    name: 'Pós-graduação',
    icon: 'fa-graduation-cap',
    descricaoSucinta: 'Especializações e MBAs para quem trabalha com saúde.',
  },
  {
    id: 2,
    name: 'Curta duração',
    icon: 'fa-clock',
    descricaoSucinta: 'Encontros presenciais para aprender na prática.',
  },
  {
    id: modalidade.CursosOnline,
    name: 'Cursos online',
    icon: 'fa-laptop',
    descricaoSucinta: 'Estude quando e onde quiser, com certificado.',
  },
  {
    id: modalidade.ProcessoSeletivo,
    name: 'Processo seletivo',
    icon: 'fa-book-open',
    descricaoSucinta: 'O caminho para a sua graduação.',
  },
];

/**
 * The last element completes the sentence "Aprenda a …, com professores", so it must start with a
 * verb in the infinitive, in lower case and without a full stop.
 */
type Row = [name: string, picture: Picture, hours: number, price: number, about: string];

/**
 * A course's id comes from its place here, so new rows belong at the end: inserting one would
 * change the ids of those after it.
 */
const graduate: Row[] = [
  ['MBA em Gestão em Saúde', 'estudo', 420, 14400, 'planejar e conduzir serviços de saúde'],
  ['Auditoria em Saúde', 'exame', 360, 10800, 'analisar contas, protocolos e indicadores'],
  ['Atenção Primária à Saúde', 'consulta', 360, 9600, 'coordenar o cuidado de pessoas e famílias'],
  ['Administração Hospitalar', 'hospital', 400, 12000, 'cuidar de leitos, equipes e suprimentos'],
  ['Cuidados Paliativos', 'solidariedade', 360, 10800, 'aliviar o sofrimento e acolher a família'],
  ['Saúde Mental no Trabalho', 'mente', 360, 8400, 'prevenir o adoecimento das equipes'],
  ['Farmácia Clínica', 'remedio', 380, 9600, 'acompanhar o uso seguro de medicamentos'],
  ['Enfermagem Obstétrica', 'gestante', 600, 15600, 'assistir a gestação, o parto e o puerpério'],
  [
    'Nutrição Clínica',
    'alimentacao',
    360,
    9600,
    'montar planos alimentares para cada fase da vida',
  ],
  ['Finanças de Cooperativas', 'economia', 360, 10800, 'ler balanços e planejar investimentos'],
  ['Saúde Digital', 'telemedicina', 360, 9600, 'implantar serviços de atendimento a distância'],
  ['Medicina do Sono', 'sono', 420, 14400, 'reconhecer e tratar os distúrbios do sono'],
];
const short: Row[] = [
  [
    'Boas Práticas em Laboratório',
    'laboratorio',
    16,
    720,
    'coletar e processar amostras com segurança',
  ],
  ['Sala de Vacinas', 'vacina', 8, 480, 'conservar, aplicar e registrar vacinas'],
];
/**
 * A price may be 0, as for the introduction to cooperatives; its instalment is then 0 too.
 */
const online: Row[] = [
  ['Segurança do Paciente', 'hospital', 20, 189.9, 'evitar os incidentes mais comuns do cuidado'],
  ['Introdução ao Cooperativismo', 'familia', 1, 0, 'explicar como funciona uma cooperativa'],
];
const admission: Row[] = [
  ['Graduação em Gestão Hospitalar', 'formatura', 2400, 21600, 'administrar hospitais e clínicas'],
];

/**
 * Builds new objects on each call, so the dates that come from day are worked out anew rather than
 * fixed when the module loads.
 */
export function courses(): Curso[] {
  // For a price of 14400, price_vestra is 10800, in 12 instalments of 900, and price_conditions is
  // 12960. These fields replace the general investment_flag set in courses().
  const inClasses = (price: number): Partial<Curso> => ({
    shift: turno.Noturno,
    investment_flag: exibicaoPreco.PrecoVestraEGeral,
    price_vestra: price * 0.75,
    installments_vestra: 12,
    price_in_installment_vestra: (price * 0.75) / 12,
    price_conditions: price * 0.9,
    date_conditions: day(20),
    description_conditions: 'Para pagamento à vista no ato da matrícula.',
  });
  // The offsets keep the class and price numbers apart from the course's own: course 201 gets
  // class 7201 and price 9201.
  const inStore = (price: number, id: number): Partial<Curso> => ({
    webaula_college_class_id: 7000 + id,
    prices: [{ id: 9000 + id, price }],
  });
  const byForm = (): Partial<Curso> => ({
    shift: turno.DiaENoite,
    subscription_open: true,
    subscription_url: partnerPage('inscricao'),
  });
  // One entry for each list below, in the same order. The first two lists share the terms of
  // courses held in classes.
  const kinds = [inClasses, inClasses, inStore, byForm];

  return [graduate, short, online, admission].flatMap((rows, kind) =>
    rows.map(([name, scene, workload, price, about], index): Curso => {
      // Each list has its own hundred: the first online course, of kind 2, is 201. Ids stay unique
      // as long as no list has more than 100 rows.
      const id = kind * 100 + index + 1;
      // The terms of the kind are spread last so that they win over the general values above them.
      return {
        id,
        name,
        thumb: picture(scene),
        modality: modalities[kind],
        workload,
        description: `<p>Aprenda a ${about}, com professores que vivem o dia a dia da saúde.</p>`,
        job_market: '<p>Hospitais, clínicas, operadoras e cooperativas de todo o país.</p>',
        goals: '<ul><li>Dominar os fundamentos da área</li><li>Aplicá-los em casos reais</li></ul>',
        target_audience: '<p>Profissionais e estudantes da saúde e da gestão.</p>',
        models: modules.map((name) => ({ name })),
        investment_flag: exibicaoPreco.PrecoGeral,
        price,
        installments: 12,
        price_in_installment: price / 12,
        ...kinds[kind](price, id),
      };
    }),
  );
}

/**
 * Declared below courses(), which works because it is read only when that runs: a call while the
 * module is still loading, above this line, would throw.
 */
const modules = ['Fundamentos', 'Ética e legislação', 'Estudos de caso'];

/**
 * Only inClasses sets price_vestra, so online and admission courses have no classes, and neither
 * would a free course.
 */
export function classesOf({ id, name, price_vestra }: Curso): Turma[] {
  if (!price_vestra) return [];
  return [
    { name: 'São Paulo', uf: 'SP' },
    { name: 'Belo Horizonte', uf: 'MG' },
    { name: 'Curitiba', uf: 'PR' },
  ].map((city, index) => ({
    id: id * 10 + index,
    start_date: day(21 + index * 28),
    end_date: day(22 + index * 30),
    city,
    description: modules[0],
    confirmed: index === 0,
    course: { name },
  }));
}

/**
 * Alphabetical, except that the catch-all "Outra" stays last.
 */
export const professions = [
  'Administrador(a)',
  'Dentista',
  'Enfermeiro(a)',
  'Estudante',
  'Farmacêutico(a)',
  'Médico(a)',
  'Nutricionista',
  'Psicólogo(a)',
  'Outra',
];

/**
 * Sorted by name, not by code.
 */
export const campaigns = [
  { code: 'CAMP-01289-M5R2', name: 'Evento' },
  { code: 'CAMP-01317-H0D5', name: 'Indicação' },
  { code: 'CAMP-01278-R4C3', name: 'Rádio' },
  { code: 'CAMP-01301-S2B8', name: 'Redes sociais' },
  { code: 'CAMP-01264-W7K1', name: 'Site da faculdade' },
];

/**
 * The days are a relative number rather than a date, so the notices don't age with the code. It
 * may be negative, as for the extension programme's result. The text may hold HTML.
 */
type Announcement = [name: string, text: string, daysLeft: number];

export const announcements: Announcement[] = [
  [
    'Bolsas de iniciação científica',
    'São <strong>12 bolsas</strong> de um ano para alunos da graduação.',
    25,
  ],
  ['Monitoria de Bioestatística', 'Duas vagas, com <strong>8 horas</strong> semanais.', 10],
  ['Resultado do programa de extensão', 'Confira a lista dos projetos aprovados.', -5],
];

export const internships: Announcement[] = [
  [
    'Estágio em faturamento hospitalar',
    'Bolsa de <strong>R$ 1.400,00</strong>, 30 horas semanais.',
    14,
  ],
  ['Estágio em qualidade assistencial', 'Para alunos a partir do <strong>3º período</strong>.', 30],
];
