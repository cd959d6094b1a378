/*
 * Leads the doctor through an event's questionnaire, from the first question over the ones that
 * depend on its answer to a summary, and then saves everything and opens the voucher page. `passo`
 * is the position in `perguntas`, and one button, handled by `continuar`, either moves it on or
 * sends. Choices stay in memory until the summary is confirmed. Sending can be repeated after a
 * failure, because `registros` remembers what has been saved.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map, of, switchMap } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { ApiResponse } from '#core/http/api-response';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { recusaComoResposta, respostaAceita } from '#core/http/desfecho';
import type { Evento, PerguntaDoEvento } from '#core/models/evento';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';
import { umaVez } from '#core/state/uma-vez';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { CapaComponent } from '../shared/capa-component';
import { PerguntaComponent } from '../shared/pergunta-component';
import { ParticipacaoEmEventoService, respostaSalva } from './participacao-em-evento-service';

@Component({
  selector: 'app-formulario-evento',
  imports: [
    AvisoDeFalhaComponent,
    CapaComponent,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PerguntaComponent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './formulario-evento-page.html',
})
export class FormularioEventoPage {
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly participacaoEmEventoService = inject(ParticipacaoEmEventoService);

  readonly eventoId = input<string | number>();

  protected readonly valorDe = valorDe;
  protected readonly formulario = recurso({
    params: () => Number(this.eventoId()),
    stream: ({ params }) =>
      this.participacaoEmEventoService
        .obter(params)
        .pipe(
          switchMap((evento) =>
            (evento?.formulario
              ? this.participacaoEmEventoService
                  .obterPerguntasPai(evento.formulario.id)
                  .pipe(map(exigirLista))
              : of<PerguntaDoEvento[]>([])
            ).pipe(map((perguntas) => ({ evento, pai: perguntas.at(0) }))),
          ),
        ),
  });
  private readonly pai = computed(() => valorDe(this.formulario)?.pai);
  /** The questions that depend on the answer to the first one. */
  private readonly filhas = signal<PerguntaDoEvento[]>([]);
  /**
   * Keyed by the question object, not its id, so first and dependent questions with equal ids
   * can't mix.
   */
  protected readonly escolhas = signal(new Map<PerguntaDoEvento, number>());
  /**
   * The answer to the first question for which `filhas` was loaded. It spares a new request when
   * the doctor goes on again with the same answer.
   */
  private filhasDe?: number;
  /**
   * The ids of the records that an earlier attempt has saved. With its id a record is changed, not created a
   * second time.
   */
  private readonly registros = new Map<Evento | PerguntaDoEvento, number>();

  protected readonly envio = new EnvioUnico(
    'Abra o evento outra vez',
    'Não foi possível salvar o formulário. Tente novamente em instantes.',
  );
  /**
   * Starts as true if the first question already has a saved answer. It can be set by hand, and
   * falls back to this rule when the question is loaded again.
   */
  protected readonly iniciado = linkedSignal(() => {
    const pai = this.pai();
    return !!pai && !!respostaSalva(pai);
  });
  protected readonly passo = signal(0);
  /**
   * The first question has to stay at index 0: `avancar` and `enviar` both tell it from the others
   * by its position.
   */
  protected readonly perguntas = computed(() => {
    const pai = this.pai();
    return pai ? [pai, ...this.filhas()] : [];
  });
  /** The open question. Undefined on the summary, which comes after the last one. */
  protected readonly atual = computed(() => this.perguntas().at(this.passo()));
  protected readonly revisao = computed(() =>
    this.perguntas().map((item): LinhaDaFicha => [
      item.pergunta,
      item.respostas?.find(({ id }) => id === this.escolhaDe(item))?.resposta,
    ]),
  );

  constructor() {
    // This value differs for each screen: false before the start, then 0, 1, 2 and so on.
    ignorarToqueDuploACada(() => this.iniciado() && this.passo());
  }

  /**
   * A choice made on this page wins over the saved answer, which serves as the preselection.
   */
  protected escolhaDe(pergunta: PerguntaDoEvento): number | undefined {
    return this.escolhas().get(pergunta) ?? respostaSalva(pergunta)?.idPerguntaResposta;
  }

  protected escolher(pergunta: PerguntaDoEvento, opcao: unknown): void {
    this.envio.falha.set('');
    // A new Map is needed, because a signal compares by reference and would not notice a change
    // inside the old one.
    this.escolhas.update((escolhas) => new Map(escolhas).set(pergunta, Number(opcao)));
  }

  protected readonly continuar = umaVez(async (evento: Evento) => {
    this.envio.falha.set('');
    // With one first question and two dependent ones, steps 0 to 2 are questions. At step 3
    // `atual` is undefined, which means the summary is open and its button sends.
    const pergunta = this.atual();
    await (pergunta ? this.avancar(pergunta) : this.enviar(evento));
  });

  private async avancar(pergunta: PerguntaDoEvento): Promise<void> {
    const escolha = this.escolhaDe(pergunta);
    if (!escolha) return this.envio.falha.set('Escolha uma opção para continuar.');
    // Only the answer to the first question decides which others follow, so only step 0 may have
    // to load them.
    if (!this.passo() && escolha !== this.filhasDe) {
      const filhas = await firstValueFrom(
        this.participacaoEmEventoService.obterPerguntasFilha(escolha).pipe(map(exigirLista)),
      ).catch(() => null);
      // Null stands for a failed request. An empty list passes, and the summary then comes right
      // after the first question.
      if (!filhas)
        return this.envio.falha.set(
          'Não foi possível carregar as próximas perguntas. Tente novamente.',
        );
      // The doctor may have picked another answer during the request. These questions would not
      // belong to it, so the page stays at this step and the next tap loads the right ones.
      if (escolha !== this.escolhaDe(pergunta)) return;
      this.filhas.set(filhas);
      this.filhasDe = escolha;
    }
    this.passo.update((passo) => passo + 1);
  }

  private async enviar(evento: Evento): Promise<void> {
    const service = this.participacaoEmEventoService;
    // Saves one record and remembers its id. On a first attempt `pedido` gets undefined, which
    // lets the service's default parameter use the id that came with the event or question. A
    // later attempt gets the id from `registros`.
    const gravar = async (
      item: Evento | PerguntaDoEvento,
      pedido: (registro?: number) => Promise<ApiResponse<{ id?: number } | null>>,
    ) => {
      const { data } = await pedido(this.registros.get(item));
      // A refused confirmation may come without data, and then there is no id to remember.
      if (data?.id) this.registros.set(item, data.id);
    };
    const salvo = await this.envio.executar(async () => {
      // Go on even if this is refused, for example because the doctor is already expected: what matters is that
      // the answers are saved.
      await gravar(evento, (id) =>
        firstValueFrom(
          service.confimarPresenca(evento, 'sim', 'formulario', id).pipe(recusaComoResposta()),
        ),
      );
      // One request at a time, the first question before those that depend on it. If one rejects,
      // the rest are not sent, and the ids gathered so far let the next attempt change those
      // records.
      for (const [i, pergunta] of this.perguntas().entries()) {
        const escolha = this.escolhaDe(pergunta) ?? 0;
        await gravar(pergunta, (id) =>
          respostaAceita(
            i
              ? service.cadastrarUsuarioRespostaFilha(pergunta, escolha, id)
              : service.cadastrarUsuarioRespostaPai(pergunta, escolha, id),
          ),
        );
      }
      return true;
    });
    if (!salvo) return;
    this.eventLoggerService.logPageView('eventos');
    // The answers are saved at this point, so only the move to the voucher page is left out.
    if (this.envio.abandonado) return;
    // `replaceUrl` takes the finished form out of the history, so "back" on the voucher page does
    // not lead into it again.
    await this.navegacaoService.avancar('/professional/voucher-evento', {
      queryParams: { eventoId: evento.id },
      replaceUrl: true,
    });
  }
}
