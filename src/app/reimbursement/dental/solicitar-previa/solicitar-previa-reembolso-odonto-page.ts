/*
 * Runs the form by which a member asks for a dental preview: patient, procedure, documents, then a
 * summary. The list of patients is joined with the families, which add the plan's name and the
 * CPF. The chosen patient decides whether the member may go on, and the chosen procedure type
 * decides which documents are asked for. After sending, the page leads to the history, opened on
 * the previews of that patient's card.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';

import { consulta, listaDe, valorDe } from '#core/http/consulta';
import { AuthService } from '#core/session/auth-service';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { AssistenteComponent } from '../../shared/assistente/assistente-component';
import { PreviaComDocumentos } from '../../shared/assistente/previa-com-documentos';
import { aPreencher, aoChegar, sinalDe } from '../../shared/campos';
import { pedePorSi } from '../../shared/dependente-maior/dependente-maior';
import { Documentos } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { aceito } from '../../shared/envio';
import { comRotulo, linhasDoPaciente } from '../../shared/pacientes';
import { Procedimento } from '../../shared/procedimento/procedimento';
import { ProcedimentoComponent } from '../../shared/procedimento/procedimento-component';
import { ResumoComponent } from '../../shared/resumo/resumo-component';
import type { PacienteReembolso } from '../../shared/reembolso';
import { formatarCarteira } from '../../shared/valores';
import { OdontoReembolsoService } from '../odonto-reembolso-service';
import { pacientesDoPlano } from '../planos-odonto';
import type { PacienteOdonto } from '../reembolso-odonto';

/** Asks the dental line what it would pay back for a treatment. */
@Component({
  selector: 'app-solicitar-previa-reembolso-odonto',
  imports: [
    AssistenteComponent,
    CustomSelectInputComponent,
    DocumentosComponent,
    ProcedimentoComponent,
    ReactiveFormsModule,
    ResumoComponent,
  ],
  template: `
    <app-assistente
      jornada="Solicitar prévia"
      tituloDoSucesso="Prévia solicitada"
      textoDoSucesso="O prazo para análise é de até 5 dias úteis. Confira o número de protocolo abaixo:"
      [pagina]="this"
      [dados]="[lista, familias, procedimento.tipos]"
      [semPaciente]="!pacientes().length"
      [impedeProsseguir]="impedeProsseguir()"
    >
      <div class="ui-stack" [hidden]="ehUltimo()">
        <custom-select-input
          label="Paciente"
          title="Escolha o paciente"
          bindLabel="rotulo"
          [items]="pacientes()"
          [formControl]="segurado"
        />
        @if (!impedeProsseguir()) {
          <app-procedimento [procedimento]="procedimento" />
          <app-documentos titulo="Documentos necessários" [campos]="documentos.obrigatorios()" />
          <app-documentos titulo="Documentos complementares" [campos]="documentos.opcionais()" />
          <p class="ui-small ui-muted">
            A prévia é uma estimativa, e não garante o valor do reembolso.
          </p>
        }
      </div>
      @if (ehUltimo()) {
        <app-resumo [secoes]="resumo()" (editar)="onClickEditar($event)" />
      }
    </app-assistente>
  `,
})
export class SolicitarPreviaReembolsoOdontoPage extends PreviaComDocumentos {
  private readonly service = inject(OdontoReembolsoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /** The card of the plan that was chosen on the home. */
  readonly numeroCarteira = input<string>();

  protected readonly raiz = '/produtos/odonto-reembolsos';
  protected override readonly cabecalho = 'Prévia de reembolso Odonto';
  protected override readonly evento = 'previa_outros_reembolso_odonto_SV';

  /**
   * Two sources are needed: this list says who can be a patient, and the families say which plan
   * each card belongs to.
   */
  protected readonly lista = consulta(() => this.service.getPacientesReembolsoOdonto());
  protected readonly familias = consulta(() => this.service.getFamilias());
  /** The patients on the chosen plan. If the families name none of them, all patients. */
  protected readonly pacientes = computed(() => {
    const familias = listaDe(this.familias);
    // If no plan has the chosen card, or none was given, this holds the people on all plans, so
    // the filter below then narrows the list to people on some plan.
    const cartoes = pacientesDoPlano(familias, this.numeroCarteira());
    const todos = listaDe(this.lista).map((paciente) => {
      const nome = StringUtils.toTitleCase(paciente.nome);
      // Joins the two answers by card number. A patient whom the families don't name keeps an
      // undefined `cartao` and has no plan name.
      const cartao = cartoes.find(({ codigo }) => mesmoCodigo(codigo, paciente.numero));
      return { ...paciente, nome, nomePlano: cartao?.nomePlano, cartao };
    });
    // Patients without a card in the plan are dropped, unless that would leave nobody: then the
    // whole list is offered, so that a gap in the families does not block the request.
    const doPlano = todos.filter(({ cartao }) => cartao);
    // The plan's name joins the label only if there is more than one family. With a single one it
    // would be the same for everybody.
    return comRotulo(
      doPlano.length ? doPlano : todos,
      ({ nome, nomePlano }) =>
        juntar(' · ', nome, familias.length > 1 && StringUtils.toTitleCase(nomePlano)),
      ({ numero }) => formatarCarteira(numero, 'odonto'),
    );
  });
  /**
   * Holds the whole patient with the matched card, not just a number, so the plan's name and the
   * CPF are at hand without another lookup.
   */
  protected readonly segurado = aPreencher<
    PacienteOdonto & { nomePlano?: string | null; cartao?: PacienteReembolso }
  >();
  private readonly paciente = sinalDe(this.segurado);
  /**
   * Falls back to an empty name while no patient is chosen, so the summary lines can be computed
   * at any time.
   */
  protected readonly linhasDoPaciente = computed(() => {
    const { nome = '', numero, nomePlano } = this.paciente() ?? {};
    return linhasDoPaciente({ pessoa: { nome }, codigo: numero, nomePlano }, 'odonto');
  });
  /**
   * True if the chosen patient has to ask for themselves, which hides the rest of the form. It is
   * false while nobody is chosen, and for a patient with a `tipo`, who is not compared any
   * further.
   */
  protected readonly impedeProsseguir = computed(() => {
    const paciente = this.paciente();
    if (!paciente || paciente.tipo) return false;
    // Compare by the card's CPF: the list of patients has none, and may spell the names differently.
    const cpf = paciente.cartao?.pessoa.cpf;
    // Without a matched card the CPF is undefined, and `pedePorSi` has to decide from the other
    // fields.
    return pedePorSi({ ...paciente, cpf }, this.usuario);
  });

  protected readonly procedimento = new Procedimento({
    previa: true,
    tipos: consulta(() => this.service.getTiposProcedimentoReembolsoOdonto()),
  });
  /** The first kind is the dentist's report: no preview without it. */
  protected readonly documentos = new Documentos(() => {
    // The value is not used. Reading it makes the kinds of document depend on the patient too, so
    // they are worked out anew when another one is chosen.
    this.paciente();
    // Index 0 is falsy, so just the first kind is changed. Of three kinds, the first becomes
    // mandatory and gets its own `codigo` as `tipoAnexo`, while the other two pass through as they
    // are. Without a procedure type there are no kinds.
    return this.procedimento
      .tipo()
      ?.anexos?.map((anexo, indice) =>
        indice ? anexo : { ...anexo, obrigatorio: true, tipoAnexo: anexo.codigo },
      );
  });

  /**
   * Built from the groups of the fields above, so it must stay below them: fields are initialised
   * in order.
   */
  readonly form = new FormGroup({
    segurado: this.segurado,
    procedimento: this.procedimento.grupo,
    documentos: this.documentos.grupo,
  });

  constructor() {
    super();
    this.registrerScreenView('solicitar_previa_reembolso_odonto_SV');
    // Yields the patient and not just true, so two such patients chosen in a row give two
    // different values. The member is then led to the page that explains the rule for dependants
    // of age.
    aoChegar(
      () => this.impedeProsseguir() && this.paciente(),
      () =>
        void this.navegacaoService.avancar(
          '/produtos/saude-seguradora-autorizacoes/dependente-maior',
        ),
    );
    aoChegar(
      () => valorDe(this.procedimento.tipos),
      (tipos) => {
        // With a single type there is nothing to choose, so it is filled in and locked. Angular
        // leaves disabled controls out of a group's `value`, so don't read the procedure from
        // `form.value`.
        if (tipos.length === 1)
          this.procedimento.campos.procedimento.reset({ value: tipos[0], disabled: true });
      },
    );
  }

  /**
   * These parameters have the names of the history page's inputs, which therefore opens on the
   * previews. `lembrados` is not sent, so that page takes the card without checking it against the
   * families. The card may be a dependant's, as the plan is found by any person on it.
   */
  override concluir(): void {
    const queryParams = { numeroCarteira: this.paciente()?.numero, segmento: 'previa' };
    void this.navegacaoService.voltarPara('/produtos/odonto-reembolsos/historico-reembolsos', {
      queryParams,
    });
  }

  protected override voltar(): unknown {
    return this.navegacaoService.voltar(this.raiz);
  }

  /**
   * Sends the request and returns the protocol number. The procedure's fields come from `corpo`,
   * and each document is sent with its `tipoAnexo`, which for the first kind was set from its
   * `codigo` above. If `aceito` rejects, the error passes to the caller and no protocol is
   * returned.
   */
  protected async enviar(): Promise<string> {
    const { codigoProcedimento, valorProcedimento } = this.procedimento.corpo();
    const { protocoloANS } = await aceito(
      this.service.postPreviaReembolsoOdonto({
        codigoSegurado: this.paciente()?.numero,
        codigoProcedimento,
        valorProcedimento,
        documentos: this.documentos.enviados(({ tipoAnexo }) => tipoAnexo),
      }),
    );
    return protocoloANS;
  }
}
