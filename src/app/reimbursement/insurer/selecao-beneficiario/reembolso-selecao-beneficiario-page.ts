/*
 * Loads the patients permitted for the kind of request in the path, and decides between showing a
 * list and going straight to the form. When they arrive, setup merges the page's inputs with any
 * request resumed after the face check, and either calls avancarTela or sets escolhendo, which
 * swaps the waiting state for the list. A chosen patient is passed on through local storage, not
 * through the URL, which carries only the reimbursement and the way back. The face check is handed
 * to the service for use when the page is destroyed, unless it was emptied before.
 */
import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consultaPor, listaDe, valorDe } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import type { Codigo } from '#core/text/mesmo-codigo';
import { OpcaoPacienteComponent } from '#ui/display/cards/paciente/opcao-paciente-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { avisar } from '../../shared/avisar';
import { aoChegar } from '../../shared/campos';
import { EsperaDosDadosComponent } from '../../shared/espera-dos-dados/espera-dos-dados-component';
import type { PacienteReembolso } from '../../shared/reembolso';
import { CustomReembolsoPacienteModalComponent } from '../../shared/regras/custom-reembolso-paciente-modal-component';
import { type NovoReembolso, NovoReembolsoService } from '../novo-reembolso-service';
import { PacientesReembolsoService, ordenarPacientes } from '../pacientes-reembolso-service';

/**
 * Local storage key that records that the privacy notice has been opened by itself once. The help
 * button ignores it.
 */
const ATENCAO_JA_EXIBIDA = 'modalAtencaoLgpdReembolsoSaudeJaExibida';

/** Asks whom a new request or preview is for. If there is no choice, the form takes this page's place. */
@Component({
  selector: 'app-reembolso-selecao-beneficiario',
  imports: [
    CustomReembolsoPacienteModalComponent,
    EsperaDosDadosComponent,
    GenericHeaderComponent,
    IonContent,
    OpcaoPacienteComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      hasBack
      [title]="ehReembolso() ? 'Solicitar Reembolso' : 'Solicitar Prévia'"
      [defaultHref]="defaultHref() || '/produtos/saude-seguradora-reembolsos'"
      [actions]="actions"
    />
    <ion-content>
      @if (escolhendo()) {
        <p>Selecione o beneficiário de quem deseja consultar os reembolsos</p>
        <div class="ui-list">
          @for (paciente of pacientes(); track $index) {
            <button type="button" class="ui-row" (click)="selecionarPlanoSaude(paciente)">
              <app-opcao-paciente class="ui-row-text" [paciente]="paciente" />
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </button>
          } @empty {
            <app-vazio
              titulo="Nenhum beneficiário disponível"
              texto="Não encontramos um plano em que você possa fazer esta solicitação."
            />
          }
        </div>
        <button type="button" class="ui-link" (click)="regras.show.set(true)">
          Quem pode solicitar para quem?
        </button>
      } @else {
        <app-espera-dos-dados forma="lista" [dados]="[permitidos]" />
      }
    </ion-content>
    <app-custom-reembolso-paciente-modal #regras />
  `,
  host: { line: 'saude' },
})
export class ReembolsoSelecaoBeneficiarioPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly novoReembolso = inject(NovoReembolsoService);
  private readonly pacientesService = inject(PacientesReembolsoService);

  /** The last part of this page's path, such as "solicitar-reembolso". The form's path begins with it. */
  readonly pedido = input.required<string>();
  readonly defaultHref = input<string>();
  readonly pularSelecao = input<boolean>();
  readonly reembolso = input<Codigo>();
  readonly isAutenticationSuccess = input<boolean>();

  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-question-circle', nome: 'Ajuda', fn: () => this.exibirModalAtencao() },
  ];
  /**
   * Any other path counts as a preview: "solicitar-reembolso" asks for the patients of
   * SOLICITACAO_REEMBOLSO, and everything else for those of PREVIA_REEMBOLSO.
   */
  protected readonly ehReembolso = computed(() => this.pedido() === 'solicitar-reembolso');
  protected readonly permitidos = consultaPor(this.ehReembolso, (ehReembolso) =>
    this.pacientesService.permitidos(ehReembolso ? 'SOLICITACAO_REEMBOLSO' : 'PREVIA_REEMBOLSO'),
  );
  protected readonly pacientes = computed(() => ordenarPacientes(listaDe(this.permitidos)));
  /**
   * False until setup decides to show the list. It also tells avancarTela whether this page is
   * worth coming back to.
   */
  protected readonly escolhendo = signal(false);

  private novo: NovoReembolso = {};
  /**
   * The face check for this request. Emptied when the form takes this page's place: closing this page would use
   * the check up.
   */
  private rosto = this.novoReembolso.rosto;

  constructor() {
    // The page may have been open below the face check, and is shown again after it.
    aoChegar(this.isAutenticationSuccess, () => {
      // Both are read again because the values taken when the page was built may date from before
      // the face check.
      this.novo = this.novoReembolso.retomar();
      this.rosto = this.novoReembolso.rosto;
    });
    aoChegar(
      () => valorDe(this.permitidos),
      (pacientes) => this.setup(pacientes),
    );
    // The arrow function reads rosto at the moment of closing, not now, so a value changed or
    // emptied in the meantime is the one that counts.
    inject(DestroyRef).onDestroy(() => this.novoReembolso.gastarRosto(this.rosto));
  }

  protected selecionarPlanoSaude(paciente: PacienteReembolso): void {
    // Store before navigating: a form that uses PacienteDaPagina reads the stored patient as soon
    // as it is built, and would otherwise start with the previous one.
    this.pacientesService.guardar(paciente);
    this.avancarTela();
  }

  private setup(pacientes: PacienteReembolso[]): void {
    // The resumed request is spread last and wins over the inputs. If novo is still empty, the
    // inputs apply; if it holds reembolso 7, then 7 stays whatever the input says. A key that is
    // present but undefined also wins.
    this.novo = {
      reembolso: this.reembolso(),
      pularSelecao: this.pularSelecao(),
      defaultHref: this.defaultHref(),
      ...this.novo,
    };
    // A single patient is stored and the form opens, even without pularSelecao. With none or
    // several, pularSelecao opens the form without storing anyone. Otherwise the list is shown,
    // and with no patients it holds only the empty message.
    if (pacientes.length === 1) this.selecionarPlanoSaude(pacientes[0]);
    else if (this.novo.pularSelecao) this.avancarTela();
    else {
      this.escolhendo.set(true);
      // With an empty list the notice is not opened and not marked as seen, so it can still appear
      // when there are patients to choose from.
      if (pacientes.length && !lerLocal(ATENCAO_JA_EXIBIDA)) {
        // Marked before the notice opens, so it counts as seen however the member closes it.
        gravarLocal(ATENCAO_JA_EXIBIDA, true);
        void this.exibirModalAtencao();
      }
    }
  }

  /**
   * Opens the form. If the list was never shown, the form takes this page's place: there is nothing to come
   * back to.
   */
  private avancarTela(): void {
    const { reembolso, defaultHref } = this.novo;
    // This must happen before the navigation, since replacing the page destroys it and onDestroy
    // then reads rosto. If the list was shown, the page stays below the form and keeps its check.
    if (!this.escolhendo()) this.rosto = undefined;
    // With pedido "solicitar-reembolso" the path ends in /solicitar-reembolso/solicitar. The
    // parameters come from novo and not from the inputs, so that a resumed request keeps its own
    // values. A form that replaces this page appears without animation, as the member never saw a
    // list to move on from.
    void this.navegacaoService.avancar(
      `/produtos/saude-seguradora-reembolsos/${this.pedido()}/solicitar`,
      {
        queryParams: { reembolso, defaultHref },
        replaceUrl: !this.escolhendo(),
        animated: this.escolhendo(),
      },
    );
  }

  private exibirModalAtencao(): Promise<boolean> {
    return avisar(this.modalService, {
      title: 'Atenção',
      description:
        'Considerando as regras do Regulamento do Plano, bem como a Lei Geral de Proteção de Dados n° 13.709/2018 que dispõe sobre o ' +
        'tratamento de dados pessoais, você poderá visualizar e solicitar reembolso ou prévias apenas para os dependentes menores de 18 ' +
        'anos e beneficiários que compartilharam sua permissão.',
    });
  }
}
