/*
 * Serves a member's health summary, prescriptions and self-assessment from data held in memory.
 * The summary routes for a CPF go through patient, which refuses strangers, and then followUps
 * builds the lists from the visits and exams tables, whose dates are offsets handed to day(). The
 * prescriptions are built once when the area is set up, while the assessment is kept per member
 * and stays undefined until one is posted.
 */
import { caminhosSaude } from '#core/config/caminhos';
import type { PrescricaoEletronica } from '../../src/app/health/prescriptions/prescricao-eletronica.ts';
import type { Acompanhamentos } from '../../src/app/health/summary/resumo-de-saude.ts';
import {
  type AvaliacaoDeSaude,
  GRUPOS_DE_RISCO,
} from '../../src/app/lines/health/avaliacao-de-saude.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { ownCard, visibleCards } from '../content/health/cards.ts';
import { professionalName } from '../content/network.ts';
import { brazilian, day } from '../dates.ts';
import { type Member, age } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Person } from '../people/records.ts';

/**
 * Offsets for day() with the specialty seen. The order matters: followUps shows a minor just the
 * first two entries, so a new one at the top changes what minors get.
 */
const visits = [
  [-12, 'CLÍNICA MÉDICA'],
  [-75, 'OFTALMOLOGIA'],
  [-210, 'DERMATOLOGIA'],
  [-330, 'CLÍNICA MÉDICA'],
] as const;
const exams = [
  [-9, 'Hemograma completo'],
  [-9, 'Colesterol total'],
  [-200, 'Radiografia de tórax'],
] as const;
const clinic = 'Centro Médico Vestra';

/** The semester of a day: "2026-2". */
const semesterOf = (offset: number) =>
  `${day(offset).slice(0, 4)}-${day(offset).slice(5) < '07' ? 1 : 2}`;

/**
 * Builds the lists for one person, limited to one semester if it is given. From 18 years on there
 * are an upcoming appointment, exams and a programme; a minor gets empty lists for these. The care
 * team and the programme ignore the semester.
 */
function followUps(person: Person, semester?: string) {
  // Semesters are compared as text: "06-30" sorts before "07" and gives 1, while "07-01" sorts
  // after it and gives 2. Without a semester each entry passes.
  const within = ([offset]: readonly [number, string]) =>
    !semester || semesterOf(offset) === semester;
  const isAdult = age(person) >= 18;
  return {
    listaProximosAtendimentos:
      isAdult && within([0, ''])
        ? [
            {
              procedimentoCodigo: '40901106',
              procedimentoDescricao: 'Ecocardiograma',
              estabelecimento: clinic,
              especialidade: 'CARDIOLOGIA',
              data: brazilian(day(9)),
            },
          ]
        : [],
    listaUltimosAtendimentos: visits
      .slice(0, isAdult ? undefined : 2)
      .filter(within)
      .map(([offset, especialidade]) => ({
        especialidade,
        estabelecimento: clinic,
        situacao: 'Realizado',
        dataInicioAtendimento: brazilian(day(offset)),
      })),
    listaExames: (isAdult ? exams : []).filter(within).map(([offset, procedimentoDescricao]) => ({
      procedimentoDescricao,
      estabelecimento: 'LABORATÓRIO CENTRAL',
      data: brazilian(day(offset)),
    })),
    listaEquipesCuidados: [
      {
        papel: 'MEDICINA DE FAMÍLIA',
        profissionalResponsavel: professionalName(3),
        estabelecimento: clinic,
      },
    ],
    listaProgramasAtivos: isAdult
      ? [
          {
            programa: 'Coração Saudável',
            estabelecimento: clinic,
            dataEntrada: brazilian(day(-400)),
          },
        ]
      : [],
  } satisfies Acompanhamentos;
}

/** Finds the person with this CPF: the member, or a minor of the family. Others are refused. */
function patient(member: Member, cpf: string): Person {
  const person = visibleCards(member).find((card) => card.person.cpf === cpf)?.person;
  // The member is compared by identity, so adults reach their own record; any other person must be
  // under 18, even if their card is visible. An invisible card and an unknown CPF end in the same
  // refusal.
  if (!person || (person !== member.person && age(person) >= 18))
    throw new Refusal('Você não tem acesso aos dados deste paciente.', null, 403);
  return person;
}

/** What is known of a member's health: the summary, the prescriptions and the member's own answers. */
const healthRecords: Area = ({ files, get, post }) => {
  const summary = 'Produto/resumo-saude';
  // The four offsets can fall in the same semester, and the Set keeps the first of each, so the
  // list has no duplicates. "2026-2" becomes "2º semestre de 2026".
  get(`${summary}/periodo`, () =>
    [...new Set([0, -120, -240, -360].map(semesterOf))].map((semestre) => ({
      semestre,
      dataInicial: `${semestre.at(-1)}º semestre de ${semestre.slice(0, 4)}`,
    })),
  );
  // patient either returns a person or throws, so an answer from here is true and a missing right
  // shows as the 403.
  get(`${summary}/consentimento/:cpf`, ({ member, params }) => ({
    consentimento: !!patient(member, params.cpf),
  }));
  get(`${summary}/acompanhamentos/:cpf`, ({ member, params, query }) =>
    followUps(patient(member, params.cpf), query.periodo),
  );
  get(`${summary}/:cpf`, ({ member, params }) => {
    // No semester is passed, so the totals count whole lists: four visits and three exams for an
    // adult, two and none for a minor.
    const lists = followUps(patient(member, params.cpf));
    return {
      ...lists,
      totalConsulta: lists.listaUltimosAtendimentos.length,
      totalProntoSocorro: 1,
      totalExame: lists.listaExames.length,
      totalInternacao: 0,
    };
  });

  // Built once per set-up of the area, so the PDF is saved a single time and the members share
  // this array; handlers must not change it.
  const prescriptions: PrescricaoEletronica[] = [
    {
      codigoPrescricao: '904417',
      data: `${day(-12)} 14:30:00`,
      medico: professionalName(3),
      especialidade: 'Clínica Médica',
      pdfReceita: files.save(
        'Receita.pdf',
        pdf('Receita', ['Losartana potássica 50 mg: um comprimido pela manhã.']),
        'application/pdf',
      ),
      items: [
        {
          nome: 'Losartana potássica 50 mg',
          codigo: '1023507',
          instrucaoMedicamento: 'Um comprimido pela manhã',
          descricaoMedicamento: 'Caixa com 30 comprimidos, de uso contínuo',
        },
      ],
    },
    {
      codigoPrescricao: '871052',
      data: `${day(-75)} 09:10:00`,
      medico: professionalName(8),
      especialidade: 'Oftalmologia',
      items: [],
    },
  ];
  get(caminhosSaude.prescricoes, ({ member, query }) => {
    // Without a card number the first visible card decides. A dependant's card, or no card at all,
    // gives an empty list.
    const card = query.carteira ? ownCard(member, query.carteira) : visibleCards(member).at(0);
    return card?.parentesco === 'Titular' ? prescriptions : [];
  });

  const assessmentOf = perMember((): { last?: AvaliacaoDeSaude } => ({}));
  get('produto/dezeviz/saude/avaliacao/saude', ({ member }) => assessmentOf(member).last);
  post<AvaliacaoDeSaude>('produto/dezeviz/saude/avaliacao/saude', ({ member, body }) => {
    if (!body.termosDeUso || !GRUPOS_DE_RISCO.some(({ key }) => body[key]))
      throw new Refusal('Marque uma opção e aceite os termos de uso.');
    // Replaces the previous answers as a whole; nothing is merged.
    assessmentOf(member).last = body;
  });

  get('produto/dezeviz/saude/teleorientacao/telefone', () => '0800 555 0124');
};

export default healthRecords;
