import { Component, type OnInit, computed, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { finalize } from 'rxjs';

import type { ConfiguracaoAutenticacao } from '../../../core/config/configuracao';
import { ConfiguracaoService } from '../../../core/config/configuracao-service';
import { environment } from '../../../core/config/environment';
import type { TipoLogin } from '../../../core/session/conta';
import { senhaForteValidator } from '../../../core/text/senha-validators';
import { cpfValidator } from '../../../core/text/validators';
import { CustomInputComponent } from '../../../ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '../../../ui/controls/custom-segment/custom-segment-component';
import { PasswordInputComponent } from '../../../ui/controls/password-input/password-input-component';
import { FormularioDeLogin } from './formulario-de-login';

type Identificador = 'cpf' | 'crm' | 'matricula';

/** What the member is known by, for each kind of log-in; kind 4 asks for the password alone. */
const identificadores: Record<TipoLogin, Identificador | null> = {
  1: 'cpf',
  2: 'crm',
  3: 'matricula',
  4: null,
};

const palavras: Record<TipoLogin, string> = { 1: 'CPF', 2: 'CRM', 3: 'MATRÍCULA', 4: 'CPF' };

/** The log-in of the cooperatives and the college, whose rules come from the back end. */
@Component({
  selector: 'login-configuravel',
  imports: [
    CustomInputComponent,
    CustomSegmentComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './login-configuravel-component.html',
})
export class LoginConfiguravelComponent extends FormularioDeLogin implements OnInit {
  readonly form = new FormGroup({
    cpf: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, cpfValidator],
    }),
    crm: new FormControl('', { nonNullable: true }),
    matricula: new FormControl('', { nonNullable: true }),
    senha: new FormControl('', {
      nonNullable: true,
      validators:
        environment.rn_login === 'odonto'
          ? Validators.required
          : [Validators.required, senhaForteValidator()],
    }),
  });

  protected readonly primeiraForma = signal<TipoLogin>(1);
  protected readonly formasLogin = signal<ConfiguracaoAutenticacao['formaLogins']>([]);
  protected readonly autenticacaoPersonalizada = signal(false);
  protected readonly HabilitarCadastroRapido = signal(true);
  protected readonly HabilitarRecuperacaoSenha = signal(true);
  protected readonly habilitarAutenticacaoBiometrica = signal(false);
  /** The form may still change, and lose what is typed. */
  protected readonly configurando = signal(false);
  private validarSenhaForte = true;

  protected readonly primeiraFormaDescricao = computed(() => palavras[this.primeiraForma()]);
  protected readonly identificador = computed(() =>
    this.autenticacaoPersonalizada() ? identificadores[this.primeiraForma()] : 'cpf',
  );
  protected readonly opcoes = computed(() =>
    this.formasLogin().map(({ tipo, descricao }) => ({ value: tipo, label: descricao })),
  );
  protected readonly mensagemOrientacaoLogin = environment.mensagemOrientacaoLogin;

  ngOnInit(): void {
    this.preencherComUsuario();
    // Without an answer it is not offered.
    this.verificarBiometria().catch(() => undefined);
    if (!this.networkAvaliableService.checarSeOnline()) return;
    this.configurando.set(true);
    this.addSubscriptions(
      this.injector
        .get(ConfiguracaoService)
        .getConfiguracaoAutenticacaoApp()
        .pipe(finalize(() => this.configurando.set(false)))
        .subscribe({
          next: ({ data }) => this.configurar(data),
          // What holds without an answer lets most members in.
          error: (erro: unknown) => console.warn(erro),
        }),
    );
  }

  protected formasLoginChanged(tipo: unknown): void {
    this.primeiraForma.set(Number(tipo) as TipoLogin);
    this.criarForm();
  }

  protected async abrirModalBiometria(): Promise<void> {
    if (this.enviando()) return;
    this.enviando.set(true);
    try {
      await (await this.biometriaService()).loginBiometria();
    } finally {
      this.enviando.set(false);
    }
  }

  protected entrar(): void {
    const { cpf, crm, matricula, senha } = this.form.getRawValue();
    const login = this.authService.login(cpf, crm, matricula, senha, this.primeiraForma());
    void this.enviar(login, async ({ data }) => {
      if (!data?.token) return;
      await this.navegacaoService.abrirComoRaiz(data.alterarSenha ? '/trocar-senha' : '/');
    });
  }

  private configurar(configuracao: ConfiguracaoAutenticacao | null): void {
    if (!configuracao) return;
    this.HabilitarCadastroRapido.set(configuracao.habilitarCadastroRapido);
    this.HabilitarRecuperacaoSenha.set(configuracao.habilitarRecuperacaoSenha);
    this.validarSenhaForte = configuracao.habilitarSenhaForteLogin;
    this.autenticacaoPersonalizada.set(configuracao.autenticacaoPersonalizada);
    const [primeira] = configuracao.formaLogins;
    if (configuracao.autenticacaoPersonalizada && primeira) {
      this.formasLogin.set(configuracao.formaLogins);
      this.primeiraForma.set(primeira.tipo as TipoLogin);
    }
    this.criarForm();
  }

  /** Asks for what the chosen kind needs. Whatever was typed is cleared. */
  private criarForm(): void {
    this.form.reset();
    const { senha, ...outros } = this.form.controls;
    const pedido = identificadores[this.primeiraForma()];
    for (const [nome, controle] of Object.entries(outros)) {
      controle.clearValidators();
      if (nome === pedido) controle.addValidators(Validators.required);
    }
    if (pedido === 'cpf') outros.cpf.addValidators(cpfValidator);
    senha.setValidators(
      this.validarSenhaForte ? [Validators.required, senhaForteValidator()] : Validators.required,
    );
    for (const controle of Object.values(this.form.controls)) {
      controle.updateValueAndValidity({ emitEvent: false });
    }
  }

  private async verificarBiometria(): Promise<void> {
    const disponivel = await (await this.biometriaService()).biometriaDisponivel();
    this.habilitarAutenticacaoBiometrica.set(disponivel);
  }

  /** Only phones need it, and not before the page is shown. */
  private async biometriaService() {
    const { BiometriaService } = await import('../biometria-service');
    return this.injector.get(BiometriaService);
  }
}
