/*
 * Drives the connection of the phone's health data from a single page. `onSubmit` decides whether
 * the member must confirm first, and either way ends in `conectar`, which reads the last
 * synchronisation date, hands it to `GadgetsHealthKitService` and then shows either a failure or a
 * modal. The displayed service comes from `GadgetsStore`, so a change to `servicoApple` there
 * reaches the page by itself.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GadgetsHealthKitService } from '../apple-saude/gadgets-health-kit-service';
import { confirmarOutraConexao } from '../data-sources/confirmar-outra-conexao';
import { GadgetsService, logoDoServico } from '../data-sources/gadgets-service';
import { GadgetsStore } from '../data-sources/gadgets-store';
import { ServicoGadgetComponent } from '../data-sources/servico-gadget-component';

/** Connects and disconnects the health data of an iPhone. */
@Component({
  selector: 'zad-iziro-gadgets-integracao-conexao-healthkit',
  imports: [
    AvisoDeFalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ServicoGadgetComponent,
  ],
  templateUrl: './gadgets-integracao-conexao-healthkit-page.html',
  host: { line: 'bemestar' },
})
export class GadgetsIntegracaoConexaoHealthkitPage {
  protected readonly gadgetsHealthKitService = inject(GadgetsHealthKitService);
  private readonly gadgetsService = inject(GadgetsService);
  private readonly modalService = inject(ModalService);

  protected readonly nomeDoApp = environment.app_name;
  /**
   * `requireSync` makes `toSignal` throw if the store has no value at once; in return the signal
   * is never undefined.
   */
  protected readonly servico = toSignal(inject(GadgetsStore).select('servicoApple'), {
    requireSync: true,
  });
  protected readonly conectado = computed(() =>
    this.gadgetsService.servicoEstaConectado(this.servico()),
  );
  protected readonly falhou = signal(false);

  constructor() {
    inject(EventLoggerService).logPageView('gadgets-integracao-detalhe-heathkit');
  }

  /**
   * The question about double counting appears only if some source is already connected, the
   * phone's own included. Otherwise connecting starts straight away.
   */
  protected onSubmit(): void {
    if (!this.gadgetsService.temConexaoValida()) void this.conectar();
    else void confirmarOutraConexao(this.modalService, () => this.conectar());
  }

  protected readonly conectar = umaVez(async () => {
    const ultima = await aindaAqui(
      dadosOuNada(this.gadgetsService.getDataUltimaAtualizacaoAppleHealthkit()),
    );
    // A rejection is turned into false, so an error and a refused connection lead to the same
    // failure state.
    const conectou = await this.gadgetsHealthKitService.conectar(ultima).catch(() => false);
    // Set after each attempt and not only on failure, so that a successful retry clears the
    // earlier failure.
    this.falhou.set(!conectou);
    if (!conectou) return;
    await this.modalService.presentModal({
      imagerUrl: logoDoServico(this.servico().chave),
      imageClasses: ['w-88px', 'mt-32', 'mb-16'],
      title: `${this.servico().nome} já está sendo conectado...`,
      description:
        'Seus registros das últimas <strong>48 horas</strong> agora serão sincronizados com o Zad-Iziro',
    });
  });
}
