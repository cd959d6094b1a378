/*
 * Loads the plan that a card number belongs to, picks that card's holder from the plan's
 * beneficiaries and turns both into the labelled rows of the card. The number comes from the
 * page's input; the selection in the store only adds the plan's situation, and only if it concerns
 * the same card. The rest is the state of the view: which side is up, whether the hint still
 * shows, and where the finger went down. The Ionic view hooks switch the screen protection with
 * the page's visibility.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, timer } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { dadosOpcionais } from '#core/http/dados-da-resposta';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { DadosSingularService } from '#core/settings/dados-singular-service';
import { diaOuTexto } from '#core/text/dia';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { situacaoParada } from '#ui/display/cards/paciente/paciente';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';
import { CartaoACaminhoComponent } from '../../shared/cartao-a-caminho-component';
import { FaceDoCartaoComponent } from '../../shared/face-do-cartao/face-do-cartao-component';
import { protegerTela } from '../../shared/proteger-tela';
import { VirarCartaoComponent } from '../../shared/virar-cartao/virar-cartao-component';
import { DISQUE_ANS } from '../aparencia-do-cartao';
import { CarenciasComponent } from '../carencias-component';
import { TokenDeAutorizacaoComponent } from './token-de-autorizacao-component';

/**
 * `DICA` is how long the hint stays, in ms. `DESLIZE` is how far the finger must move to turn the card, in px.
 */
const DICA = 4500;
const DESLIZE = 48;

/** The card in a cooperative's own layout, filled with the data of its plan. */
@Component({
  selector: 'produtos-saude-singular-carteira',
  imports: [
    CarenciasComponent,
    CartaoACaminhoComponent,
    FaceDoCartaoComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeDadosComponent,
    NumeroCartaoPipe,
    StatusBadgeComponent,
    TokenDeAutorizacaoComponent,
    VirarCartaoComponent,
  ],
  templateUrl: './saude-singular-carteira-page.html',
  styleUrls: [
    '../../shared/pagina-do-cartao.scss',
    '../cooperado.scss',
    './saude-singular-carteira-page.scss',
  ],
  host: { line: 'plano' },
})
export class SaudeSingularCarteiraPage {
  private readonly saudeSingularService = inject(SaudeSingularService);

  readonly numeroCarteira = input.required<string>();

  protected readonly cartao = recurso({
    params: this.numeroCarteira,
    stream: ({ params: numero }) =>
      this.saudeSingularService.getPlano(numero).pipe(
        map((plano) => {
          // A plan can hold several beneficiaries, so the holder is found by the exact card
          // number. If the plan or the holder is missing, the resource fails as a whole: code
          // behind `hasValue()` can rely on having both.
          const beneficiario = plano?.beneficiarios.find((um) => um.numeroCarteira === numero);
          if (!plano || !beneficiario) throw new Error('Nenhum plano tem este cartão');
          return { plano, beneficiario };
        }),
      ),
  });
  protected readonly dadosSingular = dadosOpcionais(
    inject(DadosSingularService).get<{ telefone?: string; codigoAns?: string }>(),
  );

  /**
   * Empty until the card has loaded. Rows are built even where the plan has no value for them, so
   * leaving out blank ones isn't done here.
   */
  protected readonly dados = computed((): Dado[] => {
    if (!this.cartao.hasValue()) return [];
    const { plano, beneficiario } = this.cartao.value();
    return [
      {
        rotulo: 'Segmentação Assistencial do Plano',
        valor: plano.segmentacaoAssistencial,
        largo: true,
      },
      {
        rotulo: 'Cobertura Parcial Temporária',
        valor: diaOuTexto(beneficiario.coberturaParcialTemporaria).replace('NAO HA', 'NÃO HÁ'),
        largo: true,
      },
      { rotulo: 'Contratante', valor: plano.nomeAdministradora, largo: true },
      { rotulo: 'Plano', valor: plano.regulamentacaoPlano, largo: true },
      { rotulo: 'Atend.', valor: plano.areaAcao },
      { rotulo: 'Abrangência', valor: plano.abrangencia },
      { rotulo: 'Via', valor: beneficiario.viaCarteira },
      { rotulo: 'Rede de Atendimento', valor: plano.rede },
      { rotulo: 'Data de nascimento', valor: diaOuTexto(beneficiario.dataNascimento) },
      { rotulo: 'Acomodação', valor: plano.tipoAcomodacao },
      { rotulo: 'Vigência do plano', valor: diaOuTexto(beneficiario.dataContratacaoPlano) },
      { rotulo: 'Validade', valor: diaOuTexto(beneficiario.fimValidadeCarteira) },
    ];
  });

  protected readonly logoCartao = `assets/img/${environment.assetImgUri}/logo-cartao.png`;
  protected readonly logoCooperado = `assets/img/${environment.assetImgUri}/logo.svg`;
  protected readonly disqueAns = DISQUE_ANS;
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).state);
  /**
   * The selected plan may be another one than the plan of this card. It is passed on only if this
   * card's number is among the beneficiaries of the selection; otherwise another plan's situation
   * could be shown on this card. Without a selection, `familia` is undefined and the plan is left
   * out too.
   */
  protected readonly situacao = computed(() => {
    const { planoSelecionado, beneficiariosPlanoSelecionado: familia } = this.selecao() ?? {};
    const doPlano = familia?.some((um) => um.numeroCarteira === this.numeroCarteira());
    return situacaoParada(
      this.cartao.hasValue() ? this.cartao.value().beneficiario : undefined,
      doPlano ? planoSelecionado : undefined,
    );
  });
  protected readonly flip = signal(false);
  /**
   * True from the first render, then false once after 4500 ms. `toSignal` ends the subscription
   * with the component, so leaving early needs no clean-up of the timer.
   */
  protected readonly exibirTutorial = toSignal(timer(DICA).pipe(map(() => false)), {
    initialValue: true,
  });
  /**
   * The horizontal position, in px, where the touch began. It must be set before `swipe` runs, or
   * the distance is measured from 0 and almost any touch turns the card.
   */
  protected inicioDoToque = 0;
  private readonly naTela = protegerTela();

  constructor() {
    inject(EventLoggerService).logPageView('saude-singular-carteira');
  }

  /**
   * Paired with `ionViewWillLeave`: a page that Ionic keeps alive beneath another isn't destroyed,
   * so the flag has to be cleared on leaving and set again on return.
   */
  ionViewWillEnter(): void {
    this.naTela.set(true);
  }

  ionViewWillLeave(): void {
    this.naTela.set(false);
  }

  /**
   * Only the horizontal distance counts, and both directions turn the card. From 200 to 152 the
   * distance is 48, which just reaches `DESLIZE`, so the card turns; from 200 to 153 it is 47 and
   * the card stays. As the side is toggled, a second swipe the same way turns it back.
   */
  protected swipe({ clientX }: PointerEvent): void {
    if (Math.abs(clientX - this.inicioDoToque) >= DESLIZE) this.flip.update((flip) => !flip);
  }
}
