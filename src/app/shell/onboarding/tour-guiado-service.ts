import { Service, inject } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { ModalController } from '#core/overlays/modal-controller';
import { AuthService } from '#core/session/auth-service';
import { VistoUmaVez } from '#core/start/visto-uma-vez';
import { marcarLugar } from '#core/state/ainda-aqui';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import {
  type AreasDoTour,
  type FimDoTour,
  type PassoDoTour,
  montarPassos,
} from './tour-guiado/passos';

const VISTO = 'TOUR_GUIADO_VISTO_';

/** The guided tour of the insurer's home, once for each member of a phone. */
@Service()
export class TourGuiadoService extends VistoUmaVez {
  protected readonly chave = 'TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE';
  private readonly authService = inject(AuthService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly modalController = inject(ModalController);

  override async jaAcessou(): Promise<'jaAcessou' | null> {
    // Earlier versions stored this for the whole phone, until the next log-out.
    return (await super.jaAcessou()) ?? (await this.doMembro.get(VISTO, this.cpf));
  }

  override async acessou(): Promise<void> {
    await this.doMembro.set(VISTO, this.cpf, 'jaAcessou');
  }

  private get cpf(): string {
    return this.authService.currentUserValue?.usuario.cpf ?? '';
  }

  /** The steps of the tour that is running. */
  listaDePassos: PassoDoTour[] = [];

  /**
   * Explains the parts of the home that this member has. Resolves when the member has finished or closed the
   * tour.
   */
  async iniciarTour(areas: AreasDoTour): Promise<void> {
    const passos = montarPassos(areas);
    if (!passos.length) return;
    this.eventLoggerService.log('click_tour_guiado_sv', '');

    const aindaAqui = marcarLugar();
    const modal = await this.criar(passos);
    // If the member has opened another page, there is nothing to explain: the tour comes at the next start.
    if (!aindaAqui()) {
      modal.remove();
      return;
    }
    this.listaDePassos = passos;
    await modal.present();
    const { data } = await modal.onDidDismiss<FimDoTour>();
    this.listaDePassos = [];
    // Without `data`, the end of the session has closed the tour, not the member: it may come again.
    if (!data) return;
    if (data.finalizou) this.eventLoggerService.log('click_finalizar_tour_guiado_sv', '');
    else if (data.naBarra) this.eventLoggerService.log('click_fechar_tour_guiado_sv', '');
    await this.acessou();
  }

  private async criar(passos: PassoDoTour[]): Promise<HTMLIonModalElement> {
    const { TourGuiadoComponent } = await import('./tour-guiado/tour-guiado-component');
    return this.modalController.create({
      component: TourGuiadoComponent,
      componentProps: { passos },
      cssClass: 'background-transparent --height-100 --width-100',
      backdropDismiss: false,
      showBackdrop: false,
      animated: false,
      htmlAttributes: { 'aria-label': 'Conheça o aplicativo' },
    });
  }
}
