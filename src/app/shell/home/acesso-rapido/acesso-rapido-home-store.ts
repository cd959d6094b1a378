import { Service, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '../../../core/session/auth-service';
import { Store } from '../../../core/state/store';
import { ArmazenamentoService } from '../../../core/storage/armazenamento-service';
import { type AcessoRapido, numerar } from './acesso-rapido';
import { AcessoRapidoHomeService } from './acesso-rapido-home-service';

const CHAVE = 'HOME_ACESSO_RAPIDO_STORE_KEY';

export interface AcessoRapidoHomeState {
  /** In the order of the strip. */
  selecionados: AcessoRapido[];
  /** How many there are to choose from; until that is known, more than anybody has. */
  totalAcessosDisponiveis: number;
}

/** The shortcuts that the member has chosen, kept on the phone. */
@Service()
export class AcessoRapidoHomeStore extends Store<AcessoRapidoHomeState> {
  private readonly acessoRapidoHomeService = inject(AcessoRapidoHomeService);
  private readonly armazenamento = inject(ArmazenamentoService);

  /** False while it is being found out what the member has. */
  readonly pronto = signal(false);
  private sessao = {};
  private leitura?: Promise<void>;

  constructor() {
    super({ selecionados: [], totalAcessosDisponiveis: Number.MAX_SAFE_INTEGER });
    inject(AuthService).currentUser.subscribe((atual) => {
      if (atual?.token) void this.carregar();
    });
  }

  /** Brings what the member has chosen, or else the first choice. Asks again only after a failure. */
  carregar(): Promise<void> {
    return (this.leitura ??= this.ler());
  }

  async adicionarAcessosPadroes(): Promise<void> {
    const { sessao } = this;
    const antes = this.getSnapshot().selecionados;
    const { data } = await firstValueFrom(this.acessoRapidoHomeService.get());
    // Another member has logged in, or this one has chosen meanwhile.
    if (sessao !== this.sessao || antes !== this.getSnapshot().selecionados) return;
    const { vestra, bemestar, faculdadevestra } = data ?? {};
    const todos = [vestra, bemestar, faculdadevestra].flatMap((lista) => lista ?? []);
    this.setState({
      selecionados: numerar(todos.filter(({ selecionado }) => selecionado)),
      totalAcessosDisponiveis: (vestra?.length ?? 0) + (bemestar?.length ?? 0),
    });
    this.saveInStorage();
  }

  /** After `setState`: nothing is kept by itself. */
  saveInStorage(): void {
    void this.armazenamento.set(CHAVE, this.getSnapshot());
  }

  protected override reiniciar(inicial: AcessoRapidoHomeState): void {
    this.sessao = {};
    this.leitura = undefined;
    this.pronto.set(false);
    super.reiniciar(inicial);
  }

  private async ler(): Promise<void> {
    const { sessao } = this;
    try {
      const salvo = await this.armazenamento.get<AcessoRapidoHomeState>(CHAVE);
      if (sessao !== this.sessao) return;
      if (Array.isArray(salvo?.selecionados)) this.setState(salvo);
      else await this.adicionarAcessosPadroes();
    } catch (error) {
      console.warn('Acesso rápido não carregado:', error);
      if (sessao === this.sessao) this.leitura = undefined;
    }
    if (sessao === this.sessao) this.pronto.set(true);
  }
}
