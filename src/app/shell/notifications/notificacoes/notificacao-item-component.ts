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

/**
 * A row of the notifications page. A tap opens what the notification is about. A long press, or the row's
 * button, shows the options.
 */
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
  /** Whether the message is written in Markdown. */
  readonly formatada = input(false, { transform: booleanAttribute });
  readonly abrindo = input(false);

  readonly abrir = output();
  readonly opcoes = output();

  protected readonly leva = computed(
    () => !!this.destinoDaNotificacaoService.obter(this.notificacao()),
  );
  /** The picture. If it doesn't load, the template sets this to undefined. */
  protected readonly img = linkedSignal(() => this.notificacao().additionalData.img);
  protected readonly icone = computed(() => {
    const { icon, rota, idNovidade } = this.notificacao().additionalData;
    if (icon) return icon;
    if (rota === '/biometria-facial-dezeviz/onboarding') return 'fal fa-face-viewfinder';
    return Number(idNovidade) > 0 ? 'fal fa-newspaper' : 'fal fa-bell';
  });
}
