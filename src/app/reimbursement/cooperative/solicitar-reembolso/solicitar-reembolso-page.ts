/*
 * Leads the member through the steps of a request and sends it. Once a patient is known, `comeco`
 * runs `comecar`, which offers a stored draft and records the answer in `retomou`. The earlier
 * request or preview may be looked up in the meantime, but it is filled in only when no draft was
 * taken on. `passos` then decides which steps there are and what each one needs before the member
 * can go on, and `resumo` reads the same request for the review. `enviar` passes the body through
 * the draft, so both work on the same `pedido`.
 */
import {
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  resource,
  signal,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import type { Resposta } from '#core/http/api-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { dadosDe } from '#core/http/dados-da-resposta';
import type { Codigo } from '#core/text/mesmo-codigo';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { Assistente, type Passo, REVISAO } from '../../shared/assistente/assistente';
import { AssistenteComponent } from '../../shared/assistente/assistente-component';
import { avisar } from '../../shared/avisar';
import { aoChegar, campoVazio } from '../../shared/campos';
import { aceito } from '../../shared/envio';
import { pagamentoDe } from '../../shared/pagamento/pagamento';
import { prestadorDe } from '../../shared/prestador/prestador';
import { procedimentoDe } from '../../shared/procedimento/procedimento';
import { ProcedimentoComponent } from '../../shared/procedimento/procedimento-component';
import { RascunhoDoPedido } from '../../shared/rascunho/rascunho-do-pedido';
import { type Reembolso, comSegurado } from '../../shared/reembolso';
import { ResumoComponent, type SecaoDoResumo } from '../../shared/resumo/resumo-component';
import { CapturaFacialService } from '../captura-facial-service';
import { lerConfiguracaoDoReembolso, pessoaDoReembolso } from '../contexto-da-cooperativa';
import { PacienteDaCooperativaComponent } from '../paciente/paciente-da-cooperativa-component';
import { ReembolsoService } from '../reembolso-service';
import { ConferenciaDoProcedimento } from './conferencia-do-procedimento';
import { EquipeMedicaComponent } from './equipe-medica-component';
import { PassoDocumentosComponent } from './passo-documentos-component';
import { PassoPagamentoComponent } from './passo-pagamento-component';
import { PassoPrestadorComponent } from './passo-prestador-component';
import { PedidoDaCooperativa } from './pedido-da-cooperativa';

/** A new reimbursement of a cooperative's plan: from scratch, from its draft, or from an earlier request or preview. */
@Component({
  selector: 'app-solicitar-reembolso',
  imports: [
    AssistenteComponent,
    EquipeMedicaComponent,
    PacienteDaCooperativaComponent,
    PassoDocumentosComponent,
    PassoPagamentoComponent,
    PassoPrestadorComponent,
    ProcedimentoComponent,
    ReactiveFormsModule,
    ResumoComponent,
    TextoRicoComponent,
  ],
  templateUrl: './solicitar-reembolso-page.html',
})
export class SolicitarReembolsoPage extends Assistente {
  private readonly destroyRef = inject(DestroyRef);
  private readonly capturaFacial = inject(CapturaFacialService);
  /**
   * Kept from the creation of the page, so that sending and leaving hand the same value to
   * `gastarRosto`.
   */
  private readonly rosto = this.capturaFacial.rosto;
  private readonly service = inject(ReembolsoService);

  /**
   * If both inputs are given, the preview is used and `reembolso` is ignored.
   */
  readonly previa = input<Codigo>();
  readonly reembolso = input<Codigo>();

  protected readonly raiz = '/produtos/reembolsos';
  protected override readonly perda =
    'O que você preencheu fica guardado, mas os documentos terão de ser anexados de novo.';
  protected readonly pedido = new PedidoDaCooperativa();
  protected readonly contexto = this.pedido.contexto;
  protected readonly conferencia = new ConferenciaDoProcedimento(this.pedido.procedimento);
  /**
   * Not part of `form`: it counts only in the review step, and only when the configuration shows
   * it. `requiredTrue` rejects `false` as well as an empty value.
   */
  protected readonly aceite = campoVazio<boolean>(Validators.requiredTrue);
  protected readonly acompanhar = acompanhar;
  readonly form = this.pedido.form;

  /**
   * Whether the member goes on with a draft. `undefined` until they have decided: before that, nothing is
   * filled in from an earlier request.
   */
  private readonly retomou = signal<boolean | undefined>(undefined);
  /**
   * The form is shown once the member has decided about the draft. Otherwise the draft would replace what they
   * have typed.
   */
  protected readonly comeco = resource({
    // With `undefined` the resource stays idle, so `comecar` doesn't run before there is a
    // patient.
    params: () => !!this.contexto.paciente() || undefined,
    loader: () => this.comecar(),
  });
  /**
   * While `retomou` is still `undefined`, the lookup may already start, which saves time after the
   * decision. Taking on a draft removes the key, and nothing is looked up any more.
   */
  protected readonly anterior = consultaPor(
    () => (this.retomou() ? undefined : (this.previa() ?? this.reembolso())),
    (numero): Resposta<Reembolso> =>
      this.previa() ? this.service.getPreviaReembolso(numero) : this.service.getReembolso(numero),
  );
  protected readonly associado = computed(() => ({
    cpfAssociado: this.contexto.paciente()?.cpf ?? '',
    carteirinhaAssociado: this.contexto.paciente()?.numeroCarteira ?? '',
  }));

  /**
   * The team's step comes and goes with the type of procedure, so this one may be missing. The
   * three required ones throw when read before the view exists, which is why the steps read them
   * only inside `podeSeguir`.
   */
  private readonly equipe = viewChild(EquipeMedicaComponent);
  private readonly passoDocumentos = viewChild.required(PassoDocumentosComponent);
  private readonly passoPrestador = viewChild.required(PassoPrestadorComponent);
  private readonly passoPagamento = viewChild.required(PassoPagamentoComponent);

  /**
   * Computed again when the type or the configuration changes, so the team's step can appear or
   * vanish while the member is filling in the form. The review requires the acceptance only if the
   * configuration shows it.
   */
  readonly passos = computed((): Passo[] => [
    {
      id: 'procedimento',
      titulo: 'Dados do procedimento',
      campos: [this.f.procedimento],
      // The order counts: the term is shown only after the check of the procedure has passed.
      podeSeguir: async () =>
        (await this.conferencia.podeSeguir()) && this.aceitarTermoDaConsulta(),
    },
    ...(this.pedido.temEquipe()
      ? [
          {
            id: 'equipe',
            titulo: 'Dados da equipe médica',
            texto: 'Adicione os membros da equipe médica',
            // Without the component this gives `false`, and the member can't pass the step.
            podeSeguir: () => !!this.equipe()?.podeSeguir(),
          },
        ]
      : []),
    {
      id: 'documentos',
      titulo: 'Documentos necessários',
      campos: [this.f.documentos, this.f.numeroFDA],
      podeSeguir: () => this.passoDocumentos().podeSeguir(),
    },
    {
      id: 'prestador',
      titulo: 'Dados do prestador',
      texto: 'Essas informações estão no recibo ou nota fiscal.',
      completar: this.pedido.prestador.aoCompletar,
      campos: [this.f.prestador],
      podeSeguir: () => this.passoPrestador().podeSeguir(),
    },
    {
      id: 'pagamento',
      titulo: 'Favorecido bancário',
      campos: [this.f.pagamento],
      podeSeguir: () => this.passoPagamento().podeSeguir(),
    },
    { ...REVISAO, campos: this.contexto.configuracao().habilitarExibirAceite ? [this.aceite] : [] },
  ]);

  protected readonly resumo = computed((): SecaoDoResumo[] => {
    const { procedimento, documentos, prestador, pagamento } = this.pedido;
    const { numeroFDA } = acompanhar(this.form).value;
    // The lines come from the component, not from `pedido`. Without it they are `undefined` and
    // the section is left out.
    const equipe = this.equipe()?.linhas();
    return [
      {
        titulo: 'Dados do procedimento',
        passo: 'procedimento',
        linhas: [...this.contexto.linhasDoPaciente(), ...procedimento.linhas()],
      },
      ...(equipe ? [{ titulo: 'Equipe Médica', passo: 'equipe', linhas: equipe }] : []),
      {
        titulo: 'Documentos necessários',
        passo: 'documentos',
        linhas: [['Número da FDA ou do protocolo', numeroFDA]],
        documentos: documentos.campos(),
      },
      { titulo: 'Dados do prestador', passo: 'prestador', linhas: prestador.linhas() },
      { titulo: 'Dados bancários', passo: 'pagamento', linhas: pagamento.linhas() },
    ];
  });

  protected override readonly comRascunho = true;
  /**
   * Gives no draft until a type of procedure is chosen.
   */
  private readonly rascunho = new RascunhoDoPedido(this.form, () =>
    this.pedido.procedimento.tipo() ? this.pedido.rascunho() : undefined,
  );
  /**
   * Holds for as long as the page lives, so an accepted term isn't shown again when the member
   * returns to the first step.
   */
  private termoAceiteConsulta = false;

  constructor() {
    super();
    this.registrerScreenView('solicitar_reembolso_saude_SV');
    this.destroyRef.onDestroy(() => this.capturaFacial.gastarRosto(this.rosto));
    // `retomou` is compared with `false` because `undefined` means undecided. The family must be
    // there too: `preencher` looks for the patient in it and would otherwise find nobody.
    aoChegar(
      () =>
        this.retomou() === false && this.contexto.familia().length > 0 && valorDe(this.anterior),
      (anterior) => this.preencher(comSegurado(anterior)),
    );
  }

  concluir(): void {
    void this.navegacaoService.voltarPara('/produtos/reembolsos/historico');
  }

  /** Only attached documents are lost when the member leaves: the draft keeps the rest. */
  protected override podeSair(): boolean {
    return (
      this.podeFecharPagina ||
      !this.pedido.documentos.campos().some(({ controle }) => controle.dirty)
    );
  }

  protected async enviar(): Promise<string | undefined> {
    // Checked again here because the type may have changed since. A member who accepts the term
    // for 'Consulta Médica' and then picks another type sends `false`.
    const aceitouTermo = this.termoAceiteConsulta && this.pedeTermo();
    const { protocolo } = await this.rascunho.enviar(() =>
      this.pedido.para.pedir(() =>
        aceito(this.service.postReembolso(this.pedido.corpo(aceitouTermo))),
      ),
    );
    // Reached only when sending succeeded: a rejection above leaves the method first.
    this.pedido.pagamento.guardarConta();
    return protocolo?.ans;
  }

  protected override aoEnviar(): void {
    this.capturaFacial.gastarRosto(this.rosto);
  }

  /**
   * Settles how the form begins: with the draft, or else after the terms, if the configuration
   * shows them.
   */
  private async comecar(): Promise<void> {
    const configuracao = await lerConfiguracaoDoReembolso(this.injector.get(AreaSecaoService));
    const { paciente, familia } = this.contexto;
    // When the member can choose the beneficiary, only a draft of the current patient is offered.
    // Otherwise drafts of the whole family count, with the current patient first.
    const pacientes = configuracao.exibirSelecaoDeBeneficiarioReembolso ? [] : familia();
    const rascunho = await this.rascunho.oferecer(
      [paciente(), ...pacientes].map((pessoa) => pessoa?.numeroCarteira ?? ''),
    );
    // The member may have left while the question was open. Nothing may be filled in or shown
    // after that.
    if (this.destroyRef.destroyed) return;
    // Set before the draft is filled in, so that the earlier request can't be written over it.
    this.retomou.set(!!rascunho);
    if (rascunho) this.pedido.preencher(rascunho);
    else {
      const termos = {
        title: configuracao.tituloModalTermos,
        description: configuracao.descricaoModalTermos,
        showCloseButton: true,
      };
      if (
        configuracao.habilitarExibirTermos &&
        !(await avisar(this.modalService, termos, 'Continuar'))
      ) {
        // Refusing the terms leads back, unless the page is already gone. The return also skips
        // `acompanhar` below.
        if (!this.destroyRef.destroyed) void this.voltar();
        return;
      }
    }
    // Comes last, once the draft has been filled in or the terms are settled.
    this.rascunho.acompanhar();
  }

  private pedeTermo(): boolean {
    const tipo = this.pedido.procedimento.tipo();
    // The name must match exactly, accent and capitals included, and the type must also carry a
    // term.
    return tipo?.nome === 'Consulta Médica' && !!tipo.termoAceite;
  }

  private async aceitarTermoDaConsulta(): Promise<boolean> {
    if (this.termoAceiteConsulta || !this.pedeTermo()) return true;
    const termo = await dadosDe(this.service.buscarMensagens('reembolsoTermoConsulta'));
    // A refusal is stored as `false`, so the term is shown again at the next attempt to go on.
    this.termoAceiteConsulta = await avisar(
      this.modalService,
      { title: termo?.titulo, description: termo?.mensagem },
      'Aceitar',
    );
    return this.termoAceiteConsulta;
  }

  /**
   * If the patient of the earlier request is no longer in the family, nothing is filled in: it would be for
   * somebody else.
   */
  private preencher(anterior: Reembolso): void {
    const paciente = pessoaDoReembolso(this.contexto.familia(), anterior);
    if (!paciente) return;
    // The card number is the one the family has now, not the one of the earlier request. The team
    // isn't carried over and must be entered again.
    this.pedido.preencher({
      carteira: paciente.numeroCarteira,
      procedimento: procedimentoDe(anterior),
      membrosEquipe: [],
      prestador: prestadorDe(anterior),
      pagamento: pagamentoDe(anterior),
    });
  }
}
