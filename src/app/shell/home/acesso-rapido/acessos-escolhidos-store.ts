import { inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { exigirDados } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AuthService } from '#core/session/auth-service';
import { Store } from '#core/state/store';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import type { AcessoRapido, CatalogoAcessoRapido } from './acesso-rapido';
import { AcessoRapidoHomeService } from './acesso-rapido-home-service';

export interface AcessosEscolhidos {
  /** In the order in which the row shows them. */
  selecionados: AcessoRapido[];
  /** The number of shortcuts in the catalogue. Before the catalogue has loaded, a very high number. */
  totalAcessosDisponiveis: number;
}

/** The shortcuts that the member has chosen for a home, kept on the phone. */
export abstract class AcessosEscolhidosStore extends Store<AcessosEscolhidos> {
  private readonly acessoRapidoHomeService = inject(AcessoRapidoHomeService);
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly armazenamento = inject(ArmazenamentoService);

  /** False until it is known which shortcuts the member has. */
  readonly pronto = signal(false);
  /**
   * True if the default shortcuts could not be chosen because the catalogue or the member's products failed to
   * load. It stays true while they load again.
   */
  readonly falhou = signal(false);
  private readonly chave: string;
  private readonly idTenant?: number;
  private sessao = {};
  private leitura?: Promise<void>;

  /** Without `idTenant` the catalogue is that of the running app. */
  constructor(chave: string, idTenant?: number) {
    super({ selecionados: [], totalAcessosDisponiveis: Number.MAX_SAFE_INTEGER });
    this.chave = chave;
    this.idTenant = idTenant;
    inject(AuthService).currentUser.subscribe((atual) => {
      if (atual?.token) void this.carregar();
    });
    this.areasAppStore.select('erro').subscribe((erro) => {
      if (!erro && this.falhou()) void this.carregar();
    });
  }

  /**
   * Loads the shortcuts that the member has chosen, or else the default ones. Loads again only after a failure.
   */
  carregar(): Promise<void> {
    return (this.leitura ??= this.ler());
  }

  async adicionarAcessosPadroes(): Promise<void> {
    const { sessao } = this;
    const antes = this.getSnapshot().selecionados;
    const catalogo = exigirDados(
      await firstValueFrom(this.acessoRapidoHomeService.get({ idTenant: this.idTenant })),
    );
    // If the member's products failed to load, the catalogue is incomplete: don't store a choice from it.
    if (ehSeguradora() && !this.idTenant && this.areasAppStore.getSnapshot().erro) {
      throw new Error('Os produtos do membro não vieram');
    }
    // While the catalogue was loading, another member may have logged in, or this member may have chosen.
    if (sessao !== this.sessao || antes !== this.getSnapshot().selecionados) return;
    this.setState(this.primeiraEscolha(catalogo));
    this.saveInStorage();
  }

  /** Call this after `setState`, which doesn't store anything by itself. */
  saveInStorage(): void {
    void this.armazenamento.set(this.chave, this.getSnapshot());
  }

  /** The default shortcuts, for members who haven't chosen yet. */
  protected abstract primeiraEscolha(catalogo: CatalogoAcessoRapido): AcessosEscolhidos;

  protected override reiniciar(inicial: AcessosEscolhidos): void {
    this.sessao = {};
    this.leitura = undefined;
    this.pronto.set(false);
    this.falhou.set(false);
    super.reiniciar(inicial);
  }

  private async ler(): Promise<void> {
    const { sessao } = this;
    this.pronto.set(false);
    try {
      const salvo = await this.armazenamento.get<AcessosEscolhidos>(this.chave);
      if (sessao !== this.sessao) return;
      if (Array.isArray(salvo?.selecionados)) this.setState(salvo);
      else await this.adicionarAcessosPadroes();
      if (sessao === this.sessao) this.falhou.set(false);
    } catch (error) {
      console.warn('Acesso rápido não carregado:', error);
      if (sessao === this.sessao) {
        this.leitura = undefined;
        this.falhou.set(true);
      }
    }
    if (sessao === this.sessao) this.pronto.set(true);
  }
}
