/*
 * Builds the professional's home from two requests that depend on each other. The sections and the
 * configuration load together in home, and the configuration then decides how resumos is asked
 * for. From both results, extratos picks the highlights that get a summary card and servicos lists
 * the rest as links. A tap on a section either starts the PDF flow or goes to
 * AreaSecaoAcoesService, depending on the same configuration.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { forkJoin } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { parametrosDoLink } from '#core/cms/parametros-da-secao';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import type { Secao } from '#core/models/secao';
import { TamanhoBlocoPlanoSaude } from '#core/models/tamanho-bloco-plano-saude';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { MainHeaderComponent } from '#ui/display/headers/main-header/main-header-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { ExtratoProducaoMedicaService } from '../extrato-producao-medica-service';
import {
  type ConfiguracaoDoExtrato,
  ProfessionalService,
  type ResumoExtrato,
  TipoResumoExtrato,
} from '../professional-service';
import { comoPeriodo } from '../shared/competencia';
import { TipoExibicaoRelatorio } from '../tipo-exibicao-relatorio';
import { ResumoExtratoCardComponent } from './resumo-extrato-card-component';
import { TIPOS_DE_RESUMO } from './tipos-de-resumo';

@Component({
  selector: 'app-professional-home',
  imports: [
    EsperaComponent,
    IonContent,
    MainHeaderComponent,
    ResumoExtratoCardComponent,
    SumirSeFalharDirective,
    VazioComponent,
  ],
  templateUrl: './professional-home-page.html',
  styles: `
    .--big {
      grid-column: 1 / -1;
    }
    /* As high as the card that comes. */
    section app-espera {
      min-height: 204px;
    }
    .nota {
      display: block;
    }
  `,
})
export class ProfessionalHomePage {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly extratoProducaoMedicaService = inject(ExtratoProducaoMedicaService);
  private readonly professionalService = inject(ProfessionalService);

  protected readonly grande = TamanhoBlocoPlanoSaude.Grande;

  protected readonly hiddenHighlightValue = signal(false);
  protected readonly home = recurso({
    // forkJoin emits once both requests have completed, and fails if either fails, so sections are
    // not shown without the configuration.
    stream: () =>
      forkJoin({
        secoes: this.professionalService.obterSecoesHome(),
        configuracao: this.professionalService.obterConfiguracao<ConfiguracaoDoExtrato>(
          TipoFuncionalidade.ExtratoProducaoMedica,
        ),
      }),
  });
  private readonly configuracao = computed(() => valorDe(this.home)?.configuracao);
  protected readonly resumos = recurso({
    params: this.configuracao,
    // The double negation turns a missing setting into false.
    stream: ({ params }) =>
      this.professionalService.obterResumos(!!params.HabilitarExibicaoExtratoMesAtual),
  });
  protected readonly extratos = computed(() => {
    if (!this.home.hasValue() || !this.resumos.hasValue()) return [];
    // Kinds without an entry in TIPOS_DE_RESUMO are removed first; otherwise the lookup in find
    // below would read funcionalidade of undefined.
    const resumos = this.resumos.value().filter(({ tipo }) => tipo in TIPOS_DE_RESUMO);
    // The cards follow the order of the highlights, not that of the summaries. A highlight without
    // a summary yields an empty array, which flatMap drops: three highlights with two matching
    // summaries give two cards.
    return this.home
      .value()
      .secoes.destaques.flatMap(
        ({ idFuncionalidade }) =>
          resumos.find(({ tipo }) => TIPOS_DE_RESUMO[tipo].funcionalidade === idFuncionalidade) ??
          [],
      );
  });

  /** A highlight without a summary has no card, so its link is listed here. */
  protected readonly servicos = computed(() => {
    const { destaques = [], utilidades = [] } = valorDe(this.home)?.secoes ?? {};
    // Typed as unknown[] so that includes accepts any idFuncionalidade, even one outside the four
    // kinds that have cards.
    const comCartao: unknown[] = this.extratos().map(
      ({ tipo }) => TIPOS_DE_RESUMO[tipo].funcionalidade,
    );
    // During the first load it is not yet known which highlights will get a card, so they are held
    // back and do not appear as links that soon vanish. If the summaries fail, extratos is empty
    // and all highlights are listed.
    return this.resumos.status() === 'loading'
      ? utilidades
      : [
          ...utilidades,
          ...destaques.filter(({ idFuncionalidade }) => !comCartao.includes(idFuncionalidade)),
        ];
  });

  constructor() {
    // Only the summaries are asked for again; home keeps its sections and configuration.
    aoVoltar(() => this.resumos.reload());
    const eventLoggerService = inject(EventLoggerService);
    eventLoggerService.logPageView('profissional-home');
    if (environment.tenant === 'dezeviz') eventLoggerService.logScreenView('profissional_inicio');
  }

  protected temPdf({ tipo }: ResumoExtrato): boolean {
    return (
      tipo === TipoResumoExtrato.analitico &&
      this.configuracao()?.exibicaoDados === TipoExibicaoRelatorio.TelaPdf
    );
  }

  /**
   * Called without a summary, or with one that has no dataPeriodo, it passes on no last period.
   */
  protected baixarPdf(extrato?: ResumoExtrato): void {
    const ultimo = extrato?.dataPeriodo && comoPeriodo(extrato.dataPeriodo);
    void this.extratoProducaoMedicaService.escolherPeriodoEApresentar(ultimo);
  }

  protected imagemDe({ icone, iconeCustom }: Secao): string | undefined {
    // Must come before the general rule, which would return the icon name itself or undefined for
    // this case.
    if (environment.tenant === 'ravovizoverav' && icone === 'quorsa')
      return 'assets/svgs/icones/quorsa-green.svg';
    return iconeCustom ? icone : undefined;
  }

  /**
   * When the configuration says Pdf, the medical production section has no screen to open, so the
   * tap goes to baixarPdf and returns before any navigation.
   */
  protected abrir(secao: Secao): void {
    if (
      secao.idFuncionalidade === TipoFuncionalidade.ExtratoProducaoMedica &&
      this.configuracao()?.exibicaoDados === TipoExibicaoRelatorio.Pdf
    )
      return this.baixarPdf();
    // Later entries win: parametrosDoLink may replace defaultHref, while configuracao and areaApp
    // from the section override whatever the link carries.
    const queryParams = {
      defaultHref: '/orbel/professional',
      ...parametrosDoLink(secao),
      configuracao: secao.configuracao,
      areaApp: secao.areaApp,
    };
    // Works on a copy, so the section held by home is not changed. The other route options stay,
    // but queryParams is replaced as a whole.
    void this.areaSecaoAcoesService.onAcaoSecao({
      ...secao,
      rotaOpcoes: { ...secao.rotaOpcoes, queryParams },
    });
  }
}
