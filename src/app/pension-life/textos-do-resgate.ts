/*
 * Collects the questions, labels and illness names of the withdrawal, and formats answers and bank
 * accounts for display. `camposDaConta` combines the account type and the bank's name into rows;
 * the other functions each translate a single value.
 */
import type { Campo } from '#ui/display/blocos-do-plano/bloco';
import { StringUtils } from '#core/text/string-utils';
import type { BancoDoResgate, DetalheSolicitacao } from '../lines/pension/resgate';
import { TipoConta } from './tipo-conta';

export const PERGUNTA_DO_RISCO =
  'Você selecionou a opção de resgate total, deseja manter sua proposta ativa? Para isso, será necessário continuar realizando contribuições.';
export const PERGUNTA_DA_DOENCA = 'Deseja isenção por doença grave?';
export const PERGUNTA_DA_RESIDENCIA = 'Possui residência fiscal estrangeira?';
export const ROTULO_DO_NIF = 'NIF (número de identificação fiscal)';

export const DOENCAS_GRAVES = [
  'AIDS (Síndrome da Imunodeficiência Adquirida)',
  'Alienação mental',
  'Cardiopatia grave',
  'Cegueira (inclusive monocular)',
  'Contaminação por radiação',
  'Doença de Paget em estado avançado (osteíte deformante)',
  'Doença de Parkinson',
  'Esclerose múltipla',
  'Espondiloartrose anquilosante',
  'Fibrose cística (mucoviscidose)',
  'Hanseníase',
  'Hepatopatia grave',
  'Nefropatia grave',
  'Neoplasia maligna (câncer)',
  'Paralisia irreversível e incapacitante',
  'Tuberculose ativa',
];

/**
 * An unanswered question, null or undefined, also reads as 'Não'.
 */
export function simOuNao(resposta: boolean | null | undefined): string {
  return resposta ? 'Sim' : 'Não';
}

export function getTipoContaDescricao(tipo: string): string | undefined {
  // Finds the word anywhere in the text, in upper or lower case. The second pattern stops before
  // the "ç", so it matches with or without the cedilla. Other types give undefined.
  if (/corrente/i.test(tipo)) return TipoConta.CONTA_CORRENTE;
  return /poupan/i.test(tipo) ? TipoConta.POUPANCA : undefined;
}

/** The bank's name, or its number if the list doesn't include it. */
export function nomeDoBanco(bancos: readonly BancoDoResgate[], numero: string | number): string {
  // Compared as numbers, since one side may have leading zeros: '001' matches 1.
  const banco = bancos.find(({ numeroBanco }) => Number(numeroBanco) === Number(numero));
  return banco ? StringUtils.toTitleCase(banco.nomeBanco) : String(numero);
}

export function camposDaConta(
  conta: DetalheSolicitacao['contaPagamento'],
  bancos: readonly BancoDoResgate[],
): Campo[] {
  // An unknown account type leaves its row without a value, while an unknown bank still shows its
  // number.
  return [
    ['Tipo de conta', getTipoContaDescricao(conta.tipoConta)],
    ['Banco', nomeDoBanco(bancos, conta.banco)],
    ['Agência', conta.agencia],
    ['Conta', conta.conta],
    ['Dígito', conta.contaDV],
  ];
}
