import { Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { umaVez } from '#core/state/uma-vez';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { aoChegar } from '../../shared/campos';
import { AvisoDoReembolsoService } from '../../shared/inicio/aviso-do-reembolso-service';
import { InicioDeReembolsoComponent, entradasComuns } from '../../shared/inicio/inicio-component';
import { voltarAoProduto } from '../../shared/inicio/voltar-ao-produto';
import { TipoDePreviaComponent } from '../../shared/tipo-de-previa/tipo-de-previa-component';
import { NovoReembolsoService } from '../novo-reembolso-service';
import { PacientesReembolsoService } from '../pacientes-reembolso-service';

/** The home of the insurer's health reimbursements. */
@Component({
  selector: 'app-home-reembolsos-dezevi-zaude',
  imports: [
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    InicioDeReembolsoComponent,
    IonContent,
    SnackbarComponent,
    TipoDePreviaComponent,
  ],
  template: `
    <generic-header type="actions" title="Reembolso Saúde" hasBack [backButtonAction]="voltar" />
    <ion-content>
      <snackbar storage="reembolso_saude" />
      <app-inicio-de-reembolso
        [imagem]="'money' | illustrationSymbol: 'md' : 'dezeviz'"
        [entradas]="entradas"
      >
        @if (aviso()?.banner; as banner) {
          <button
            type="button"
            class="ui-notice"
            (click)="links.abrirNavegadorExterno(banner.bannerLinkExterno ?? '')"
          >
            <i class="fal fa-info-circle" aria-hidden="true"></i>
            <span>{{ banner.titulo ?? 'Saiba mais sobre o reembolso' }}</span>
          </button>
        }
      </app-inicio-de-reembolso>
    </ion-content>
    <app-tipo-de-previa [(show)]="showModalTipoPrevia" />
  `,
  host: { line: 'saude' },
})
export class HomeReembolsosDezeviZaudePage extends ScreenViewPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly novoReembolso = inject(NovoReembolsoService);
  private readonly snackbarStore = inject(SnackbarStore);
  protected readonly links = inject(LinkExternoService);

  readonly defaultHref = input<string>();
  /**
   * The card of the contract that was chosen on the line's home. The history begins with the requests of this
   * card.
   */
  readonly contrato = input<string>();

  protected readonly aviso = toSignal(inject(AvisoDoReembolsoService).mostrar());
  protected readonly showModalTipoPrevia = signal(false);
  protected readonly voltar = voltarAoProduto('saude', this.defaultHref);
  protected readonly entradas = entradasComuns(
    () => this.navegacaoService.avancar('/produtos/saude-seguradora-reembolsos/historico'),
    () => this.novoReembolso.iniciar('/produtos/saude-seguradora-reembolsos'),
    umaVez(async () => this.showModalTipoPrevia.set(await this.novoReembolso.podeSolicitar())),
  );

  constructor() {
    super();
    this.registrerScreenView('home_reembolso_saude_SV');
    this.entradas.push({
      icone: 'fal fa-file-invoice',
      titulo: 'Demonstrativo',
      texto: 'Veja o que foi reembolsado em cada ano',
      abrir: () =>
        this.navegacaoService.avancar('/produtos/relatorio-demonstrativo-reembolso', {
          queryParams: { contrato: this.contrato() },
        }),
    });
    const pacientesService = inject(PacientesReembolsoService);
    aoChegar(this.contrato, (codigo) => pacientesService.guardar({ codigo }));
    void this.verificaSnackbarSolicitacoesBloqueadas();
  }

  private async verificaSnackbarSolicitacoesBloqueadas(): Promise<void> {
    const aviso = this.snackbarStore.snackbars.solicitacoesBloqueadas;
    if (await this.novoReembolso.estaBloqueado())
      this.snackbarStore.addSnackbar(aviso, false, 'reembolso_saude');
    else this.snackbarStore.rmSnackbar(aviso, 'reembolso_saude');
  }
}
