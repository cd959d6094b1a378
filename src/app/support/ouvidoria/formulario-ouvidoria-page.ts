/*
 * Takes a complaint, request or review of a case for the ombudsman and shows the protocol number
 * it gets. The kind of form comes from an input and decides whether a type must be chosen. The
 * card comes from the selected person or the session; a payer of others' dental plans chooses
 * among theirs instead. Submitting asks for confirmation first, then sends the form once, and the
 * result sets the signal that the page shows.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, tap } from 'rxjs';

import { codigosOuvidoria } from '#core/config/caminhos';
import { ehSeguradora, ehSingular } from '#core/config/environment';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso } from '#core/http/consulta';
import { exigirLista, soDados } from '#core/http/dados-da-resposta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { confirmarEnvio } from '#core/overlays/confirmar-envio';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { StringUtils } from '#core/text/string-utils';
import { formatarTelefone } from '#core/text/telefone';
import { compararTextos } from '#core/text/texto';
import { cepValidator, emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { FaleConoscoService } from '../fale-conosco-service';
import { SoParaMembrosComponent } from './so-para-membros-component';

const { tipoFormulario, tipoManifestacao } = codigosOuvidoria;
/**
 * Turns the object of codes into options for the select: an entry A: 'x' becomes { nome: 'A',
 * codigo: 'x' }.
 */
const TIPOS = Object.entries(tipoManifestacao).map(([nome, codigo]) => ({ nome, codigo }));

/** Sends a complaint or request to the ombudsman, or asks to review a case. */
@Component({
  selector: 'app-formulario-ouvidoria',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomInputFileComponent,
    CustomSelectInputComponent,
    EnviadoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    RouterLink,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SoParaMembrosComponent,
    VazioComponent,
  ],
  templateUrl: './formulario-ouvidoria-page.html',
})
export class FormularioOuvidoriaPage extends BaseFormPage implements OnInit {
  private readonly faleConosco = inject(FaleConoscoService);
  private readonly modalService = inject(ModalService);
  private readonly odontoService = inject(OdontoService);
  private readonly selecionado = toSignal(
    inject(SelecaoBeneficiarioStoreService).select('beneficiarioSelecionado'),
  );
  private readonly semPlano = inject(FalhaDaSelecao).semPlano;
  protected readonly navegacaoService = inject(NavegacaoService);
  /**
   * Read once on creation. It fills in the phone and the email below, which the member can still
   * change.
   */
  protected readonly atual = inject(AuthService).currentUserValue;

  readonly typeForm = input<string>();

  /**
   * The card starts disabled, so its required validator doesn't stop members whose card is already
   * known. It is enabled only when the cards of paid plans have been loaded. The complement, the
   * district, the protocol and the attachments are optional.
   */
  readonly form = inject(NonNullableFormBuilder).group({
    carteira: [{ value: '', disabled: true }, Validators.required],
    protocolo: '',
    celular: [
      formatarTelefone(this.atual?.usuario.telefone),
      [Validators.required, telefoneComDddValidator],
    ],
    email: [this.atual?.usuario.email ?? '', [Validators.required, emailValidator]],
    endereco: ['', [Validators.required, Validators.minLength(3)]],
    numero: ['', Validators.required],
    complemento: '',
    bairro: '',
    cidade: ['', Validators.required],
    estado: ['', Validators.required],
    cep: ['', [Validators.required, cepValidator]],
    tipoManifestacao: [null as string | null, Validators.required],
    mensagem: ['', Validators.required],
    anexos: [[] as ArquivoAnexado[]],
  });

  /**
   * For members without a card of their own, who only pay for the dental plans of others: the cards of those
   * plans. The member chooses one.
   */
  protected readonly pagos = recurso({
    // Loads only for an insurer's logged-in user without a card. In the other cases false or an
    // empty value becomes undefined, and there is no request.
    params: () =>
      (ehSeguradora() && this.atual?.token && !this.atual.usuario.carteira) || undefined,
    // The cards of several contracts become one flat list: contracts with two cards and one card
    // give three options. An option without a person's name shows its card number instead.
    stream: () =>
      this.odontoService.GetResponsavelFinanceiroDependentes(...SEM_AVISOS).pipe(
        map(exigirLista),
        map((contratos) =>
          contratos
            .flatMap(({ carteira }) => carteira)
            .map(({ numero, produto, beneficiario }) => ({
              numero,
              produto,
              nome: StringUtils.toTitleCase(beneficiario?.nome) || numero,
            })),
        ),
        tap((pagos) => {
          // From here on a card is required. A single one is filled in, so the member has nothing
          // to choose; with two or more the field stays empty until they do. With none, the empty
          // required field keeps the form invalid.
          this.f.carteira.enable();
          if (pagos.length === 1) this.f.carteira.setValue(pagos[0].numero);
        }),
      ),
  });
  /**
   * The selected person comes before the logged-in member. An empty text means that neither has a
   * card, which is when the chosen card of the form is used.
   */
  private readonly carteira = computed(
    () => this.selecionado()?.numeroCarteira || this.atual?.usuario.carteira || '',
  );
  /**
   * False as soon as a card is known. Otherwise a loaded list of paid plans decides: none gives
   * true, two give false. If there is no such list, because it was not requested or has not
   * arrived, the state of the member's selection decides.
   */
  protected readonly semCartao = computed(
    () =>
      !this.carteira() && (this.pagos.hasValue() ? !this.pagos.value().length : this.semPlano()),
  );
  protected readonly tipoManifestacoes = TIPOS;
  /**
   * Any other value of the input, a missing one included, makes this the form for the review of a
   * case.
   */
  protected readonly manifestacao = computed(() => this.typeForm() === 'manifestacao');
  /**
   * States without a name are removed before the sort, which compares names. The filter also makes
   * a new array, so sorting in place leaves the received one as it was.
   */
  protected readonly estados = recurso({
    stream: () =>
      soDados(this.faleConosco.getEstados()).pipe(
        map((estados) =>
          estados
            .filter((estado) => estado?.nome)
            .sort((um, outro) => compararTextos(um.nome, outro.nome)),
        ),
      ),
  });
  /**
   * The text for the user depends on the kind of app: one points to the list of protocols, the
   * other to a reply by email.
   */
  protected readonly envio = new EnvioUnico(
    ehSingular() ? 'Confira os seus protocolos' : 'Aguarde a nossa resposta por e-mail',
  );
  /** Null if the message was accepted without a protocol number. */
  protected readonly protocoloGerado = signal<string | null | undefined>(undefined);

  ngOnInit(): void {
    // Done here and not in the constructor, because the input has no value from outside yet at
    // that point. A review has no type, and the required field would otherwise keep its form
    // invalid.
    if (!this.manifestacao()) this.f.tipoManifestacao.disable();
  }

  submit(): void {
    // A second press while the message is being sent does nothing. The sending is passed on as a
    // function, so that the confirmation comes before the request.
    if (!this.envio.enviando()) void confirmarEnvio(this.modalService, () => this.enviar());
  }

  private async enviar(): Promise<void> {
    // The raw value includes the disabled controls, so a review is sent with a null type. The card
    // has to be set after the spread: for members with a card, the form's own field is disabled
    // and empty.
    const aceita = await this.envio.gravar(
      this.faleConosco.setFormFaleconoscoOuvidoria({
        ...this.form.getRawValue(),
        carteira: this.carteira() || this.f.carteira.value,
        tipoFormulario: tipoFormulario[this.manifestacao() ? 'manifestacao' : 'reanalise'],
      }),
    );
    // Three states must stay apart: undefined before a message is accepted, null when it is
    // accepted without a number, and the number itself. Hence a missing number becomes null. After
    // a failure the signal is left alone and the form keeps its content.
    if (aceita) this.protocoloGerado.set(aceita.resposta?.data ?? null);
  }
}
