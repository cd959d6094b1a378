/*
 * Puts together the page on which a member asks for a preview of a procedure's reimbursement, and
 * sends the request. One PessoaDoPedido is shared by the context, which supplies the patient, and
 * by the sending, which runs through its `pedir`. The chosen procedure type drives much of the
 * rest: its `anexos` feed the document fields, its `nome` decides on the therapy note, and its
 * `indTipoReembolso` goes into the request. On the last step the template hides the fields instead
 * of removing them and shows the summary, while `enviar` gathers everything into one body and
 * returns the protocol number.
 */
import { Component, computed, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { consulta } from '#core/http/consulta';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { AuthService } from '#core/session/auth-service';
import { AssistenteComponent } from '../../shared/assistente/assistente-component';
import { PreviaComDocumentos } from '../../shared/assistente/previa-com-documentos';
import { Documentos } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { aceito } from '../../shared/envio';
import { Procedimento } from '../../shared/procedimento/procedimento';
import { ProcedimentoComponent } from '../../shared/procedimento/procedimento-component';
import { ResumoComponent } from '../../shared/resumo/resumo-component';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';
import { MensagemComponent } from '../mensagem/mensagem-component';
import { PacienteDaCooperativaComponent } from '../paciente/paciente-da-cooperativa-component';
import { ReembolsoService } from '../reembolso-service';

/** For these procedures the page shows a note by the cooperative. */
const TERAPIAS = [
  'Fisioterapeuta',
  'Psicólogo',
  'Nutricionista',
  'Fonoaudiólogo',
  'Acupunturista',
  'Terapeuta Ocupacional',
];

/** Asks the cooperative what it would pay back for a procedure other than a consultation. */
@Component({
  selector: 'app-solicitar-previa-reembolso-outros',
  imports: [
    AssistenteComponent,
    DocumentosComponent,
    MensagemComponent,
    PacienteDaCooperativaComponent,
    ProcedimentoComponent,
    ResumoComponent,
  ],
  template: `
    <app-assistente
      jornada="Solicitar prévia"
      tituloDoSucesso="Prévia solicitada"
      textoDoSucesso="Agora é só acompanhar o seu pedido pelo histórico de solicitações. Anote seu número de protocolo abaixo."
      avaliar
      [pagina]="this"
      [dados]="[contexto.recurso, procedimento.tipos]"
      [semPaciente]="!contexto.paciente()"
    >
      <div class="ui-stack" [hidden]="ehUltimo()">
        <p>Essa prévia <strong>não inclui vacinas, materiais e medicamentos.</strong></p>
        <h2>Dados do atendimento</h2>
        <app-paciente-da-cooperativa [contexto]="contexto" />
        <app-procedimento [procedimento]="procedimento" />
        @if (ehTerapia()) {
          <app-mensagem chave="previaInformativoProcedimento" />
        }
        <app-documentos titulo="Documentos necessários" [campos]="documentos.obrigatorios()" />
        <app-documentos titulo="Documentos complementares" [campos]="documentos.opcionais()" />
        <app-mensagem chave="previaInicio" />
      </div>
      @if (ehUltimo()) {
        <app-resumo [secoes]="resumo()" (editar)="onClickEditar($event)" />
      }
    </app-assistente>
  `,
})
export class SolicitarPreviaReembolsoOutrosPage extends PreviaComDocumentos {
  private readonly authService = inject(AuthService);
  private readonly service = inject(ReembolsoService);

  protected readonly raiz = '/produtos/reembolsos';
  protected override readonly rotuloDoValor = 'Valor informado';
  private readonly para = new PessoaDoPedido();
  /**
   * Field initialisers run from top to bottom, so this must stay below `para`, which it receives,
   * and above the line that reads `linhasDoPaciente` from it.
   */
  protected readonly contexto = new ContextoDaCooperativa(this.para);
  protected readonly linhasDoPaciente = this.contexto.linhasDoPaciente;
  protected readonly procedimento = new Procedimento({
    previa: true,
    semLimites: true,
    tipos: consulta(() => this.service.getTiposProcedimentoPreviaOutros()),
    especialidades: (tipo) => this.service.getEspecialidades(tipo),
  });
  /** Reads the patient, too: with another patient the attached documents are dropped. */
  protected readonly documentos = new Documentos(
    () => this.contexto.paciente() && this.procedimento.tipo()?.anexos,
    () => this.contexto.paciente()?.seguradoContrato,
  );
  /**
   * The name must match exactly, accents and capitals included: "Psicólogo" shows the note,
   * "psicologo" doesn't. While no type is chosen the name falls back to an empty text, which isn't
   * in the list, so the note stays away.
   */
  protected readonly ehTerapia = computed(() =>
    TERAPIAS.includes(this.procedimento.tipo()?.nome ?? ''),
  );

  /**
   * Holds the very groups of `procedimento` and `documentos`, not copies, so whatever changes in
   * them counts at once for this form's value and validity. It has to come after both fields.
   */
  readonly form = new FormGroup({
    procedimento: this.procedimento.grupo,
    documentos: this.documentos.grupo,
  });

  constructor() {
    super();
    this.registrerScreenView('solicitar_previa_reembolso_outros_saude_SV');
  }

  protected async enviar(): Promise<string | undefined> {
    const paciente = this.contexto.paciente();
    const usuario = this.authService.currentUserValue?.usuario;
    // The order of the keys matters: `valorProcedimento` follows the spread, so the field's own
    // value wins over a key of that name in `procedimento.corpo()`. E-mail and phone are those of
    // the logged-in user, even if the patient is someone else.
    const previa = {
      cpf: paciente?.cpf,
      carteirinha: paciente?.numeroCarteira,
      codigoSegurado: paciente?.cpf,
      nomeSegurado: paciente?.nome,
      emailSegurado: usuario?.email,
      telefoneSegurado: usuario?.telefone,
      indTipoReembolso: this.procedimento.tipo()?.indTipoReembolso,
      ...this.procedimento.corpo(),
      valorProcedimento: this.procedimento.campos.valorProcedimento.value,
      documentos: this.documentos.enviados(({ tipoAnexo }) => tipoAnexo),
    };
    // The post is passed as a function, so no request is created until `pedir` calls it. The body
    // was built before, so choosing another patient in the meantime doesn't alter it.
    const { protocolo } = await this.para.pedir(() =>
      aceito(this.service.postPreviaReembolso(previa)),
    );
    return protocolo?.ans;
  }
}
