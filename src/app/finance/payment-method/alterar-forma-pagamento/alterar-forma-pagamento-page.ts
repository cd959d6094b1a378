import {
  Component,
  type ElementRef,
  computed,
  inject,
  resource,
  signal,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { of, tap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ehSeguradora } from '#core/config/environment';
import { consultaPor, listaDe, recurso, valorDe } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { ESTADOS } from '#core/models/estados';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { formatarCep } from '#core/text/cep';
import { formatarDia } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { siglaDoEstado } from '#core/text/sigla-do-estado';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { EnderecoPeloCep } from '#ui/controls/campo/endereco-pelo-cep';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { digitoDaConta } from '#ui/controls/form-dados-bancarios/dados-bancarios';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { BancosService } from '../../../lines/payments/bancos-service';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { AlteracaoDePagamentoService, type CodigoDaForma } from '../alteracao-de-pagamento-service';
import { criarFormularioDePagamento, lerValidade } from '../formulario-de-pagamento';
import { ModalAlteracaoPagamentoComponent } from '../modal-alteracao-pagamento/modal-alteracao-pagamento-component';

const NOMES = { BOLETO: 'boleto', CARTAO_CREDITO: 'cartão de crédito', DEBITO: 'débito em conta' };

/** Changes how the invoices of a dental or life contract are paid. */
@Component({
  selector: 'app-alterar-forma-pagamento',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './alterar-forma-pagamento-page.html',
})
export class AlterarFormaPagamentoPage extends BaseFormPage {
  protected readonly digitoDaConta = digitoDaConta;
  protected readonly listaDe = listaDe;
  private readonly alteracaoService = inject(AlteracaoDePagamentoService);
  private readonly bancosService = inject(BancosService);
  private readonly folhaService = inject(FolhaService);
  private readonly saudeService = inject(SaudeSeguradoraService);
  protected readonly links = inject(LinkExternoService);
  protected readonly navegacao = inject(NavegacaoService);
  protected readonly envio = new EnvioUnico(
    'Confira a forma de pagamento das suas faturas no Financeiro',
  );
  private readonly formas = viewChild<ElementRef<HTMLElement>>('formas');

  /** The page that shows the invoices. A cooperative's app has one for dental plans only. */
  protected readonly financeiro = ehSeguradora()
    ? '/produtos/financeiro'
    : '/produtos/odonto-gestao-financeira';
  private readonly contratoSelecionado = inject(GestaoFinanceiraService).contratoSelecionado;
  protected readonly contrato = this.contratoSelecionado.value;
  /**
   * Empty until the member chooses. With a method chosen in advance, a member who comes back after a change
   * could undo it by mistake.
   */
  protected readonly forma = signal<CodigoDaForma | undefined>(undefined);
  protected readonly faltaForma = computed(() => this.submitted && !this.forma());
  protected readonly estados = Object.entries(ESTADOS).map(([sigla, nome]) => ({ sigla, nome }));

  readonly form = criarFormularioDePagamento();
  protected readonly cep = new EnderecoPeloCep(
    () => this.form.controls,
    (cep) => this.saudeService.getEnderecoPorCep(cep, true),
    ({ logradouro, numero, complemento, bairro, municipio, uf, tipoLogradouro }) =>
      municipio && {
        endereco: logradouro,
        ...{ numero, complemento, bairro, municipio, tipoLogradouro },
        estado: siglaDoEstado(uf),
      },
  );

  protected readonly consulta = recurso({
    stream: () =>
      (this.contrato ? this.alteracaoService.consultar(this.contrato) : of(null)).pipe(
        tap((alteracao) => {
          if (!alteracao?.permitida) return;
          const { cep, estado } = alteracao.endereco;
          const endereco = {
            ...alteracao.endereco,
            cep: formatarCep(cep),
            estado: siglaDoEstado(estado),
          };
          this.form.patchValue(endereco);
          this.cep.registrar(endereco);
          this.onClickTipoPagamento(undefined);
        }),
      ),
  });
  protected readonly possivel = computed(() => {
    const alteracao = valorDe(this.consulta);
    return alteracao?.permitida ? alteracao : null;
  });

  protected readonly bancos = consultaPor(
    () => this.forma() === 'DEBITO' || undefined,
    () => this.bancosService.getBancos(),
    exigirLista,
  );

  protected readonly linkDosCorreios = resource({
    loader: () => dadosOuNada(this.saudeService.getLinkCorreiosBuscaLocalidadeLogradouro(true)),
  });

  constructor() {
    super();
    this.registrerScreenView('alterar_forma_pagamento_odonto_SV');
    inject(FormulariosAbertos).avisarAoFechar(() => !!this.forma());
  }

  override onSubmit(): void {
    this.cep.depois(() => super.onSubmit());
  }

  submit(): void {
    const forma = this.forma();
    if (forma) void this.enviar(forma);
    else this.apontarPrimeiroCampoInvalido(this.formas()?.nativeElement);
  }

  protected onClickTipoPagamento(forma: CodigoDaForma | undefined): void {
    const { credito, debito } = this.form.controls;
    credito[forma === 'CARTAO_CREDITO' ? 'enable' : 'disable']();
    debito[forma === 'DEBITO' ? 'enable' : 'disable']();
    // The errors shown after an attempt to send the other method don't apply to this one.
    for (const grupo of [credito, debito]) {
      grupo.markAsUntouched();
      grupo.markAsPristine();
    }
    this.forma.set(forma);
  }

  private async enviar(forma: CodigoDaForma): Promise<void> {
    const alteracao = this.possivel();
    if (!alteracao) return;
    // `value` leaves out disabled groups: the data of a card is not sent if the member chooses another method
    // in the end.
    const { credito, debito, ...resto } = this.form.value;
    const banco = listaDe(this.bancos).find(({ codigo }) => mesmoCodigo(codigo, debito?.banco));
    const aceita = await this.envio.gravar(
      alteracao.enviar(forma, {
        ...resto,
        ...(credito && { credito: { ...credito, validade: lerValidade(credito.validade) } }),
        ...(debito && { debito: { ...debito, nomeBanco: banco?.descricao } }),
      }),
    );
    if (!aceita || this.envio.abandonado) return;
    // A member who comes back to this page is asked to choose a contract first.
    this.contratoSelecionado.next(null);
    // Close the form, which holds the card's data, before the confirmation shows.
    await this.navegacao.voltar(this.financeiro);
    await this.folhaService.abrir(() => Promise.resolve(ModalAlteracaoPagamentoComponent), {
      protocolo: aceita.resposta.data,
      formaPagamento: NOMES[forma],
      vencimento: formatarDia(alteracao.vencimento),
    });
  }
}
