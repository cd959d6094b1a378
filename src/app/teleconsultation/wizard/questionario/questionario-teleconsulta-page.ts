/*
 * Loads the questions, shows them one by one and sends all the answers together after the last.
 * The answers are kept by the position of their question, and the current question, its answer and
 * its error message all derive from that position. Each step forward first checks the current
 * answer with falhaNaResposta; on the last question it sends instead of moving on. After a
 * successful submission a dialog gives the place in the queue and leads back to the history.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { consulta, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import { comOk } from '../../apresentacao';
import { type OpcaoDeResposta, type Pergunta, TipoRespostaQuestionario } from '../models/pergunta';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { SemPedidoComponent } from '../sem-pedido-component';
import { QuestionarioService } from '../services/questionario-service';
import {
  type RespostaDada,
  SEM_RESPOSTA,
  assignQuestionario,
  falhaNaResposta,
  selecionarResposta,
} from './respostas';

/** What the doctor on duty wants to know beforehand, one question at a time. */
@Component({
  selector: 'app-questionario-teleconsulta',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomTextareaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
    SemPedidoComponent,
    VazioComponent,
  ],
  templateUrl: './questionario-teleconsulta-page.html',
  host: { line: 'plano' },
})
export class QuestionarioTeleconsultaPage extends PaginaDoPedido {
  private readonly questionarioService = inject(QuestionarioService);

  protected readonly Tipo = TipoRespostaQuestionario;
  /**
   * Read once when the page is created, so later changes to the request don't reach it.
   */
  protected readonly consulta = this.solicitacao.pedido().consulta;
  protected readonly carga = consulta(() => this.questionarioService.obterPerguntas(), exigirLista);
  protected readonly perguntas = computed(() => listaDe(this.carga));
  protected readonly posicaoAtual = signal(0);
  /**
   * With an empty or unloaded list this compares 0 with -1, so it is false and nothing counts as
   * the last question.
   */
  protected readonly ultima = computed(() => this.posicaoAtual() === this.perguntas().length - 1);
  private readonly respostas = signal<Record<number, RespostaDada>>({});
  protected readonly resposta = computed(
    () => this.respostas()[this.posicaoAtual()] ?? SEM_RESPOSTA,
  );
  /**
   * The source builds a new array whenever the position or the answer changes, which resets the
   * message to undefined. An error thus disappears as soon as the member edits the answer or
   * changes the question.
   */
  protected readonly falha = linkedSignal({
    source: () => [this.posicaoAtual(), this.resposta()],
    computation: (): string | undefined => undefined,
  });
  protected readonly envio = new EnvioUnico(
    'Confira suas consultas',
    'Suas respostas não foram enviadas. Tente novamente.',
  );

  protected readonly enviado = signal(false);
  /**
   * Dirty from the first recorded answer until the submission succeeds. A failed submission leaves
   * it dirty, since the answers exist only in this page.
   */
  protected readonly digitado = computed(() => ({
    dirty: !this.enviado() && Object.keys(this.respostas()).length > 0,
  }));

  /**
   * Merges one part into the current answer and copies the rest, so typing in the second field
   * keeps the chosen options. Answers to other questions stay, and going back shows them again.
   */
  protected responder(parte: Partial<RespostaDada>): void {
    this.respostas.update((respostas) => ({
      ...respostas,
      [this.posicaoAtual()]: { ...this.resposta(), ...parte },
    }));
  }

  protected escolher(pergunta: Pergunta, opcao: OpcaoDeResposta): void {
    this.responder({ opcoes: selecionarResposta(pergunta, this.resposta(), opcao) });
  }

  /**
   * The message is set before it is read, so an invalid answer stops here with the position
   * unchanged.
   */
  protected proximaPergunta(): void {
    this.falha.set(falhaNaResposta(this.perguntas()[this.posicaoAtual()], this.resposta()));
    if (this.falha()) return;
    if (this.ultima()) void this.enviar();
    else this.posicaoAtual.update((posicao) => posicao + 1);
  }

  protected readonly perguntaAnterior = () => {
    if (!this.envio.enviando()) this.posicaoAtual.update((posicao) => posicao - 1);
  };

  private async enviar(): Promise<void> {
    const questionario = assignQuestionario(this.perguntas(), this.respostas());
    const enviado = await this.envio.gravar(
      this.solicitacao.para.pedir(() =>
        this.questionarioService.enviarQuestionario({ ...this.consulta, questionario }),
      ),
    );
    this.enviado.set(!!enviado);
    // The answers count as sent even if the page was abandoned meanwhile; only the dialog is then
    // left out.
    if (!enviado || this.envio.abandonado) return;
    // A missing position, or 0, leaves the description empty.
    const posicao = enviado.resposta?.data?.posicaoFila;
    const props = {
      imagerUrl: TeleconsultaUtils.successImgUrl,
      title: 'Dados Enviados com Sucesso!',
      description: posicao ? `Você é o número ${posicao} da fila` : '',
    };
    await this.modalService.presentModal(
      comOk(props, () => this.shared.voltarAoHistorico()),
      'alert',
      false,
    );
  }
}
