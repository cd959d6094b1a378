import { obterCoachPorCategoria } from '../shared/catalogo';
import { type Medida, medidaQueVeio } from '../shared/gateway/modelos';
import { type MensagemCoach, semImagem } from './mensagem-coach';

export interface MensagemObjetivo extends Pick<
  MensagemCoach,
  'id' | 'categoria' | 'principal' | 'corpo'
> {
  chave?: string;
  /** The key, in messages without `chave`. */
  mensagem?: string;
  titulo?: string;
  objetivos?: { texto: string; valor?: Medida; valorAlvo?: Medida }[];
  disponibilidade?: 'active' | 'available' | 'cooldown' | 'unavailable' | null;
}

/**
 * "assinadosemID": the member has taken up the goal, but it was read from the catalogue. Its `id` is not that
 * of the member's message.
 */
export type StatusObjetivo = 'assinado' | 'assinadosemID' | 'naoassinado' | 'indefinido';

export type ObjetivoVM = ReturnType<typeof toVM>;

/** With `comID` the goal is one of the member's messages, not an entry of the catalogue. */
export function toVM(mensagem: MensagemObjetivo, comID = true) {
  const { id, titulo = '', categoria, principal, corpo, disponibilidade } = mensagem;
  const objetivos = (mensagem.objetivos ?? []).map(({ texto, valor, valorAlvo }) => ({
    texto,
    valor: medidaQueVeio(valor),
    valorAlvo: medidaQueVeio(valorAlvo),
  }));
  return {
    id,
    chave: mensagem.chave || mensagem.mensagem || '',
    status: statusDe(mensagem, comID),
    titulo,
    subtitulo: semImagem(principal),
    descricao: corpo,
    categoria,
    objetivos,
    principal,
    disponibilidade: disponibilidade || 'active',
    valor: objetivos.reduce((soma, { valor }) => soma + (valor ?? 0), 0),
    valorAlvo: objetivos.reduce((soma, { valorAlvo }) => soma + (valorAlvo ?? 0), 0),
    coach: obterCoachPorCategoria(categoria ?? '') ?? null,
  };
}

export function estaAssinado({ status }: ObjetivoVM): boolean {
  return status === 'assinado' || status === 'assinadosemID';
}

function statusDe({ disponibilidade }: MensagemObjetivo, comID: boolean): StatusObjetivo {
  if (disponibilidade === 'active' || disponibilidade === null) {
    return comID ? 'assinado' : 'assinadosemID';
  }
  return disponibilidade === 'available' ? 'naoassinado' : 'indefinido';
}
