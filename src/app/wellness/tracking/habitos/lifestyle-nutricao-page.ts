import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { aoVoltar } from '#core/navigation/ao-voltar';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { listaPorToken } from '../../shared/gateway/lista-por-token';
import { BemEstarGraficoSubpontuacaoSaudeComponent } from '../../shared/score/bem-estar-grafico-subpontuacao-saude-component';
import { CoachService } from '../../social/coach-service';
import type { MensagemCoach } from '../../social/mensagem-coach';
import { MensagemCoachRespondidaComponent } from '../../social/shared/mensagem-coach-respondida-component';
import { DicaDoCoachComponent } from './dica-do-coach-component';

/** The nutrition score, and what the member has answered the coach. */
@Component({
  selector: 'lifestyle-nutricao',
  imports: [
    BemEstarGraficoSubpontuacaoSaudeComponent,
    CarregandoComponent,
    DicaDoCoachComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    MensagemCoachRespondidaComponent,
  ],
  templateUrl: './lifestyle-nutricao-page.html',
  host: { line: 'bemestar', categoria: 'nutricao' },
})
export class LifestyleNutricaoPage {
  private readonly coachService = inject(CoachService);

  private readonly grafico = viewChild.required(BemEstarGraficoSubpontuacaoSaudeComponent);
  protected readonly config = {
    tipo: 'Nutrição',
    img: 'assets/img/zad-iziro/coach/avatar/Nutrition.svg',
  };
  protected readonly actions = [{ icon: 'fal fa-redo', fn: () => this.onRefresh() }];
  protected readonly lista = listaPorToken<MensagemCoach>({
    ler: (pagina) =>
      this.coachService.getMensagens(
        pagina
          ? { pagina }
          : { categorias: ['nutrition'], subcategorias: 'message', limite: 10, completa: true },
      ),
  });

  constructor() {
    aoVoltar(() => this.onRefresh());
  }

  private onRefresh(): void {
    this.lista.reload();
    this.grafico().onRefresh();
  }
}
