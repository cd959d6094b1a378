import { PathLocationStrategy, type LocationChangeListener } from '@angular/common';
import { Injectable } from '@angular/core';

/** What the app keeps with each entry of the browser's history; it outlives a reload. */
interface Marca {
  /** The addresses from the first entry up to this one. */
  trilha?: string[];
  /** The last entry. It holds no page: it only keeps closed ones out of reach of "forward". */
  fim?: true;
}

/** The browser is done within some milliseconds, unless it has nowhere to go. */
const ESPERA_MAXIMA = 1000;

/** The browser's history, in which the app can go back to where a page of its own has been. */
@Injectable()
export class Historico extends PathLocationStrategy {
  /** Until the browser is where `ir` has sent it. */
  movimento?: Promise<void>;
  private chegou?: () => void;
  /** How many entries lead to where the browser is still going, though nobody waits for it any more. */
  private atrasado?: number;
  private voltou?: () => void;
  private retorno = 0;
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
      this.abriu = false;
      if (evento.type === 'popstate' && this.chegou) {
        this.chegou();
        return;
      }
      if (this.atrasado === this.trilha.length) {
        this.atrasado = undefined;
        return;
      }
      if ((evento as PopStateEvent).state?.fim) {
        void this.ir(-1, this.posicao);
        return;
      }
      // Back where a refused navigation began, which the router never left: told of it, it would open the
      // page once more, over the next one.
      const deVolta = !!this.voltou && this.trilha.length === this.retorno;
      this.voltou?.();
      if (!deVolta) this.avancou = this.trilha.length > this.posicao;
      this.posicao = this.trilha.length;
      if (deVolta) return;
      avisar({ type: evento.type, state: semMarca((evento as PopStateEvent).state) });
    });
  }

  /** The router's own way back to where a refused or failed navigation began. */
  override historyGo(passos = 0): void {
    // Once a page has failed while it opened, the router has left the one before, and has to be told.
    this.retorno = this.abriu ? 0 : this.trilha.length + passos;
    const volta = new Promise<void>((resolve) => {
      const voltou = () => {
        if (this.voltou === voltou) this.voltou = undefined;
        resolve();
      };
      this.voltou = voltou;
      setTimeout(voltou, ESPERA_MAXIMA);
    });
    const movimento = volta.then(() => {
      if (this.movimento === movimento) this.movimento = undefined;
    });
    this.movimento = movimento;
    super.historyGo(passos);
  }

  /** To another entry, whose page stays closed: the caller opens one there. */
  ir(passos: number, destino = this.trilha.length + passos): Promise<void> {
    this.movimento = this.mover(passos, destino).finally(() => (this.movimento = undefined));
    return this.movimento;
  }

  private async mover(passos: number, destino: number): Promise<void> {
    if (!passos) return;
    await new Promise<void>((resolve) => {
      const desistir = setTimeout(() => {
        // On a slow phone it arrives later, and is no step of the member's.
        this.atrasado = destino;
        this.chegou?.();
      }, ESPERA_MAXIMA);
      this.chegou = () => {
        this.chegou = undefined;
        clearTimeout(desistir);
        resolve();
      };
      super.historyGo(passos);
    });
    this.posicao = this.trilha.length;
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
