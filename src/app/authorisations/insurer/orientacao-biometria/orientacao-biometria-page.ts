/*
 * Names the person whom the order is for, reminds the logged-in member whose face to use, and then
 * passes the approval on. The order comes in as a required input and is read by the template and
 * by the confirm button. Confirming does no face check here: it hands a complete decision to
 * `LiberacaoService`, which takes over from there. The second button leaves for the questions, on
 * the public site or inside the app.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { AutorizacaoDezeviZaude } from '../../../lines/health/autorizacao-dezevi-zaude';
import { TipoCategoriaFaq } from '../../../support/faq';
import { LiberacaoService } from '../liberacao-service';

/**
 * Shown before the member approves an order for another person: it is the member's own face that is checked.
 */
@Component({
  selector: 'app-orientacao-biometria',
  imports: [FichaComponent, GenericHeaderComponent, IonContent, IonFooter, TitleCasePipe],
  template: `
    <generic-header type="transparent" jornada="Autorizações Saúde" hasBack [defaultHref]="lista" />
    <ion-content>
      <h1>Antes de seguir, precisamos que leia a informação abaixo</h1>
      <app-ficha [linhas]="[['Atendimento para:', autorizacao().segurado.nome | titlecase]]" />
      <p class="ui-notice is-warning">
        <i class="fal fa-face-viewfinder" aria-hidden="true"></i>
        <span
          >{{ nomeTitularLogado | titlecase }}, ao realizar o processo de reconhecimento facial,
          utilize sua própria face.</span
        >
      </p>
    </ion-content>
    <ion-footer class="ui-actions">
      <button type="button" class="ui-button" (click)="iniciarBiometria()">Entendi</button>
      <button type="button" class="ui-button is-outline" (click)="duvidasPedido()">Dúvidas</button>
    </ion-footer>
  `,
})
export class OrientacaoBiometriaPage {
  private readonly liberacaoService = inject(LiberacaoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Must be set by whoever opens the page: Angular throws if a required input is read without a
   * value.
   */
  readonly autorizacao = input.required<AutorizacaoDezeviZaude>();

  protected readonly lista = '/produtos/saude-seguradora-autorizacoes/lista';
  /**
   * Read once, when the page is created, and undefined if nobody is logged in.
   */
  protected readonly nomeTitularLogado = inject(AuthService).currentUserValue?.usuario.nome;

  /**
   * The CPF and the card number are those of the insured person in the order, not those of the
   * logged-in member who is addressed in the notice. Mixing them up would describe the decision
   * for the wrong person.
   */
  protected iniciarBiometria(): void {
    const { numero, segurado } = this.autorizacao();
    this.liberacaoService.levarParaLista({
      action: 'autorizarPedido',
      nrAutorizacao: numero,
      cpf: segurado.cpf,
      carteira: segurado.carteirinha,
    });
  }

  /** If the build has no public site, open the app's own page of questions. */
  protected duvidasPedido(): void {
    // Cuts one slash at the end, so that a site written with or without it gives the same address,
    // with a single slash before `faq`. The setting must be a string, because `replace` is called
    // on it at once.
    const site = environment.author_webSite.replace(/\/$/, '');
    if (site) this.linkExternoService.abrirNavegadorInterno(`${site}/faq/autorizacoes`);
    else void this.navegacaoService.avancar(`/perguntas-categoria/${TipoCategoriaFaq.DezeviZaude}`);
  }
}
