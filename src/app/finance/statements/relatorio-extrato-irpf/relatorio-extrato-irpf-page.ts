/*
 * Lets the member pick a year and fetches that year's statement, to be received as a file or by
 * e-mail. The list of years depends on the access check, and the form and its button appear once
 * the years are there. The button sends the request through `consulta`; success leads to
 * `oferecer`, failure to an error message. A change of access or year cancels the request under
 * way.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, tap } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { jaContada } from '#core/http/desfecho';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { hoje } from '#core/text/dia';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { RelatorioService } from '../../../lines/payments/relatorio-service';
import { AcessoDoBeneficiario } from '../../shared/acesso-do-beneficiario';
import { type Documento, EntregaService, NAO_ENCONTRADO } from '../../shared/entrega-service';
import { EsperaDeAcessoComponent } from '../../shared/espera-de-acesso-component';

/** The income-tax statement of a cooperative's plan. */
@Component({
  selector: 'app-relatorio-extrato-irpf',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    EsperaComponent,
    EsperaDeAcessoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
  ],
  template: `
    <generic-header type="transparent" hasBack [title]="titulo() || 'Informe de rendimentos'" />
    <ion-content>
      <saude-singular-beneficiario-selecionado-card />
      @if (anos.hasValue()) {
        <p>Utilize os parâmetros abaixo para gerar o informe de rendimentos.</p>
        <custom-input label="Ramo" value="Plano de Saúde" isReadOnly />
        <custom-select-input
          label="Ano base"
          title="Selecione o ano"
          [items]="anos.value()"
          [formControl]="ano"
        />
      } @else if (acesso.liberado()) {
        <app-espera forma="campos" [quantidade]="2" [recurso]="anos" />
      } @else {
        <app-espera-de-acesso [acesso]="acesso" />
      }
    </ion-content>
    @if (anos.hasValue()) {
      <ion-footer>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="consulta.emCurso()"
          (click)="onGerarRelatorio()"
        >
          Gerar informe
        </button>
      </ion-footer>
    }
  `,
})
export class RelatorioExtratoIrpfPage {
  private readonly authService = inject(AuthService);
  private readonly entrega = inject(EntregaService);
  private readonly modalService = inject(ModalService);
  private readonly relatorioService = inject(RelatorioService);
  protected readonly consulta = new ConsultaAoToque();

  readonly titulo = input<string>();

  protected readonly acesso = new AcessoDoBeneficiario(TipoFuncionalidade.InformeDeRendimentos);
  /**
   * `nonNullable` keeps the value a string, as the request for the statement takes it, even after
   * a reset.
   */
  protected readonly ano = new FormControl('', { nonNullable: true });

  /**
   * The years become texts, are reversed, and the first one is preselected. Years that arrive as
   * 2021, 2022, 2023 are listed as 2023, 2022, 2021, with 2023 chosen; the newest is on top only
   * if the back end sends them in ascending order. Each new load sets the choice again.
   */
  protected readonly anos = recurso({
    params: this.acesso.liberado,
    // An empty list is replaced by the present year, the first four characters of today's date.
    // This must happen before the `tap`, which would otherwise put undefined into the field.
    stream: () =>
      this.relatorioService.obterAnosIrpfPlanoSaude().pipe(
        map(exigirLista),
        map((lista) => lista.map(({ ano }) => String(ano)).reverse()),
        map((anos) => (anos.length ? anos : [hoje().slice(0, 4)])),
        tap(([ultimo]) => this.ano.setValue(ultimo)),
      ),
  });

  constructor() {
    inject(EventLoggerService).logPageView('relatorio-informe-valores');
    // A form control is no signal, so `acompanhar` makes it readable here. The `computed` narrows
    // it down to the year: the effect wakes when the year differs, not when something else about
    // the control changes.
    const ano = computed(() => acompanhar(this.ano).value);
    // Another person or year cancels a running request, so that no statement shows under the wrong one.
    effect(() => {
      // These two reads, whose results aren't used, are what ties the effect to the access and the
      // year. Without them it would run once and never again.
      this.acesso.liberado();
      ano();
      // Signals read inside `cancelar` must not become triggers of this effect, or starting a
      // request could lead to its own cancelling.
      untracked(() => this.consulta.cancelar());
    });
  }

  protected onGerarRelatorio(): void {
    // Read once, so that the request and the file name carry the same year.
    const ano = this.ano.value;
    this.consulta.pedir(this.relatorioService.obterExtratoIRPFPlanoSaude(ano), {
      sucesso: (base64) => this.oferecer({ nome: `ExtratoIRPF-${ano}`, base64 }),
      falha: (mensagem, erro) => {
        // An error that `jaContada` recognises gets no message here, so the member isn't told
        // twice. For others the back end's message is shown, or the standard text if there is
        // none.
        if (jaContada(erro)) return;
        void this.modalService.presentModal({ description: mensagem ?? NAO_ENCONTRADO }, 'error');
      },
    });
  }

  /**
   * Offers the document with e-mail as the other way to receive it. `nome` must come without its
   * extension, since the text adds it: 'ExtratoIRPF-2023' is announced as 'ExtratoIRPF-2023.pdf'.
   */
  private oferecer(documento: Documento): Promise<void> {
    // Without a user or an address the list of recipients is empty, instead of holding an
    // undefined entry.
    const endereco = this.authService.currentUserValue?.usuario.email;
    const email = {
      para: endereco ? [endereco] : [],
      assunto: 'Extrato de IRPF',
      texto: `Em anexo ${documento.nome}.pdf`,
    };
    return this.entrega.oferecer(
      { title: 'Informe emitido', description: 'Escolha como prefere recebê-lo.' },
      documento,
      {
        label: 'Enviar por e-mail',
        // The draft is prepared beforehand but handed over only when the member chooses e-mail.
        callback: () => void this.entrega.escreverEmail(documento, email),
      },
    );
  }
}
