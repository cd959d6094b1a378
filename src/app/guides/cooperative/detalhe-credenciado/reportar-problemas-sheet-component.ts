/*
 * Lets the member pick one problem from a searchable list and send it for the provider in
 * credenciado. The list asks filtrarProblemas for its items, and a tap fills escolhido, which
 * brings up the button that calls reportarErro. Success closes the sheet before a notice appears,
 * while failure leaves both the sheet and the choice in place.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { firstValueFrom } from 'rxjs';

import { jaContada } from '#core/http/desfecho';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { itensDe } from '../../shared/itens-de';
import { aviso } from '../avisos';
import { ListaDeItensComponent } from '../escolhas/lista-de-itens-component';
import type { Credenciado, ItemProblema } from '../guia-medico-models';
import { GuiaMedicoProblemasService } from '../guia-medico-problemas-service';

@Component({
  selector: 'reportar-problemas-sheet',
  imports: [FolhaComponent, IonButton, ListaDeItensComponent],
  template: `
    <app-folha inteira titulo="Reportar Problemas" (fechar)="janela.dismiss()">
      <lista-de-itens
        [buscar]="filtrarProblemas"
        [escolhidos]="escolhido()"
        (escolher)="escolhido.set([$event])"
      />
      @if (escolhido().at(0); as problema) {
        <ion-button expand="block" (click)="reportarErro(problema)">Enviar</ion-button>
      }
    </app-folha>
  `,
})
export class ReportarProblemasSheetComponent {
  private readonly modalService = inject(ModalService);
  private readonly problemasService = inject(GuiaMedicoProblemasService);
  protected readonly janela = inject(IonModalToken);

  readonly credenciado = input.required<Credenciado>();

  /**
   * An array because the list takes its marked items that way. Each tap replaces the whole array,
   * so it holds at most one entry.
   */
  protected readonly escolhido = signal<ItemProblema[]>([]);
  /**
   * An arrow function in a field, so that it keeps its access to the service when the list calls
   * it.
   */
  protected readonly filtrarProblemas = (termo: string) =>
    itensDe(this.problemasService.obterProblemas(termo));

  protected readonly reportarErro = umaVez(async (problema: ItemProblema) => {
    const envio = this.problemasService.reportarProblema({
      cpf: '',
      codigoMunicipio: this.credenciado().codigoEndereco,
      codigoPrestador: this.credenciado().codigoCredenciado,
      codigoProblema: problema.codigo,
    });
    try {
      // An answer that completes without a value also rejects here, so it counts as a failure.
      await firstValueFrom(envio);
    } catch (erro) {
      // The sheet stays open with the member's choice, for another try.
      if (!jaContada(erro))
        await this.modalService.showModalError('Não foi possível enviar. Tente novamente.');
      return;
    }
    // Waits until the sheet is gone, so that the notice doesn't open while it is still closing.
    await this.janela.dismiss();
    await this.modalService.presentModal(
      aviso(problema.mensagemPersonalizada || 'Problema enviado com sucesso.'),
    );
  });
}
