import { Component, DestroyRef, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { OrientacaoService } from '#core/device/orientacao-service';
import { Endereco } from '#core/models/endereco';
import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PrestadorCopartService } from '../prestador-copart-service';
import { getValorProcedimento } from '../regras-da-simulacao';
import type { PlanoCopart, PrestadorCopart, ProcedimentoCopart } from '../simulacao';
import { DestaquesDoPrestadorComponent } from './destaques-do-prestador-component';
import { ResumoDaSimulacaoComponent } from './resumo-da-simulacao-component';

/** A simulation as one wide table. While it is shown, the phone may be turned. */
@Component({
  selector: 'app-nova-tabela-coparticipacao',
  imports: [
    DestaquesDoPrestadorComponent,
    DinheiroPipe,
    GenericHeaderComponent,
    IonContent,
    ResumoDaSimulacaoComponent,
    TitleCasePipe,
  ],
  templateUrl: './nova-tabela-coparticipacao-page.html',
  styleUrl: './nova-tabela-coparticipacao-page.scss',
  host: { line: 'saude' },
})
export class NovaTabelaCoparticipacaoPage {
  private readonly orientacao = inject(OrientacaoService);
  protected readonly destinos = inject(PrestadorCopartService);

  readonly listaExames = input.required<ProcedimentoCopart[]>();
  readonly prestadoresSearch = input.required<PrestadorCopart[]>();
  readonly plano = input.required<PlanoCopart>();
  readonly endereco = input.required<Endereco>();
  readonly dataHora = input.required<Date>();

  protected readonly valorDe = getValorProcedimento;

  constructor() {
    // At the end of a session the page is removed without `ionViewWillLeave`.
    inject(DestroyRef).onDestroy(() => this.ionViewWillLeave());
  }

  ionViewWillEnter(): void {
    void this.orientacao.liberar();
  }

  ionViewWillLeave(): void {
    void this.orientacao.travar('portrait');
  }
}
