/*
 * Collects contact details and a reason, then requests a new physical card for the beneficiary
 * selected in the store. The selected card number is the source of the rest: it loads a request
 * already in progress, fills the form's card field and clears the protocol and failure of the card
 * before it. The reason comes from a sheet and is kept twice, as an object for the request and as
 * a label for the form. After sending, the page either keeps the protocol or looks again for a
 * request in progress.
 */
import {
  Component,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso } from '#core/http/consulta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { formatarDinheiro } from '#core/text/dinheiro';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { formatarTelefone } from '#core/text/telefone';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { MotivoSegundaVia } from './segunda-via';
import { SegundaViaMotivosModalComponent } from './segunda-via-motivos-modal-component';
import { SegundaViaService } from './segunda-via-service';

/** Asks for a new physical card for the selected beneficiary. */
@Component({
  selector: 'app-segunda-via-cartao-fisico',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProtocoloComponent,
    ReactiveFormsModule,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    VazioComponent,
  ],
  templateUrl: './segunda-via-cartao-fisico-page.html',
  host: { line: 'plano' },
})
export class SegundaViaCartaoFisicoPage extends BaseFormPage {
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly segundaViaService = inject(SegundaViaService);
  /**
   * Read once, and declared before `form`, whose initial values use it. Field initializers run in
   * order.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly titulo = input<string>();
  readonly defaultHref = input<string>();

  readonly form = inject(NonNullableFormBuilder).group({
    numeroCarteira: ['', Validators.required],
    email: [this.usuario?.email ?? '', [Validators.required, emailValidator]],
    telefone: [
      formatarTelefone(this.usuario?.telefone),
      [Validators.required, telefoneComDddValidator],
    ],
    motivolabel: ['', Validators.required],
  });

  protected readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  private readonly carteira = computed(
    () => this.selecao()?.beneficiarioSelecionado?.numeroCarteira,
  );
  protected readonly solicitacaoEmAndamento = recurso({
    params: this.carteira,
    stream: ({ params: numeroCarteira }) =>
      this.segundaViaService.obterSolicitacaoDoBeneficiario({ numeroCarteira }),
  });
  /**
   * Going to another card empties the protocol, so that one person's confirmation isn't shown for
   * another. `submit` fills it in.
   */
  protected readonly solicitacaoCodigo = linkedSignal({
    source: this.carteira,
    computation: () => '',
  });
  protected readonly envio = new EnvioUnico('Confira os seus protocolos');
  protected readonly volta = computed(() => this.defaultHref() ?? '/orbel/configuracao');

  private readonly motivo = signal<MotivoSegundaVia | undefined>(undefined);
  /**
   * A fee that is missing or 0 gives an empty text, so no charge is announced for a free card.
   */
  protected readonly cobranca = computed(() => {
    const taxa = this.motivo()?.taxa;
    return taxa ? `Cobrança de ${formatarDinheiro(taxa)}` : '';
  });

  constructor() {
    super();
    // Runs at the start and whenever the selected card changes. A failure message belongs to the
    // card it was raised for, so it is cleared as well.
    effect(() => {
      const carteira = this.carteira() ?? '';
      this.envio.falha.set('');
      const grupos = new NumeroCartaoPipe().transform(carteira, 'singular');
      // Setting the control can run listeners that read signals. Without `untracked`, those
      // signals would also trigger this effect and wipe the failure message.
      untracked(() => this.form.controls.numeroCarteira.setValue(grupos));
    });
  }

  /**
   * Opens the sheet with the current reason marked. The injector has to be passed to
   * `afterNextRender` because the code after the `await` no longer runs in an injection context.
   */
  protected async escolherMotivo(): Promise<void> {
    const motivo = await this.folhaService.abrir<SegundaViaMotivosModalComponent, MotivoSegundaVia>(
      () => Promise.resolve(SegundaViaMotivosModalComponent),
      { atual: this.motivo() },
    );
    // Closing the sheet without a choice keeps the earlier reason.
    if (!motivo) return;
    this.motivo.set(motivo);
    // The label only satisfies the required field and shows the choice. The request sends `valor`
    // from the signal.
    this.form.controls.motivolabel.setValue(motivo.nome);
    // The reason is the last field. Scroll down, or the notice of a charge would cover it.
    afterNextRender(() => void this.ionContentBaseForm()?.scrollToBottom(), {
      injector: this.injector,
    });
  }

  async submit(): Promise<void> {
    // A second tap while a request is on its way must not order another card.
    if (this.envio.enviando()) return;
    // Kept for the comparison after the wait, since the selection may change meanwhile. It is also
    // the plain number, whereas the form field holds the grouped one.
    const carteira = this.carteira() ?? '';
    const { email, telefone } = this.form.getRawValue();
    const pedido = this.segundaViaService.solicitarSegundaViaCartao({
      carteira,
      emailRetorno: email,
      motivo: this.motivo()?.valor ?? '',
      telefoneRetorno: telefone,
    });
    const resposta = await this.enviarFormulario(this.envio, pedido);
    const protocolo = resposta?.data?.numeroProtocolo;
    // If the member has moved to another card, the outcome isn't about the card on screen: its
    // failure message is removed and its protocol is not stored. With the same card, a protocol
    // confirms the request.
    if (carteira !== this.carteira()) this.envio.falha.set('');
    else if (protocolo) this.solicitacaoCodigo.set(protocolo);
    // The request may have arrived even without a protocol. If so, it now shows in place of the form, so that
    // the member doesn't pay for a second card.
    else this.solicitacaoEmAndamento.reload();
  }

  protected concluir(): void {
    void this.navegacaoService.voltarPara(this.volta());
  }

  /**
   * Hands over this page's own way back, so that the protocols page can return to the same place.
   */
  protected verProtocolos(): void {
    void this.navegacaoService.avancar(['/orbel/protocolos', this.carteira()], {
      queryParams: { defaultHref: this.volta() },
    });
  }
}
