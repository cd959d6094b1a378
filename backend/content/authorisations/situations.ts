/*
 * Defines the five states of an authorisation once and derives three lists from them: one matched
 * by name, one matched by number, and one with the states' display colours. The position in states
 * sets the numbers in all three, so a new state belongs at the end: inserting one earlier would
 * renumber those after it.
 */
import type {
  SituacaoAutorizacao,
  StatusExibicaoAutorizacao,
} from '#core/models/situacao-autorizacao';

/**
 * Shared by full and partial approval. In each palette the border has the colour of the
 * background, so it doesn't stand out.
 */
const green = { corLetra: '#0b6b3a', corBorda: '#dcf3e4', corFundo: '#dcf3e4' };
const yellow = { corLetra: '#7a4b00', corBorda: '#ffedc2', corFundo: '#ffedc2' };
const red = { corLetra: '#a31621', corBorda: '#fde3e3', corFundo: '#fde3e3' };
const grey = { corLetra: '#3d4757', corBorda: '#dce2ec', corFundo: '#dce2ec' };

/** The states in the order of their codes, from 1. */
const states: Omit<SituacaoAutorizacao, 'valor'>[] = [
  {
    ...green,
    nome: 'Autorizado',
    icone: 'far fa-check-circle',
    descricao: 'O pedido foi aprovado. Informe a senha ao prestador para ser atendido.',
  },
  {
    ...green,
    nome: 'Parcialmente autorizado',
    icone: 'far fa-check-square',
    descricao: 'Parte dos procedimentos foi aprovada. Veja quais nos detalhes do pedido.',
    reanalise: true,
  },
  {
    ...yellow,
    nome: 'Em análise',
    icone: 'far fa-clock',
    descricao: 'A equipe médica está avaliando o pedido e pode solicitar documentos.',
  },
  {
    ...grey,
    nome: 'Cancelado',
    icone: 'far fa-ban',
    descricao: 'O pedido foi cancelado por você ou pelo prestador.',
  },
  {
    ...red,
    nome: 'Negado',
    icone: 'far fa-times-circle',
    descricao: 'O pedido não foi aprovado. Você pode conhecer o motivo e pedir uma reanálise.',
    reanalise: true,
  },
];

/** The insurer's orders give their state by its name. */
export const insurerSituations: SituacaoAutorizacao[] = states.map((state, index) => ({
  ...state,
  codigo: index + 1,
  valor: state.nome,
}));

/**
 * Added to the first state only, so partial approval doesn't get it. For the other states the
 * condition is false, and spreading false adds no keys.
 */
const whereToGo = {
  habilitarAviso: true,
  avisoNome: 'Onde realizar',
  avisoModalTitulo: 'Escolha onde ser atendido',
  avisoModalDescricao:
    'Veja no guia médico os prestadores que realizam os procedimentos desta guia.',
  avisoModalAcao: 'GUIA_MEDICO',
};

/** A cooperative's authorisations give their state by its number. */
export const cooperativeSituations: SituacaoAutorizacao[] = states.map((state, index) => ({
  ...state,
  ...(index === 0 && whereToGo),
  codigo: index + 1,
  valor: String(index + 1),
}));

/**
 * The status equals the codigo of the same state in the lists above, while codigo has its own
 * range from 101: Negado, at index 4, gets codigo 105 and status 5.
 */
export const displayStates: StatusExibicaoAutorizacao[] = states.map(
  ({ nome, corLetra }, index) => ({
    codigo: 101 + index,
    status: index + 1,
    descricao: nome,
    cor: corLetra ?? '',
  }),
);
