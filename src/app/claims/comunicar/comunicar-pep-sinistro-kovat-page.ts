/*
 * Collects the documents of kind 'pep' and puts them in the shared store as the member's answer,
 * then goes back to the claim form. That form stays subscribed to `pep` in the same store, and a
 * new value there is what moves it from the bank step to the confirmation.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AnexosDoPedido } from '../anexos';
import { AnexosComponent } from '../anexos-component';
import { SinistroKovatVidaPepStore } from '../sinistro-kovat-vida-pep-store';

/** The documents of a member who is a politically exposed person. */
@Component({
  selector: 'comunicar-pep-sinistro-kovat',
  imports: [AnexosComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header
      type="transparent"
      title="Pessoa politicamente exposta"
      hasBack
      defaultHref="/produtos/vida-kovat/comunicar-sinistro"
      [formulario]="form"
    />
    <ion-content><app-anexos-do-pedido botao="Anexar documento" [anexos]="anexos" /></ion-content>
    <ion-footer
      ><button
        type="button"
        class="ui-button"
        [disabled]="!anexos.tipos.hasValue()"
        (click)="onSubmit()"
      >
        Continuar
      </button></ion-footer
    >
  `,
  host: { line: 'vida' },
})
export class ComunicarPepSinistroKovatPage extends BaseFormPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(SinistroKovatVidaPepStore);

  /**
   * Separate from the form page's own 'comunicado' attachments, so these files travel on their own
   * and are sent as `anexosPep`.
   */
  protected readonly anexos = new AnexosDoPedido('pep');
  /**
   * The very group that the attachments use, so the header and the inherited form code act on the
   * same controls.
   */
  readonly form = this.anexos.grupo;

  /**
   * The answer is stored before the page goes back, so the form can already read it when it shows
   * again.
   */
  submit(): void {
    this.store.setState({ pep: { pep: true, anexos: this.anexos.instanciarAnexos() } });
    void this.navegacaoService.voltar('/produtos/vida-kovat/comunicar-sinistro');
  }
}
