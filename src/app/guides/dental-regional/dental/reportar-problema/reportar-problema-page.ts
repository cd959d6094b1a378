/*
 * Lets the member report what is wrong with a provider's entry. The reasons load from the service,
 * ticking them fills marcados, and a confirmation with at least one reason and a connection leads
 * to enviar. The report also needs the member's product, which comes from the selection store or
 * is loaded through the member's cards. After an answer, concluir leaves the page and opens a
 * window whose text depends on whether the problem was already registered.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, firstValueFrom, map, of, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { consulta } from '#core/http/consulta';
import { exigirDados, exigirLista } from '#core/http/dados-da-resposta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import type { ToastOptions } from '#core/overlays/toast-dezeviz';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../../../lines/dental/odonto-service';
import type {
  MotivoDeReport,
  PrestadorGuiaOdonto,
  ProdutoBeneficiarioOdonto,
} from '../guia-odonto-models';
import { GuiaOdontoService } from '../guia-odonto-service';
import { planosOdontoDoMembro } from '../home/planos-do-membro';
import { SelecaoPrestadorStore } from '../selecao-prestador-store';
import { ReportarProblemaService, montarReport } from './reportar-problema-service';

/** The member ticks what is wrong with a dentist's entry, and sends it. */
@Component({
  selector: 'app-reportar-problema',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    TitleCasePipe,
  ],
  templateUrl: './reportar-problema-page.html',
  styles: `
    .erro-checkbox {
      box-shadow: inset 0 0 0 2px var(--danger);
    }
  `,
  host: { line: 'odonto' },
})
export class ReportarProblemaPage {
  private readonly guiaOdontoService = inject(GuiaOdontoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly reportarProblemaService = inject(ReportarProblemaService);
  private readonly selecaoStore = inject(SelecaoPrestadorStore);
  private readonly toastService = inject(ToastDezevizService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly prestador = input.required<PrestadorGuiaOdonto>();

  /** An error code that the member can tell the support. */
  protected readonly errorMessage = `[${environment.tenant === 'dezeviz' ? 'OA' : 'VO'}.O.5.2001]`;
  /**
   * Holds the very objects of listaMotivos, since ticks are compared by identity. A copy of a
   * reason would count as unticked.
   */
  protected readonly marcados = signal<readonly MotivoDeReport[]>([]);
  protected readonly validacaoErro = signal(false);
  protected readonly envio = new EnvioUnico(
    'Aguarde um momento',
    `Não foi possível enviar esta informação. ${this.errorMessage}`,
  );

  protected readonly listaMotivos = consulta(
    () => this.reportarProblemaService.obterTiposProblemas('odonto'),
    exigirDados,
  );

  protected onCheckboxChange(motivo: MotivoDeReport): void {
    const marcados = this.marcados();
    // Flips the given reason and leaves the others: the test holds for a ticked reason that wasn't
    // clicked and for a clicked one that wasn't ticked. Filtering the full list keeps its order,
    // so clicking the third reason and then the first gives the first, then the third.
    this.marcados.set(
      (this.listaMotivos.value() ?? []).filter((um) => marcados.includes(um) !== (um === motivo)),
    );
    this.validacaoErro.set(false);
  }

  protected onClickConfirmar(): void {
    // A second tap during the sending would send the report twice.
    if (this.envio.enviando()) return;
    // Takes away the message of an earlier try, which may no longer be true.
    this.toastService.dismiss();
    // The choice is checked before the connection, so a member with nothing ticked is told so even
    // when offline.
    if (!this.marcados().length) {
      this.validacaoErro.set(true);
      this.avisar('Selecione pelo menos uma opção', 'danger', 'fal fa-exclamation-circle');
    } else if (this.rede.checarSeOnline()) {
      void this.enviar();
    } else {
      this.avisar('Parece que você não está conectado à internet', 'primary', 'fal fa-wifi-slash');
    }
  }

  private async enviar(): Promise<void> {
    // The store has the member's product, with its card, only if the search was made with a card. Otherwise
    // load it now.
    const { beneficiario } = this.selecaoStore.getSnapshot();
    // Both sources give an observable of the product, so the sending after them is the same. The
    // report is put together once the product is there, from the ticks and the provider at that
    // moment.
    const pedido = (beneficiario?.numCartao ? of(beneficiario) : this.produtoDoMembro()).pipe(
      switchMap((produto) =>
        this.reportarProblemaService.enviarReport(
          montarReport(this.marcados(), this.prestador(), produto),
        ),
      ),
    );
    // The subscription starts inside executar, so envio covers the loading of the product as well
    // as the sending.
    const resposta = await this.envio.executar(() => firstValueFrom(pedido));
    // Without an answer, or once envio is abandoned, the page does nothing more, so it doesn't
    // navigate for a member who has moved on. hasNotifications in the answer is taken to mean that
    // the problem was already registered.
    if (resposta && !this.envio.abandonado) await this.concluir(!!resposta.hasNotifications);
  }

  /**
   * Takes the first of the member's cards, the one that the guide's home also selects if no
   * contrato is given. With no card at all the number is undefined, and the service asks for the
   * member's own product.
   */
  private produtoDoMembro(): Observable<ProdutoBeneficiarioOdonto | null> {
    return this.odontoService.GetCarteirasFamiliaOdonto().pipe(
      map((familias) => planosOdontoDoMembro(exigirLista(familias), this.usuario).at(0)),
      switchMap((plano) => this.guiaOdontoService.getProdutoBeneficiario(plano?.carteiraNumero)),
    );
  }

  private async concluir(jaRegistrado: boolean): Promise<void> {
    // The store may name the list that the member came from; without one, the results page is the
    // way back.
    const lista = this.selecaoStore.getSnapshot().lista ?? '/guia-odonto/resultado';
    const aviso = jaRegistrado
      ? { icon: 'fal fa-exclamation-circle', title: 'Já registramos sua notificação' }
      : { icon: 'fal fa-check-circle', title: 'Agradecemos seu feedback' };
    // Leave the page before the window opens: however the member closes that window, the same report can't be
    // sent again.
    await this.navegacao.voltarPara(lista);
    await this.modalService.presentModal(aviso, jaRegistrado ? 'error' : 'alert', false);
  }

  /**
   * Shared by the two refusals in onClickConfirmar, so that they differ in text, colour and icon
   * but not in place.
   */
  private avisar(description: string, color: ToastOptions['color'], iconClass: string): void {
    this.toastService.showToastRef({
      description,
      color,
      iconClass,
      showIcon: true,
      toastPosition: 'bottom',
    });
  }
}
