import { Service, inject } from '@angular/core';

import { Store } from '#core/state/store';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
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
  /** The last synchronisation. */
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
  /** What the engine has taken since the last synchronisation, while another record is still to go. */
  enviados?: string[];
}

export interface GadgetsState {
  servicoApple: ServicoGadget;
  servicos?: ServicoGadget[];
  conexoesApp?: ConexaoGadget[];
}

const CHAVE = 'GADGETS_STORE_KEY';

const SINCRONIZADOS = [
  'Passos',
  'Sono',
  'Atividades dos rastreadores',
  'Sincronização a cada 4 horas, aproximadamente',
];

/** The data sources and the member's connections to them. */
@Service()
export class GadgetsStore extends Store<GadgetsState> {
  private readonly armazenamento = inject(ArmazenamentoService);

  /** Ends when what was kept is part of the state. What has come meanwhile is newer, and stays. */
  readonly restaurado = this.armazenamento.get<GadgetsState>(CHAVE).then((salvo) => {
    if (!salvo?.servicoApple) return;
    this.setState({ ...salvo, ...this.getSnapshot(), servicoApple: salvo.servicoApple });
  });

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
    void this.armazenamento.set(CHAVE, this.getSnapshot());
  }

  /** The next member on this phone has connected nothing. */
  protected override reiniciar(inicial: GadgetsState): void {
    super.reiniciar(inicial);
    void this.armazenamento.remove(CHAVE);
  }
}
