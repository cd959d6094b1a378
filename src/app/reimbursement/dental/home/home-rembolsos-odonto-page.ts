/*
 * Picks one of the member's dental plans and offers the reimbursement pages for it. The loaded
 * families are turned into one card per plan. The constructor then chooses a card by itself or
 * opens the sheet for the member to choose, and both ways end in `escolher`. The chosen card
 * decides which entries appear, goes along to the next page as a parameter, and controls the
 * notice about a plan without cover. Until a card is chosen, no entries are shown.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consulta, listaDe } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { SelecionarPlanoComponent } from '#ui/controls/selecionar-plano/selecionar-plano-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { cartaoDoPlano } from '../../../lines/health/familia';
import { aoChegar } from '../../shared/campos';
import { InicioDeReembolsoComponent, entradasComuns } from '../../shared/inicio/inicio-component';
import { voltarAoProduto } from '../../shared/inicio/voltar-ao-produto';
import { CartaoDesconhecidoComponent } from '../../shared/cartao-desconhecido/cartao-desconhecido-component';
import { OdontoReembolsoService } from '../odonto-reembolso-service';
import { planosDe } from '../planos-odonto';

/**
 * A plan as the selection sheet takes it. `numeroCarteira` identifies it: the constructor compares
 * it with `contrato`, and `plano` looks it up among the patients.
 */
interface Carteira {
  numeroCarteira: string;
  /** The holder's name, if two plans have the same name. */
  nome?: string;
  titular: 'S';
  situacao?: string;
  nomePlano?: string;
  flagReembolso: boolean;
}

/** The home of dental reimbursements, for one of the member's plans. */
@Component({
  selector: 'app-home-rembolsos',
  imports: [
    ContainerSheetComponent,
    CustomDezevizPatientShortComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    InicioDeReembolsoComponent,
    IonContent,
    SelecionarPlanoComponent,
    CartaoDesconhecidoComponent,
    SnackbarComponent,
  ],
  template: `
    <generic-header type="actions" title="Reembolso Odonto" hasBack [backButtonAction]="voltar" />
    <ion-content>
      <snackbar storage="odonto_dezeviz" />
      @if (carteira()) {
        <app-inicio-de-reembolso
          [imagem]="'money-odonto' | illustrationSymbol: 'md' : 'root'"
          [entradas]="entradas()"
        >
          @if (carteiras().length > 1) {
            <custom-seguros-patient-short
              detalhar
              produto="odonto"
              [patient]="plano()"
              [abrirModal]="false"
              (change)="mostrarSelecaoCarteira.set(true)"
            />
          }
        </app-inicio-de-reembolso>
      } @else if (!familias.hasValue()) {
        <app-espera [recurso]="familias" [quantidade]="3" />
      } @else if (!carteiras().length) {
        <app-cartao-desconhecido />
      }
    </ion-content>
    <container-sheet [show]="mostrarSelecaoCarteira()" (showChange)="fecharModalSelecao()">
      <selecionar-plano
        linha="odonto"
        [carteiras]="carteiras()"
        (selecionarPlano)="trocar($event.carteira)"
        (fecharModalSelecao)="fecharModalSelecao()"
      />
    </container-sheet>
  `,
  host: { line: 'odonto' },
})
export class HomeRembolsosOdontoPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly service = inject(OdontoReembolsoService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly defaultHref = input<string>();
  /** The card of the contract that was chosen on the line's home. */
  readonly contrato = input<string>();

  /**
   * Takes the input itself and not its value, as inputs are not yet set while fields are
   * initialised. The header's back button and `fecharModalSelecao` share this way out.
   */
  protected readonly voltar = voltarAoProduto('odonto', this.defaultHref);
  protected readonly familias = consulta(() => this.service.getFamilias());
  /**
   * Keeps the holder's name just where it tells plans apart. With plans named A, A and B, the
   * first two keep it and B loses it. Two plans without a name also count as equal. `porPlano` is
   * declared further down, which works because a computed runs only when it is read.
   */
  protected readonly carteiras = computed(() => {
    const carteiras = this.porPlano();
    return carteiras.map((uma) => {
      const iguais = carteiras.filter(({ nomePlano }) => nomePlano === uma.nomePlano);
      return iguais.length > 1 ? uma : { ...uma, nome: undefined };
    });
  });
  /**
   * One card for each family. A family for which `cartaoDoPlano` finds no card is left out, so
   * this list can be shorter than that of the families.
   */
  private readonly porPlano = computed(() =>
    listaDe(this.familias).flatMap((familia): Carteira[] => {
      const cartao = cartaoDoPlano(familia, this.usuario);
      if (!cartao) return [];
      // Only the first plan on the card is looked at. Without one, the name is undefined and
      // `flagReembolso` is false, as it is for a flag other than "S".
      const plano = cartao.listaPlano?.plano?.[0];
      return [
        {
          numeroCarteira: cartao.numero,
          nome: familia.titular?.nome,
          titular: 'S',
          situacao: cartao.situacao,
          nomePlano: plano?.nomeProduto,
          flagReembolso: plano?.flagReembolsoPlano === 'S',
        },
      ];
    }),
  );
  protected readonly carteira = signal<Carteira | undefined>(undefined);
  /**
   * The chosen plan in the form the patient card takes. The lookup by number works because
   * `planosDe` and `porPlano` both take the number from `cartaoDoPlano` with the same user. Change
   * them together.
   */
  protected readonly plano = computed(() =>
    planosDe(listaDe(this.familias), this.usuario).find(
      ({ codigo }) => codigo === this.carteira()?.numeroCarteira,
    ),
  );
  protected readonly mostrarSelecaoCarteira = signal(false);

  protected readonly entradas = computed(() => {
    // Read inside the computed, so the entries are rebuilt with the new card number after a change
    // of plan.
    const queryParams = { numeroCarteira: this.carteira()?.numeroCarteira };
    // Returns a function, so nothing is opened until the member taps the entry.
    const abrir = (pagina: string) => () =>
      this.navegacaoService.avancar(`/produtos/odonto-reembolsos/${pagina}`, { queryParams });
    // The entries are taken by position, so the order of these names must match the order in
    // `entradasComuns`.
    const [historico, reembolso, previa] = entradasComuns(
      abrir('historico-reembolsos'),
      abrir('solicitar-reembolso'),
      abrir('solicitar-previa-reembolso'),
    );
    // A plan without the flag loses the preview but keeps the request, as treatment from before a
    // plan ended can still be paid back.
    return this.carteira()?.flagReembolso ? [historico, reembolso, previa] : [historico, reembolso];
  });

  constructor() {
    aoChegar(
      () => ({ carteiras: this.carteiras(), contrato: this.contrato() }),
      ({ carteiras, contrato }) => {
        // A single plan is chosen at once, whatever `contrato` says. Among several, `contrato`
        // must match a card exactly. If it doesn't, the sheet opens. With no plans at all the
        // sheet stays shut, and the template shows the notice of an unknown card.
        const escolhida =
          carteiras.length === 1
            ? carteiras[0]
            : carteiras.find(({ numeroCarteira }) => numeroCarteira === contrato);
        if (escolhida) this.escolher(escolhida);
        else this.mostrarSelecaoCarteira.set(carteiras.length > 1);
      },
    );
  }

  /**
   * For a choice made in the sheet. Unlike the automatic choice, it is also remembered, under the
   * name of the input from which the constructor picks a plan.
   */
  protected trocar(carteira: Carteira): void {
    this.escolher(carteira);
    this.navegacaoService.lembrar({ contrato: carteira.numeroCarteira });
  }

  private escolher(carteira: Carteira): void {
    // Set before the sheet is closed, so that the closing does not look like a member leaving
    // without a plan.
    this.carteira.set(carteira);
    this.mostrarSelecaoCarteira.set(false);
    const aviso = this.snackbarStore.snackbars.planoSemCobertura;
    // The notice is kept under the key that the template's snackbar reads. It has to be removed
    // for a covered plan, or it would remain after a switch from one without cover.
    if (carteira.flagReembolso) this.snackbarStore.rmSnackbar(aviso, 'odonto_dezeviz');
    else this.snackbarStore.addSnackbar(aviso, false, 'odonto_dezeviz');
  }

  /** If the member closes the sheet without choosing a plan, the page closes, too: it needs one. */
  protected fecharModalSelecao(): void {
    // Several events lead here, and `escolher` closes the sheet as well. Once the sheet is closed,
    // a further call does nothing, so the page is not left twice.
    if (!this.mostrarSelecaoCarteira()) return;
    this.mostrarSelecaoCarteira.set(false);
    if (!this.carteira()) void this.voltar.fn();
  }
}
