/*
 * Shows a doctor's production preview: a summary by kind of service and the list of guides, both
 * taken from one response. The section's configuration loads first, because it decides whether a
 * search without dates covers today or the last thirty days. After that `filtro` drives the
 * request, and the list, the slices and the notice are derived from the signals, so a new filter
 * is applied by setting that one signal.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor, recurso, valorDe } from '#core/http/consulta';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { emPartes } from '#core/state/em-partes';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { juntar } from '#core/text/juntar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { ProfessionalService } from '../professional-service';
import { ReaisPipe, emReais } from '../shared/reais-pipe';
import { type Fatia, RoscaComponent } from '../shared/rosca-component';
import { FiltroPreviaProducaoComponent } from './filtro-previa-producao-component';
import { GuiaCardComponent } from './guia-card-component';
import {
  type GuiaDaPrevia,
  PreviaProducaoService,
  SEM_FILTRO,
  TIPOS_DA_PREVIA,
} from './previa-producao-service';

@Component({
  selector: 'app-previa-producao',
  imports: [
    EsperaComponent,
    FichaComponent,
    FiltroPreviaProducaoComponent,
    FimDaListaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    GuiaCardComponent,
    IonContent,
    NumeroCartaoPipe,
    ReaisPipe,
    RoscaComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './previa-producao-page.html',
})
export class PreviaProducaoPage {
  private readonly previaProducaoService = inject(PreviaProducaoService);
  private readonly professionalService = inject(ProfessionalService);

  readonly titulo = input<string>();

  protected readonly acoes = [
    { icon: 'fal fa-sliders-h', nome: 'Filtrar', fn: () => this.exibirFiltro.set(true) },
  ];
  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  protected readonly semFiltro = SEM_FILTRO;
  /**
   * Starts as the shared `SEM_FILTRO` object, so a change must set a new object. Altering this one
   * in place would change `semFiltro` too and would not notify the signal.
   */
  protected readonly filtro = signal(SEM_FILTRO);
  protected readonly exibirFiltro = signal(false);
  protected readonly exibirDetalhe = signal(false);
  protected readonly guiaSelecionada = signal<GuiaDaPrevia | undefined>(undefined);
  protected readonly configuracao = recurso({
    stream: () =>
      this.professionalService.obterConfiguracao<{ filtrarPorDia: boolean }>(
        TipoFuncionalidade.PreviaProducao,
      ),
  });
  /**
   * False as well while the configuration has no value, so a missing switch means the thirty-day
   * period.
   */
  private readonly soHoje = computed(
    () => this.configuracao.hasValue() && !!this.configuracao.value().filtrarPorDia,
  );
  /**
   * The source gives undefined until the configuration is there. Without that wait, the first
   * request could go out for thirty days where only today is wanted.
   */
  protected readonly previa = consultaPor(
    () => (this.configuracao.hasValue() ? this.filtro() : undefined),
    (filtro) => this.previaProducaoService.obterPreviasProducao(filtro, this.soHoje()),
  );
  /** Shown in parts: a month may have hundreds of guides, which would take seconds to draw. */
  protected readonly guias = emPartes(
    computed(() => valorDe(this.previa)?.previaProducao ?? []),
    this.filtro,
  );
  /**
   * Looking at `dtIni` is enough for the period, since a filter has both dates or none.
   */
  protected readonly filtrado = computed(
    () => !!(this.filtro().dtIni || this.filtro().tipoAtendimento.length),
  );
  protected readonly aviso = computed(() => {
    const { dtIni, dtFim, tipoAtendimento } = this.filtro();
    // Filtering the constant, not the selection, fixes the order: a choice of ['3', '1'] still
    // reads "Consultas", "Internações".
    const tipos = TIPOS_DA_PREVIA.filter(({ valor }) => tipoAtendimento.includes(valor)).map(
      ({ nome }) => nome,
    );
    // Dates in the filter win over "Hoje", just as they do in the request. With 01/03/2026 and
    // 15/03/2026 the first part is "01/03/2026 a 15/03/2026"; with no dates and `soHoje` off it is
    // false.
    return juntar(', ', dtIni ? `${dtIni} a ${dtFim}` : this.soHoje() && 'Hoje', ...tipos);
  });
  protected readonly fatias = computed(() => {
    const { resumoAtendimentos, resumoAtendimentosV2: resumo } = valorDe(this.previa) ?? {};
    // Going through the known kinds keeps the slices in a fixed order and leaves out the entry
    // "total", which would otherwise count everything twice.
    return TIPOS_DA_PREVIA.map(({ valor: codigo, nome }): Fatia => {
      // A kind that is absent from the summary counts as 0. With { '1': { quantidade: 4 } } the
      // first slice gets 4 and the other kinds 0; the older form { '1': 4 } gives the same sizes,
      // but its text is the count because it has no amounts.
      const valor = (resumo ? resumo[codigo]?.quantidade : resumoAtendimentos?.[codigo]) ?? 0;
      return resumo
        ? {
            nome,
            valor,
            nota: `Quantidade: ${valor}`,
            texto: emReais(resumo[codigo]?.valorProcedimento),
          }
        : { nome, valor, texto: String(valor) };
    });
  });

  constructor() {
    // Repeats the request with the filter in use, so returning to the page refreshes the data
    // without losing the selection.
    aoVoltar(() => this.previa.reload());
    inject(EventLoggerService).log('previa_producao');
  }

  protected palavra(guia?: GuiaDaPrevia): string {
    // `String` lets a code that arrives as the number 1 match '1'. No guide, or an unknown code,
    // ends in the same words as kind '4'.
    return (
      TIPOS_DA_PREVIA.find(({ valor }) => valor === String(guia?.tipoAtendimento))?.palavra ??
      'Outras Despesas'
    );
  }
}
