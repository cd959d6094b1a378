/*
 * Leads a member to the ombudsman's message page with a protocol number in the address. The first
 * press of the button starts loading the protocols of the selected person, the next one goes on
 * with the chosen protocol. Members without a plan, or with no protocols, go on at once with a
 * special value. Changing the person drops the choice and loads that person's list.
 */
import {
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, tap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ProtocolosService } from '../../profile/protocolos-service';
import { prazoDeResposta } from '../prazo-de-resposta';
import { SoParaMembrosComponent } from './so-para-membros-component';

/**
 * Values that the message page takes in place of a protocol number: the member has none, or has chosen none.
 */
const NENHUM = '0';
const NAO_SELECIONADO = '1';

/** The page before a message to the ombudsman: the member chooses a person and a protocol. */
@Component({
  selector: 'app-contato-auditoria',
  imports: [
    AvisoDeFalhaComponent,
    CarregandoComponent,
    DataMomentPipe,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SoParaMembrosComponent,
  ],
  templateUrl: './contato-auditoria-page.html',
})
export class ContatoAuditoriaPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly protocolosService = inject(ProtocolosService);
  /** Whether the member is on this page. They may have left it while the list was loading. */
  private readonly aqui = marcarLugar();

  readonly idContato = input<string | number>();
  readonly contatoEmailTempoResposta = input<string>();
  readonly protocoloObrigatorio = input(false, { transform: booleanAttribute });

  private readonly beneficiario = toSignal(
    inject(SelecaoBeneficiarioStoreService).select('beneficiarioSelecionado'),
  );
  /**
   * Undefined until a person is selected. The list, the choice and the check of which list is
   * shown all depend on this number.
   */
  protected readonly carteira = computed(() => this.beneficiario()?.numeroCarteira);
  protected readonly falhaDaSelecao = inject(FalhaDaSelecao);
  /** Only members with a cooperative's plan have protocols. */
  protected readonly semPlano = ehSeguradora() ? signal(true) : this.falhaDaSelecao.semPlano;

  protected readonly usuarioLogado = !!inject(AuthService).currentUserValue?.token;
  protected readonly naoSelecionado = NAO_SELECIONADO;
  protected readonly acoes = computed(() => prazoDeResposta(this.contatoEmailTempoResposta()));
  /**
   * Set by the first press of the button. Until then no protocols are requested.
   */
  protected readonly escolhendo = signal(false);
  protected readonly faltaEscolher = signal(false);
  /**
   * Falls back to no choice whenever the card changes, so that a protocol of one person cannot be
   * sent on after another has been selected.
   */
  protected readonly protocoloSelecionado = linkedSignal({
    source: this.carteira,
    computation: () => '',
  });

  /**
   * The card whose protocols arrived last. It can differ from the selected card while a new list
   * is loading.
   */
  private readonly daCarteira = signal<string | undefined>(undefined);
  protected readonly protocolos = listaPaginada({
    // Undefined parameters mean that there is nothing to load, either because the choice has not
    // begun or because no card is known.
    params: () => (this.escolhendo() ? this.carteira() : undefined),
    stream: ({ params, pagina }) =>
      this.protocolosService.getProtocolos(pagina).pipe(
        map(exigirLista),
        tap((protocolos) => {
          // Recorded before the early return below, so that a list with protocols is also assigned
          // to its card.
          this.daCarteira.set(params);
          // Only an empty first page means that the person has no protocols. An empty page 2 is
          // just the end of the list.
          if (pagina > 1 || protocolos.length) return;
          // If the member has gone to another page, don't lead them on: the button starts again.
          if (this.aqui()) this.escrever(NENHUM);
          else this.escolhendo.set(false);
        }),
      ),
    tamanho: 10,
    chave: ({ numeroProtocolo }) => numeroProtocolo,
  });
  /** False while the list still shows the protocols of the person selected before. */
  protected readonly temLista = computed(
    () => this.daCarteira() === this.carteira() && this.protocolos.value().length > 0,
  );

  /**
   * For a member with a plan, the first press opens the choice. Later ones go on with the chosen
   * number, or ask for a choice if the list of the selected person is showing. While that list is
   * still loading, the reminder stays off, as there is nothing to choose from yet.
   */
  protected avancar(): void {
    if (this.semPlano()) this.escrever(NENHUM);
    else if (!this.escolhendo()) this.escolhendo.set(true);
    else if (this.protocoloSelecionado()) this.escrever(this.protocoloSelecionado());
    else this.faltaEscolher.set(this.temLista());
  }

  /**
   * Without protocols the choice is closed before leaving; otherwise a member who comes back would
   * find an empty list instead of the button's first step. The last parameter is a text, which the
   * message page reads as a boolean.
   */
  private escrever(numeroProtocolo: string): void {
    if (numeroProtocolo === NENHUM) this.escolhendo.set(false);
    void this.navegacaoService.avancar('/feedback-app', {
      queryParams: {
        numeroProtocolo,
        idContato: this.idContato(),
        tempoResposta: this.contatoEmailTempoResposta(),
        ouvidoria: 'true',
      },
    });
  }
}
