/*
 * Runs the provider search held in `GuiaStore` and keeps the page's texts, failure message and
 * actions in step with it. `busca` is a signal with a copy of the store, and `pedido` derives the
 * request from it; a new request starts the paged list again at page 1, where `comecar` resets the
 * heading. Filters are written to the store first and reach the search when `busca` is set from a
 * fresh snapshot. The starting snapshot is kept in `semFiltros`, to tell whether filters apply and
 * to undo them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, map, tap } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { listaPaginada } from '#core/http/lista-paginada';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { dayjs } from '#core/text/dayjs';
import { juntar } from '#core/text/juntar';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { GuiaStore } from '../../../../lines/health/guia-store';
import type { PrestadorGuia } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { SemBuscaComponent } from '../../sem-busca-component';
import { AgendarPeloGuiaService } from '../agendar-pelo-guia-service';
import { ehUrgencia, pedidoDeBuscaCompleto } from '../pedido-de-busca';
import { exibirWidgetSolucx, tratarEnderecoSolucxs } from '../pesquisa-de-satisfacao';
import { PrestadorCardComponent } from '../prestador-card/prestador-card-component';
import { DestaqueComponent } from './destaque-component';

/** The providers that the home's search finds, page by page. */
@Component({
  selector: 'app-resultado',
  imports: [
    CarregandoComponent,
    DestaqueComponent,
    EventLoggerClickDirective,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    PrestadorCardComponent,
    SemBuscaComponent,
    VazioComponent,
  ],
  templateUrl: './resultado-page.html',
  styles: `
    .ui-section-head > div {
      flex: 1 1 9rem;
    }

    .ui-actions.is-row > .ui-button {
      flex-basis: auto;
      padding-inline: var(--space-3);
    }
  `,
  host: { line: 'saude' },
})
export class ResultadoPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly folhaService = inject(FolhaService);
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly store = inject(GuiaStore);
  protected readonly agendarService = inject(AgendarPeloGuiaService);
  private readonly eventLoggerService = inject(EventLoggerService);

  /** The search as the form sent it, before any filter. */
  private readonly semFiltros = this.store.getSnapshot();
  /**
   * A change in the store alone does not search again; `filtrar` and `limparFiltros` have to copy
   * the snapshot here.
   */
  protected readonly busca = signal(this.semFiltros);
  protected readonly pedido = computed(() => pedidoDeBuscaCompleto(this.busca()));
  /**
   * Compares the requests rather than the stored searches, so a change that leaves the request the
   * same does not count as a filter. Both sides come from the same function, which keeps their
   * keys comparable.
   */
  protected readonly filtrado = computed(
    () => JSON.stringify(this.pedido()) !== JSON.stringify(pedidoDeBuscaCompleto(this.semFiltros)),
  );
  protected readonly isUrgencia = computed(() => ehUrgencia(this.busca()));
  protected readonly especialidade = computed(
    () => this.busca().especialidadeProcedimento?.name ?? null,
  );
  private readonly endereco = computed(() => this.busca().parametrosBusca?.endereco);
  /**
   * A street, city and state read as "Perto de Rua Itapeva, São Paulo - SP". Without an address
   * the search covers the whole network.
   */
  protected readonly local = computed(() => {
    const { logradouro, cidade, estado } = this.endereco() ?? {};
    const lugar = juntar(', ', logradouro, juntar(' - ', cidade, estado));
    return lugar ? `Perto de ${lugar}` : 'Em toda a rede';
  });

  /** Whether the first page is loading. For the next pages the list has its own loading sign. */
  protected readonly loading = signal(true);
  /**
   * The back end's own sentence about the total. It is empty until an answer brings both data and
   * a message.
   */
  protected readonly resultadosTotais = signal('');
  protected readonly dataPesquisa = signal('');

  protected readonly resultado = listaPaginada({
    // Without search parameters the request is undefined, so opening the page without a search
    // sends nothing.
    params: () => (this.busca().parametrosBusca ? this.pedido() : undefined),
    stream: ({ params, pagina }) => {
      // Later pages must skip this, or loading more would clear the total and bring back the first
      // page's loading sign.
      if (pagina === 1) this.comecar();
      // The message is read before `exigirLista` reduces the answer to its list. Each provider
      // then gets the searched specialty codes, which `podeAgendarOnline` needs to tell a search
      // without specialty from no search. `finalize` also runs on an error or a cancelled request,
      // so the loading sign does not stay on.
      return this.guiaService.novoGuiaMedicoObterBuscaPrestadores({ ...params, pagina }, true).pipe(
        tap(({ data, mensagem }) => data && mensagem && this.resultadosTotais.set(mensagem)),
        map(exigirLista),
        map((lista): PrestadorGuia[] =>
          lista.map((item) => ({ ...item, especialidadeFormatada: params.codigoEspecialidade })),
        ),
        finalize(() => this.loading.set(false)),
      );
    },
  });

  /**
   * Being offline is checked before the error itself, so the member is told about the connection
   * and not given a status code. `evento` names the kind of failure for `tentarNovamente`.
   */
  protected readonly falha = computed(() => {
    const erro = this.resultado.error();
    if (this.resultado.status() !== 'error') return undefined;
    if (!this.rede.checarSeOnline()) {
      return { texto: 'Verifique sua conexão e tente novamente.', evento: 'semInternet' };
    }
    // The status is known for HTTP errors alone. A 503 without a reason of its own reads
    // "Lamentamos o imprevisto [PA 503]".
    const codigo = erro instanceof HttpErrorResponse ? ` [PA ${erro.status}]` : '';
    return { texto: motivoDaFalha(erro) || `Lamentamos o imprevisto${codigo}`, evento: 'falha' };
  });

  constructor() {
    // The survey gets a function, not values, so the signals are read when it is called and
    // include the filters set by then.
    exibirWidgetSolucx('GMA-', () => ({
      desc_tipo_atendimento: this.busca().tipoEstabelecimento?.name,
      local_atendimento: tratarEnderecoSolucxs(this.endereco()),
      desc_especialidade: this.pedido().nomeEspecialidade,
      cod_especialidade: this.pedido().codigoEspecialidade,
      nome_plano: this.busca().plano?.planoNome,
      cod_plano: this.busca().plano?.planoCodigo,
      nome_prestador: this.pedido().nomePrestador,
      range_distancia: this.pedido().distanciaMaxima,
    }));
  }

  protected tentarNovamente(evento: string): void {
    // `evento` comes from `falha`: "semInternet" logs "guia_medico_busca_semInternet_tentarNov".
    this.eventLoggerService.log(`guia_medico_busca_${evento}_tentarNov`);
    this.resultado.next();
  }

  protected async filtrar(): Promise<void> {
    // The sheet's code is loaded on opening. Without an address there is no point to measure from,
    // so the distance range is disabled.
    const resposta = await this.folhaService.abrir(
      () =>
        import('../filtro-resultado-modal/filtro-resultado-modal-component').then(
          (m) => m.FiltroResultadoModalComponent,
        ),
      { desabilitarRangeDistancia: !this.endereco() },
    );
    // The answer just tells whether to go on; the filters themselves are read from the store. A
    // sheet closed without an answer leaves the search as it was.
    if (resposta) this.busca.set(this.store.getSnapshot());
  }

  protected limparFiltros(): void {
    // Puts back these two fields and leaves the rest of the store alone. The store has to be
    // written before the snapshot is taken, or the old filters would be searched again.
    const { qualificacao, parametrosBusca } = this.semFiltros;
    this.store.setState({ qualificacao, parametrosBusca });
    this.busca.set(this.store.getSnapshot());
  }

  protected readonly baixarGuia = umaVez(async () => {
    const pedido = this.guiaService.obterGuiaImpresso(this.pedidoDoGuiaImpresso(), true);
    // An answer without a `url` ends in the notice, so the download is not started without an
    // address.
    const url = (await aindaAqui(dadosOuNada(pedido)))?.url;
    await (url
      ? this.archiveService.downloadOpenPdf(url, 'rede-credenciada')
      : this.avisoService.mostrar('Não foi possível gerar o guia. Tente novamente.'));
  });

  /**
   * The log counts from 1, so `indice` 0 is sent as "1", and its total is the current length of
   * the list, not the number found by the search. The whole provider travels in the navigation
   * state.
   */
  protected verDetalhe(prestador: PrestadorGuia, indice: number): void {
    this.eventLoggerService.log('DetalhesPrestadorGuiaMedico', {
      event: 'btn_action',
      click_text: 'Mais informações',
      tipo_atendimento: prestador.tipo,
      especialidade: this.pedido().nomeEspecialidade,
      cep: prestador.endereco?.cep,
      total_prestadores: String(this.resultado.value().length),
      nome_prestador: prestador.nomePrestador,
      ordem_prestador: String(indice + 1),
    });
    void this.navegacaoService.avancar('/guia-medico-seguros/detalhe', {
      state: { detalheSelecionado: prestador },
    });
  }

  /**
   * Runs at the first page of a search, also after a filter change. Clearing the total keeps the
   * sentence of the previous search from standing over the new one.
   */
  private comecar(): void {
    this.loading.set(true);
    this.resultadosTotais.set('');
    this.dataPesquisa.set(dayjs().format('DD/MM/YYYY HH:mm'));
    this.eventLoggerService.log('resultadoGuiaMedico', {
      event: 'page_data',
      tipo_atendimento: this.pedido().codigoTipoPrestador,
      especialidade: this.pedido().nomeEspecialidade,
      cep: this.endereco()?.logradouro,
      total_prestadores: String(this.resultado.value().length),
    });
  }

  /**
   * Built from the filtered request, so the printed guide follows the chosen distance. The plan
   * name and the member's `cpf` fall back to empty text, as the values have to be strings.
   */
  private pedidoDoGuiaImpresso(): Record<string, string> {
    const pedido = this.pedido();
    const { logradouro, numero, bairro, cidade, estado } = this.endereco() ?? {};
    return {
      codigoEspecialidade: pedido.codigoEspecialidade,
      codRede: pedido.codRede,
      endereco: juntar(
        ' - ',
        juntar(', ', logradouro, numero),
        juntar(', ', bairro, cidade),
        estado,
      ),
      latitude: pedido.latitudePontoPartida,
      longitude: pedido.longitudePontoPartida,
      nomeEspecialidade: pedido.nomeEspecialidade,
      nomePlano: this.busca().plano?.planoNome ?? '',
      pagina: '0',
      tamanho: '5',
      cpf: this.authService.currentUserValue?.usuario.cpf ?? '',
      distanciaMaxima: pedido.distanciaMaxima,
    };
  }
}
