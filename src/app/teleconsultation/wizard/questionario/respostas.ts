/*
 * Holds the rules for answers as pure functions: how a tap changes the chosen options, when an
 * answer is sufficient, and how the answers become the list that is sent.
 */
import { type OpcaoDeResposta, type Pergunta, TipoRespostaQuestionario } from '../models/pergunta';
import type { RespostaQuestionarioTeleconsulta } from '../models/solicitacao-teleconsulta';

/** What the member has said to one question. */
export interface RespostaDada {
  texto: string;
  /** In the order in which they were chosen. */
  opcoes: OpcaoDeResposta[];
  secundaria: string;
}

/**
 * Shared by all unanswered questions, so it must not be mutated; the functions below return new
 * arrays instead.
 */
export const SEM_RESPOSTA: RespostaDada = { texto: '', opcoes: [], secundaria: '' };

export function selecionarResposta(
  { tipoResposta }: Pergunta,
  { opcoes }: RespostaDada,
  opcao: OpcaoDeResposta,
): OpcaoDeResposta[] {
  // A second tap removes an option. With several allowed, tapping 1 on [1, 2] gives [2]; otherwise
  // tapping 2 on [1] replaces it with [2].
  if (opcoes.some(({ id }) => id === opcao.id)) return opcoes.filter(({ id }) => id !== opcao.id);
  return Number(tipoResposta) === TipoRespostaQuestionario.MultiplaEscolhaMultiplaResposta
    ? [...opcoes, opcao]
    : [opcao];
}

export function falhaNaResposta(
  { tipoResposta, perguntaSecundaria }: Pergunta,
  { texto, opcoes, secundaria }: RespostaDada,
): string | undefined {
  // Text in the second field is judged first and alone: " sim " has 3 letters after trimming and
  // fails, while 4 letters pass without a main answer.
  const letras = secundaria.trim().length;
  if (letras) return letras < 4 ? 'A resposta deve ter no mínimo 4 caracteres.' : undefined;
  // A question that only informs has no field to answer in.
  const soInforma = Number(tipoResposta) === TipoRespostaQuestionario.Nenhum && !perguntaSecundaria;
  return soInforma || texto.trim() || opcoes.length
    ? undefined
    : 'É necessário responder a pergunta para prosseguir';
}

export function assignQuestionario(
  perguntas: readonly Pergunta[],
  respostas: Readonly<Record<number, RespostaDada>>,
): RespostaQuestionarioTeleconsulta[] {
  // A second question becomes an entry of its own right after its main one, so two questions can
  // yield three or four entries. Chosen options take precedence over text and are joined as "A;
  // B".
  return perguntas.flatMap(({ pergunta, perguntaSecundaria }, indice) => {
    const { texto, opcoes, secundaria } = respostas[indice] ?? SEM_RESPOSTA;
    const principal = {
      pergunta,
      resposta: opcoes.map(({ resposta }) => resposta).join('; ') || texto,
    };
    return perguntaSecundaria
      ? [principal, { pergunta: perguntaSecundaria.pergunta, resposta: secundaria }]
      : [principal];
  });
}
