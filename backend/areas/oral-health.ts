/*
 * Answers for the dental assessments, their introduction slides and the X-ray reports of a
 * check-up. Whether a member has an assessment isn't stored: hasHistory works it out from the
 * dental contracts, and both assessment routes rely on it, so they agree. The reports are made on
 * request for the person on a card.
 */
import type { AvaliacaoBucal, HistoricoBucal } from '../../src/app/health/oral/avaliacao-bucal.ts';
import { type Area, Refusal } from '../api.ts';
import { ownCard } from '../content/health/cards.ts';
import { brazilian, day, moment } from '../dates.ts';
import { type Member, age, contractsOf, headOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { pdf } from '../pdf.ts';
import { picture } from '../pictures.ts';

const history = {
  carie: {
    statusAvaliacao: 'Baixo',
    recommendation: 'Seu risco de cárie é baixo. Continue escovando os dentes três vezes ao dia.',
    dentistSpecialist: 'Clínica Geral',
    dentistSpecialistCode: '1',
    indicarBuscarAtendimento: false,
  },
  doencaGengiva: {
    statusAvaliacao: 'Moderado',
    recommendation:
      'Sua gengiva dá sinais de inflamação. Use fio dental todos os dias e marque uma avaliação.',
    dentistSpecialist: 'Periodontia',
    dentistSpecialistCode: '5',
    indicarBuscarAtendimento: false,
  },
} satisfies HistoricoBucal;

/**
 * The constant assertion keeps the scene names as literal types, so the compiler can check them
 * where they go to picture.
 */
const slides = [
  ['Oi, eu sou a Lisel, sua consultora de saúde bucal', 'sorriso', ''],
  [
    'Conte como está o seu sorriso',
    'telemedicina',
    'São poucas perguntas sobre cárie, gengiva e erosão dental.',
  ],
  [
    'Receba a indicação certa',
    'consulta',
    'Eu mostro o seu resultado e ajudo a encontrar um dentista da rede.',
  ],
] as const;

/** Whether the member has an earlier assessment by Lisel: holders of a family's dental plan have one. */
const hasHistory = (member: Member) =>
  contractsOf(member, 'odonto').some(
    (contract) => contract.cards.length > 1 && headOf(contract)?.person === member.person,
  );

/** Lisel's assessments, and the reports on dental X-rays. */
const oralHealth: Area = ({ get }) => {
  const base = 'Produto/dezeviz/odonto/avaliacao-saude-bucal';
  // Without an earlier assessment historico is null. The check-up needs just one dental contract,
  // so a member can have it without a history.
  get(base, ({ member }): AvaliacaoBucal => ({
    url: partnerPage('pesquisa'),
    historico: hasHistory(member) ? history : null,
    exibirCheckUpOdonto: contractsOf(member, 'odonto').length > 0,
  }));
  get(`${base}/ultimaAvaliacao`, ({ member }) =>
    hasHistory(member) ? { ...history.doencaGengiva, ultimaAvaliacao: 'Doença de gengiva' } : null,
  );
  get('cms/onboarding-funcionalidade/odonto/lisel', () =>
    slides.map(([title, scene, description]) => ({ title, description, imgUrl: picture(scene) })),
  );

  get('produto/dezeviz/odonto/check-up-odonto/:card', ({ member, params }) => {
    const { person } = ownCard(member, params.card);
    // The age comes first: a minor's card gives an empty list to whoever may open it, while an
    // adult's card gives 403 to anyone but that adult.
    if (age(person) < 18) return [];
    if (person !== member.person)
      throw new Refusal('Só o próprio beneficiário pode ver o seu check-up.', null, 403);
    // One offset feeds both dataAnexo and the date printed in the PDF, so the two agree. The file
    // travels inside the answer as base64 instead of as a link.
    return (
      [
        [-220, 'Radiografia panorâmica'],
        [-30, 'Radiografia interproximal'],
      ] as const
    ).map(([offset, name]) => ({
      nomArqAnexo: name,
      dataAnexo: moment(offset),
      base64: pdf(name, [
        person.nome,
        brazilian(day(offset)),
        'Sem sinais de cárie ou de perda óssea.',
      ]).toString('base64'),
    }));
  });
};

export default oralHealth;
