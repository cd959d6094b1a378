/*
 * Displays one coach message and carries its life cycle: it is marked seen on creation, its
 * questions are filled in locally, and the answers are then sent or the message is deleted.
 * `atual` is the working copy that holds answers and the final state, while the `mensagem` input
 * stays untouched. Both ways of finishing go through `envio` and end in `concluir`, which updates
 * the copy and tells the parent.
 */
import {
  Component,
  type OnInit,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { MarkdownPipe } from '#core/text/markdown-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { CoachService } from '../../coach-service';
import {
  FORMATO_DATA_HORA,
  type MensagemCoach,
  type PerguntaCoach,
  semImagem,
  textoDaResposta,
} from '../../mensagem-coach';
import { type ItemCoach, fotoDoCoach, itemDoCoach } from '../item-coach';

/** One message of the chat. It marks itself seen, and its questions are answered or skipped in it. */
@Component({
  selector: 'zad-iziro-message-chat',
  imports: [AvisoDeFalhaComponent, DataMomentPipe, MarkdownPipe],
  templateUrl: './bem-estar-message-chat-component.html',
  styleUrl: './bem-estar-message-chat-component.scss',
})
export class BemEstarMessageChatComponent implements OnInit {
  private readonly coachService = inject(CoachService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly mensagem = input.required<MensagemCoach>();
  /** Whether the coach's picture opens that coach's chat. */
  readonly levaAoCoach = input(true);
  /** The message was answered or skipped. */
  readonly retornoAcao = output();

  protected readonly formato = FORMATO_DATA_HORA;
  protected readonly semImagem = semImagem;
  protected readonly envio = new EnvioUnico('Abra o chat outra vez');
  /**
   * Starts again from the input whenever the parent passes another message object, for instance
   * after the history reloads; answers not yet sent are then lost.
   */
  protected readonly atual = linkedSignal(this.mensagem);
  protected readonly coach = computed(() => itemDoCoach(this.mensagem().categoria));
  protected readonly foto = computed(() => fotoDoCoach(this.coach()));
  protected readonly textoResposta = computed(() => textoDaResposta(this.atual().questionario));
  /** The questions that offer something to choose. */
  protected readonly perguntas = computed(() =>
    (this.atual().questionario ?? []).filter(
      (pergunta) => pergunta.tipo === 'slider' || this.escolhas(pergunta).length,
    ),
  );
  /**
   * An answer of 0 or an empty text counts as filled in; only null and undefined do not. Without
   * questions this is true.
   */
  protected readonly preenchida = computed(() =>
    this.perguntas().every(({ resposta }) => (resposta ?? null) !== null),
  );

  /**
   * The input can be read from here on, but not yet in the constructor. Being rendered is enough
   * to count as seen, so a message must not be rendered before it is due.
   */
  ngOnInit(): void {
    if (!this.mensagem().vista) this.marcar({ vista: true });
  }

  /**
   * Any type but "select" becomes a row of whole steps: min 1 and max 5 give 1 to 5. Without `max`
   * the count is NaN, which becomes 0, so `perguntas` leaves out such a question unless it is a
   * slider.
   */
  protected escolhas({ tipo, opcoes, min, max }: PerguntaCoach) {
    if (tipo === 'select') return opcoes ?? [];
    const primeira = Number(min ?? 0);
    const quantas = Number(max ?? NaN) - primeira + 1;
    return Array.from({ length: quantas || 0 }, (_, i) => ({
      valor: primeira + i,
      texto: `${primeira + i}`,
    }));
  }

  protected writeValue(resposta: string | number, { chave }: PerguntaCoach): void {
    // Answers are frozen while a request runs, so the screen keeps showing what was sent.
    if (this.envio.enviando()) return;
    const questionario = this.atual().questionario?.map((pergunta) =>
      pergunta.chave === chave ? { ...pergunta, resposta } : pergunta,
    );
    this.atual.update((atual) => ({ ...atual, questionario }));
  }

  protected async cofirmaMensagem(): Promise<void> {
    const { id, links } = this.atual();
    // Questions left out of `perguntas` are not sent, and of the others only the key and the
    // answer.
    const questionario = this.perguntas().map(({ chave, resposta }) => ({ chave, resposta }));
    const pedido = this.coachService.postAlterarMensagem({ questionario, links }, id, 'true');
    if (!(await this.envio.fazer(pedido))) return;
    // Close the message only after its answers were accepted: a closed message takes no answers any more.
    this.marcar({ completa: true, vista: true });
    this.concluir({ completa: true });
  }

  protected async pulaMensagem(): Promise<void> {
    if (await this.envio.fazer(this.coachService.deletarMensagem(this.atual()))) {
      this.concluir({ valida: false });
    }
  }

  protected navegaCoachEspecifico(item: ItemCoach): void {
    void this.navegacaoService.avancar('/zad-iziro/coach-especifico', { state: { item } });
  }

  private concluir(mudanca: Partial<MensagemCoach>): void {
    this.atual.update((atual) => ({ ...atual, ...mudanca }));
    this.retornoAcao.emit();
  }

  private marcar(mudanca: Partial<MensagemCoach>): void {
    // Nothing waits for this request: a failure is only logged, and what the member sees stays as
    // it is.
    this.coachService.postAlterarMensagem(mudanca, this.mensagem().id, 'true').subscribe({
      error: (erro: unknown) => console.warn('A mensagem não foi marcada:', erro),
    });
  }
}
