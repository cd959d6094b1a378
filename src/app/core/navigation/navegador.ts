import { Location, LocationStrategy } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import {
  type Navigation,
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationStart,
  Router,
  UrlSerializer,
  type UrlTree,
} from '@angular/router';
import { NavController, type NavigationOptions } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

import { pedido } from '#core/state/do-pedido';
import { enderecoDaHome } from './endereco-da-home';
import { type Historico, enderecoDe } from './historico';
import { PaginasAbertas, type Vista } from './paginas-abertas';

/** What Ionic's own doesn't know of. */
export interface OpcoesDoNavegador extends NavigationOptions {
  /** The page opens above the one at this address, or above the home, and takes the place of all else there. */
  sobre?: string;
  /** A new page, though one with the same address lies beneath. */
  outra?: boolean;
  /** A message opens it. What lies beneath is not part of its errand, and stays when that ends. */
  deFora?: boolean;
  /** The errand that it is part of, if that may be a message's whose page had to wait for this one. */
  pedido?: object;
}

type Url = string | UrlTree | unknown[];

/** A page that a message has opened, or that took the place of one. */
interface Visita {
  /** Its place in the history. */
  entrada: number;
  /** The errand that began with it. */
  pedido: object;
}

/** Above which open page another one opens, and above which entry of the history. */
interface Lugar {
  entrada: number;
  vista?: Vista;
}

/**
 * Two lists tell where the member is, and have to agree: the pages that Ionic keeps open on top of each other
 * (`PaginasAbertas`), and the entries of the browser's history (`Historico`). Ionic changes only the first,
 * the browser only the second; this class takes the one along with the other.
 *
 *     pages    home  bills  bill             shown is the last one
 *     history  home  bills  bill             "back" and "forward" lead along it
 *
 *     navigateForward(receipt)   home  bills  bill  receipt
 *     navigateBack(bills)        home  bills             what lay above is closed, and out of reach of "forward"
 *     navigateBack(cards)        home  cards             not open yet: takes the place of all above the home
 *     navigateRoot(login)        login                   takes the place of all
 *
 * "Back" to a page that isn't open puts it above the home, or above the page that `sobre` names.
 *
 * A visit is a page that a message has opened over an errand that the member is at. From there each way to the
 * home leads to the errand instead, and what else opens "back" stays above it:
 *
 *     home  booking | exam           navigateBack(home)    home  booking
 *                                    navigateBack(cards)   home  booking | cards
 *
 * What an errand holds in stores goes along: `doPedido` gives each its own.
 */
@Injectable()
export class Navegador extends NavController {
  private readonly historico = inject(LocationStrategy) as Historico;
  private readonly paginas = inject(PaginasAbertas);
  private readonly rotas: Router;

  private readonly visitas = new Map<Vista, Visita>();
  /** The errand of each message, by what its navigation carries along: a tap may lead elsewhere meanwhile. */
  private readonly deMensagens = new WeakMap<object, object>();
  /** What nobody has interrupted, and that of the page shown. */
  private readonly primeiroPedido = pedido.atual;
  private pedidoMostrado = pedido.atual;

  constructor() {
    const rotas = inject(Router);
    super(inject(Platform), inject(Location), inject(UrlSerializer), rotas);
    this.rotas = rotas;
    rotas.events.subscribe((evento) => {
      const navegacao = rotas.currentNavigation();
      if (evento instanceof NavigationStart && navegacao) {
        // Before its guards run: they, too, read what the errand holds.
        pedido.atual =
          this.deMensagens.get(navegacao.extras.info as object) ?? this.pedidoDe(navegacao);
        // Ionic would close the page that is left, also when the browser goes forward.
        if (navegacao.trigger === 'popstate') navegacao.extras.replaceUrl = false;
      } else if (evento instanceof NavigationEnd) this.pedidoMostrado = pedido.atual;
      else if (evento instanceof NavigationCancel || evento instanceof NavigationError)
        pedido.atual = this.pedidoMostrado;
    });
  }

  override async navigateForward(url: Url, opcoes: OpcoesDoNavegador = {}): Promise<boolean> {
    const extras = semProprias(opcoes);
    const destino = opcoes.outra ? this.paginas.comoOutra(String(url)) : String(url);
    if (this.paginas.abaixo(enderecoDe(destino))) return this.navigateBack(url, opcoes);
    if (this.historico.movimento) await this.historico.movimento;
    const seu = this.pedidoDaMensagem(opcoes);
    if (seu) this.deMensagens.set(extras.info as object, seu);
    const abriu = await super.navigateForward(destino, {
      ...extras,
      ...this.guardada(extras.replaceUrl),
    });
    if (abriu && seu) this.marcarVisita(seu);
    return abriu;
  }

  override async navigateBack(url: Url, opcoes: OpcoesDoNavegador = {}): Promise<boolean> {
    const { replaceUrl, ...extras } = semProprias(opcoes);
    const guardada = this.guardada(replaceUrl);
    if (guardada) return super.navigateBack(url, { ...extras, ...guardada });

    if (this.historico.movimento) await this.historico.movimento;
    const destino = this.completar(url, extras);
    const endereco = enderecoDe(destino);
    if (ehHome(endereco) && this.naVisitada()) return this.pop();
    const { trilha } = this.historico;
    const visita = this.visita();
    const volta = trilha.slice(0, -1).lastIndexOf(endereco);
    if (volta >= (visita?.entrada ?? 0) || (volta >= 0 && ehHome(endereco)))
      return this.abrirSobre(volta - 1, destino, () => super.navigateBack(destino, extras));

    const aMesma = endereco === trilha.at(-1);
    const lugar =
      this.lugarDe(opcoes.sobre) ??
      visita ??
      (aMesma || opcoes.sobre ? this.lugarDaHome() : undefined);
    if (lugar) {
      return this.abrirSobre(lugar.entrada, destino, async () => {
        const abriu = aMesma
          ? await this.rotas.navigateByUrl(destino, { ...extras, onSameUrlNavigation: 'reload' })
          : await super.navigateForward(volta < 0 ? destino : this.paginas.comoOutra(destino), {
              animationDirection: 'back',
              ...extras,
            });
        if (abriu) this.paginas.fecharEntre(lugar.vista);
        if (abriu && lugar.entrada === visita?.entrada) this.marcarVisita(visita.pedido);
        return abriu;
      });
    }
    if (this.paginas.emAba()) return super.navigateBack(destino, { ...extras, replaceUrl });
    return this.navigateRoot(destino, { animationDirection: 'back', ...extras });
  }

  override async navigateRoot(url: Url, opcoes: OpcoesDoNavegador = {}): Promise<boolean> {
    const { replaceUrl, ...extras } = semProprias(opcoes);
    const guardada = this.guardada(replaceUrl);
    if (guardada) return super.navigateRoot(url, { ...extras, ...guardada });
    if (this.historico.movimento) await this.historico.movimento;
    const destino = this.completar(url, extras);
    const endereco = enderecoDe(destino);
    if (ehHome(endereco) && this.naVisitada()) return this.pop();
    const entrada = ehInicio(endereco) ? -1 : this.historico.trilha.findIndex(ehInicio);
    return this.abrirSobre(entrada, destino, () => super.navigateRoot(destino, extras));
  }

  /**
   * A guard's own navigation takes the place of the one it guards, and has to begin at once. At the start of
   * the app that is the browser's first entry: left beneath, it would open the same page again.
   */
  private guardada(replaceUrl?: boolean): Pick<NavigationOptions, 'replaceUrl'> | undefined {
    const navegacao = this.rotas.currentNavigation();
    return navegacao ? { replaceUrl: replaceUrl ?? navegacao.extras.replaceUrl } : undefined;
  }

  /** Ionic keeps the query of an open page apart from its address. */
  private completar(url: Url, { queryParams }: NavigationOptions): string {
    const arvore = this.rotas.parseUrl(comHome(String(url)));
    if (queryParams) arvore.queryParams = queryParams;
    return this.rotas.serializeUrl(arvore);
  }

  /** The history goes back to the entry, and the page becomes the next one, with nothing ahead of it. */
  private async abrirSobre(
    entrada: number,
    destino: string,
    navegar: () => Promise<boolean>,
  ): Promise<boolean> {
    const { historico } = this;
    await historico.ir(Math.max(entrada, 0) - historico.trilha.length + 1);
    if (entrada >= 0) return navegar();
    // The first entry can only be taken over.
    const antes = historico.path();
    historico.renomear(destino);
    const abriu = await navegar();
    // A page that opens on top already cuts off by itself what lies ahead.
    if (abriu && !this.rotas.currentNavigation() && historico.trilha.length === 1)
      await historico.cortar();
    else if (!abriu && historico.path() === destino) historico.renomear(antes);
    return abriu;
  }

  /**
   * Whether a message has led here from a page that the member was at: back leads there page by page, wherever
   * it leads else. From the home nobody would find what they had begun.
   */
  get emVisita(): boolean {
    const visita = this.visita();
    return !!visita && !ehHome(this.historico.trilha[visita.entrada]);
  }

  /** The addresses of the last message's page and of all above it. What lies beneath serves another errand. */
  get daVisita(): string[] | undefined {
    const base = this.visita()?.vista;
    const { vistas } = this.paginas;
    return base && vistas.slice(vistas.indexOf(base) + 1).map(({ url }) => url);
  }

  /** Whether the page shown is the message's own, right above the one that the member was at. */
  private naVisitada(): boolean {
    return this.emVisita && this.visita()?.vista === this.paginas.vistas.at(-2);
  }

  /** That of the page about to open, if it is a message's own. */
  private pedidoDaMensagem({ deFora, pedido: adiado, replaceUrl }: OpcoesDoNavegador) {
    const substituida = replaceUrl && this.visitas.get(this.paginas.vistas.at(-1) as Vista);
    if (substituida) return substituida.pedido;
    if (adiado && adiado !== this.pedidoMostrado) return adiado;
    // Over the home nothing has been begun.
    return deFora && (ehHome(enderecoDe(this.rotas.url)) ? pedido.atual : {});
  }

  private marcarVisita(doPedido: object): void {
    const vista = this.paginas.vistas.at(-1);
    const entrada = this.historico.trilha.length - 1;
    if (vista) this.visitas.set(vista, { entrada, pedido: doPedido });
  }

  /** The errand to which the page belongs that is about to open. */
  private pedidoDe({ trigger, extras, initialUrl }: Navigation): object {
    const { trilha } = this.historico;
    const fica =
      trigger === 'popstate' || extras.replaceUrl || String(initialUrl) === this.historico.path();
    const entrada = fica ? trilha.length - 1 : trilha.length;
    this.esquecerFechadas();
    const visita = [...this.visitas.values()].findLast((uma) => uma.entrada <= entrada);
    return visita?.pedido ?? this.primeiroPedido;
  }

  private esquecerFechadas(): void {
    const { vistas } = this.paginas;
    for (const vista of this.visitas.keys()) {
      if (vistas.indexOf(vista) < 1) this.visitas.delete(vista);
    }
  }

  /** Beneath the page that the last message has opened. */
  private visita(): (Lugar & Visita) | undefined {
    this.esquecerFechadas();
    const { vistas } = this.paginas;
    const ultima = [...this.visitas].at(-1);
    if (!ultima) return undefined;
    const [vista, { entrada, pedido }] = ultima;
    return { entrada: entrada - 1, vista: vistas[vistas.indexOf(vista) - 1], pedido };
  }

  private lugarDe(endereco = ''): Lugar | undefined {
    const vista = this.paginas.abaixo(endereco);
    const entrada = this.historico.trilha.slice(0, -1).lastIndexOf(endereco);
    return vista && entrada >= (this.visita()?.entrada ?? 0) ? { entrada, vista } : undefined;
  }

  private lugarDaHome(): Lugar {
    // Who came by an address has no home beneath, but the page that they began at.
    const abaixo = this.historico.trilha.slice(0, -1);
    const entrada = Math.max(abaixo.findIndex(ehHome), Math.min(0, abaixo.length - 1));
    return { entrada, vista: this.paginas.abaixo(this.historico.trilha[entrada]) };
  }
}

/** What Ionic and the router know of. */
function semProprias(opcoes: OpcoesDoNavegador): NavigationOptions {
  const extras = { ...opcoes };
  delete extras.sobre;
  delete extras.outra;
  delete extras.deFora;
  delete extras.pedido;
  return extras;
}

/** The empty address has no page: its guard would open the home in a navigation of its own. */
function comHome(url: string): string {
  return url === '/' ? enderecoDaHome() : url;
}

/** What stays beneath a page that closes all others: there the browser's "back" still has to lead. */
function ehInicio(endereco: string): boolean {
  return ehHome(endereco) || endereco === '/login';
}

function ehHome(endereco: string): boolean {
  return endereco === enderecoDaHome();
}
