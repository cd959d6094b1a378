/*
 * Loads the patients and the kinds of care together, puts a patient into the form and then waits
 * for the member to choose a kind. That choice starts the form afresh and decides which fields the
 * base class shows, checks and sends. The patient can change without losing the kind; the provider
 * is kept just while the plan stays the same.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin, tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { confirmar } from '#core/overlays/perguntar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { AvaliacaoCardComponent } from '#ui/display/cards/avaliacao-card/avaliacao-card-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import type { PacienteAutorizacao } from '../../../lines/health/autorizacao-dezevi-zaude';
import type { TipoAtendimentoAutorizacao } from '../../../lines/health/solicitacao-autorizacao';
import { PacientesAutorizacaoService } from '../pacientes-autorizacao-service';
import { trocarTipo } from './campos-da-solicitacao';
import { CamposDoPedidoComponent } from './campos-do-pedido-component';
import { FormularioDeSolicitacao } from './formulario-de-solicitacao';

/** Asks for an authorisation of any kind that members may ask for. */
@Component({
  selector: 'app-solicitar-autorizacao',
  imports: [
    AvaliacaoCardComponent,
    AvisoDeFalhaComponent,
    CamposDoPedidoComponent,
    CustomDezevizPatientShortComponent,
    CustomInputComponent,
    EnviadoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SnackbarComponent,
  ],
  templateUrl: './solicitar-autorizacao-page.html',
})
export class SolicitarAutorizacaoPage extends FormularioDeSolicitacao {
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly pacientesService = inject(PacientesAutorizacaoService);
  /**
   * Read at once: by the time the list of patients has loaded, the member may have chosen another person on
   * another page.
   */
  private readonly lembrado = this.pacientesService.lembrado();

  /** The patient, or else in `carteiraSelecionada` the number of the patient's card. */
  readonly paciente = input<PacienteAutorizacao>();
  readonly carteiraSelecionada = input<string>();

  /**
   * This doesn't rule out Covid-19: the base also looks at the chosen specialty.
   */
  protected readonly fluxoCovid = false;
  protected readonly inicio = '/produtos/saude-seguradora-autorizacoes/lista';
  /**
   * The patient is set as a side effect of each successful load, so loading again decides anew who
   * is chosen.
   */
  protected readonly dados = recurso({
    stream: () =>
      forkJoin({
        pacientes: this.pacientesService.carregar(),
        tipos: soDados(this.autorizacaoService.getTiposAtendimento(true)),
      }).pipe(
        tap(({ pacientes }) => {
          // A patient handed over comes before a card number. The entry in the list is preferred
          // to the object handed over, which serves if the list lacks it. With card '7' and a list
          // of '1' and '2', the field gets null and the form stays invalid. The remembered person
          // counts only if neither input is given.
          const carteira = this.paciente()?.codigo ?? this.carteiraSelecionada();
          this.f.segurado.setValue(
            pacientes.find(({ codigo }) => codigo === carteira) ??
              this.paciente() ??
              // The chosen person is not in the list, because they have taken the permission back: don't choose
              // another one instead.
              (carteira
                ? null
                : (this.pacientesService.escolhido(pacientes, this.lembrado) ?? null)),
          );
        }),
      ),
  });
  /**
   * `valueChanges` doesn't repeat the current value, so this is undefined until the field is set
   * for the first time.
   */
  protected readonly segurado = toSignal(this.f.segurado.valueChanges);

  constructor() {
    super();
    this.registrerScreenView('solicitar_autorizacao_saude_SV');
    // The patient is filled in by loading, so a warning is due only from the choice of a kind
    // onwards.
    inject(FormulariosAbertos).avisarAoFechar(() => !this.enviada() && !!this.tipo());
  }

  protected trocarPaciente(paciente: PacienteAutorizacao): void {
    // Compare before setting the new patient, because `segurado()` changes with the field.
    // Emptying the store also resets `local`, through the subscription in the base.
    if (paciente.codigoPlano !== this.segurado()?.codigoPlano) this.esquecerLocal();
    this.f.segurado.setValue(paciente);
  }

  /** The form only changes once the member has confirmed the kind of care. */
  protected async escolherTipo(items: TipoAtendimentoAutorizacao[]): Promise<void> {
    // If the list is closed without a choice, the empty object leaves `tipo` undefined.
    const { item: tipo } =
      (await this.listaDeOpcoes.escolher<TipoAtendimentoAutorizacao>({
        title: 'Tipo de atendimento',
        items: items.map((item) => ({ item, label: item.nome, value: item.codigo })),
        showSelected: true,
        selected: this.tipo()?.codigo,
      })) ?? {};
    // Choosing the current kind again keeps what has been filled in.
    if (!tipo || tipo === this.tipo()) return;

    const continuar = () => {
      // `trocarTipo` resets the form alone. The store would go on holding the provider, and the
      // postcode lookup has its own state, so both are dealt with separately. The new kind's
      // document fields follow from the base's effect, once `anexos` has changed.
      this.esquecerLocal();
      trocarTipo(this.form, tipo);
      this.cep.registrar({});
    };
    // `continuar` is handed over, not called here, so going back leaves the form, the store and
    // the kind as they were.
    await confirmar(
      this.modalService,
      {
        title: tipo.nome,
        description: tipo.alerta,
        sim: 'Continuar',
        nao: 'Voltar',
        simPrimeiro: true,
        fechaAoLado: false,
      },
      continuar,
    );
  }
}
