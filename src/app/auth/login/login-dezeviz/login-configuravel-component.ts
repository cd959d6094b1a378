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

  /** Browsers know no fingerprint. */
  protected readonly ehDispositivo = ehDispositivo();
  protected readonly primeiraForma = signal<TipoLogin>(1);
  protected readonly formasLogin = signal<ConfiguracaoAutenticacao['formaLogins']>([]);
  /** Where the page begins without a choice of kinds, one comes in below all that is in use. */
  protected readonly selecaoNoFim = signal(false);
  protected readonly HabilitarCadastroRapido = signal(true);
  protected readonly HabilitarRecuperacaoSenha = signal(true);
  /** Until the back end says that it has such a rule, it judges the password itself. */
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
          // What holds without an answer lets most members in.
          error: (erro: unknown) => console.warn(erro),
        }),
    );
  }

  /** The build's own text: a binding would bring Angular's sanitiser into the first page. */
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
      // A guard leads on to another page.
      if (!abriu && this.router.currentNavigation()) {
        await firstValueFrom(this.router.events.pipe(filter(terminou)));
      }
      // Until the other page has taken this one's place, the button must log nobody in again.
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
    // The answer may come late: what is typed or chosen stays as long as that kind is offered.
    const emUso = this.form.dirty || this.formasLogin().length > 0;
    const fica = emUso && formas.some(({ tipo }) => tipo === this.primeiraForma());
    if (!fica) this.primeiraForma.set((formas[0]?.tipo ?? 1) as TipoLogin);
    this.formasLogin.set(formas);
    this.ajustarRegras();
  }

  /** Asks for what the chosen kind needs. */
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
