import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, resource, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, of, tap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { digitosCep, formatarCep } from '#core/text/cep';
import { formatarDia } from '#core/text/dia';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { SaudeSeguradoraReembolsoService } from '../../../reimbursement/insurer/saude-seguradora-reembolso-service';
import { AlteracaoDePagamentoService, type CodigoDaForma } from '../alteracao-de-pagamento-service';
import { criarFormularioDePagamento } from '../formulario-de-pagamento';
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
  private readonly alteracaoService = inject(AlteracaoDePagamentoService);
  private readonly folhaService = inject(FolhaService);
  private readonly reembolsoService = inject(SaudeSeguradoraReembolsoService);
  private readonly saudeService = inject(SaudeSeguradoraService);
  protected readonly links = inject(LinkExternoService);
  protected readonly navegacao = inject(NavegacaoService);
  protected readonly envio = new EnvioUnico(
    'Confira a forma de pagamento das suas faturas no Financeiro',
  );
  private readonly buscaDeCep = new ConsultaAoToque();

  protected readonly financeiro = '/produtos/financeiro';
  protected readonly contrato = inject(GestaoFinanceiraService).contratoSelecionado.value;
  protected readonly forma = signal<CodigoDaForma>('BOLETO');

  readonly form = criarFormularioDePagamento();

  protected readonly consulta = rxResource({
    stream: () =>
      (this.contrato ? this.alteracaoService.consultar(this.contrato) : of(null)).pipe(
        tap((alteracao) => {
          if (!alteracao?.permitida) return;
          this.form.patchValue({ ...alteracao.endereco, cep: formatarCep(alteracao.endereco.cep) });
          this.onClickTipoPagamento(alteracao.formas[0].codigo);
        }),
      ),
  });
  protected readonly possivel = computed(() => {
    const alteracao = this.consulta.hasValue() ? this.consulta.value() : null;
    return alteracao?.permitida ? alteracao : null;
  });

  protected readonly bancos = rxResource({
    params: () => this.forma() === 'DEBITO' || undefined,
    stream: () => this.reembolsoService.getBancos().pipe(map(exigirLista)),
  });

  protected readonly linkDosCorreios = resource({
    loader: () => dadosOuNada(this.saudeService.getLinkCorreiosBuscaLocalidadeLogradouro(true)),
  });

  constructor() {
    super();
    this.registrerScreenView('alterar_forma_pagamento_odonto_SV');
  }

  submit(): void {
    void this.enviar();
  }

  protected onClickTipoPagamento(forma: CodigoDaForma): void {
    const { credito, debito } = this.form.controls;
    credito[forma === 'CARTAO_CREDITO' ? 'enable' : 'disable']();
    debito[forma === 'DEBITO' ? 'enable' : 'disable']();
    // An attempt to send the other method says nothing about this one.
    for (const grupo of [credito, debito]) {
      grupo.markAsUntouched();
      grupo.markAsPristine();
    }
    this.forma.set(forma);
  }

  /** Where the lookup knows nothing, the member types the address. */
  protected subCep(texto: string | null): void {
    this.buscaDeCep.cancelar();
    const cep = digitosCep(texto);
    if (cep.length < 8) return;
    this.buscaDeCep.pedir(this.saudeService.getEnderecoPorCep(cep, true), {
      sucesso: ({ logradouro, numero, complemento, bairro, municipio, uf, tipoLogradouro }) => {
        this.form.patchValue({
          endereco: logradouro,
          numero,
          complemento,
          bairro,
          municipio,
          estado: uf,
          tipoLogradouro,
        });
        if (!municipio) this.setCustomError('cep', 'CEP não encontrado.');
      },
      falha: () => undefined,
    });
  }

  private async enviar(): Promise<void> {
    const alteracao = this.possivel();
    if (!alteracao) return;
    const forma = this.forma();
    // Without the disabled groups: a card typed and then left aside is never sent.
    const { value } = this.form;
    const resposta = await this.envio.fazer(
      alteracao.enviar(forma, { ...value, estado: value.estado?.toUpperCase() }),
    );
    if (!resposta?.data || this.envio.abandonado) return;
    // The form, with the card in it, is gone before the confirmation shows.
    await this.navegacao.voltar(this.financeiro);
    await this.folhaService.abrir(() => Promise.resolve(ModalAlteracaoPagamentoComponent), {
      protocolo: resposta.data,
      formaPagamento: NOMES[forma],
      vencimento: formatarDia(alteracao.vencimento),
    });
  }
}
