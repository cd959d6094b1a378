import {
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import type { Notificacao } from '#core/models/notificacao';
import { MarkdownPipe } from '#core/text/markdown-pipe';
import { QuandoPipe } from '#core/text/quando-pipe';
import { SegurarDirective } from '#ui/controls/segurar/segurar-directive';
import { DestinoDaNotificacaoService } from './destino-da-notificacao-service';

/** A row of the notifications: a tap follows it, a long press or its button shows what else can be done. */
@Component({
  selector: 'app-notificacao-item',
  imports: [MarkdownPipe, QuandoPipe, SegurarDirective],
  templateUrl: './notificacao-item-component.html',
  styleUrl: './notificacao-item-component.scss',
  host: { role: 'listitem' },
})
export class NotificacaoItemComponent {
  private readonly destinoDaNotificacaoService = inject(DestinoDaNotificacaoService);

  readonly notificacao = input.required<Notificacao>();
  /** The message is Markdown. */
  readonly formatada = input(false, { transform: booleanAttribute });
  readonly abrindo = input(false);

  readonly abrir = output();
  readonly opcoes = output();

  protected readonly leva = computed(
    () => !!this.destinoDaNotificacaoService.obter(this.notificacao()),
  );
  /** A picture that doesn't load is forgotten. */
  protected readonly img = linkedSignal(() => this.notificacao().additionalData.img);
  protected readonly icone = computed(() => {
    const { icon, rota, idNovidade } = this.notificacao().additionalData;
    if (icon) return icon;
    if (rota === '/biometria-facial-dezeviz/onboarding') return 'fal fa-face-viewfinder';
    return Number(idNovidade) > 0 ? 'fal fa-newspaper' : 'fal fa-bell';
  });
}
