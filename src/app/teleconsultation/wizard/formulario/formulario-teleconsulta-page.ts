/*
 * Collects the patient, the contact and the choices for a new consultation, and opens the next
 * page of the wizard. `onSubmit` checks everything and passes the patient to `seguir`, which
 * splits the path: an immediate consultation goes straight to the confirmation, a scheduled one to
 * the choice of a unit or a doctor. Both paths write `solicitacao.pedido` before they open a page,
 * since that is how the data is handed on. Before a scheduled visit in person, the member may
 * first have to answer messages about the service or a return visit.
 */
import { Component, ElementRef, computed, inject, input } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { timeout } from 'rxjs';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { confirmar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { escaparHtml } from '#core/text/accent-fold';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import {
  DADOS_INVALIDOS,
  cartaoLegivel,
  comOk,
  falhaNoContato,
  nomeLegivel,
  telefoneDoCadastro,
} from '../../apresentacao';
import {
  type PacienteTeleconsulta,
  TipoAtendimentoTeleconsulta,
  novaSolicitacao,
} from '../models/solicitacao-teleconsulta';
import { pacienteDoPedido } from '../paciente-do-pedido';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { proximaHora } from '../proxima-hora';
import { ServicoService } from '../services/servico-service';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';
import { CampoDeEscolhaComponent } from './campo-de-escolha-component';
import { EscolhasDoFormulario } from './escolhas-do-formulario';

/** In ms. The longest time to wait for the message of a service: some cooperatives' systems answer slowly. */
const ESPERA_PELA_MENSAGEM = 50_000;

/** The form for a new consultation: the patient's contact, the specialty, the service and the type of care. */
@Component({
  selector: 'app-formulario-teleconsulta',
  imports: [
    CampoDeEscolhaComponent,
    CustomInputComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    SemPlanoComponent,
  ],
  templateUrl: './formulario-teleconsulta-page.html',
})
export class FormularioTeleconsultaPage extends PaginaDoPedido {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly integracao = inject(TeleconsultaIntegracao);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly servicoService = inject(ServicoService);
  private readonly selecaoStore = inject(SelecaoBeneficiarioStoreService);
  private readonly para = this.solicitacao.para;
  /**
   * Read once, when the page is created. It fills in the contact fields below.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /** "agendada" or "imediata". */
  readonly tipoAtendimento = input<string>();

  /**
   * The contact starts with the data of the signed-in user, also if the patient is another member
   * of the family. `trocar` leaves it as it is.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    email: [this.usuario?.email?.toLowerCase() ?? '', [Validators.required, emailValidator]],
    telefoneCelular: [
      telefoneDoCadastro(this.usuario?.telefone),
      [Validators.required, telefoneComDddValidator],
    ],
  });
  /**
   * Created in a field, where `inject` is allowed. The inputs have no values yet at this point, so
   * they are passed as a computed signal that is read later.
   */
  protected readonly escolhas = new EscolhasDoFormulario(
    this.solicitacao,
    computed(() => ({
      tipoSolicitacao: this.tipoSolicitacao(),
      tipoAtendimento: this.tipoAtendimento(),
    })),
  );
  private readonly presencial = computed(() => this.tipoSolicitacao() === 'presencial');
  protected readonly titulo = computed(() =>
    this.tipoSolicitacao()
      ? `Agendamento - ${this.presencial() ? 'Presencial' : 'Não Presencial'}`
      : 'Agendamento',
  );
  protected readonly paciente = computed((): LinhaDaFicha[] => [
    ['Paciente', nomeLegivel(this.para.pessoa()?.nome) || 'Não selecionado'],
    ['Carteira', cartaoLegivel(this.para.pessoa()?.numeroCarteira)],
  ]);
  /**
   * While the services or types of care are loading, `falha` would take the unfinished list for an
   * empty one and show the wrong message. The specialties needn't be waited for: without one,
   * `falha` asks for it anyway.
   */
  protected readonly ocupado = computed(
    () =>
      this.seguir.emCurso() ||
      this.escolhas.servicos.isLoading() ||
      this.escolhas.atendimentosTipos.isLoading(),
  );

  constructor() {
    super();
    // The function is asked later, so it sees the state at that moment. There is something to lose
    // once a specialty is chosen, until the booking is made.
    inject(FormulariosAbertos).avisarAoFechar(
      () => !this.solicitacao.marcada && !!this.escolhas.especialidade(),
    );
  }

  /** The page's header reads this to warn of unsaved changes. After the booking nothing typed can be lost. */
  get dirty(): boolean {
    return this.form.dirty && !this.solicitacao.marcada;
  }

  /** After the consent the patient can't be changed: the member has given it for this patient. */
  protected podeTrocar(): boolean {
    // Someone else has to be there to change to, so a family of one gets no choice.
    return this.para.familia().length > 1 && !this.solicitacao.termo;
  }

  protected async trocar(): Promise<void> {
    const escolha = await this.listaDeOpcoes.escolher<Beneficiario>({
      title: 'Selecione um beneficiário',
      items: this.para.familia().map((item) => ({
        item,
        label: nomeLegivel(item.nome),
        value: item.numeroCarteira,
        description: cartaoLegivel(item.numeroCarteira),
      })),
      showSelected: true,
      selected: this.para.pessoa()?.numeroCarteira,
    });
    // The member closed the list without a choice: keep the patient.
    if (!escolha?.item) return;
    const { numeroCarteira } = escolha.item;
    // Changes the patient of this request in any case. What follows concerns the selection in the
    // rest of the app.
    this.para.escolher(escolha.item);
    // The list of consultations shows the person who is selected in the app. Select the patient, so that the
    // list shows the new booking.
    if (
      !this.shared.daFamilia(numeroCarteira) ||
      numeroCarteira === this.selecaoStore.carteiraStore
    )
      return;
    // Reached if the patient belongs to the shared family and isn't selected yet. The state is set
    // before the notice, so that those who react to it find the new person.
    this.selecaoStore.setState({ beneficiarioSelecionado: escolha.item });
    this.selecaoStore.avisarTroca();
  }

  protected async onSubmit(): Promise<void> {
    // Ignores a tap while an earlier one is still being handled or a list is loading.
    if (this.ocupado()) return;
    // Makes the fields that were left out show their errors too.
    this.form.markAllAsTouched();
    const beneficiario = this.para.pessoa();
    // The request can't be made without the name and the card number, so this comes before any
    // other check.
    if (!beneficiario?.nome || !beneficiario.numeroCarteira) return this.semBeneficiario();
    const contato = this.form.getRawValue();
    // The most exact message wins: first the contact, then the choices, and the general one if the
    // form is invalid for another reason. If all is well, the last part gives false.
    const falha =
      falhaNoContato(contato.email, contato.telefoneCelular) ??
      this.escolhas.falha() ??
      (this.form.invalid && DADOS_INVALIDOS);
    if (falha) {
      // The message of a list that couldn't be loaded may be outside the screen: scroll to it.
      this.elemento.querySelector('form app-falha')?.scrollIntoView({ block: 'center' });
      return this.avisar(falha);
    }

    await this.seguir(pacienteDoPedido(beneficiario, contato));
  }

  /**
   * `emCurso` stays on until the chosen path ends, messages included, and `ocupado` reads it. That
   * read happens inside a computed, so this field may be initialized after it.
   */
  private readonly seguir = umaVez((paciente: PacienteTeleconsulta) =>
    this.escolhas.imediata() ? this.pedirImediata(paciente) : this.pedirAgendada(paciente),
  );

  private async pedirImediata(paciente: PacienteTeleconsulta): Promise<void> {
    const especialidade = this.escolhas.especialidade();
    // There is no hour to choose, so `proximaHora` supplies the time. It is spread first: the
    // fields after it win if a name occurs twice.
    const consulta = novaSolicitacao({
      ...proximaHora(),
      paciente,
      profissional: {
        especialidadeCodigo: especialidade?.codigo,
        especialidadeDescricao: especialidade?.descricao,
      },
      tipo: TipoAtendimentoTeleconsulta.Imediata,
      tipoSolicitacao: this.tipoSolicitacao(),
    });
    // Set before the page opens, as the confirmation works with this request.
    this.solicitacao.pedido.set({ consulta, tipoAgendamento: this.tipoAtendimento() });
    await this.abrir('confirmacao');
  }

  private async pedirAgendada(paciente: PacienteTeleconsulta): Promise<void> {
    const tipoSolicitacao = this.tipoSolicitacao();
    // A unit is chosen just for a visit in person, and not with the simple integration. The same
    // flag decides on the offer of a return visit and on the next page.
    const comUnidade = this.presencial() && !this.shared.integracaoSimples();
    // If the member doesn't confirm the message, they stay on the form and the request isn't
    // written.
    if (this.presencial() && !(await this.avisarDoServico())) return;
    // Has to end before the request is put together below, because it may replace the type of
    // care.
    if (comUnidade) await this.oferecerRetorno();

    const { Presencial, NaoPresencial, Agendada } = TipoAtendimentoTeleconsulta;
    // "presencial" gives `Presencial`, another non-empty value gives `NaoPresencial`, and without
    // a value the consultation is `Agendada`.
    const tipo = this.presencial() ? Presencial : tipoSolicitacao ? NaoPresencial : Agendada;
    this.solicitacao.pedido.set({
      tipoAgendamento: this.tipoAtendimento(),
      especialidade: this.escolhas.especialidade(),
      servico: this.escolhas.servico(),
      atendimentoTipo: this.escolhas.atendimentoTipo(),
      consulta: { tipo, paciente, tipoSolicitacao },
    });
    this.integracao.ContinuarNavegacaoModal();
    await this.abrir(comUnidade ? 'selecao-unidade' : 'selecao-medico', { tipoSolicitacao });
  }

  /**
   * Shows the message that belongs to the chosen service, if any. False if the member closes it without "OK".
   */
  private async avisarDoServico(): Promise<boolean> {
    // Without a service, or with these messages switched off, there is nothing to confirm, and the
    // request goes on.
    const codigo = this.escolhas.servico()?.codigo;
    if (codigo === undefined || !this.shared.configuracao().multiplosAgendamentosMensagemPorServico)
      return true;
    const mensagem = this.para.pedir(() => this.servicoService.obterMensagemPorServico(codigo));
    // If the message takes longer than 50 seconds, `timeout` ends the wait with an error. Without
    // a text the member goes on: a slow service doesn't block the booking.
    const description = await aindaAqui(dadosOuNada(mensagem.pipe(timeout(ESPERA_PELA_MENSAGEM))));
    if (!description) return true;
    // Stays false if the modal is closed in another way than with "OK".
    let leu = false;
    const modal = await this.modalService.presentModal(
      comOk({ title: 'Atenção', description }, () => (leu = true)),
    );
    // The answer is known once the modal has closed, so `leu` may not be returned earlier.
    await modal.onDidDismiss();
    return leu;
  }

  private async oferecerRetorno(): Promise<void> {
    const retorno = this.escolhas.retorno();
    // No return visit is offered for this choice: keep the type of care.
    if (!retorno) return;
    // The description of the modal is treated as HTML, so characters such as "<" in the name have
    // to be escaped.
    const especialidade = escaparHtml(this.escolhas.especialidade()?.descricao ?? '');
    const modal = await confirmar(
      this.modalService,
      {
        imagerUrl: TeleconsultaUtils.atencaoImgUrl,
        title: 'Atenção',
        description: `Sua última consulta na especialidade ${especialidade} ocorreu há menos de 30 dias. Deseja agendar uma consulta de retorno?`,
        nao: 'Não',
        sim: 'Sim',
        curtos: true,
        showCloseButton: true,
      },
      () => this.escolhas.atendimentoTipo.set(retorno),
    );
    // `pedirAgendada` reads the type of care right after this. Without the wait it would take the
    // old one while the question is still open.
    await modal.onDidDismiss();
  }
}
