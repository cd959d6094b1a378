import { PathLocationStrategy, type LocationChangeListener } from '@angular/common';
import { Injectable } from '@angular/core';

/** What the app keeps with each entry of the browser's history; it outlives a reload. */
interface Marca {
  /** The addresses from the first entry up to this one. */
  trilha?: string[];
  /** The last entry. It holds no page: it only keeps closed ones out of reach of "forward". */
  fim?: true;
}

/** A step that the app has asked the browser for; none of the member's. */
interface Passo {
  /** How many entries lead to where it ends. */
  destino: number;
  /** Whether the router has to hear of it. */
  avisa: boolean;
  chegar: () => void;
}

/** The browser is done within some milliseconds, unless it has nowhere to go. */
const ESPERA_MAXIMA = 1000;

/** The browser's history, in which the app can go back to where a page of its own has been. */
@Injectable()
export class Historico extends PathLocationStrategy {
  /** Until the browser is where the app has sent it. */
  movimento?: Promise<void>;
  /** On a slow phone it may end when nobody waits for it any more. */
  private passo?: Passo;
  /** Whether the last step was a page that the app has opened. */
  private abriu = false;
  private posicao = 0;

  /** Whether the browser has last been asked to go forward. */
  avancou = false;

  /** The addresses that lead to the page shown, without their queries; its own is the last. */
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

  /** The router's own way back to where a refused or failed navigation began. */
  override historyGo(passos = 0): void {
    // The router never left the page that it comes back to: told of it, it would open that page once more. But
    // once a page has failed while it opened, the router has left the one before, and has to be told.
    void this.pedir(passos, this.trilha.length + passos, this.abriu);
  }

  /** To another entry, whose page stays closed: the caller opens one there. */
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

  /** The entry shown gets this address, for the page that is about to take its place. */
  renomear(url: string): void {
    const [endereco, query = ''] = url.split('?');
    this.replaceState(this.getState() as object, '', endereco, query);
  }

  /** Nothing lies ahead of the page shown any more. */
  async cortar(): Promise<void> {
    const [url, query = ''] = this.path().split('?');
    const aqui = this.trilha.length;
    super.pushState({ ...(this.getState() as object), fim: true }, '', url, query);
    await this.ir(-1, aqui);
  }
}

/** What the router takes for the state of a page. */
function semMarca(estado: unknown): unknown {
  if (!estado) return estado;
  const resto: Marca = { ...estado };
  delete resto.trilha;
  return resto;
}

export function enderecoDe(url: string): string {
  return url.split(/[?#]/, 1)[0];
}

/** The page at this address, whichever errand it serves. */
export function caminhoDe(url: string): string {
  return enderecoDe(url).replace(/;vez=\d+$/, '');
}
