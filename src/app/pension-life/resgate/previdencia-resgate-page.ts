/*
 * Walks the member through a withdrawal request, one step at a time, and sends it from the review.
 * The inputs bring in the finished simulation, `base` loads the parameters, banks and countries,
 * and `formulario` keeps what the member fills in. `avancarEtapa` checks the current step, and
 * `andar` moves along a path worked out from those parameters and answers. On the review step,
 * `submit` goes through the face check before `solicitarResgateSubmit` builds and sends the body.
 * Once `enviado` is true, the page no longer steps back and `sair` leads elsewhere.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin, map, tap } from 'rxjs';

import { DispositivoService } from '#core/device/dispositivo-service';
import { recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista, soDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada, exigirConfirmacao } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import type {
  ParametrosResgate,
  PedidoDeDocumentos,
  PedidoDeResgate,
  PedidoDeSimulacao,
  Regime,
  ValoresSimulados,
} from '../../lines/pension/resgate';
import { BiometriaPrevidenciaService } from '../biometria-previdencia-service';
import { LinksPrevidenciaService } from '../links-previdencia-service';
import { EsperaDoResgateComponent } from '../shared/espera-do-resgate-component';
import { SecoesDeDadosComponent } from '../shared/secoes-de-dados-component';
import { valorDoPedido } from '../simulador-resgate/regras-da-simulacao';
import { codigoDaFalhaNoResgate } from '../solicitacoes';
import { nomeDoBanco } from '../textos-do-resgate';
import { TipoResgate } from '../tipo-resgate';
import { toastDeErro } from '../toast-de-erro';
import { CamposDoResgateComponent } from './campos-do-resgate-component';
import { ETAPAS, type Etapa, caminhoDoResgate, resumoRevisao } from './etapas-do-resgate';
import { FormularioDoResgate } from './formulario-do-resgate';

/** The withdrawal request, step by step. It follows a simulation. */
@Component({
  selector: 'produtos-previdencia-resgate',
  imports: [
    AvisoDeFalhaComponent,
    CamposDoResgateComponent,
    CustomInputFileComponent,
    EnviadoComponent,
    EsperaDoResgateComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SecoesDeDadosComponent,
  ],
  templateUrl: './previdencia-resgate-page.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaResgatePage extends BaseFormPage {
  private readonly biometriaService = inject(BiometriaPrevidenciaService);
  private readonly dispositivoService = inject(DispositivoService);
  private readonly links = inject(LinksPrevidenciaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly previdenciaService = inject(PrevidenciaService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly toast = inject(ToastDezevizService);

  readonly numeroProposta = input.required<string>();
  readonly detalheProposta = input.required<DetalheProposta>();
  /**
   * The simulated order. It loads `base` and supplies the reserves and the total for both the
   * documents query and the final request, so all of them speak of the same amounts.
   */
  readonly resgatePayload = input.required<PedidoDeSimulacao>();
  readonly resgateTipo = input.required<TipoResgate>();
  readonly regimeTributacao = input.required<Regime>();
  /** The amounts that the simulation has shown. */
  readonly infoSimulacao = input.required<ValoresSimulados>();

  protected readonly formulario = new FormularioDoResgate();
  readonly form = this.formulario.form;

  protected readonly etapas = ETAPAS;
  protected readonly nomeDoBanco = nomeDoBanco;
  protected readonly progress = signal<Etapa>('documentosNecessarios');
  protected readonly envio = new EnvioUnico('Confira o histórico de resgates');
  /**
   * Set only when the send fails, from the error that reaches the end of its stream.
   */
  protected readonly codigo = signal('');
  /**
   * Turns true only after `envio.fazer` has succeeded. From then on a second submission stops
   * early.
   */
  protected readonly enviado = signal(false);

  protected readonly voltarDoCabecalho = {
    icon: 'fal fa-arrow-left',
    // The arrow leaves the whole flow, while the phone's back button goes back one step. The
    // second item of a step's entry in `ETAPAS` is its event name, and a step without one logs
    // nothing.
    fn: () => {
      const [, evento] = ETAPAS[this.progress()];
      if (evento && !this.enviado()) this.eventLogger.log(`novo_resgate_${evento}`);
      return this.sair();
    },
  };

  protected readonly base = recurso({
    params: this.resgatePayload,
    // `forkJoin` gives a value only when all three calls have completed, so one failure fails the
    // whole load and no step runs with partial data.
    stream: ({ params }) =>
      forkJoin({
        parametros: soDados(this.previdenciaService.ConsultarParametros(params)),
        bancos: soDados(this.previdenciaService.ListarBancos()),
        paises: soDados(this.saudeSeguradoraService.getListaPaises()),
      }).pipe(
        tap(({ parametros }) => {
          // The form is filled before the value leaves the stream, so whoever reads `base` finds
          // it ready. A new load puts the first account back over the member's choice, or
          // `undefined` if there are no bank details.
          this.formulario.contaSelecionada.set(parametros.dadosBancarios?.[0]);
          this.formulario.preencherResponsavel(parametros.responsavelLegal);
        }),
      ),
  });

  /**
   * Filled only by `atualizarDocumentos`, with a new object each time, so the signal changes even
   * when the answers are the same.
   */
  private readonly pedidoDeDocumentos = signal<PedidoDeDocumentos | undefined>(undefined);
  protected readonly documentos = recurso({
    params: this.pedidoDeDocumentos,
    // The list passes through the form, so the value here is what `pedirDocumentos` returns, and a
    // loaded value means that the form already knows the list.
    stream: ({ params }) =>
      this.previdenciaService.DocumentosNecessarios(params).pipe(
        map(exigirLista),
        map((itens) => this.formulario.pedirDocumentos(itens)),
      ),
  });

  constructor() {
    super();
    aoMudarDePasso(this.progress);
    // There is no step back on the first step, during the send or after it: the request may
    // already be with the server, and its answers must not change below it.
    voltarDoCelular(() =>
      this.enviado() || this.enviando() || this.progress() === 'documentosNecessarios'
        ? undefined
        : () => this.andar(-1),
    );
  }

  submit(): void {
    void this.solicitar();
  }

  protected avancarEtapa(): void {
    const { risco, doenca, residencia, dadosBancarios, responsavelLegal, documentos } =
      this.formulario;
    // Steps without a group here, such as `documentosNecessarios` and `revisao`, have nothing to
    // validate and pass straight to the later branches.
    const grupos: Partial<Record<Etapa, FormGroup>> = {
      coberturaRisco: risco,
      isencaoDoencaGrave: doenca,
      informacoesResidencia: residencia,
      dadosBancarios,
      responsavelLegal,
      documentosPessoais: documentos,
    };
    const grupo = grupos[this.progress()];
    // This comes before the validity check because Angular counts a group without controls as
    // valid. Validity alone could let the member through before the list of documents has arrived.
    if (grupo === documentos && !this.documentos.hasValue()) {
      this.apontarErro();
    } else if (grupo?.invalid) {
      this.checkFormValidators(grupo);
      this.obterCamposInvalidos(grupo);
      this.toast.showToastRef(toastDeErro('Preencha todos os campos'));
    } else if (this.progress() === 'revisao') {
      this.submit();
    } else {
      this.andar(1);
      // `progress` is read again after the move, so the documents are asked for on arrival at that
      // step, with the earlier answers complete. Coming back to it after a change asks again.
      if (this.progress() === 'documentosPessoais') this.atualizarDocumentos();
    }
  }

  protected andar(passos: 1 | -1): void {
    if (!this.base.hasValue()) return;
    this.toast.dismiss();
    const caminho = caminhoDoResgate(this.base.value().parametros, this.formulario);
    // The path is worked out on each move because an answer can add or remove steps. In a path of
    // three with the current step at index 1, `passos` 1 gives index 2 and -1 gives index 0. The
    // current step must be in the path, and the callers in this class stay inside its ends: the
    // first step offers no way back and the review submits.
    this.progress.set(caminho[caminho.indexOf(this.progress()) + passos]);
  }

  /**
   * The summary comes from the same `pedido` that is sent later, so the member reviews the amounts
   * and answers that go out. The type of `dados` follows the fourth parameter of `resumoRevisao`.
   */
  protected revisao(dados: Parameters<typeof resumoRevisao>[3]) {
    return resumoRevisao(
      this.detalheProposta(),
      this.pedido(dados.parametros),
      this.formulario,
      dados,
    );
  }

  /** The last face check may no longer be recent. Then a new one opens, and the form waits below it. */
  private readonly solicitar = umaVez(() => {
    const rota = `/produtos/previdencia-resgate/${this.numeroProposta()}`;
    return this.biometriaService.abrirProtegida(rota, () => this.solicitarResgateSubmit(), rota);
  });
  /** True from the tap on "Solicitar" until its answer. */
  protected readonly enviando = computed(() => this.envio.enviando() || this.solicitar.emCurso());

  protected readonly irHistorico = umaVez(() => {
    const rota = '/produtos/previdencia-historico-resgate';
    return this.biometriaService.abrirProtegida(rota, () =>
      this.navegacaoService.abrirComoRaiz(rota, {
        state: { proposta: { numero: this.numeroProposta() } },
      }),
    );
  });

  /** The member signs the request on the partner's page. */
  protected readonly irDocksign = umaVez(async () => {
    const link = await aindaAqui(dadosOuNada(this.previdenciaService.getLinkResgate()));
    this.links.abrir(link);
    // Without a link the member stays on this page and can try again.
    if (link) await this.sair();
  });

  /**
   * After the send the simulation is over, so the way out is the proposal's details. Before it,
   * the simulator gets `resgateTipo` back in the query and uses it to restore the choice between
   * total and partial.
   */
  protected sair(): Promise<boolean> {
    if (this.enviado()) return this.navegacaoService.voltarPara('/produtos/previdencia-detalhes');
    return this.navegacaoService.voltarPara(
      ['/produtos/previdencia-simulador-resgate', this.numeroProposta()],
      { queryParams: { resgateTipo: this.resgateTipo() } },
    );
  }

  private atualizarDocumentos(): void {
    const { reservas, resgateTotal } = this.resgatePayload();
    // `getRawValue` includes disabled controls, which `value` would leave out.
    const { risco, doenca, residencia } = this.form.getRawValue();
    // Setting this signal is what starts the query in `documentos`. Without a legal guardian the
    // relationship goes as `null`.
    this.pedidoDeDocumentos.set({
      reservas: reservas.map(({ identificadorReserva, valorResgate }) => ({
        header: identificadorReserva,
        valorResgate,
      })),
      numeroProposta: this.numeroProposta(),
      valorResgate: valorDoPedido(this.resgatePayload()),
      coberturaRisco: risco.coberturaRisco,
      doencaGrave: doenca.isencaoDoenca,
      residenciaFiscalEstrangeira: residencia.residenciaEstrangeira,
      contaVerificada: this.formulario.contaPagamento().verificada,
      parentescoResponsavelLegal: this.formulario.responsavel()?.parentesco ?? null,
      resgateTotal,
    });
  }

  /**
   * The `uuid` is left out because the review needs this body before the device id has been read.
   */
  private pedido(parametros: ParametrosResgate): Omit<PedidoDeResgate, 'uuid'> {
    const { resgateTotal, reservas } = this.resgatePayload();
    // The simulated amounts are spread first, so a field of the same name below wins.
    // `manterRisco` is `null` for a partial withdrawal. For a total one it needs both the
    // permission and the member's answer: with `permiteManterRisco` false it is false even if the
    // member said yes.
    return {
      ...this.infoSimulacao(),
      valorTotalResgate: valorDoPedido(this.resgatePayload()),
      numeroProposta: this.numeroProposta(),
      resgateTotal,
      reservas,
      manterRisco: resgateTotal
        ? parametros.permiteManterRisco && this.formulario.risco.getRawValue().coberturaRisco
        : null,
      regimeTributacao: this.regimeTributacao().toUpperCase(),
      participante: this.formulario.participante(parametros),
      responsavelLegal: this.formulario.responsavel(),
      contaPagamento: this.formulario.contaPagamento(),
      arquivos: this.formulario.arquivos(),
    };
  }

  private async solicitarResgateSubmit(): Promise<void> {
    if (!this.base.hasValue()) return;
    const pedido = this.pedido(this.base.value().parametros);
    // A device id that can't be read becomes `null` instead of stopping the request.
    const uuid = (await this.dispositivoService.getDeviceId().catch(() => null)) ?? null;
    // The code in the answer decides: `SUCCESS` passes unchanged, another code throws, and a
    // missing one empties `data` before `exigirConfirmacao` looks at it. The `tap` stands last so
    // that it also catches the errors thrown by the steps above it.
    const envio = this.previdenciaService.solicitarSimulacaoResgate({ ...pedido, uuid }).pipe(
      map((resposta) => {
        const codigo = resposta.data?.responseStatus?.errorCode;
        if (codigo && codigo !== 'SUCCESS') throw new EscritaRecusada(resposta);
        // Without an `errorCode` nobody knows whether the request was accepted.
        return codigo ? resposta : { ...resposta, data: null };
      }),
      exigirConfirmacao(),
      tap({ error: (erro: unknown) => this.codigo.set(codigoDaFalhaNoResgate(erro)) }),
    );
    // `enviado` is tested first, so after a success the second half is not run and nothing is sent
    // again.
    if (this.enviado() || !(await this.envio.fazer(envio))) return;
    this.enviado.set(true);
    // The success is recorded in any case, but the navigation is skipped if the send was
    // abandoned, so that it does not move a member who is already elsewhere.
    if (!this.envio.abandonado)
      void this.navegacaoService.concluirAqui('/produtos/previdencia-detalhes');
  }
}
