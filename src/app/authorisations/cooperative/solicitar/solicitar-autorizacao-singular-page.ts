import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { from } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { consulta, listaDe } from '#core/http/consulta';
import { dadosOuNada, exigirDados } from '#core/http/dados-da-resposta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { confirmarEnvio } from '#core/overlays/confirmar-envio';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { escaparHtml } from '#core/text/accent-fold';
import { formatarTelefone } from '#core/text/telefone';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CalendarioPickerDirective } from '#ui/controls/calendario-picker/calendario-picker-directive';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { AutorizacaoService } from '../../autorizacao-service';
import type { RequisitosAnexos } from '../../autorizacao-singular';
import { CarteiraComAcesso } from '../carteira-com-acesso';
import { ehDa } from '../configuracoes-de-autorizacao';

/** The limits for attached files until the back end's own have loaded. */
const SEM_REQUISITOS: RequisitosAnexos = {
  formatos: [],
  quantidadeAnexos: 25,
  tamanhoMaximo: 10_000,
};

/** The form that asks a cooperative for an authorisation for the selected person. */
@Component({
  selector: 'app-solicitar-autorizacao-singular',
  imports: [
    AvisoDeFalhaComponent,
    CalendarioPickerDirective,
    CustomInputComponent,
    CustomInputFileComponent,
    CustomSegmentComponent,
    CustomSelectInputComponent,
    EnviadoComponent,
    ErrorMsgComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SemPlanoComponent,
  ],
  templateUrl: './solicitar-autorizacao-singular-page.html',
})
export class SolicitarAutorizacaoSingularPage extends BaseFormPage {
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly titulo = input<string>();
  readonly defaultHref = input<string>();

  readonly form = inject(NonNullableFormBuilder).group({
    celular: [
      formatarTelefone(this.usuario?.telefone),
      [Validators.required, telefoneComDddValidator],
    ],
    email: [this.usuario?.email ?? '', [Validators.required, emailValidator]],
    procedimento: ['', Validators.required],
    medico: ['', [Validators.required, Validators.pattern(/\p{L}/u)]],
    crm: ['', [Validators.required, Validators.pattern(/^\d+$/)]],
    nomeEstabelecimentoDaSaude: ['', Validators.required],
    possuiAgendamento: ['', Validators.required],
    dataAgendamento: [{ value: '', disabled: true }, Validators.required],
    exames: [[] as ArquivoAnexado[], Validators.required],
  });

  private readonly secoes = toSignal(from(inject(AreaSecaoService).obterSecoes()));
  private readonly requisitos = toSignal(
    from(dadosOuNada(this.autorizacaoService.obterRequisitosAnexos())),
  );

  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
  protected readonly carteira = new CarteiraComAcesso(TipoFuncionalidade.SolicitacaoAutorizacao);
  protected readonly tipoProcedimentos = consulta(
    () => this.autorizacaoService.obterTipoProcedimento(),
    exigirDados,
  );
  protected readonly limites = computed(() => this.requisitos() ?? SEM_REQUISITOS);
  protected readonly enableFuncProtocol = computed(() =>
    this.secoes()?.data.some((secao) => ehDa(secao, TipoFuncionalidade.Protocolos)),
  );
  protected readonly simOuNao = ['Sim', 'Não'].map((value) => ({ value, label: value }));
  protected readonly calendario = {
    title: 'Data agendada',
    /** A getter, so that "today" is read each time the calendar opens. */
    get minValue() {
      return new Date();
    },
  };
  protected readonly agendado = signal(false);
  protected readonly envio = new EnvioUnico('Confira a lista de autorizações');
  /** Undefined until the request has been accepted. Null if it was accepted without a protocol. */
  protected readonly protocoloGerado = signal<string | null | undefined>(undefined);

  protected readonly fechar = { fn: () => this.sair() };
  protected readonly acoes: HeaderAction[] = [
    {
      icon: 'fal fa-exclamation-circle',
      nome: 'Ajuda',
      tooltipConfig: {
        title: 'Antes de solicitar',
        description:
          'Tenha em mãos o pedido do médico, com o nome dele e o número do CRM. A resposta aparece em Autorizações.',
      },
    },
  ];

  constructor() {
    super();
    this.eventLogger.logPageView('solicitar-autorizacao');
  }

  override onSubmit(): void {
    const tipos = listaDe(this.tipoProcedimentos);
    const tipo = tipos.find(({ nome }) => nome === this.f.procedimento.value);
    if (!tipo || tipo.permitirUsuarioCriar) {
      super.onSubmit();
      return;
    }
    void this.modalService.presentModal({
      title: 'Atenção',
      description: `Autorizações de ${escaparHtml(tipo.nome)} devem ser solicitadas pelo prestador.`,
      showCloseButton: false,
      actions: [{ label: 'Cancelar', type: 'callback', callback: () => this.sair() }],
    });
  }

  submit(): void {
    if (!this.envio.enviando()) void confirmarEnvio(this.modalService, () => this.enviar());
  }

  protected agendamento(resposta: unknown): void {
    this.agendado.set(resposta === 'Sim');
    this.f.dataAgendamento.reset({ value: '', disabled: !this.agendado() });
  }

  protected verProtocolos(): void {
    void this.navegacaoService.avancar(['/orbel', 'protocolos', this.carteira.numero() ?? ''], {
      replaceUrl: true,
    });
  }

  protected sair(): void {
    void this.navegacaoService.voltar(this.defaultHref() || '/orbel/product');
  }

  private async enviar(): Promise<void> {
    const pedido = { ...this.form.getRawValue(), carteira: this.carteira.numero() ?? '' };
    const aceita = await this.envio.gravar(this.autorizacaoService.solicitarAutorizacaos(pedido));
    if (aceita) this.protocoloGerado.set(aceita.resposta?.data ?? null);
  }
}
