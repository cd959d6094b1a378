import {
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { lerData } from '#core/text/dayjs';
import { textoDe } from '#core/text/texto';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import type { ListaPorToken } from '../../../shared/gateway/lista-por-token';
import { FORMATO_DATA_HORA, type MensagemCoach } from '../../mensagem-coach';
import { BemEstarMessageChatComponent } from '../message-chat/bem-estar-message-chat-component';

/** In px. New messages count as read while the chat is scrolled no further than this from its end. */
const PERTO = 100;

/** Messages as a chat: it opens at the newest, and older ones load above. */
@Component({
  selector: 'zad-iziro-conversa',
  imports: [BemEstarMessageChatComponent, CarregandoComponent, DataMomentPipe, FalhaComponent],
  templateUrl: './conversa-component.html',
  styleUrl: './conversa-component.scss',
})
export class ConversaComponent {
  /** Newest first. */
  readonly historico = input.required<ListaPorToken<MensagemCoach>>();
  /** The messages that have arrived since the chat was opened. */
  readonly novas = input<readonly MensagemCoach[]>([]);
  readonly digitando = input(false);
  /**
   * Whether this is the chat of one coach. In the chat of all coaches, each message links to its coach's chat.
   */
  readonly deUmCoach = input(false, { transform: booleanAttribute });
  readonly retornoAcao = output();

  private readonly rolagem = viewChild.required<ElementRef<HTMLElement>>('rolagem');
  /**
   * How many new messages there were when the member scrolled away from the end; undefined while the member is
   * at the end.
   */
  private readonly lidas = signal<number | undefined>(undefined);

  protected readonly formato = FORMATO_DATA_HORA;
  protected readonly naoLidas = computed(
    () => this.novas().length - (this.lidas() ?? this.novas().length),
  );
  protected readonly mensagens = computed(() => {
    // The history comes last: of a message that is in both lists, it has the later state.
    const todas = [...this.novas(), ...this.historico().value()];
    const momento = ({ dataHora }: MensagemCoach) =>
      lerData(dataHora, FORMATO_DATA_HORA).valueOf() || 0;
    return [...new Map(todas.map((mensagem) => [mensagem.id, mensagem])).values()].sort(
      (a, b) => momento(a) - momento(b),
    );
  });

  protected abreODia(indice: number): boolean {
    const [anterior, esta] = this.mensagens().slice(indice - 1, indice + 1);
    return indice > 0 && diaDe(anterior) !== diaDe(esta);
  }

  protected aoRolar(): void {
    // The chat is laid out from the end: `scrollTop` is 0 there, and negative above.
    const { scrollTop, scrollHeight, clientHeight } = this.rolagem().nativeElement;
    this.lidas.update((lidas) => (-scrollTop < PERTO ? undefined : (lidas ?? this.novas().length)));
    const noTopo = scrollHeight - clientHeight + scrollTop < PERTO;
    if (noTopo && this.historico().status() === 'resolved') this.historico().next();
  }

  protected scrollAteMensagensNaoLidas(): void {
    this.rolagem().nativeElement.scrollTo({ top: 0, behavior: 'smooth' });
  }
}

function diaDe({ dataHora }: MensagemCoach): string {
  return textoDe(dataHora).slice(0, 10);
}
