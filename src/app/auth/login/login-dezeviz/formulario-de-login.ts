import {
  Directive,
  ElementRef,
  EnvironmentInjector,
  afterRenderEffect,
  inject,
} from '@angular/core';

import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { AuthService } from '#core/session/auth-service';
import type { Usuario, UsuarioLogado } from '#core/session/usuario-logado';
import { FormularioDeConta } from '../../shared/formulario-de-conta';

/** What both forms of the login page do alike. */
@Directive()
export abstract class FormularioDeLogin extends FormularioDeConta {
  /** The app's own injector: a service may arrive after the page has gone. */
  private readonly aplicativo = inject(EnvironmentInjector);
  protected readonly networkAvaliableService = inject(NetworkAvaliableService);

  /** Log-ins keep the general window away. */
  protected override readonly semJanelaDeErro = true;

  protected override get senhaErrada(): string {
    return 'CPF ou senha incorretos.';
  }

  constructor() {
    super();
    const { nativeElement: pagina } = inject<ElementRef<HTMLElement>>(ElementRef);
    // What went wrong stands above the button, and pushes it down.
    afterRenderEffect(() => {
      if (!this.falha()) return;
      pagina.querySelector('[type="submit"]')?.scrollIntoView?.({ block: 'nearest' });
    });
  }

  /** Sends the valid form. */
  protected abstract entrar(): void;

  submit(): void {
    if (this.networkAvaliableService.checarSeOnline()) this.entrar();
    else void this.exibirMensagem('É necessária uma conexão com a internet para entrar.');
  }

  /** `aoEntrar` runs only with a session. */
  protected fazerLogin(
    login: ReturnType<AuthService['login']>,
    aoEntrar: (sessao: UsuarioLogado) => Promise<unknown>,
  ): Promise<void> {
    return this.enviar(login, async ({ data, hasNotifications }) => {
      if (data?.token) await aoEntrar(data);
      else if (!hasNotifications) this.falha.set('Não foi possível entrar agora. Tente novamente.');
    });
  }

  protected onPrimeiroAcesso(): void {
    this.levarCpf();
    void this.navegacaoService.avancar('/primeiro-acesso');
  }

  protected recuperarSenha(): void {
    this.levarCpf();
    void this.navegacaoService.avancar('/recuperar-senha-home');
  }

  /** The next page fills it in. */
  private levarCpf(): void {
    const cpf = this.form.get('cpf');
    if (cpf?.value && cpf.valid) this.authService.setUsuarioValues({ cpf: cpf.value });
  }

  protected eventAnalytics(evento: string): void {
    this.eventLogger.log(evento);
  }

  protected async exibirMensagem(description: string, title = 'Atenção!'): Promise<void> {
    const actions = [{ label: 'Ok', type: 'dismiss' as const }];
    try {
      const { ModalService } = await import('#core/overlays/modal-service');
      await this.aplicativo.get(ModalService).presentModal({ title, description, actions });
    } catch {
      // A browser without connection can't even load the window.
      this.falha.set(description);
    }
  }

  /** Somebody who has just signed up, or recovered the password, finds it filled in. */
  protected preencherComUsuario(): void {
    this.addSubscriptions(
      this.authService.currentUser.subscribe((atual) => {
        if (atual?.usuario) this.form.patchValue(this.camposDe(atual.usuario));
      }),
    );
  }

  private camposDe(usuario: Usuario): Record<string, unknown> {
    const campos = Object.entries(usuario);
    return Object.fromEntries(
      campos.filter(([campo, valor]) => this.existFieldInForm(campo) && valor != null),
    );
  }
}
