/*
 * Shows the chosen appointment with the patient's data and sends the booking when the member
 * confirms. The appointment, the selected card and the signed-in user are read once, when the page
 * is created, so what is shown is also what is sent. One tap leads to one of three ends: the
 * confirmed page, a refusal with its reason, or a warning that the outcome is unknown. While a
 * request runs, the same object that carries it also answers whether the page may be left.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { desfechoDesconhecido, motivoDaFalha } from '#core/http/desfecho';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PedidoQueRetem } from '#core/navigation/pedido-que-retem';
import { AuthService } from '#core/session/auth-service';
import type { PaginaQueRetem } from '#core/session/can-deactivate-guard';
import { ehOMembro } from '#core/session/eh-o-membro';
import { umaVez } from '#core/state/uma-vez';
import { lerDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { HORARIO_PASSOU, jaPassou } from '#core/text/momento';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { formatarTelefone } from '#core/text/telefone';
import { textoDeHtml } from '#core/text/texto-de-html';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  type DetalhesAgendamentoCorvina,
  DetalhesAgendamentoCorvinaStoreService,
} from '../detalhes-agendamento-corvina-store-service';
import type { AgendamentoCorvina } from '../guia-corvina-models';
import { GuiaMedicoCorvinaService } from '../guia-medico-corvina-service';
import { ResumoDoAgendamentoComponent } from './resumo-do-agendamento-component';

/**
 * Used when the booking is known to have failed. The reason, if there is one, is added after it.
 */
const NAO_CONFIRMADO = 'Não foi possível confirmar o agendamento';
/**
 * Used when the request may have reached the server. Calling that a failure would invite a second
 * attempt and perhaps a second appointment.
 */
const SEM_RESPOSTA =
  'A conexão caiu e não sabemos se a consulta foi agendada. Confirme com o prestador antes de tentar de novo.';

/** The appointment and the member's data, once more before it is booked. */
@Component({
  selector: 'app-agendamento-corvina-confirmacao',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ResumoDoAgendamentoComponent,
  ],
  template: `
    <generic-header type="transparent" title="Dados do agendamento" hasBack />
    <ion-content>
      <resumo-do-agendamento
        [prestador]="detalhes.prestador"
        [endereco]="detalhes.escolha.endereco"
        [escolha]="detalhes.escolha"
      />
      <h2>Revise os seus dados</h2>
      @for (campo of dados; track campo.label) {
        <custom-input isReadOnly [label]="campo.label" [value]="campo.valor" />
      }
    </ion-content>
    <ion-footer class="ui-actions">
      @if (falha()) {
        <aviso-de-falha>{{ falha() }}</aviso-de-falha>
      }
      <ion-button expand="block" [attr.aria-busy]="enviando()" (click)="agendarConsultaCorvina()">{{
        enviando() ? 'Confirmando' : 'Confirmar'
      }}</ion-button>
    </ion-footer>
  `,
  host: { line: 'plano' },
})
export class AgendamentoCorvinaConfirmacaoPage implements PaginaQueRetem {
  private readonly guia = inject(GuiaMedicoCorvinaService);
  private readonly navegacao = inject(NavegacaoService);
  /**
   * A snapshot: a later change of the selected card does not reach this page.
   */
  private readonly selecao = inject(SelecaoBeneficiarioStoreService).getSnapshot();
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  // `AgendamentoEmCursoGuard` opens this page only if the store has all of this.
  protected readonly detalhes = inject(DetalhesAgendamentoCorvinaStoreService).getSnapshot()
    .detalhes as Required<DetalhesAgendamentoCorvina>;
  private readonly agendado = signal(false);
  /** Also true after the booking, while the next page opens: another tap must not book again. */
  protected readonly enviando = computed(
    () => this.agendarConsultaCorvina.emCurso() || this.agendado(),
  );
  protected readonly falha = signal('');
  /**
   * Shared by agendarConsultaCorvina, which runs the request through it, and canDeactivate, which
   * asks it whether the page may close.
   */
  private readonly pedidoDeConsulta = new PedidoQueRetem();

  /**
   * Taken from the selected card, also when the patient turns out to be the member.
   */
  private readonly carteira = this.selecao.beneficiarioSelecionado?.numeroCarteira;
  /**
   * The patient is the person whose card is selected. The phone number and the e-mail address are always the
   * member's.
   */
  private readonly paciente =
    this.selecao.beneficiarioSelecionado &&
    !ehOMembro(this.selecao.beneficiarioSelecionado, this.usuario)
      ? this.selecao.beneficiarioSelecionado
      : this.usuario;
  /**
   * Built once, since nothing it reads changes while the page is open. A card number of exactly 16
   * digits is first grouped 4, 4, 6 and 2, so 1234567890123456 becomes 1234.5678.901234-56. One of
   * another length doesn't match the pattern and goes to the pipe as it is.
   */
  protected readonly dados = [
    { label: 'Beneficiário', valor: this.paciente?.nome },
    {
      label: 'Carteira',
      valor: new NumeroCartaoPipe().transform(
        this.carteira?.replace(/^(\d{4})(\d{4})(\d{6})(\d{2})$/, '$1.$2.$3-$4'),
        'singular',
      ),
    },
    { label: 'Nome do plano', valor: this.selecao.planoSelecionado?.nome },
    { label: 'Telefone', valor: formatarTelefone(this.usuario?.telefone) },
    { label: 'E-mail', valor: this.usuario?.email },
  ];

  /**
   * Called by the router guard before the page is left.
   */
  canDeactivate(): boolean {
    return this.pedidoDeConsulta.podeSair();
  }

  protected readonly agendarConsultaCorvina = umaVez(async () => {
    // The request is over by the time the next page opens, so emCurso() alone would let a late tap
    // through. This flag stays set.
    if (this.agendado()) return;
    const { data: dia, horario } = this.detalhes.escolha;
    // The page may have stood open until the chosen time went by. In that case no request is sent
    // and the member gets the reason.
    if (jaPassou(`${dia}T${horario}`)) return this.falha.set(HORARIO_PASSOU);
    // Removes the message of an earlier attempt, so that it doesn't stand beside the new one while
    // that runs.
    this.falha.set('');
    try {
      const { data, mensagem } = await this.pedidoDeConsulta.fazer(
        this.guia.AgendarConsultaCorvina(this.pedido()),
      );
      // Only an appointment with a positive id counts as booked. An answer with null data or id 0
      // arrives without an error but is a refusal, and its message, turned from HTML to text, is
      // shown.
      this.agendado.set(!!data && data.id > 0);
      // Opens the next page without any below: going back must not lead to a second booking.
      if (this.agendado())
        await this.navegacao.abrirComoRaiz('/guia-medico-corvina/agendamento-corvina-confirmado');
      else this.falha.set(juntar('. ', NAO_CONFIRMADO, textoDeHtml(mensagem)));
    } catch (erro) {
      // An unknown outcome gets its own text, without "não foi possível", because the appointment
      // may exist. Other errors are reported as a failure with their reason.
      this.falha.set(
        desfechoDesconhecido(erro)
          ? SEM_RESPOSTA
          : juntar('. ', NAO_CONFIRMADO, motivoDaFalha(erro)),
      );
    }
  });

  /**
   * Puts together the request from two people: name, CPF and birth date are the patient's, while
   * e-mail and phone are the signed-in member's. So a booking for a dependant still sends its
   * contact data to the member's own address. The time gets seconds, "14:30" becoming "14:30:00",
   * and a birth date that can't be read is left out as undefined.
   */
  private pedido(): AgendamentoCorvina {
    const { prestador, escolha } = this.detalhes;
    const { cpf, nome, dataNascimento } = this.paciente ?? {};
    const { email, telefone } = this.usuario ?? {};
    return {
      dataAgendamento: escolha.data,
      horarioAgendamento: `${escolha.horario}:00`,
      agendaId: escolha.agendaId,
      prestadorCodigo: prestador.codigo,
      especialidadeCodigo: escolha.especialidadeId,
      isBeneficiarioLocal: true,
      beneficiarioLocalCpf: cpf,
      beneficiarioLocalCarteirinha: this.carteira,
      beneficiarioLocalNome: nome,
      beneficiarioLocalDataNascimento: lerDia(dataNascimento) ?? undefined,
      tipoAtendimentoId: escolha.tipoAtendimentoId,
      isPreNatal: escolha.preNatal,
      isCortesia: false,
      isRetorno: false,
      isEncaixe: false,
      status: 1,
      agendamentoContato: { email, telefones: [{ telefone, tipoTelefone: 1 }] },
    };
  }
}
