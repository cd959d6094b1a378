import { Component, booleanAttribute, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { Recarregavel } from '#core/http/consulta';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { AvaliacaoCardComponent } from '#ui/display/cards/avaliacao-card/avaliacao-card-component';
import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { DependenteMaiorComponent } from '../dependente-maior/dependente-maior-component';
import {
  EsperaDosDadosComponent,
  estaoProntos,
} from '../espera-dos-dados/espera-dos-dados-component';
import { Assistente } from './assistente';

/**
 * The frame of an `Assistente`. The page puts all of its steps inside and hides those that are not the current
 * one: hidden steps stay alive, with files that are still being uploaded.
 */
@Component({
  selector: 'app-assistente',
  imports: [
    AvaliacaoCardComponent,
    AvisoDeFalhaComponent,
    DependenteMaiorComponent,
    EnviadoComponent,
    EsperaDosDadosComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    PassosComponent,
    ProtocoloComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './assistente-component.html',
  styles: `
    :host {
      display: contents;
    }
    h1 {
      outline: none;
    }
    aviso-de-falha {
      margin-bottom: var(--space-3);
    }
  `,
})
export class AssistenteComponent {
  readonly pagina = input.required<Assistente>();
  /** The name of the task. The button that sends the request has it, too. */
  readonly jornada = input.required<string>();
  readonly tituloDoSucesso = input.required<string>();
  readonly textoDoSucesso = input.required<string>();
  readonly avaliar = input(false, { transform: booleanAttribute });
  /** The data without which the steps can't be shown. */
  readonly dados = input<readonly Recarregavel[]>([]);
  readonly semPaciente = input(false);
  /** The patient's name, shown on the steps between the first one and the review. */
  readonly paciente = input<string | null>();
  readonly impedeProsseguir = input(false);

  protected readonly reembolso = FuncionalidadeOrigemAvaliacaoApp.reembolso;
  protected readonly pronto = computed(() => estaoProntos(this.dados()));
  protected readonly emPassos = computed(
    () => this.pronto() && !this.semPaciente() && !this.pagina().protocolos(),
  );
  protected readonly voltar: HeaderAction = { fn: () => this.pagina().previous() };
  protected readonly fechar: HeaderAction[] = [
    { icon: 'fal fa-times', nome: 'Sair da solicitação', fn: () => this.pagina().fechar() },
  ];
}
