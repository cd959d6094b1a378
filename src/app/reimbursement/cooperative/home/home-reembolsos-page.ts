import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { consultaPor, semEsperarDemais, valorDe } from '#core/http/consulta';
import { deixarLivreDurante } from '#core/http/loader-service';
import { estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { avisar } from '../../shared/avisar';
import { aoChegar } from '../../shared/campos';
import { AvisoDoReembolsoService } from '../../shared/inicio/aviso-do-reembolso-service';
import {
  type Entrada,
  InicioDeReembolsoComponent,
  entradasComuns,
} from '../../shared/inicio/inicio-component';
import { TipoDePreviaComponent } from '../../shared/tipo-de-previa/tipo-de-previa-component';
import { acaoDoGlossario } from '../acao-do-glossario';
import { CapturaFacialService } from '../captura-facial-service';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';
import { ReembolsoService } from '../reembolso-service';

/** The home of the reimbursements of a cooperative's plan. */
@Component({
  selector: 'app-home-reembolsos',
  imports: [
    CarregandoComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    InicioDeReembolsoComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SnackbarComponent,
    TipoDePreviaComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Reembolso"
      hasBack
      [defaultHref]="defaultHref() || '/orbel/home'"
      [actions]="actions"
    />
    <ion-content>
      <snackbar storage="reembolso_saude" />
      @if (sabeOQueMostrar()) {
        <app-inicio-de-reembolso [imagem]="'money' | illustrationSymbol" [entradas]="entradas">
          @if (contexto.mostraSelecao()) {
            <saude-singular-beneficiario-selecionado-card />
          }
        </app-inicio-de-reembolso>
      } @else {
        <app-carregando />
      }
    </ion-content>
    <app-tipo-de-previa [(show)]="showModalTipoPrevia" />
  `,
  host: { line: 'plano' },
})
export class HomeReembolsosPage extends ScreenViewPage {
  private readonly capturaFacial = inject(CapturaFacialService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly service = inject(ReembolsoService);

  readonly defaultHref = input<string>();

  protected readonly contexto = new ContextoDaCooperativa();
  /**
   * On a member's first visit the entries wait until it is known whether the selected person stands above them.
   * So they don't move later.
   */
  protected readonly sabeOQueMostrar = semEsperarDemais(
    () => this.contexto.mostraSelecao() !== undefined || this.contexto.recurso.status() === 'error',
  );
  protected readonly actions = [acaoDoGlossario()];
  protected readonly showModalTipoPrevia = signal(false);
  protected readonly entradas: Entrada[] = [
    ...entradasComuns(
      () => this.navegacaoService.avancar('/produtos/reembolsos/historico'),
      () => {
        this.eventLogger.log('click_solicitar_reembolso_saude_SV');
        return this.capturaFacial.novoReembolso();
      },
      () => this.showModalTipoPrevia.set(true),
    ),
    {
      icone: 'fal fa-table',
      titulo: 'Consulte a tabela de reembolso',
      texto: 'Faça uma consulta da sua tabela de reembolso',
      abrir: () => this.navegacaoService.avancar('/produtos/reembolsos/tabela-reembolso'),
    },
  ];

  private readonly cobertura = consultaPor(this.contexto.paciente, ({ cpf, numeroCarteira }) =>
    this.service.buscaPossuiReembolso(cpf, numeroCarteira),
  );

  constructor() {
    super();
    this.registrerScreenView('home_reembolso_saude_SV');
    this.eventLogger.logPageView('reembolso');
    deixarLivreDurante(estaAVista());
    this.addSubscriptions(inject(AvisoDoReembolsoService).mostrar().subscribe());
    aoChegar(
      () => valorDe(this.cobertura),
      ({ reembolso, mensagem }) => {
        if (reembolso || !mensagem) return;
        void avisar(
          this.modalService,
          {
            title: 'Atenção',
            description: mensagem,
            imagerUrl: 'assets/img/produtos/documento-alert-large.svg',
          },
          'Continuar',
        );
      },
    );
  }
}
