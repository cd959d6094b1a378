/*
 * Collects a patient, a procedure and its documents, and posts them as a preview request. The
 * patient and the type of procedure decide which documents are asked for, and the patient's
 * contract is looked up by CPF and handed to the documents as well. One form joins the groups of
 * the procedure and the documents, while the patient stays outside it. The last step hides the
 * fields instead of removing them, and shows a summary. Sending needs a confirmation, and the
 * protocol number is what enviar hands back.
 */
import { Component, computed, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { consulta, consultaPor, listaDe } from '#core/http/consulta';
import { perguntar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { AssistenteComponent } from '../../shared/assistente/assistente-component';
import { PreviaComDocumentos } from '../../shared/assistente/previa-com-documentos';
import { Documentos } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { aceito } from '../../shared/envio';
import { FalhaDasListasComponent } from '../../shared/falha-das-listas/falha-das-listas-component';
import { linhasDoPaciente } from '../../shared/pacientes';
import { Procedimento } from '../../shared/procedimento/procedimento';
import { ProcedimentoComponent } from '../../shared/procedimento/procedimento-component';
import { ResumoComponent } from '../../shared/resumo/resumo-component';
import { PacienteDaPagina } from '../pacientes-reembolso-service';
import { SaudeSeguradoraReembolsoService } from '../saude-seguradora-reembolso-service';

/** Asks the insurer what it would pay back for a procedure other than a consultation. */
@Component({
  selector: 'solicitar-previa-reembolso-outros',
  imports: [
    AssistenteComponent,
    CustomDezevizPatientShortComponent,
    DocumentosComponent,
    FalhaDasListasComponent,
    ProcedimentoComponent,
    ResumoComponent,
  ],
  template: `
    <app-assistente
      jornada="Solicitar prévia"
      tituloDoSucesso="Prévia solicitada"
      textoDoSucesso="Seu pedido de prévia de reembolso foi enviado. O tempo de resposta é de até 10 dias úteis. Anote seu número de protocolo abaixo."
      avaliar
      [pagina]="this"
      [dados]="[paciente.recurso, procedimento.tipos]"
      [semPaciente]="!paciente.atual()"
    >
      <div class="ui-stack" [hidden]="ehUltimo()">
        <p>Essa prévia <strong>não inclui vacinas, materiais e medicamentos.</strong></p>
        <custom-seguros-patient-short
          [patient]="paciente.atual()"
          [patients]="paciente.lista()"
          [exibirBotao]="paciente.lista().length > 1"
          (patientChange)="paciente.trocar($event)"
        />
        <h2>Dados do atendimento</h2>
        <app-procedimento [procedimento]="procedimento" />
        <app-falha-das-listas [listas]="[contratos]" />
        <app-documentos titulo="Documentos necessários" [campos]="documentos.obrigatorios()" />
        <app-documentos titulo="Documentos complementares" [campos]="documentos.opcionais()" />
        <p class="ui-small ui-muted">
          A prévia é uma estimativa, e não garante o valor do reembolso.
        </p>
      </div>
      @if (ehUltimo()) {
        <app-resumo [secoes]="resumo()" (editar)="onClickEditar($event)" />
      }
    </app-assistente>
  `,
})
export class SolicitarPreviaReembolsoOutrosDezeviZaudePage extends PreviaComDocumentos {
  private readonly authService = inject(AuthService);
  private readonly service = inject(SaudeSeguradoraReembolsoService);

  protected readonly raiz = '/produtos/saude-seguradora-reembolsos';
  protected override readonly evento = 'previa_outros_reembolso_saude_SV';
  /**
   * PacienteDaPagina calls inject() while it is being built, so create it in a field initialiser
   * or the constructor, not later in a method.
   */
  protected readonly paciente = new PacienteDaPagina('PREVIA_REEMBOLSO');
  protected readonly linhasDoPaciente = computed(() => linhasDoPaciente(this.paciente.atual()));
  /**
   * Without a patient the key is undefined. A patient without a CPF gives an empty text instead,
   * and the service then leaves the cpfSelecionado parameter out of the call.
   */
  protected readonly contratos = consultaPor(
    () => this.paciente.atual() && (this.paciente.atual()?.pessoa.cpf ?? ''),
    (cpf) => this.service.getPacientesPreviaReembolso(cpf),
  );
  /**
   * The answer is a list, so the entry is matched by the card code of the current patient. It is
   * undefined while no entry matches, and is worked out again when the patient or the list
   * changes.
   */
  private readonly contrato = computed(
    () =>
      listaDe(this.contratos).find(({ segurado }) =>
        mesmoCodigo(segurado.codigo, this.paciente.atual()?.codigo),
      )?.seguradoContrato,
  );

  protected readonly procedimento = new Procedimento({
    previa: true,
    tipos: consulta(() => this.service.getTiposProcedimentoPreviaOutros()),
    especialidades: (tipo) => this.service.getEspecialidades(tipo),
  });
  /** Reads the patient, too: with another patient the attached documents are dropped. */
  protected readonly documentos = new Documentos(
    () => this.paciente.atual() && this.procedimento.tipo()?.anexos,
    this.contrato,
  );

  /**
   * Class fields are initialised from top to bottom, and this one reads both groups at once. Keep
   * it below procedimento and documentos.
   */
  readonly form = new FormGroup({
    procedimento: this.procedimento.grupo,
    documentos: this.documentos.grupo,
  });

  constructor() {
    super();
    this.registrerScreenView('solicitar_previa_reembolso_outros_saude_SV');
  }

  override concluir(): void {
    // Logged only if there is a protocol to show, so that leaving the page without one does not
    // count as closing the success screen. It comes before the base class finishes the page.
    if (this.protocolos())
      this.eventLogger.log('click_fechar_sucesso_previa_outros_reembolso_saude_SV');
    super.concluir();
  }

  protected override async confirmarEnvio(): Promise<void> {
    // While a request is on its way, another tap ends here, before a second question can open.
    if (this.envio.enviando()) return;
    const pergunta = {
      title: 'Enviar solicitação',
      description:
        'Tem certeza que deseja enviar essa solicitação? Após enviada, não será possível modificar os dados.',
      nao: 'Voltar e revisar',
      sim: 'Enviar',
    };
    // The base class goes on only after a yes. With any other answer nothing is sent and the form
    // keeps its data.
    if (await perguntar(this.modalService, pergunta)) await super.confirmarEnvio();
  }

  /**
   * Email and telephone are those of the logged-in member, even when the patient is a dependant;
   * only codigoSegurado follows the chosen patient. The procedure's fields are spread in after
   * these three, so a key of the same name in corpo() would replace them.
   */
  protected async enviar(): Promise<string | undefined> {
    const usuario = this.authService.currentUserValue?.usuario;
    const { protocolo } = await aceito(
      this.service.postPreviaReembolso({
        codigoSegurado: this.paciente.atual()?.codigo,
        emailSegurado: usuario?.email,
        telefoneSegurado: usuario?.telefone,
        ...this.procedimento.corpo(),
        documentos: this.documentos.enviados(({ tipoAnexo }) => tipoAnexo),
      }),
    );
    // An accepted request may come without a protocol. The result is then undefined, not an error.
    return protocolo?.ans;
  }
}
