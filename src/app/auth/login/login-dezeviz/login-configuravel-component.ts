import {
  type AfterViewInit,
  Component,
  DestroyRef,
  type ElementRef,
  type OnInit,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { filter, first, firstValueFrom, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { terminou } from '#core/navigation/navegacao-service';
import type { TipoLogin } from '#core/session/conta';
import type { ConfiguracaoAutenticacao } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { senhaForteValidator } from '#core/text/senha-validators';
import { cpfValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { BotaoBiometriaComponent } from './botao-biometria-component';
import { FormularioDeLogin } from './formulario-de-login';

type Identificador = 'cpf' | 'crm' | 'matricula';

/** The field that identifies the member, for each kind of log-in. Kind 4 asks only for the password. */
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
    AvisoDeFalhaComponent,
    BotaoBiometriaComponent,
    CustomInputComponent,
    CustomSegmentComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './login-configuravel-component.html',
  styles: `
    .atalhos {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      min-height: var(--touch);
    }

    /* As high as what loads into it. */
    .selecao {
      min-height: 52px;
    }

    form {
      position: relative;
    }

    /* Below the form, not in it: a taller form leaves less room to the picture, and the fields would move. */
    .no-fim {
      position: absolute;
      inset: 100% 0 auto;
      margin: 0;
      padding-block: var(--space-6);
    }

    /* "Cadastro rápido" keeps its place when the back end takes it away, for the same reason. */
    .ui-actions {
      min-height: calc(2 * 56px + var(--space-2));
    }
  `,
})
export class LoginConfiguravelComponent extends FormularioDeLogin implements OnInit, AfterViewInit {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly destruicao = inject(DestroyRef);
  private readonly router = inject(Router);

  readonly form = new FormGroup({
    cpf: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, cpfValidator],
    }),
    crm: new FormControl('', { nonNullable: true }),
    matricula: new FormControl('', { nonNullable: true }),
    senha: new FormControl('', {
      nonNullable: true,
      validators: Validators.required,
    }),
  });

  /** There is no log-in by fingerprint in a browser. */
  protected readonly ehDispositivo = ehDispositivo();
  protected readonly primeiraForma = signal<TipoLogin>(1);
  protected readonly formasLogin = signal<ConfiguracaoAutenticacao['formaLogins']>([]);
  /**
   * Place the choice of kinds below the form if it wasn't there when the page opened: it must not push the
   * fields down.
   */
  protected readonly selecaoNoFim = signal(false);
  protected readonly HabilitarCadastroRapido = signal(true);
  protected readonly HabilitarRecuperacaoSenha = signal(true);
  /**
   * Whether to check the password's strength before it is sent. Until the settings arrive, only the back end
   * checks it.
   */
  private validarSenhaForte = false;

  protected readonly primeiraFormaDescricao = computed(() => palavras[this.primeiraForma()]);
  protected readonly identificador = computed(() => identificadores[this.primeiraForma()]);
  protected readonly opcoes = computed(() =>
    this.formasLogin().map(({ tipo, descricao }) => ({ value: tipo, label: descricao })),
  );
  private readonly orientacao = viewChild.required<ElementRef<HTMLElement>>('orientacao');

  protected override get senhaErrada(): string {
    return `${this.primeiraFormaDescricao()} ou senha incorretos.`;
  }

  ngOnInit(): void {
    const conhecida = this.configuracaoService.lerUltimaConfiguracaoAutenticacao();
    if (conhecida) this.configurar(conhecida);
    this.selecaoNoFim.set(this.opcoes().length < 2);
    this.preencherComUsuario();
    const { networkAvaliableService: rede } = this;
    this.addSubscriptions(
      rede
        .getBehavior()
        .pipe(
          first(() => rede.checarSeOnline()),
          switchMap(() => this.configuracaoService.getConfiguracaoAutenticacaoApp()),
        )
        .subscribe({
          next: ({ data }) => this.configurar(data),
          // If the settings can't be read, the defaults apply, with which most members can log in.
          error: (erro: unknown) => console.warn(erro),
        }),
    );
  }

  /** A text of this build, so it is safe. A binding would add Angular's sanitiser to the first file. */
  ngAfterViewInit(): void {
    this.orientacao().nativeElement.innerHTML = environment.mensagemOrientacaoLogin;
  }

  protected formasLoginChanged(tipo: unknown): void {
    this.primeiraForma.set(Number(tipo) as TipoLogin);
    this.falha.set('');
    this.form.reset();
    this.ajustarRegras();
  }

  protected entrar(): void {
    const login = this.authService.login({
      ...this.form.getRawValue(),
      tipoCredencial: this.primeiraForma(),
    });
    void this.fazerLogin(login, async (data) => {
      const abriu = await this.navegacaoService.abrirComoRaiz(
        data.alterarSenha ? '/trocar-senha' : '/',
      );
      // `abrirComoRaiz` returns false when a guard redirects: wait until that navigation has ended.
      if (!abriu && this.router.currentNavigation()) {
        await firstValueFrom(this.router.events.pipe(filter(terminou)));
      }
      // Keep the button busy until the next page has replaced this one: another tap must not log in again.
      if (!this.router.url.startsWith('/login') && !this.destruicao.destroyed) {
        await new Promise<void>((resolve) => this.destruicao.onDestroy(resolve));
      }
    });
  }

  private configurar(configuracao: ConfiguracaoAutenticacao | null): void {
    if (!configuracao) return;
    this.HabilitarCadastroRapido.set(configuracao.habilitarCadastroRapido);
    this.HabilitarRecuperacaoSenha.set(configuracao.habilitarRecuperacaoSenha);
    this.validarSenhaForte = configuracao.habilitarSenhaForteLogin;
    const formas = configuracao.autenticacaoPersonalizada ? (configuracao.formaLogins ?? []) : [];
    // The settings may arrive late: keep the chosen kind and what is typed, if that kind is still offered.
    const emUso = this.form.dirty || this.formasLogin().length > 0;
    const fica = emUso && formas.some(({ tipo }) => tipo === this.primeiraForma());
    if (!fica) this.primeiraForma.set((formas[0]?.tipo ?? 1) as TipoLogin);
    this.formasLogin.set(formas);
    this.ajustarRegras();
  }

  /** Sets the validators for the chosen kind of log-in. */
  private ajustarRegras(): void {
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
}
