import { Service } from '@angular/core';

import { StoreDoMembro } from '#core/member/store-do-membro';
import type { RecursoBemEstar, StatusConexao } from '../../shared/gateway/modelos';

export interface ParametroServicoGadget {
  tipo: string;
  nome: string;
  chave: string;
  restricoes?: string[] | null;
  valorPadrao: string;
  opcoes: unknown[];
}

export interface ConexaoGadget extends RecursoBemEstar {
  /** The `chave` of its data source. */
  servico: string;
  status?: StatusConexao;
  valido?: boolean;
  /** When the data was last synchronised, as "05/03/2026 14:30:00". */
  dataModificacao?: string;
  configuracaoConexao: Record<string, boolean>;
  nomeServico?: string;
}

/** A tracker, a watch or a health app that the engine can take data from. */
export interface ServicoGadget {
  id: string;
  chave: string;
  nome: string;
  descricao: string;
  categoria: string;
  parametros: ParametroServicoGadget[];
  conexao?: ConexaoGadget | null;
  /** Whether the phone's own health data was synchronised for the first time. */
  iniciado?: boolean;
  /** The day from which the phone's steps are still to be sent, written as `dataModificacao`. */
  passosDesde?: string;
  /**
   * Keys of the phone's latest health records that the engine has accepted or refused: they aren't sent again.
   */
  enviados?: string[];
}

export interface GadgetsState {
  servicoApple: ServicoGadget;
  servicos?: ServicoGadget[];
  conexoesApp?: ConexaoGadget[];
}

const SINCRONIZADOS = [
  'Passos',
  'Sono',
  'Atividades dos rastreadores',
  'Sincronização a cada 4 horas, aproximadamente',
];

/**
 * The data sources and the member's connections to them. The back end doesn't know the connection to the
 * phone's own health data: it is stored on the phone, for the member's next log-in.
 */
@Service()
export class GadgetsStore extends StoreDoMembro<GadgetsState> {
  constructor() {
    super({
      servicoApple: {
        id: '',
        chave: 'apple',
        nome: 'Apple Saúde',
        descricao: '',
        categoria: 'tracker',
        conexao: null,
        iniciado: false,
        parametros: SINCRONIZADOS.map((nome) => ({
          tipo: 'boolean',
          nome,
          chave: '',
          restricoes: ['mandatory'],
          valorPadrao: '',
          opcoes: [],
        })),
      },
    });
  }

  manter(): void {
    this.gravar();
  }

  /** Only the connection to the phone's health data is stored: the engine keeps the others. */
  protected override paraGravar({ servicoApple }: GadgetsState): GadgetsState {
    return { servicoApple };
  }

  protected override prefixo(): string {
    return 'GADGETS_STORE_KEY_';
  }
}
