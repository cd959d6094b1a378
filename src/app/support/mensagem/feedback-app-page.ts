/*
 * Sends a message from a member or a visitor to the service desk, with attachments and, for the
 * ombudsman, a protocol. The base class owns the form and the final request; this page uploads the
 * attachments first and adds their results, the protocol and the member's CPF. The choice of a
 * subject decides whether a second subject must be chosen. After success the form is cleared and a
 * modal confirms it.
 */
import { Component, DestroyRef, booleanAttribute, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, forkJoin, map, of } from 'rxjs';

import { soDados } from '#core/http/dados-da-resposta';
import { lerAntesDeEnviar } from '#core/http/sobre-o-atual';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CardChangeComponent } from '#ui/display/cards/card-change/card-change-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { prazoDeResposta } from '../prazo-de-resposta';
import { EnviarCopiaComponent } from './enviar-copia-component';
import { FormularioDeMensagem } from './formulario-de-mensagem';

/**
 * Texts for the two special values of the protocol input. A real number has no entry here, which
 * is what the undefined in the type stands for.
 */
const SEM_PROTOCOLO: Record<string, string | undefined> = { 0: '', 1: 'Protocolo não selecionado' };

/** The page on which a member writes to the service desk, or to the ombudsman about a protocol. */
@Component({
  selector: 'app-feedback-app',
  imports: [
    AvisoDeFalhaComponent,
    CardChangeComponent,
    CustomInputComponent,
    CustomInputFileComponent,
    CustomSelectInputComponent,
    EnviarCopiaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    ReactiveFormsModule,
    RouterLink,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './feedback-app-page.html',
})
export class FeedbackAppPage extends FormularioDeMensagem {
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);
  private readonly atual = inject(AuthService).currentUserValue;

  /** The protocol's number. "0": the member has no protocols. "1": the member has chosen none of them. */
  readonly numeroProtocolo = input<string>();
  readonly tempoResposta = input<string>();
  /**
   * The page that chooses a protocol passes the text 'true' in the address, which becomes the
   * boolean true. A missing value gives false.
   */
  readonly ouvidoria = input(false, { transform: booleanAttribute });

  /**
   * Undefined without a token, and the page then treats the writer as a visitor.
   */
  protected readonly usuario = this.atual?.token ? this.atual.usuario : undefined;
  /**
   * Its state has to emit as soon as it is subscribed to: with requireSync, toSignal throws
   * otherwise. In return, the signal below has a value from the start.
   */
  protected readonly selecaoStore = inject(SelecaoBeneficiarioStoreService);
  /** The person in whose name the message is sent. */
  protected readonly selecao = toSignal(this.selecaoStore.state, { requireSync: true });
  /**
   * valueChanges does not emit the initial value, so this is undefined until a subject is first
   * set, and null after a reset.
   */
  protected readonly assunto = toSignal(this.f.assunto.valueChanges);
  /**
   * A subject without a label for its subcategories offers none, even if it carries a list of
   * them.
   */
  protected readonly subAssuntos = computed(() =>
    this.assunto()?.labelSubcategoria ? (this.assunto()?.subAssuntos ?? []) : [],
  );
  /**
   * "0" or no value gives an empty text, "1" gives 'Protocolo não selecionado', and "12345" stays
   * "12345". The operator must be ??, because || would turn the empty text back into "0".
   */
  protected readonly protocolo = computed(() => {
    const numero = this.numeroProtocolo() ?? '0';
    return SEM_PROTOCOLO[numero] ?? numero;
  });
  protected readonly acoes = computed(() => prazoDeResposta(this.tempoResposta()));

  constructor() {
    super();
    // A member's contacts are not asked for. Disabling the group takes its required fields out of
    // the form's validation, and makes the base class leave its values out of the message.
    if (this.usuario) this.f.visitante.disable();
  }

  submit(): void {
    // The raw value also contains disabled controls, so a subject without subcategories still
    // gives a subAssunto, which is null.
    const { subAssunto, documentos } = this.form.getRawValue();
    // Each file is a request of its own. The prefix of a data URL is cut off:
    // "data:image/png;base64,AAAA" is sent as "AAAA", and a text without the prefix stays as it
    // is.
    const anexos = documentos.map(({ nome, base64 = '' }) =>
      soDados(
        this.ajudaService.postFeedbackAnexo({
          name: nome,
          base64: base64.replace(/^.*?;base64,/, ''),
        }),
      ),
    );
    // forkJoin of an empty list completes without emitting, and the message would then not be
    // posted. A message without files therefore starts from a single null.
    const guardados: Observable<unknown[] | null> = anexos.length
      ? lerAntesDeEnviar(forkJoin(anexos))
      : of(null);
    // These fields override those of the base class. The CPF is that of the selected person, or
    // the member's own if there is none. For a visitor nothing is spread here, so the CPF typed in
    // the form remains.
    const resto = {
      idSubAssunto: subAssunto?.id ?? null,
      numeroProtocolo: this.protocolo(),
      ...(this.usuario && { cpf: this.selecao().beneficiarioSelecionado?.cpf || this.usuario.cpf }),
    };
    // The inner anexos are the results of the uploads, in the order of the files, not the requests
    // of the same name above. If the member has left the page in the meantime, the modal is not
    // shown over another one.
    void this.enviar(
      guardados.pipe(map((anexos) => ({ ...resto, anexos }))),
      'Não foi possível enviar o feedback!',
    ).then((chegou) => chegou && !this.destroyRef.destroyed && this.showModalComSucesso());
  }

  /**
   * Relies on the subject's signal already having its new value. The old choice is dropped, since
   * it belongs to another subject, and the control is enabled only if there is something to
   * choose. While disabled, its required validator does not block the form.
   */
  protected checarFilhosAssunto(): void {
    this.f.subAssunto.reset({ value: null, disabled: !this.subAssuntos().length });
  }

  protected explicar(): void {
    void this.modalService.presentModal({
      title: 'Sobre o Feedback do Aplicativo',
      description:
        'As mensagens enviadas na tela de feedback têm o objetivo de responder a assuntos técnicos relacionados a funcionalidades do aplicativo. ' +
        'Por esse motivo, não garantimos a existência de um número de protocolo para acompanhamento após o envio.<br><br>' +
        'Para problemas relacionados a produtos e serviços, recomendamos que você entre em contato através do link abaixo.',
      actions: [
        {
          label: 'Ver canais de atendimento',
          type: 'callback',
          fill: 'clear',
          callback: () => void this.navegacaoService.voltarPara('/sac'),
        },
        { label: 'Entendi', type: 'dismiss' },
      ],
    });
  }

  private showModalComSucesso(): void {
    // The reset empties the subject but leaves the second control enabled if it was. The next
    // call, which must come after it, sees that there are no subcategories left and disables the
    // control.
    this.recomecar();
    this.checarFilhosAssunto();
    void this.modalService.presentModal({
      imagerUrl: 'assets/img/success-e-mail-check.svg',
      title: 'Mensagem enviada',
      description: 'Você receberá a nossa resposta por e-mail.',
      actions: [{ label: 'Entendi', type: 'dismiss' }],
    });
  }
}
