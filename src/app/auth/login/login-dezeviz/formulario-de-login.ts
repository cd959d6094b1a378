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

/** Base of the two log-in forms. */
@Directive()
export abstract class FormularioDeLogin extends FormularioDeConta {
  /** The app's own injector: the service may finish loading after this page has been destroyed. */
  private readonly aplicativo = inject(EnvironmentInjector);
  protected readonly networkAvaliableService = inject(NetworkAvaliableService);

  /** Log-in requests don't open the general error window. */
  protected override readonly semJanelaDeErro = true;

  protected override get senhaErrada(): string {
    return 'CPF ou senha incorretos.';
  }

  constructor() {
    super();
    const { nativeElement: pagina } = inject<ElementRef<HTMLElement>>(ElementRef);
    // The error message appears above the button and pushes it down: scroll the button back into view.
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

  /** Calls `aoEntrar` only if the answer brings a session. */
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

  /** Passes the CPF on: the next page fills it in. */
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
      // Without a connection, a browser can't load the code of the window: show the message on the page.
      this.falha.set(description);
    }
  }

  /**
   * Fills in what is known of a member who has just signed up or recovered the password, or whose session has
   * run out.
   */
  protected preencherComUsuario(): void {
    this.addSubscriptions(
      this.authService.currentUser.subscribe((atual) => {
        if (!atual?.usuario) return;
        const campos = Object.entries(this.camposDe(atual.usuario));
        // Only an old session has a token. It may be another member's: what is typed stays.
        const livres = campos.filter(([campo]) => !atual.token || this.form.get(campo)?.pristine);
        this.form.patchValue(Object.fromEntries(livres));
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
