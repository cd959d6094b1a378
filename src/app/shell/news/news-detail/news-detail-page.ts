/*
 * Loads a news item by its id and derives from that one resource the reason why it is gone, the
 * feature it is about and its related items. The buttons pass the loaded item on to the services
 * for sharing, calendar, files and navigation. The tabs in which the member reads decide where the
 * way back leads and which app the shared text names.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, effect, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { tap } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { CalendarioService } from '#core/cms/calendario-service';
import { NewsService } from '#core/cms/news-service';
import type { ArquivoDaNovidade, Novidade, NovidadeCompleta } from '#core/cms/novidade';
import { ehFaculdade, environment } from '#core/config/environment';
import { temAppStore } from '#core/config/plataforma';
import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { type RotaDeDestino, temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { lerMomentoParaAgenda } from '#core/text/momento';
import { textoDe } from '#core/text/texto';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { AbrirNovidadeService } from '../abrir-novidade-service';
import { ListaDeNovidadesComponent } from '../lista-de-novidades/lista-de-novidades-component';
import { converteTexto, dataPorExtenso, horarioDoEvento } from './textos-da-novidade';

/** A feature of the app that a news item is about. */
interface Funcionalidade {
  nome?: string;
  /**
   * Comes from JSON text, so its type is only a claim until `temDestino` has checked it.
   */
  rota?: RotaDeDestino;
}

/**
 * Shows a news item. Members can share it, add its event to their calendar, and open the feature that it is
 * about.
 */
@Component({
  selector: 'app-news-detail',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    ListaDeNovidadesComponent,
    SumirSeFalharDirective,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './news-detail-page.html',
  styleUrl: './news-detail-page.scss',
})
export class NewsDetailPage {
  private readonly abrirNovidadeService = inject(AbrirNovidadeService);
  private readonly archiveService = inject(ArchiveService);
  private readonly calendarioService = inject(CalendarioService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly newsService = inject(NewsService);

  /**
   * The resource below depends on it: another id loads another item.
   */
  readonly id = input.required<string>();
  /** The name of the section that the item belongs to, as JSON text. */
  readonly titulo = input<string>();

  /**
   * Uses `||`, so an empty title also gives "Novidades", not just a missing or unreadable one.
   */
  protected readonly tituloCard = computed(() => lerTitulo(this.titulo()) || 'Novidades');
  /**
   * Read once, when the page is created: a later change of the look doesn't alter it.
   */
  protected readonly defaultHref = `${this.abrirNovidadeService.raiz()}/news`;

  protected readonly novidade = recurso({
    params: () => this.id(),
    // `soDados` comes first so that `tap` sees the item itself. The view is logged with the title
    // after each successful load; a failed one logs nothing.
    stream: ({ params: id }) =>
      soDados(this.newsService.getNew(id, true)).pipe(
        tap(({ titulo }) => this.eventLoggerService.logPageView(`novidade-detalhe: ${titulo}`)),
      ),
  });
  /** The reason why the item no longer exists; empty if another try may help. */
  protected readonly saiuDoAr = computed(() => {
    // Only a 404 means that the item is gone. Any other error, such as a 500, gives the empty
    // text, which leaves room for another try.
    const erro = this.novidade.error();
    const sumiu = erro instanceof HttpErrorResponse && erro.status === 404;
    return sumiu ? motivoDaFalha(erro) || 'Esta novidade não está mais disponível' : '';
  });
  /**
   * Asks `hasValue()` first, because reading the value of a resource in error throws.
   */
  protected readonly funcionalidade = computed(() =>
    this.novidade.hasValue()
      ? lerFuncionalidade(this.novidade.value().configuracaoFuncionalidade)
      : undefined,
  );
  protected readonly relacionados = computed(() =>
    (valorDe(this.novidade)?.relacionados ?? []).map((uma): Novidade => {
      // The category may be an object or just a name, and the cards take the name: { nome:
      // 'Eventos' } becomes 'Eventos'. As `typeof null` is 'object' too, `?.` is needed. Spreading
      // into a new object leaves the loaded item unchanged.
      const { categoria } = uma;
      return { ...uma, categoria: typeof categoria === 'object' ? categoria?.nome : categoria };
    }),
  );
  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-share-alt', label: '', fn: () => this.shareContent() },
  ];

  constructor() {
    // Injected outside the effect, since its callback runs later, without an injection context.
    const falhasAContar = inject(FalhasAContar);
    effect(() => {
      // Reports only an item that is gone; for any other failure `saiuDoAr` is empty and nothing
      // is passed on from here.
      if (this.saiuDoAr()) falhasAContar.assumir(this.saiuDoAr());
    });
  }

  /**
   * Held as fields because a template can't call imported functions directly.
   */
  protected readonly dataPorExtenso = dataPorExtenso;
  protected readonly horarioDoEvento = horarioDoEvento;

  protected async saveEvent(novidade: NovidadeCompleta): Promise<void> {
    const { tituloEvento, dataInicioEvento, dataFimEvento } = novidade;
    const inicio = lerMomentoParaAgenda(dataInicioEvento);
    // An event without an end gets its start as the end, for example 09:00 to 09:00.
    const fim = dataFimEvento ? lerMomentoParaAgenda(dataFimEvento) : inicio;
    await this.calendarioService.adicionarEventoAoCalendario(
      tituloEvento ?? '',
      undefined,
      undefined,
      inicio,
      fim,
    );
  }

  protected async shareContent(): Promise<void> {
    // The button may be pressed while the item is loading or after it failed: then there is
    // nothing to share.
    if (!this.novidade.hasValue()) return;
    const { titulo, descricao } = this.novidade.value();
    const { nome, loja } = this.aplicativo();
    // Empty parts are dropped before joining, so an item without a title or text leaves no stray
    // blank lines. ' Caminhada ' with the text 'Venha!' gives 'Caminhada', a blank line, 'Venha!'.
    const partes = [textoDe(titulo).trim(), converteTexto(descricao)].filter(Boolean);
    // Without a store URL the sentence would lead nowhere, so it is left out.
    if (loja) partes.push(`Leia mais no aplicativo ${nome} ${loja}`);
    const texto = partes.join('\n\n');
    await this.compartilharService.compartilharOuAvisar({ assunto: 'Novidades', texto });
  }

  protected abrirPdf({ url, nome }: ArquivoDaNovidade): void {
    // Takes off the ending in upper or lower case, but only at the very end: 'Guia.PDF' becomes
    // 'Guia', while 'Guia.pdf.zip' stays as it is.
    void this.archiveService.downloadOpenPdf(url, textoDe(nome).replace(/\.pdf$/i, ''));
  }

  protected onRelatedClick(novidade: Novidade): void {
    // Passes no heading, so the related item opens under "Novidades", even if this one had a
    // heading of its own.
    this.abrirNovidadeService.abrir(novidade);
  }

  protected navigateDeepLink(rota: RotaDeDestino): void {
    void this.navegacaoService.avancar(rota);
  }

  /** The app in which the item can be read, and the URL of that app in the store. */
  private aplicativo(): { nome: string; loja: string } {
    // True when the college's news are read in an app that isn't the college's. In the college's
    // app `environment` is used directly.
    const visitando = this.abrirNovidadeService.raiz() === '/faculdadevestra' && !ehFaculdade();
    const { app_name, app_url_applestore, app_url_googleplay } = visitando
      ? environment.faculdade
      : environment;
    return { nome: app_name, loja: temAppStore() ? app_url_applestore : app_url_googleplay };
  }
}

/** The URL may hold any text: only a JSON string is a title. */
function lerTitulo(texto: string | undefined): string | undefined {
  try {
    // A missing title becomes the empty string, which isn't valid JSON, so it ends in the `catch`
    // just like broken text.
    const titulo = JSON.parse(texto ?? '') as unknown;
    return typeof titulo === 'string' ? titulo : undefined;
  } catch {
    return undefined;
  }
}

function lerFuncionalidade(texto: string | null | undefined): Funcionalidade | undefined {
  try {
    // Missing or empty text is parsed as JSON `null`, which leads to undefined without an
    // exception. Broken JSON or a feature without a usable route also gives undefined, so bad
    // settings cost the page only the feature, not the whole item.
    const funcionalidade = JSON.parse(texto || 'null') as Funcionalidade | null;
    return temDestino(funcionalidade?.rota) ? funcionalidade : undefined;
  } catch {
    return undefined;
  }
}
