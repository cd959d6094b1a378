/*
 * Lists providers page by page for the search kept in the shared store, and lets the member pick
 * one. The search is read once when the page is created, so it must already be in the store by
 * then. A provider that can be selected is written to the store before the page goes back to the
 * request form, where it can be read. For any other provider a modal says whom to contact, and the
 * member stays on the list.
 */
import { Component, booleanAttribute, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { escaparHtml } from '#core/text/accent-fold';
import { formatarCep } from '#core/text/cep';
import { formatarDistancia } from '#core/text/distancia';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { juntar } from '#core/text/juntar';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import type {
  EnderecoPrestador,
  PrestadorAutorizacao,
} from '../../../lines/health/solicitacao-autorizacao';
import { AutorizacoesBuscaPrestadorStore } from '../../autorizacoes-busca-prestador-store';
import { ehCovid } from '../solicitar/campos-da-solicitacao';

/**
 * Goes both to the back end as `pageSize` and to the list as `tamanho`, so the two cannot drift
 * apart.
 */
const POR_PAGINA = 10;

/** The providers that the search has found, the nearest first. */
@Component({
  selector: 'app-selecionar-prestador-autorizacao',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonContent,
    LigacaoPipe,
    SnackbarComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './selecionar-prestador-autorizacao-page.html',
  styles:
    '.ui-card { padding: var(--space-4) } .ui-small { white-space: pre-line } .ui-button { padding-inline: var(--space-4) } .ui-actions > * { flex-basis: auto }',
})
export class SelecionarPrestadorAutorizacaoPage extends ScreenViewPage {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly modalService = inject(ModalService);
  private readonly store = inject(AutorizacoesBuscaPrestadorStore);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** The search came from the form for a Covid-19 test: return to that form with the provider. */
  readonly fluxoNovo = input(false, { transform: booleanAttribute });

  /**
   * Held for the life of the page, so each further page of results is asked for with the same
   * criteria, even after `selecionar` has changed the store.
   */
  private readonly busca = this.store.getSnapshot();
  /**
   * Only `pagina` differs from one request to the next. Without a specialty its code goes out as
   * blank text and its name as null; with one, the description is sent in lower case,
   * 'Cardiologia' as 'cardiologia'.
   */
  protected readonly prestadores = listaPaginada({
    stream: ({ pagina }) => {
      const { endereco, segurado, especialidade, nomePrestador = '' } = this.busca;
      return this.autorizacaoService
        .getPrestadores(
          {
            page: pagina,
            pageSize: POR_PAGINA,
            raio: '',
            latitude: endereco?.latitude,
            longitude: endereco?.longitude,
            codigoPlano: segurado?.codigoPlano,
            codigoTipoEstabelecimento: '',
            codigoEspecialidade: especialidade?.codigo ?? '',
            nomePrestador,
            nomeEspecialidade: especialidade?.descricao.toLowerCase() ?? null,
          },
          true,
        )
        .pipe(map(exigirLista));
    },
    tamanho: POR_PAGINA,
  });

  /**
   * A template can call only members of its class, so the imported functions are exposed as
   * fields.
   */
  protected readonly distancia = formatarDistancia;
  protected readonly juntar = juntar;

  constructor() {
    super();
    this.registrerScreenView('selecionar_prestador_autorizacao_saude_SV');
    const snackbarStore = inject(SnackbarStore);
    // Also called for other specialties, with an empty list, so that the notice of high demand
    // from a Covid-19 search is not left standing for the next search.
    snackbarStore.setSnackbar(
      'selecionarPrestador',
      ehCovid(this.busca.especialidade) ? [snackbarStore.snackbars.altaDemanda] : [],
    );
  }

  /**
   * Ends in one of two ways, decided by the provider's own flag: store it and go back, or explain
   * and change nothing.
   */
  protected selecionar(prestador: PrestadorAutorizacao): void {
    if (prestador.podeSelecionarUnidadeNegocio) {
      // Must come before the return, so that the form finds the provider in the store.
      this.store.setProp('prestador', prestador);
      // The target must be the form that started the search: 'solicitarCovid' if `fluxoNovo` is
      // set, otherwise 'solicitar'.
      void this.navegacaoService.voltarPara(
        `/produtos/saude-seguradora-autorizacoes/${this.fluxoNovo() ? 'solicitarCovid' : 'solicitar'}`,
      );
      return;
    }
    // The name is data placed in the modal's description, so its HTML characters are escaped.
    // Title case comes first: applied afterwards, it could change the escapes themselves, such as
    // '&amp;' into '&Amp;'.
    const unidade = escaparHtml(StringUtils.toTitleCase(prestador.unidadeNegocio));
    void this.modalService.presentModal(
      {
        title: 'Rede Vestra',
        description: `Por favor, entre em contato com a ${unidade} para solicitação de autorização.`,
        actions: [{ label: 'Ok', type: 'dismiss' }],
      },
      'alert',
      false,
    );
  }

  /**
   * Builds up to three lines, such as 'Rua A, 10 - Sala 2', then 'Centro, Santos - SP', then the
   * postcode. The line breaks show only where the style keeps them, as `pre-line` does for
   * `.ui-small`. A postcode of 1310100 is padded to '01310100' before it is formatted. A missing
   * one is passed on as it is, because `String` would turn undefined into text.
   */
  protected linhasDo(endereco: EnderecoPrestador): string {
    const { logradouro, numero, complemento, bairro, cidade, estado, cep } = endereco;
    return juntar(
      '\n',
      juntar(' - ', juntar(', ', logradouro, numero), complemento),
      juntar(' - ', juntar(', ', bairro, cidade?.nome), estado?.sigla),
      // The back end may send the postcode as a number, without the zero in front.
      cep && `CEP ${formatarCep(String(cep).padStart(8, '0'))}`,
    );
  }
}
