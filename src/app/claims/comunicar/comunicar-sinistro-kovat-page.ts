/*
 * Leads the member through three steps, the notice, the bank account and the confirmation, and
 * then sends it all in one request. `avancar` checks the group of the current step before moving
 * on. Between the second and third steps it asks about political exposure, and the answer comes
 * back through the shared store, whether it was given in the sheet or on one of two other pages.
 * The subscription in the constructor turns that answer into the move to the confirmation. Once
 * the back end accepts the notice, its protocols are kept and a new bank account may be saved.
 */
import { type Bloco, bloco } from '#ui/display/blocos-do-plano/bloco';
import { Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, forkJoin, map, skip } from 'rxjs';

import { ContaBancariaService } from '#core/cms/conta-bancaria-service';
import { consultaPor, listaDe, recurso } from '#core/http/consulta';
import { exigirLista, soDados } from '#core/http/dados-da-resposta';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { AuthService } from '#core/session/auth-service';
import { digitosCpf } from '#core/text/cpf';
import { DataPipe } from '#core/text/data-pipe';
import { lerDia } from '#core/text/dia';
import { lerDinheiro } from '#core/text/dinheiro';
import { StringUtils } from '#core/text/string-utils';
import { formatarTelefone } from '#core/text/telefone';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { FormDadosBancariosComponent } from '#ui/controls/form-dados-bancarios/form-dados-bancarios-component';
import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { PopoverTooltipDirective } from '#ui/overlays/popover-tooltip/popover-tooltip-directive';
import type { FiltroPaginado } from '../../lines/life/vida';
import { VidaService } from '../../lines/life/vida-service';
import { BancosService, comoBancos } from '../../lines/payments/bancos-service';
import { AnexosDoPedido } from '../anexos';
import { AnexosComponent } from '../anexos-component';
import { campoDeDias, campoDeRelato, campoDeRenda, campoDeTexto, opcoesDeEstado } from '../campos';
import type { ProtocoloComunicadoKovat, TipoPagamentoSinistroKovat } from '../sinistro';
import { SinistroKovatVidaPepStore } from '../sinistro-kovat-vida-pep-store';
import { VidaKovatService } from '../vida-kovat-service';
import { BuscaPaginadaComponent } from './busca-paginada-component';
import {
  PepSinistroKovatModalComponent,
  type RespostaPep,
} from './pep-sinistro-kovat-modal-component';
import { resumoDoComunicado } from './resumo-do-comunicado';

/**
 * In the order of `progress`: 0 is 'Comunicado', 1 is 'Dados bancários' and 2 is 'Confirmação'.
 */
const PASSOS = ['Comunicado', 'Dados bancários', 'Confirmação'];

/** The notice of a leave from work, which opens a claim. */
@Component({
  selector: 'comunicar-sinistro-kovat',
  imports: [
    AnexosComponent,
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    CustomTextareaComponent,
    DataPipe,
    EnviadoComponent,
    EsperaComponent,
    FormDadosBancariosComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeDadosComponent,
    PassosComponent,
    PopoverTooltipDirective,
    ProtocoloComponent,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './comunicar-sinistro-kovat-page.html',
  host: { line: 'vida' },
})
export class ComunicarSinistroKovatPage extends BaseFormPage {
  private readonly bancosService = inject(BancosService);
  private readonly contaBancariaService = inject(ContaBancariaService);
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(SinistroKovatVidaPepStore);
  private readonly vidaKovatService = inject(VidaKovatService);
  private readonly vidaService = inject(VidaService);
  /**
   * Undefined when nobody is signed in, hence the optional reads below.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly estados = opcoesDeEstado();

  readonly dataAfastamento = input<string>();

  protected readonly anexos = new AnexosDoPedido('comunicado');
  /**
   * The first step. The attachments' group sits inside it as `documentos`, so invalid attachments
   * make the whole step invalid.
   */
  protected readonly comunicado = new FormGroup({
    profissao: campoDeTexto(),
    rendaMensal: campoDeRenda(),
    diasAfastamento: campoDeDias(),
    numeroCrm: campoDeTexto(),
    uf: campoDeTexto(),
    /** Code and name, such as "M54.5 - Dor lombar baixa". */
    cid: campoDeTexto(),
    descricao: campoDeRelato(),
    documentos: this.anexos.grupo,
  });
  /**
   * The second step. `dadosBancarios` starts without controls, and `conta` reads the account's
   * fields from it, so they have to be added while the page runs.
   */
  protected readonly pagamento = new FormGroup({
    tipoPagamento: new FormControl<TipoPagamentoSinistroKovat | null>(null, Validators.required),
    dadosBancarios: new FormGroup({}),
  });
  /**
   * The two steps stay separate groups so that `avancar` can check one without the errors of the
   * other.
   */
  readonly form = new FormGroup({ comunicado: this.comunicado, pagamento: this.pagamento });

  protected readonly passos = PASSOS;
  protected readonly dicaDoCid = {
    title: 'Onde encontrar o CID',
    description:
      'CID é o código internacional de doença que está contido no pedido médico, caso não esteja, por favor entre em contato com seu médico.',
  };
  protected readonly titular = { nome: this.usuario?.nome ?? '', cpf: this.usuario?.cpf };
  /**
   * Also the first block of the summary, which adds the profession and the income to a copy of it.
   */
  protected readonly dadosDoTitular = bloco('Dados do titular', [
    ['Nome do titular', StringUtils.toTitleCase(this.usuario?.nome)],
    ['E-mail', this.usuario?.email],
    ['Telefone', formatarTelefone(this.usuario?.telefone)],
  ]);
  protected readonly progress = signal(0);
  /**
   * While `enviando()` holds, neither `recuar` nor the phone's back button returns to an earlier
   * step.
   */
  protected readonly envio = new EnvioUnico('Confira a lista de comunicados');
  /**
   * Null until the back end accepts the notice. From then on this page no longer uses the phone's
   * back button to step back.
   */
  protected readonly certificados = signal<ProtocoloComunicadoKovat[] | null>(null);
  /**
   * A control's value is not a signal, so a computed that read it directly would not run again
   * when the member picks another type.
   */
  protected readonly tipoPagamento = computed(
    () => acompanhar(this.pagamento.controls.tipoPagamento).value,
  );
  /** Checked here too: a member who opens the page by its URL may have no policy on that day. */
  protected readonly apolices = consultaPor(this.dataAfastamento, (dia) =>
    this.vidaKovatService.getApolicesVigentes(dia),
  );
  /**
   * `forkJoin` gives its value only when all three sources have completed and fails as soon as one
   * fails, so the lists arrive together or not at all.
   */
  protected readonly listas = recurso({
    stream: () =>
      forkJoin({
        estados: this.estados,
        tipos: soDados(this.vidaKovatService.getTiposPagamentoSinistro()),
        bancos: soDados(this.bancosService.getBancos()).pipe(map(comoBancos)),
      }),
  });

  constructor() {
    super();
    aoMudarDePasso(this.progress);
    // Gives a handler only while there is a step to go back to. At step 1 the back button runs
    // `recuar`; at step 0, during sending or after success the result is undefined and this page
    // offers no handler.
    voltarDoCelular(() =>
      this.progress() && !this.certificados() && !this.envio.enviando()
        ? () => this.recuar()
        : undefined,
    );
    // `skip(1)` ignores the first emission, so only an answer that comes later moves the page.
    // `takeUntilDestroyed` without an argument needs an injection context, so this has to stay in
    // the constructor.
    this.store
      .select('pep')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => {
        // The check keeps an answer from moving the page out of any step but the bank one.
        if (this.progress() === 1) this.progress.set(2);
      });
  }

  submit(): void {
    void this.enviar();
  }

  /**
   * Step 0 checks the notice, steps 1 and 2 check the payment. Step 1 does not set step 2 itself:
   * it opens the question, and the stored answer moves the page.
   */
  protected avancar(): void {
    const grupo: FormGroup = this.progress() ? this.pagamento : this.comunicado;
    // The document types must have loaded too. Until then even a valid group does not advance, and
    // the summary could not list the documents.
    if (grupo.invalid || !this.anexos.tipos.hasValue()) {
      this.checkFormValidators(grupo);
      this.obterCamposInvalidos(grupo);
    } else if (this.progress() === 0) this.progress.set(1);
    else if (this.progress() === 1) void this.perguntarPep();
    else this.submit();
  }

  /**
   * Call it only past step 0, as the handler in the constructor does, because it simply subtracts
   * one.
   */
  protected recuar(): void {
    if (!this.envio.enviando()) this.progress.update((progress) => progress - 1);
  }

  /**
   * Keeps only each profession's description. That text fills the field and is later sent as
   * `profissaoSegurado`.
   */
  protected escolherProfissao(): Promise<void> {
    return this.escolher(
      this.comunicado.controls.profissao,
      'Profissão',
      'Buscar por profissões',
      (filtro) =>
        this.vidaService
          .getProfissoes(filtro)
          .pipe(map((resposta) => exigirLista(resposta).map(({ descricao }) => descricao))),
    );
  }

  /**
   * Joins code and name with ' - ', the separator on which `enviar` splits to get the code back.
   * Change both together.
   */
  protected escolherCid(): Promise<void> {
    return this.escolher(
      this.comunicado.controls.cid,
      'CID',
      'Buscar por código ou doença',
      (filtro) =>
        this.vidaService
          .getCids(filtro)
          .pipe(
            map((resposta) =>
              exigirLista(resposta).map(({ codigo, nome }) => `${codigo} - ${nome}`),
            ),
          ),
    );
  }

  /**
   * Reads the controls anew at each call, so a change made after going back shows up in the
   * confirmation.
   */
  protected resumo(): Bloco[] {
    return resumoDoComunicado({
      titular: this.dadosDoTitular,
      dataAfastamento: this.dataAfastamento(),
      comunicado: this.comunicado.getRawValue(),
      conta: this.conta(),
      tipoDeConta: this.tipoPagamento()?.nome,
      anexos: listaDe(this.anexos.tipos),
    });
  }

  protected concluir(): void {
    void this.navegacaoService.abrirComoRaiz('/produtos/vida-kovat/sinistros');
  }

  /**
   * Builds the account both for the summary and for the request. `getRawValue` returns a new
   * object, so deleting `banco` leaves the form as it was.
   */
  private conta(): ContaBancaria {
    const conta = this.pagamento.getRawValue().dadosBancarios as ContaBancaria & {
      banco?: unknown;
    };
    // `banco` is the select's own value. The bank's code and name are in other fields.
    delete conta.banco;
    // The holder's data come after the spread, so the signed-in member's name and CPF win over
    // fields of the same name. The fallback to 1 serves calls made before a type is chosen;
    // `avancar` does not leave the bank step without one.
    return {
      ...conta,
      cpfTitular: digitosCpf(this.titular.cpf),
      nomeTitular: this.titular.nome,
      tipoContaBancaria: this.tipoPagamento()?.tipo ?? 1,
    };
  }

  /**
   * Opens the search sheet and copies the chosen text into `campo`. The keys of the second
   * argument must match the inputs of `BuscaPaginadaComponent`.
   */
  private async escolher(
    campo: FormControl<string>,
    titulo: string,
    placeholder: string,
    buscar: (filtro: FiltroPaginado) => Observable<string[]>,
  ): Promise<void> {
    const escolha = await this.folhaService.abrir<BuscaPaginadaComponent, string>(
      () => Promise.resolve(BuscaPaginadaComponent),
      { titulo, placeholder, buscar },
    );
    // A sheet closed without a choice gives no text, and the field keeps its earlier value.
    if (escolha) campo.setValue(escolha);
  }

  /**
   * A 'naoPep' goes straight into the store, which sets off the subscription in the constructor.
   * The other two answers open a page that fills the store later. Closing the sheet does neither,
   * so the member stays on the bank step and can try again.
   */
  private async perguntarPep(): Promise<void> {
    const resposta = await this.folhaService.abrir<PepSinistroKovatModalComponent, RespostaPep>(
      () => Promise.resolve(PepSinistroKovatModalComponent),
      {},
    );
    if (resposta === 'naoPep') this.store.setState({ pep: { pep: false } });
    else if (resposta)
      await this.navegacaoService.avancar(
        `/produtos/vida-kovat/comunicar-sinistro/${resposta === 'pep' ? 'pep' : 'relacionamento-pep'}`,
        // The routes of these two pages need `dataAfastamento`. So the pages only open from this form, which
        // takes their answer.
        { state: { dataAfastamento: this.dataAfastamento() } },
      );
  }

  /**
   * Gathers the form, the account and the stored answer before waiting, then sends them in one
   * request. The CID goes out as its code alone: "M54.5 - Dor lombar baixa" becomes "M54.5".
   */
  private async enviar(): Promise<void> {
    const dados = this.comunicado.getRawValue();
    const dadosBancarios = this.conta();
    // Depending on the answer, `pep` holds only the flag, the flag with files, or the flag with
    // the related person's details. The fields that it lacks are sent as undefined.
    const { pep } = this.store.getSnapshot();
    const resposta = await this.envio.fazer(
      this.vidaKovatService.postSinistro({
        dataAfastamento: this.dataAfastamento(),
        diasAfastamento: dados.diasAfastamento,
        numeroConselho: dados.numeroCrm,
        ufConselho: dados.uf,
        codigoCid: dados.cid.split(' - ')[0],
        descricao: dados.descricao,
        nomeSegurado: this.usuario?.nome,
        emailSegurado: this.usuario?.email,
        telefoneSegurado: this.usuario?.telefone,
        dataNascimentoSegurado: lerDia(this.usuario?.dataNascimento),
        profissaoSegurado: dados.profissao,
        rendaMensalSegurado: String(lerDinheiro(dados.rendaMensal)),
        anexos: this.anexos.instanciarAnexos(),
        pep: pep?.pep,
        nomePep: pep?.nome,
        cpfPep: pep?.cpf,
        grauRelacionamentoPep: pep?.grauRelacionamento,
        anexosPep: pep?.anexos,
        dadosBancarios,
      }),
    );
    // Without a response nothing below runs: no protocols are shown and no account is saved.
    if (!resposta) return;
    this.certificados.set(resposta.data);
    // Skips only the navigation. The protocols are already set, and the account below is still
    // considered.
    if (!this.envio.abandonado)
      void this.navegacaoService.concluirAqui('/produtos/vida-kovat/sinistros');
    // Posts the account only if the member asked to save it and it has no id yet, so one that is
    // already saved is not posted a second time.
    if (dadosBancarios.salvarContaBancaria && !dadosBancarios.idContaBancaria)
      this.contaBancariaService.postContaBancaria(dadosBancarios);
  }
}
