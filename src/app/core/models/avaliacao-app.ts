import type { FuncionalidadeOrigemAvaliacaoApp } from './funcionalidade-origem-avaliacao-app';
import type { TipoAvaliacaoApp } from './tipo-avaliacao-app';

/** Where the app asks to be rated, and with which questions. */
export interface ConfiguracaoAvaliacaoApp {
  id: number;
  /** The member's profile page offers to rate the app. */
  avaliacaoHabilitada: boolean;
  apresentarAvaliacaoHome: boolean;
  apresentarAvaliacaoFuncionalidades: boolean;
  /** After the rating, the member may be invited to rate the app in the phone's store too. */
  apresentarModalAvalicaoLoja?: boolean;
  perguntas: PerguntaAvaliacaoApp[];
}

export interface PerguntaAvaliacaoApp {
  id: number;
  tipo: TipoAvaliacaoApp;
  titulo: string;
  descricao: string;
  /** The ends of the scale have labels. */
  exibirLabels: boolean;
  obrigatoria: boolean;
  /** The question that the pages of a feature ask first. */
  principal: boolean;
}

/** A member's rating. */
export interface AvaliacaoApp {
  idConfiguracaoAvaliacaoApp: number;
  funcionalidadeApp: FuncionalidadeOrigemAvaliacaoApp;
  /** Whether the member went on to the store. */
  avaliouLoja: boolean;
  versaoApp: string | null;
  plataforma: 'ios' | 'android' | null;
  versaoPlataforma: string | null;
  respostas: RespostaAvaliacaoApp[];
}

export interface RespostaAvaliacaoApp {
  idPerguntaAvaliacaoApp: number;
  tipoPerguntaAvaliacaoApp: TipoAvaliacaoApp;
  titulo: string;
  descricao: string;
  resposta: string | number | null;
}
