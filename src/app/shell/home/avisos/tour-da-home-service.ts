import { DOCUMENT, Injectable, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { environment } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { ConfigStore } from '#core/settings/config-store';
import { TourGuiadoService } from '../../onboarding/tour-guiado-service';
import { HomeService } from '../home-service';
import { JanelasDaHomeService } from './janelas-da-home-service';

/** How long the tour waits for the home to be complete, in ms. */
const PRAZO = 5000;
/** The elements of the tour that appear last. */
const ULTIMOS = ['#firstStepAnchor .aba', '#secondStepAnchor .ui-member'];

/** Shows new members of the health insurer around. */
@Injectable()
export class TourDaHomeService {
  private readonly documento = inject(DOCUMENT);
  private readonly home = inject(HomeService);
  private readonly janelas = inject(JanelasDaHomeService);
  private readonly plataformas = toSignal(inject(ConfigStore).select('plataformas'));
  private readonly tourGuiadoService = inject(TourGuiadoService);

  constructor() {
    if (environment.tenant !== 'dezeviz') return;
    const vigia = effect(() => {
      const temSaude = this.home.areas()?.includes(AreaInternaApp.SEGURO_SAUDE);
      const comSeguros = this.plataformas()?.some(
        ({ tipo, ativo }) => ativo && tipo === TipoPlataforma.Vozodiz,
      );
      if (!temSaude || !comSeguros) return;
      vigia.destroy();
      untracked(() => void this.considerar());
    });
  }

  private async considerar(): Promise<void> {
    if (!(await this.tourGuiadoService.jaAcessou())) this.janelas.abrir(() => this.tourGuiado());
  }

  private async tourGuiado(): Promise<void> {
    await this.esperarHome();
    if (!this.home.visivel()) return;
    const achar = (id: string) => this.documento.getElementById(id);
    await this.tourGuiadoService.iniciarTour({
      primeiroPasso: achar('firstStepAnchor'),
      segundoPasso: achar('secondStepAnchor'),
      terceiroPasso: achar('thirdStepAnchor'),
      quartoPasso: achar('fourthStepAnchor'),
      quintoPasso: achar('tab-button-product'),
      sextoPasso: achar('tab-button-ofertas'),
    });
    await achar('thirdStepAnchor')?.closest('ion-content')?.scrollToTop();
  }

  private async esperarHome(): Promise<void> {
    const fim = Date.now() + PRAZO;
    const falta = (um: string) => !this.documento.querySelector(um);
    while (ULTIMOS.some(falta) && Date.now() < fim) {
      await new Promise((pronto) => setTimeout(pronto, 100));
    }
  }
}
