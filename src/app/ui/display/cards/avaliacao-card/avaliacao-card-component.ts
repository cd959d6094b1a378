/*
 * Shows the main question of the rating configuration and handles the answer in one of two ways. A
 * positive answer is sent straight away by `concluir`; any other opens a sheet with more questions
 * through `perguntarMais`. Both close the card only after success, and an error from either ends
 * in `responder`, which shows the notice and leaves the card open for another try.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { from } from 'rxjs';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import type {
  ConfiguracaoAvaliacaoApp,
  PerguntaAvaliacaoApp,
  RespostaAvaliacaoApp,
} from '#core/models/avaliacao-app';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { TipoAvaliacaoApp } from '#core/models/tipo-avaliacao-app';
import { umaVez } from '#core/state/uma-vez';
import { AvaliacaoInputComponent } from '#ui/controls/avaliacao-input/avaliacao-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import {
  EnviarAvaliacaoService,
  comResposta,
} from '#ui/overlays/avaliacao-modal/enviar-avaliacao-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';

/** Asks members to rate the app at the end of a request, if the back end's configuration says so. */
@Component({
  selector: 'avaliacao-card',
  imports: [AvaliacaoInputComponent, AvisoDeFalhaComponent],
  template: `
    @if (aberto() && pergunta(); as pergunta) {
      <section class="ui-card" aria-label="Avaliação do aplicativo">
        <header class="ui-sheet-head">
          <h2 class="ui-row-title">{{ pergunta.titulo }}</h2>
          <button
            type="button"
            class="ui-icon-button"
            aria-label="Dispensar avaliação"
            (click)="aberto.set(false)"
          >
            <i class="fal fa-times" aria-hidden="true"></i>
          </button>
        </header>
        @if (pergunta.descricao) {
          <p class="ui-row-note">{{ pergunta.descricao }}</p>
        }
        <avaliacao-input
          [pergunta]="pergunta"
          [exibirTitulo]="false"
          (valueChange)="responder(pergunta, $event)"
        />
        @if (falhou()) {
          <aviso-de-falha>Não foi possível enviar a avaliação. Tente novamente.</aviso-de-falha>
        }
      </section>
    }
  `,
  styles: ':host { display: block; text-align: start }',
})
export class AvaliacaoCardComponent {
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly enviarAvaliacaoService = inject(EnviarAvaliacaoService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);

  /**
   * Goes along with the answer on both ways, to tell where in the app the rating was given.
   */
  readonly funcionalidade = input.required<FuncionalidadeOrigemAvaliacaoApp>();

  /**
   * Undefined until the configuration arrives, and during that time nothing is drawn.
   */
  private readonly configuracao = toSignal(
    from(dadosOuNada(this.avaliacaoService.getConfiguracaoAvaliacao())),
  );

  /**
   * Follows the configuration but can also be written, so that dismissing or finishing closes the
   * card. A new configuration would set it again.
   */
  protected readonly aberto = linkedSignal(
    () => !!this.configuracao()?.apresentarAvaliacaoFuncionalidades,
  );
  /**
   * If no question is marked `principal`, the card stays hidden even while `aberto` is true.
   */
  protected readonly pergunta = computed(() =>
    this.configuracao()?.perguntas.find(({ principal }) => principal),
  );
  protected readonly falhou = signal(false);

  protected readonly responder = umaVez(
    async (pergunta: PerguntaAvaliacaoApp, resposta: number | string | null) => {
      // A cleared answer is null and is neither logged nor sent.
      const configuracao = this.configuracao();
      if (!configuracao || resposta === null) return;

      const gostou = this.enviarAvaliacaoService.ehPositiva(pergunta, resposta);
      const polegar = gostou ? 'like' : 'dislike';
      // A grade is logged with its number, for example "click_nota_4_avaliacao_app"; other types
      // of question give "click_like_avaliacao_app" or "click_dislike_avaliacao_app". This happens
      // before sending, so a failed attempt is logged as well.
      this.eventLogger.log(
        `click_${pergunta.tipo === TipoAvaliacaoApp.nota ? `nota_${resposta}` : polegar}_avaliacao_app`,
      );

      // Takes away the notice of an earlier attempt before the next one starts.
      this.falhou.set(false);
      try {
        if (gostou) await this.concluir(configuracao, comResposta(pergunta, resposta));
        else await this.perguntarMais(configuracao, resposta);
      } catch (erro) {
        console.warn('A avaliação não foi enviada:', erro);
        this.falhou.set(true);
      }
    },
  );

  private async concluir(
    { id, apresentarModalAvalicaoLoja: convidar }: ConfiguracaoAvaliacaoApp,
    resposta: RespostaAvaliacaoApp,
  ): Promise<void> {
    // The invitation to the store is awaited while the argument is built, so the answer is sent
    // only after the member has dealt with it. If the configuration doesn't ask for an invitation,
    // `avaliouLoja` is false and no invitation opens.
    await this.enviarAvaliacaoService.enviar({
      idConfiguracaoAvaliacaoApp: id,
      funcionalidadeApp: this.funcionalidade(),
      avaliouLoja: !!convidar && (await this.enviarAvaliacaoService.convidarParaLoja()),
      respostas: [resposta],
    });
    // Reached only if sending worked; after a rejection the card has to stay, because it holds the
    // failure notice.
    this.aberto.set(false);
    // Thanks are given only to members who weren't invited to the store.
    if (!convidar) await this.enviarAvaliacaoService.agradecer();
  }

  /**
   * Sends nothing itself. The sheet gets the first answer together with the configuration, so that
   * it can go on from there.
   */
  private async perguntarMais(
    configuracao: ConfiguracaoAvaliacaoApp,
    respostaPerguntaPrincipal: number | string,
  ): Promise<void> {
    // The import is inside the function, so the sheet's code is loaded only when an answer needs
    // it.
    const enviada = await this.folhaService.abrir(
      () =>
        import('#ui/overlays/avaliacao-modal/avaliacao-modal-component').then(
          (m) => m.AvaliacaoModalComponent,
        ),
      {
        configuracao,
        respostaPerguntaPrincipal,
        funcionalidade: this.funcionalidade(),
        titulo: 'Como podemos melhorar?',
      },
    );
    // A sheet closed without a result leaves the card open, and the member can answer again.
    if (enviada) this.aberto.set(false);
  }
}
