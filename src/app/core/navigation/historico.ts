import { PathLocationStrategy, type LocationChangeListener } from '@angular/common';
import { Injectable } from '@angular/core';

/** What the app keeps with each entry of the browser's history; it outlives a reload. */
interface Marca {
  /** The URL paths of all entries from the first to this one. */
  trilha?: string[];
  /** Marks the last entry. It has no page: it only keeps "forward" from reaching pages that are closed. */
  fim?: true;
}

/** A step back or forward in the browser's history that the app has asked for, not the member. */
interface Passo {
  /** The number of entries up to the one where the step ends. */
  destino: number;
  /** Whether the router must be told of the step. */
  avisa: boolean;
  chegar: () => void;
}

/**
 * In ms. A step takes the browser some milliseconds. If there is no entry to go to, it never reports the end.
 */
const ESPERA_MAXIMA = 1000;

/** The browser's history. The app can go back in it to the entry of any earlier page. */
@Injectable()
export class Historico extends PathLocationStrategy {
  /** Resolves once the browser has reached the entry that the app has asked for. */
  movimento?: Promise<void>;
  /**
   * The step under way. On a slow phone it may end later than `movimento`, which waits only for a limited time.
   */
  private passo?: Passo;
  /** Whether the last change in the history was a page opened by the app, not a step back or forward. */
  private abriu = false;
  private posicao = 0;

  /** Whether the last step in the history went forward. */
  avancou = false;

  /** The URL paths from the first page to the current one, without their queries. */
  get trilha(): readonly string[] {
    return (super.getState() as Marca | null)?.trilha ?? [enderecoDe(this.path())];
  }

  override getState(): unknown {
    return semMarca(super.getState());
  }

  override pushState(state: object, title: string, url: string, query: string): void {
    const trilha = [...this.trilha, enderecoDe(url)];
    super.pushState({ ...state, trilha }, title, url, query);
    this.posicao = trilha.length;
    this.abriu = true;
  }

  override replaceState(state: object, title: string, url: string, query: string): void {
    const trilha = this.trilha.with(-1, enderecoDe(url));
    super.replaceState({ ...state, trilha }, title, url, query);
    this.posicao = trilha.length;
  }

  override onPopState(avisar: LocationChangeListener): void {
    super.onPopState((evento) => {
      const { state: estado } = evento as PopStateEvent;
      const entradas = this.trilha.length;
      const passo = this.passo?.destino === entradas ? this.passo : undefined;
      this.abriu = false;
      if (passo) {
        this.passo = undefined;
        passo.chegar();
      } else if ((estado as Marca | null)?.fim) {
        void this.ir(-1, this.posicao);
        return;
      }
      const avisa = !passo || passo.avisa;
      if (avisa) this.avancou = entradas > this.posicao;
      this.posicao = entradas;
      if (avisa) avisar({ type: evento.type, state: semMarca(estado) });
    });
  }

  /** The router calls this after a refused or failed navigation, to go back to the entry where it began. */
  override historyGo(passos = 0): void {
    // Usually the router has not left the page to which it goes back. If it were told of this step, it would
    // open that page again. But if a page has failed while it opened, the router has already left the last one,
    // and must be told.
    void this.pedir(passos, this.trilha.length + passos, this.abriu);
  }

  /** Goes to another entry without opening its page. The caller opens a page there. */
  async ir(passos: number, destino = this.trilha.length + passos): Promise<void> {
    if (passos) await this.pedir(passos, destino, false);
  }

  private pedir(passos: number, destino: number, avisa: boolean): Promise<void> {
    const movimento = new Promise<void>((chegar) => {
      this.passo = { destino, avisa, chegar };
      setTimeout(chegar, ESPERA_MAXIMA);
      super.historyGo(passos);
    }).then(() => {
      if (this.movimento === movimento) this.movimento = undefined;
    });
    this.movimento = movimento;
    return movimento;
  }

  /** Gives the current entry another URL, for the page that is about to replace the current one. */
  renomear(url: string): void {
    const [endereco, query = ''] = url.split('?');
    this.replaceState(this.getState() as object, '', endereco, query);
  }

  /** Makes sure that "forward" leads nowhere from the current page. */
  async cortar(): Promise<void> {
    const [url, query = ''] = this.path().split('?');
    const aqui = this.trilha.length;
    super.pushState({ ...(this.getState() as object), fim: true }, '', url, query);
    await this.ir(-1, aqui);
  }
}

/** The state that the router has stored, without the app's own part. */
function semMarca(estado: unknown): unknown {
  if (!estado) return estado;
  const resto: Marca = { ...estado };
  delete resto.trilha;
  return resto;
}

export function enderecoDe(url: string): string {
  return url.split(/[?#]/, 1)[0];
}

/** The URL path without `;vez=2`, which tells apart several open pages with the same path. */
export function caminhoDe(url: string): string {
  return enderecoDe(url).replace(/;vez=\d+$/, '');
}
