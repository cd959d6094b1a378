/*
 * Lists the chosen consultation once more and sends it, either as a new booking or as a move of an
 * existing one. `handleSolicitarAtendimento` checks the hour and the consent, then hands `agendar`
 * or `reagendar` to `enviar`, which turns a failure into an alert. Both send through
 * `sabendoSeMarcou`, which looks in the member's consultations when the answer is not a plain
 * success. An answer can also offer to move a booking: accepting it in the modal goes back through
 * `enviar` to `reagendar`.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, firstValueFrom, from, of } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { dadosParaConferir, soDados } from '#core/http/dados-da-resposta';
import { exigirConfirmacao, motivoDaFalha, respostaAceita } from '#core/http/desfecho';
import type { ModalAction, ModalProps } from '#core/models/modal-props';
import { PedidoQueRetem } from '#core/navigation/pedido-que-retem';
import { umaVez } from '#core/state/uma-vez';
import { HORARIO_PASSOU, jaPassou, lerMomentoDaClinica } from '#core/text/momento';
import { formatarTelefone } from '#core/text/telefone';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import {
  cartaoLegivel,
  comOk,
  momentoLegivel,
  nomeLegivel,
  semResposta,
  unidadeLegivel,
} from '../../apresentacao';
import { type AtendimentoTeleconsulta, EM_ABERTO } from '../models/atendimento-teleconsulta';
import {
  type OfertaDeReagendamento,
  type ReagendamentoTeleconsulta,
  type RespostaSolicitacao,
  type SolicitacaoTeleconsulta,
  TipoAtendimentoTeleconsulta,
  aceiteDoTermo,
} from '../models/solicitacao-teleconsulta';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { proximaHora } from '../proxima-hora';
import { SemPedidoComponent } from '../sem-pedido-component';
import { ConsultaService } from '../services/consulta-service';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';

/**
 * Title for a refused move. The default title of `printError` speaks of a new request instead.
 */
const REAGENDAMENTO_RECUSADO = 'Erro no reagendamento';

/**
 * Either one text or an object whose values are texts. `textos` turns both into a list.
 */
type Mensagem = OfertaDeReagendamento['mensagemAgendamentoAutomatico'];

/** Shows a request once more, sends it, and tells the outcome. */
@Component({
  selector: 'app-confirmacao-teleconsulta',
  imports: [FichaComponent, GenericHeaderComponent, IonContent, IonFooter, SemPedidoComponent],
  template: `
    <generic-header type="transparent" jornada="Agendamento" hasBack [defaultHref]="inicio" />
    <ion-content>
      <h1>Confirme os Dados</h1>
      @if (pronta()) {
        <app-ficha [linhas]="linhas()" />
      } @else {
        <app-sem-pedido />
      }
    </ion-content>
    @if (pronta()) {
      <ion-footer class="ui-actions">
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="enviar.emCurso()"
          (click)="handleSolicitarAtendimento()"
        >
          Sim, quero continuar
        </button>
        <button
          type="button"
          class="ui-button is-text"
          [disabled]="enviar.emCurso()"
          (click)="retornar()"
        >
          Não, desejo retornar
        </button>
      </ion-footer>
    }
  `,
})
export class ConfirmacaoTeleconsultaPage extends PaginaDoPedido {
  private readonly consultaService = inject(ConsultaService);
  private readonly integracao = inject(TeleconsultaIntegracao);
  private readonly linkExternoService = inject(LinkExternoService);

  /**
   * Falls back to an empty object, so that the fields below can be read before a consultation is
   * chosen. `pronta` is then false and the page shows `app-sem-pedido` without the buttons.
   */
  private readonly consulta = computed(() => this.solicitacao.pedido().consulta ?? {});
  protected readonly pronta = computed(() => !!this.consulta().dataHoraInicio);
  private readonly envio = new PedidoQueRetem();
  /**
   * Accepts the enum member as well as the plain text. Besides the service row, this decides
   * whether the consent is skipped and whether offers to move a booking can be taken up.
   */
  private readonly ehPresencial = computed(() =>
    [TipoAtendimentoTeleconsulta.Presencial, 'Presencial'].some(
      (tipo) => tipo === this.consulta().tipo,
    ),
  );
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const { paciente, profissional, ...consulta } = this.consulta();
    return [
      ['Paciente', nomeLegivel(paciente?.nome)],
      ['Número da carteirinha', cartaoLegivel(paciente?.numeroCarteira)],
      ['E-mail', paciente?.email],
      ['Telefone', formatarTelefone(paciente?.telefoneCelular)],
      ['Especialidade', nomeLegivel(profissional?.especialidadeDescricao)],
      ['Unidade', unidadeLegivel(consulta.unidadeDescricao, profissional?.nome)],
      ['Endereço', consulta.unidadeEndereco],
      ['Serviço', this.ehPresencial() && nomeLegivel(profissional?.servicoDescricao)],
      ['Tipo de atendimento', consulta.tipoAtendimentoDescricao],
      ['Profissional de Saúde', nomeLegivel(profissional?.nome)],
      ['Data e horário', momentoLegivel(consulta.dataHoraInicio)],
    ];
  });

  /**
   * The member can't leave while the request is being sent: on the agenda, one page back, they could book a
   * second consultation.
   */
  canDeactivate(): boolean {
    return this.envio.podeSair();
  }

  /**
   * The hour is checked before the consent, so that nobody is sent to read a term for an hour that
   * has gone. An immediate consultation skips the first check, because its hours can be replaced
   * below.
   */
  protected handleSolicitarAtendimento(): void {
    const { dataHoraInicio, dataHoraTermino, tipo } = this.consulta();
    const imediata = tipo === TipoAtendimentoTeleconsulta.Imediata;
    if (!imediata && jaPassou(dataHoraInicio))
      return void this.printError(HORARIO_PASSOU, 'Atenção');
    // Ask for the consent now if it is missing, as after a reload or when a booking is moved.
    if (!this.solicitacao.termo && !this.ehPresencial())
      return void this.abrir('termo-consentimento');
    // `reagendar` chooses the branch at the end: a move sends the prepared `reagendamento` with
    // the new `termo`, and the `consulta` built here is then not sent.
    const { reagendar, reagendamento, tipoAgendamento } = this.solicitacao.pedido();
    const termo = aceiteDoTermo(this.solicitacao.termo?.termoId);
    // A copy, so the stored request keeps its hours. The order of the spreads matters:
    // `proximaHora()` must come after the stored fields to replace them. An immediate consultation
    // from 10:00 to 11:00 keeps its hours at 10:30 and gets new ones at 11:05.
    const consulta = {
      ...this.consulta(),
      // A member who comes back to this page hours later wants to see the doctor now, not at the earlier hour.
      ...(imediata && jaPassou(dataHoraTermino) && proximaHora()),
      termo,
      tipoAgendamento: this.consulta().tipoAgendamento || tipoAgendamento,
    };
    void this.enviar(() =>
      reagendar ? this.reagendar({ ...reagendamento, termo }) : this.agendar(consulta),
    );
  }

  /**
   * Takes a function, not a promise, so that the request starts inside the `try`. Errors end here,
   * which is why callers can discard the result with `void`.
   */
  protected readonly enviar = umaVez(async (pedir: () => Promise<unknown>) => {
    try {
      await pedir();
    } catch (erro) {
      // If it is in doubt whether the request arrived, closing the alert leads to the history,
      // where the member can look. With a known refusal they stay on this page.
      const duvida = semResposta(erro);
      await (duvida
        ? this.printError(duvida, undefined, () => this.shared.voltarAoHistorico())
        : this.printError(motivoDaFalha(erro) || undefined));
    }
  });

  private async agendar(consulta: SolicitacaoTeleconsulta): Promise<unknown> {
    const pedido = this.solicitacao.para.pedir(() =>
      this.consultaService.solicitarConsulta(consulta),
    );
    // An answer with an offer or a message does not count as booked, so the list of consultations
    // is checked. If the booking is found there, the result is the empty object: neither branch
    // below applies, and success is shown.
    const data = await this.sabendoSeMarcou(
      consulta,
      soDados(pedido.pipe(exigirConfirmacao())),
      (resposta) => !resposta.reagendamentoAutomatico && !resposta.mensagemAgendamentoAutomatico,
      {},
    );
    const { agendamentoId, agendaSistemaExternoIdOrigem, numeroGuiaOperadora } = data;
    // The slot the member has just chosen becomes the destination, and the origin comes from the
    // answer. An offer that can't be accepted here goes on to the next check, which shows its
    // message as an error.
    if (data.reagendamentoAutomatico && this.aceitaOfertas()) {
      return this.showModalReagendar(data, {
        ...consulta,
        agendaSistemaExternoIdOrigem,
        agendaSistemaExternoIdDestino: consulta.agendaSistemaExternoId,
      });
    }
    if (data.mensagemAgendamentoAutomatico)
      return this.printError(data.mensagemAgendamentoAutomatico);
    const agendada = {
      ...consulta,
      agendamentoId,
      numeroGuiaOperadora,
      agendaSistemaExternoId: agendaSistemaExternoIdOrigem,
    };
    return this.printSuccess('Agendamento', agendada, data);
  }

  /**
   * The booking may have succeeded although its answer was lost. Then browsers send the request again by
   * themselves. The back end refuses it or offers to move the booking, because of the very consultation that
   * was just booked. In that case the result is `feita`.
   */
  private sabendoSeMarcou<T>(
    consulta: SolicitacaoTeleconsulta,
    pedido: Observable<T>,
    marcou: (resposta: T) => boolean | undefined,
    feita: T,
  ): Promise<T> {
    // The request is sent once and its promise kept. A failure counts as "not booked" for the
    // check, but the kept promise still carries the original error to the caller if no matching
    // consultation turns up.
    const conferir = async (): Promise<T> => {
      const resposta = firstValueFrom(pedido);
      const aceita = await resposta.then(marcou, () => false);
      // An immediate consultation is not looked up: its own answer stands, even a failure.
      if (aceita || consulta.tipo === TipoAtendimentoTeleconsulta.Imediata) return resposta;
      const carteiras = [consulta.paciente?.numeroCarteira ?? ''];
      const marcadas = await dadosParaConferir(
        this.solicitacao.para.pedir(() => this.consultaService.obterConsultas(carteiras, true)),
      );
      // If the answer to a 10:00 request was lost and an open 10:00 consultation with the same
      // professional is listed, the booking succeeded. Without a list or a match, the first answer
      // decides.
      return marcadas?.some((outra) => ehAMesma(outra, consulta)) ? feita : resposta;
    };
    // The lookup is part of what `envio` holds, so `canDeactivate` covers it as well as the
    // request itself.
    return this.envio.fazer(from(conferir()));
  }

  /**
   * `feita` has the shape of a confirmed move, so that a booking found in the list takes the same
   * success branch. After that come, in this order, a refusal without an offer, an offer that is
   * 'N' or can't be accepted, and the modal.
   */
  private async reagendar(reagendamento: ReagendamentoTeleconsulta): Promise<unknown> {
    const resposta = await this.sabendoSeMarcou(
      reagendamento,
      this.solicitacao.para.pedir(() => this.consultaService.reagendarConsulta(reagendamento)),
      ({ data }) => data?.reagendado,
      { data: { reagendado: true } },
    );
    // Without an outcome or a reason, it is unknown whether the booking was moved: `respostaAceita` then fails.
    if (!resposta?.data && !resposta?.mensagem) await respostaAceita(of(resposta));
    const { data, mensagem } = resposta;
    if (data?.reagendado) return this.printSuccess('Reagendamento', this.consulta());
    if (!data?.reagendamentoAutomatico)
      return this.printError(data?.mensagemErro ?? mensagem, REAGENDAMENTO_RECUSADO);
    if (data.reagendamentoAutomatico === 'N' || !this.aceitaOfertas())
      return this.printError(data.mensagemAgendamentoAutomatico, REAGENDAMENTO_RECUSADO);
    // The identifiers of the latest answer replace the earlier ones. If the member accepts, this
    // method runs again with them, and that answer may bring another offer.
    const { agendamentoId, agendaSistemaExternoId, numeroGuiaOperadora } = data;
    return this.showModalReagendar(data, {
      ...reagendamento,
      agendamentoId,
      agendaSistemaExternoId,
      numeroGuiaOperadora,
    });
  }

  private aceitaOfertas(): boolean {
    return this.ehPresencial() && !!this.shared.configuracao().multiplosAgendamentosReagendar;
  }

  private printSuccess(
    palavra: string,
    consulta: SolicitacaoTeleconsulta,
    { direcionarAtendimentoExterno, urlAtendimentoExterno }: RespostaSolicitacao = {},
  ): Promise<unknown> {
    // Set before the alert opens, so it doesn't depend on how the alert is closed.
    this.solicitacao.marcada = true;
    const utilizarQuestionario =
      consulta.tipo === TipoAtendimentoTeleconsulta.Imediata &&
      this.shared.configuracao().habilitarQuestionario;
    // For an immediate consultation with the questionnaire enabled, the questionnaire follows
    // unless care is given externally; then the external URL opens, if there is one. Other
    // consultations just end in the history.
    const responder = utilizarQuestionario && !direcionarAtendimentoExterno;
    const seguir = async () => {
      await this.shared.voltarAoHistorico();
      if (responder) await this.shared.abrirQuestionario(consulta, this.solicitacao.para);
      else if (utilizarQuestionario && urlAtendimentoExterno)
        this.linkExternoService.abrirNavegadorInterno(urlAtendimentoExterno);
    };
    const description = responder
      ? 'Preencha o questionário para prosseguir com o atendimento'
      : '';
    return this.modalService.presentModal(
      comOk(
        { imagerUrl: TeleconsultaUtils.successImgUrl, title: `${palavra} Realizado`, description },
        seguir,
      ),
      'alert',
      false,
    );
  }

  /**
   * Shows why the request has failed. The request stays as it is, so that the member can send it again or
   * change it.
   */
  private printError(
    mensagem?: Mensagem,
    title = `Erro ao Solicitar ${this.integracao.iniciarIntegracao ? 'Agendamento' : 'Teleconsulta'}`,
    aoFechar?: () => unknown,
  ): Promise<unknown> {
    // Shows only the first text: { a: 'X', b: 'Y' } gives 'X' here, whereas `showModalReagendar`
    // joins them to 'X. Y'.
    const props = {
      imagerUrl: TeleconsultaUtils.atencaoImgUrl,
      title,
      description: textos(mensagem).at(0) ?? 'Tente novamente mais tarde',
    };
    return this.modalService.presentModal(comOk(props, aoFechar), 'alert', false);
  }

  private showModalReagendar(
    oferta: OfertaDeReagendamento,
    reagendamento: ReagendamentoTeleconsulta,
  ): Promise<unknown> {
    // Only 'S' lets the member accept. Any other value, such as an 'N' that comes from `agendar`,
    // gets an OK that leads back a page.
    const seguir: ModalAction =
      oferta.reagendamentoAutomatico === 'S'
        ? {
            label: 'Reagendar',
            callback: () => void this.enviar(() => this.reagendar(reagendamento)),
          }
        : { label: 'OK', callback: () => this.retornar() };
    const props: ModalProps = {
      imagerUrl: TeleconsultaUtils.atencaoImgUrl,
      title: 'Atenção',
      description: textos(oferta.mensagemAgendamentoAutomatico).join('. '),
      showCloseButton: false,
      actions: [
        { ...seguir, type: 'callback' },
        {
          label: 'Cancelar',
          type: 'callback',
          fill: 'outline',
          callback: () => void this.shared.voltarAoHistorico(),
        },
      ],
    };
    return this.modalService.presentModal(props, 'alert', false);
  }
}

/**
 * Compares what both sides know, since a lost answer leaves no identifier to match. A consultation
 * that is no longer open doesn't count, even at the same hour.
 */
function ehAMesma(
  { situacao, dataHoraInicio, profissionalNome }: AtendimentoTeleconsulta,
  consulta: SolicitacaoTeleconsulta,
): boolean {
  // The plus sign turns the moments into numbers, as two date objects are never equal by `===`. A
  // moment that gives NaN matches nothing, while two missing names count as equal.
  return (
    EM_ABERTO.includes(String(situacao).toUpperCase()) &&
    +lerMomentoDaClinica(dataHoraInicio) === +lerMomentoDaClinica(consulta.dataHoraInicio) &&
    profissionalNome?.trim() === consulta.profissional?.nome?.trim()
  );
}

function textos(mensagem: Mensagem): string[] {
  // An empty text also gives an empty list, so `printError` shows its general text.
  if (!mensagem) return [];
  return typeof mensagem === 'string' ? [mensagem] : Object.values(mensagem);
}
