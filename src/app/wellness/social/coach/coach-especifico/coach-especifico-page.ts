/*
 * Shows the seen messages of a single coach, paged by token, under a header with the coach's
 * title. The `item` input drives it: its categories select the messages, and its avatar gives the
 * picture for the empty state. Unlike the chat of all coaches, it passes no new messages to the
 * conversation and does not listen for answers, so nothing is revealed or reloaded here.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CoachService } from '../../coach-service';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';
import type { MensagemCoach } from '../../mensagem-coach';
import { ConversaComponent } from '../conversa/conversa-component';
import { type ItemCoach, fotoDoCoach } from '../item-coach';

/** The chat with the messages of one coach. */
@Component({
  selector: 'zad-iziro-coach-especifico',
  imports: [ConversaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  template: `
    <!-- Apart from the content, so that its title stays above the chat, which scrolls by itself. -->
    <div>
      <generic-header
        type="actions"
        line="bemestar"
        hasBack
        defaultHref="/zad-iziro/coach/chat"
        [title]="item().titulo"
      />
    </div>
    <ion-content class="ui-bleed" [scrollY]="false">
      <zad-iziro-conversa slot="fixed" deUmCoach [historico]="historico">
        <app-vazio
          titulo="Nenhuma mensagem por enquanto"
          texto="As dicas e perguntas deste coach aparecerão aqui."
          [imagem]="foto()"
        />
      </zad-iziro-conversa>
    </ion-content>
  `,
})
export class CoachEspecificoPage {
  private readonly coachService = inject(CoachService);

  readonly item = input.required<ItemCoach>();

  protected readonly foto = computed(() => fotoDoCoach(this.item()));
  protected readonly historico = listaPorToken<MensagemCoach, string[]>({
    // A coach can cover several categories, and the whole array goes into the request. It is read
    // inside a function because `item` is a required input, which has no value yet while the
    // fields are initialised.
    params: () => this.item().categoria,
    // The categories matter for the first page only; with a token, the request is made from the
    // token alone.
    ler: (pagina, categorias) =>
      pagina
        ? this.coachService.getProximaMensagem({ pagina })
        : this.coachService.getMensagens({ categorias, visto: true, excluidas: true, limite: 10 }),
  });
}
