/*
 * Shows a patient's health summary through a chain of signals in which each step starts the next.
 * The list of patients yields the chosen `paciente`, whose CPF starts the request for consent;
 * only a granted consent lets the CPF through to the requests for the summary and for a period. A
 * change of patient therefore restarts everything below it. Where consent is missing, members are
 * asked to read the terms, but only for their own record.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { from, map } from 'rxjs';

import { consulta, consultaPor, listaDe, recurso, valorDe } from '#core/http/consulta';
import { dadosOuNada, dadosSeHouver, exigirDados, exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { ehMaiorDeIdade } from '#core/text/dia';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { type Paciente, pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemCpfComponent } from '#ui/display/estados/sem-cpf/sem-cpf-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AgendamentoService } from '../../scheduling/agendamento-service';
import { EXPLICACAO_DO_SIGILO, voltarAQuemAbriu } from '../shared/paciente-da-familia';
import { AcompanhamentosComponent } from './acompanhamentos-component';
import { ResumoDeSaudeService } from './resumo-de-saude-service';

/** The history of a patient's treatments. */
@Component({
  selector: 'app-resumo-saude',
  imports: [
    AcompanhamentosComponent,
    CustomDezevizPatientShortComponent,
    CustomSelectInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SemCpfComponent,
    VazioComponent,
  ],
  templateUrl: './resumo-de-saude-page.html',
  styles: `
    .totais {
      gap: var(--space-2);
    }
    dd {
      margin: 0;
    }
  `,
  host: { line: 'saude' },
})
export class ResumoDeSaudePage {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);
  private readonly resumoDeSaudeService = inject(ResumoDeSaudeService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly defaultHref = input<string>();
  /** The card that the member chose on the home. */
  readonly contrato = input<string>();

  /**
   * `voltarAQuemAbriu` calls `inject`, so it has to run while the page is being constructed. It
   * receives the input signal itself, not its value, because the value is not bound yet at this
   * point and is read only on a tap.
   */
  protected readonly voltar = voltarAQuemAbriu('saude', this.defaultHref);
  protected readonly pacientes = consulta(
    () => this.agendamentoService.getPacientes(true),
    exigirLista,
  );
  /**
   * Can be overwritten by `patientChange`, and is computed again when the list or `contrato`
   * changes. The initial choice is made only among patients whom the member may see.
   */
  protected readonly paciente = linkedSignal((): Paciente | undefined => {
    const visiveis = listaDe(this.pacientes).filter((um) => this.podeVer(um));
    return pacienteInicial(visiveis, this.usuario, this.contrato());
  });
  /** Without a CPF nothing is loaded. */
  protected readonly cpf = computed(() => this.paciente()?.pessoa.cpf || undefined);

  /**
   * Loaded once for the page, as the request depends on neither the patient nor the consent.
   * Undefined until the answer arrives.
   */
  protected readonly periodos = toSignal(
    from(dadosOuNada(this.resumoDeSaudeService.obterResumoDeSaudePeriodo())),
  );
  /**
   * The CPF serves only as a trigger: when it changes, the period returns to null, so a period
   * chosen for one patient is not requested for the next.
   */
  protected readonly periodo = linkedSignal<unknown, unknown>({
    source: this.cpf,
    computation: () => null,
  });
  /**
   * Only an exact true counts as consent. An answer without data, or without the field, becomes
   * false and so differs from a request that has not been answered yet.
   */
  protected readonly consentimento = recurso({
    params: this.cpf,
    stream: ({ params }) =>
      dadosSeHouver(this.resumoDeSaudeService.obterResumoDeSaudeConsentimento(params)).pipe(
        // The answer may have no data for patients who were never asked.
        map((resposta) => resposta?.consentimento === true),
      ),
  });
  /** No health data is loaded without the patient's consent. */
  private readonly cpfComConsentimento = computed(() =>
    valorDe(this.consentimento) ? this.cpf() : undefined,
  );
  protected readonly resumo = consultaPor(
    this.cpfComConsentimento,
    (cpf) => this.resumoDeSaudeService.obterResumoDeSaude(cpf),
    exigirDados,
  );
  /**
   * Waits for both the consent and a chosen period; until then the parameters are undefined.
   * Unlike `resumo` it does not use `exigirDados`, since the service declares that this answer can
   * be null.
   */
  protected readonly doPeriodo = consultaPor(
    () => {
      const [cpf, periodo] = [this.cpfComConsentimento(), this.periodo() as string | null];
      return cpf && periodo ? { cpf, periodo } : undefined;
    },
    ({ cpf, periodo }) => this.resumoDeSaudeService.obterResumoDeSaudeAcompanhamentos(cpf, periodo),
  );
  /**
   * Pairs of a label and the field of `ResumoDeSaude` that holds its number. `as const` keeps the
   * field names as literal types, so that they can index the summary.
   */
  protected readonly totais = [
    ['Consultas', 'totalConsulta'],
    ['Pronto Socorro', 'totalProntoSocorro'],
    ['Exames', 'totalExame'],
    ['Internações', 'totalInternacao'],
  ] as const;

  constructor() {
    // The member may have accepted the terms on the page above.
    aoVoltar(() => {
      // Only a loaded refusal is asked for again. A granted consent is not requested anew, and a
      // request that failed or has no answer yet is left alone.
      if (this.consentimento.hasValue() && !this.consentimento.value()) this.consentimento.reload();
    });
    // `pedirConsentimento` reads the patient through `ehDoMembro`. `untracked` keeps that read out
    // of the effect's dependencies, so that the answer about consent, and not the choice of
    // patient itself, opens the dialog.
    effect(() => {
      if (this.consentimento.hasValue() && !this.consentimento.value())
        untracked(() => this.pedirConsentimento());
    });
  }

  /**
   * A patient who may not be seen is never set: the previous one stays selected and the page that
   * explains the secrecy opens instead. For the others the code is remembered as `contrato`, the
   * name of the input from which the initial patient is chosen.
   */
  protected patientChange(paciente: Paciente): void {
    if (this.podeVer(paciente)) {
      this.paciente.set(paciente);
      this.navegacaoService.lembrar({ contrato: paciente.codigo });
    } else void this.navegacaoService.avancar(EXPLICACAO_DO_SIGILO.saude);
  }

  /** Members can accept only their own terms. */
  protected ehDoMembro(): boolean {
    const paciente = this.paciente();
    return !!paciente && ehOMembro(paciente, this.usuario);
  }

  /**
   * Members see themselves and patients who are under age; an adult dependant's record stays
   * closed to them. The initial choice and each later change both rely on this rule.
   */
  private podeVer(paciente: Paciente): boolean {
    return ehOMembro(paciente, this.usuario) || !ehMaiorDeIdade(paciente.dataNascimento);
  }

  /**
   * An arrow function in a field, so that `this` still refers to the page when the dialog calls it
   * as a plain callback.
   */
  protected readonly lerTermos = () =>
    this.navegacaoService.avancar('/aceitar-termo-lgpd-configuracao');

  private pedirConsentimento(): void {
    // For another person's record no dialog opens, as reading the terms would not help the member
    // there.
    if (!this.ehDoMembro()) return;
    void this.modalService.presentModal(
      {
        title: 'Atenção',
        description:
          'Você ainda não aceitou nossos termos de uso para acessar sua Ficha Clínica. Leia os termos e aceite para prosseguir.',
        showCloseButton: false,
        actions: [
          {
            label: 'Ler os Termos de Uso',
            type: 'callback',
            color: 'primary',
            expand: 'block',
            callback: this.lerTermos,
          },
        ],
      },
      'alert',
      false,
    );
  }
}
