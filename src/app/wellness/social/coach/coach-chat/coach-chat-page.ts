/*
 * Joins two sources of messages into one conversation: `historico` pages through those already
 * seen, while `novas` fetches the unseen ones and reveals them one at a time. Entering, returning
 * and an answered or skipped message lead to `verificar`, and leaving the page pauses the reveal.
 * A message may turn up in both sources after a reload; the conversation merges them by id.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { aoSair, aoVoltar } from '#core/navigation/ao-voltar';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { CoachService } from '../../coach-service';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';
import type { MensagemCoach } from '../../mensagem-coach';
import { CoachCabecalhoComponent } from '../coach-cabecalho-component';
import { ConversaComponent } from '../conversa/conversa-component';
import { MensagensNovas } from './mensagens-novas';

/** The chat with the messages of all coaches. */
@Component({
  selector: 'zad-iziro-coach-chat',
  imports: [CoachCabecalhoComponent, ConversaComponent, IonContent, VazioComponent],
  template: `
    <zad-iziro-coach-cabecalho atual="chat" />
    <ion-content class="ui-bleed" [scrollY]="false">
      <zad-iziro-conversa
        slot="fixed"
        [historico]="historico"
        [novas]="novas.reveladas()"
        [digitando]="novas.digitando()"
        (retornoAcao)="novas.verificar()"
      >
        <app-vazio
          titulo="Nenhuma mensagem por enquanto"
          texto="As dicas e perguntas dos seus coaches aparecerão aqui."
        />
      </zad-iziro-conversa>
    </ion-content>
  `,
})
export class CoachChatPage {
  private readonly coachService = inject(CoachService);

  /**
   * Created in a field initialiser because its class calls `inject`, which needs the injection
   * context of this page's construction.
   */
  protected readonly novas = new MensagensNovas();
  protected readonly historico = listaPorToken<MensagemCoach>({
    // The filters go with the first request only; later ones send just the page token.
    ler: (pagina) =>
      pagina
        ? this.coachService.getProximaMensagem({ pagina })
        : this.coachService.getMensagens({ visto: true, excluidas: true, limite: 15 }),
  });

  constructor() {
    this.novas.verificar();
    aoVoltar(() => {
      // Reload: the member may have answered a question in the chat of a single coach.
      this.historico.reload();
      this.novas.verificar();
    });
    // Messages still waiting are kept, so `verificar` resumes with them on return, after a full
    // new pause.
    aoSair(() => this.novas.pausar());
  }
}
