import { Component, computed, inject, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin, map, tap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { formatarTelefone } from '#core/text/telefone';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';

const PLANO = '/produtos/gestao-financeira/plano';

type Fase = 'espera' | 'adesao' | 'alteracao' | 'confirmacao' | 'cadastrado' | 'cancelado';

/** Enrols the member in the digital invoice, changes where the invoice is sent, and cancels the enrolment. */
@Component({
  selector: 'app-cadastro-fatura-digital',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './cadastro-fatura-digital-page.html',
})
export class CadastroFaturaDigitalPage extends BaseFormPage {
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly para = new PessoaDoPedido();
  protected readonly links = inject(LinkExternoService);
  protected readonly envio = new EnvioUnico('Abra a fatura digital de novo para ver como ficou');

  readonly form = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, emailValidator]],
    telefone: ['', [Validators.required, telefoneComDddValidator]],
  });

  protected readonly cadastro = recurso({
    params: () => this.para.pessoa(),
    stream: () =>
      forkJoin({
        adesao: this.para
          .pedir(() => this.financeiro.GetAdesaoFaturaDigital())
          .pipe(map(exigirResposta)),
        parametros: this.financeiro.GetConfiguracaoFaturaDigital().pipe(map(exigirResposta)),
      }).pipe(
        tap(({ adesao }) => {
          const { email = '', telefone } = adesao ?? this.usuario ?? {};
          this.form.setValue({ email, telefone: formatarTelefone(telefone) });
          this.fase.set(adesao ? 'cadastrado' : 'adesao');
        }),
      ),
  });

  protected readonly fase = signal<Fase>('espera');
  protected readonly emFormulario = computed(() => ['adesao', 'alteracao'].includes(this.fase()));
  /**
   * Until the member has enrolled, closing the page leads back to the invitation. After that it leads to the
   * invoices.
   */
  private readonly semAdesao = computed(() => ['espera', 'adesao'].includes(this.fase()));
  protected readonly parametros = computed(() => valorDe(this.cadastro)?.parametros);

  protected readonly fechar: HeaderAction = { fn: () => this.sair() };

  constructor() {
    super();
    aoMudarDePasso(() => (this.fase() === 'espera' ? undefined : this.fase()), 'h2, .titulo');
  }

  submit(): void {
    void this.enviar();
  }

  protected sair(): Promise<boolean> {
    return this.semAdesao() ? this.navegacao.voltar(PLANO) : this.navegacao.voltarPara(PLANO);
  }

  protected async desativar(): Promise<void> {
    const pedido = this.para.pedir(() => this.financeiro.PostCancelamentoFaturaDigital());
    if (await this.envio.fazer(pedido)) this.concluir('cancelado');
  }

  protected onAbrirTelaDeFaturas(): void {
    void this.navegacao.voltarPara(PLANO);
  }

  private async enviar(): Promise<void> {
    const adesao = {
      carteira: this.para.pessoa()?.numeroCarteira ?? '',
      codigoAdesao: '',
      cpf: this.usuario?.cpf ?? '',
      ...this.form.getRawValue(),
    };
    const pedido = this.para.pedir(() =>
      this.fase() === 'alteracao'
        ? this.financeiro.PostAlterarAdesaoFaturaDigital(adesao)
        : this.financeiro.PostAdesaoFaturaDigital(adesao),
    );
    if (!(await this.enviarFormulario(this.envio, pedido))) return;
    this.form.markAsPristine();
    this.concluir(this.parametros()?.confirmacaoEmail ? 'confirmacao' : 'cadastrado');
  }

  /** Closes the invitation below this page, so that the browser's back button doesn't lead to it either. */
  private concluir(fase: Fase): void {
    this.fase.set(fase);
    if (!this.envio.abandonado) void this.navegacao.concluirAqui(PLANO);
  }
}
