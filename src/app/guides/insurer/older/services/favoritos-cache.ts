/*
 * Keeps the favourites in one signal, so templates that call contains or getAll follow each
 * change. initialize fills it and shares a single promise among its callers. alternar waits for
 * that load, then hands mudarFavorito the callbacks to mark, send and check. The end of the
 * session runs finalize, which forgets both the list and the load.
 */
import { Service, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { compararTextos } from '#core/text/texto';
import { mudarFavorito } from '../../../shared/mudar-favorito';
import type { Profissional } from '../registros';
import { FavoritoService } from './favorito-service';
import { ObterUsuarioGuiaService } from './obter-usuario-guia-service';

/** The member's favourites, read once for each visit to the guide and shared by all cards. */
@Service()
export class FavoritosCache {
  private readonly favoritoService = inject(FavoritoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);

  private readonly itens = signal<Profissional[]>([]);
  private carga?: Promise<void>;

  constructor() {
    aoEncerrarSessao(() => this.finalize());
  }

  /** Resolves when the favourites are loaded. After a failure the next call tries again. */
  initialize(): Promise<void> {
    if (this.carga) return this.carga;
    const pedido = this.usuarioService.comCliente((id) => this.favoritoService.getAll(id));
    const carga = firstValueFrom(pedido).then((lista) => {
      // finalize or a newer load may have replaced this.carga during the request. The late answer
      // is then dropped.
      if (this.carga === carga) this.itens.set(lista ?? []);
    });
    // Clears its own promise only, so a newer load stays. Callers still see the failure, because
    // they hold carga and not the promise that catch returns.
    carga.catch(() => this.carga === carga && (this.carga = undefined));
    return (this.carga = carga);
  }

  finalize(): void {
    this.carga = undefined;
    this.itens.set([]);
  }

  contains({ profissionalId }: Profissional): boolean {
    return this.itens().some((item) => item.profissionalId === profissionalId);
  }

  getAll(): Profissional[] {
    // sort works in place, so it gets a copy. Otherwise it would reorder the signal's own array.
    return [...this.itens()].sort((a, b) => compararTextos(a.nomeProfissional, b.nomeProfissional));
  }

  /** Adds the professional to the favourites or removes them. True if they are a favourite now. */
  async alternar(profissional: Profissional): Promise<boolean> {
    const { profissionalId } = profissional;
    // Read before the wait: the list as it was at the call decides between adding and removing.
    const era = this.contains(profissional);
    await this.initialize();
    await mudarFavorito({
      era,
      marcar: (sim) => {
        // Taken out in both cases, so marking twice can't list the same professional twice.
        const outros = this.itens().filter((item) => item.profissionalId !== profissionalId);
        this.itens.set(sim ? [...outros, profissional] : outros);
      },
      enviar: () =>
        this.fimDeSessao.nestaSessao(
          firstValueFrom(
            this.usuarioService.comCliente((id) =>
              era
                ? this.favoritoService.remover(id, profissionalId)
                : this.favoritoService.adicionar(id, profissionalId),
            ),
          ),
        ),
      conferir: async () => {
        // Without this, initialize would return the finished load and ask the server nothing.
        this.carga = undefined;
        await this.initialize();
        return this.contains(profissional);
      },
    });
    return !era;
  }
}
