/*
 * Runs the recovery as two steps on one page: a code is sent and checked, and once it is accepted
 * the new password is sent together with it. `ngOnInit` asks for the password settings and, where
 * needed, for the first code; `enviarCodigoTemporario` also serves the resend and the change of
 * channel. The status of `CodigoConferido` joins the steps: `submit`, `incompleto` and
 * `obterCamposInvalidos` treat the password as due only at status 2. Sending a code has its own
 * busy signal, `reenviando`, so it doesn't hold up the sending of a password.
 */
import {
  Component,
  type OnInit,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { ehSeguradora } from '#core/config/environment';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { CampoCodigoComponent } from '../../shared/campo-codigo/campo-codigo-component';
import { CodigoConferido } from '../../shared/codigo-conferido';
import { FormularioDeSenha } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { REGRAS_SEM_MINUSCULA, validarSenhaNova } from '../../shared/validar-senha-nova';
import { vemDeOutraPagina } from '../../shared/vem-de-outra-pagina';

/** Sends a code and checks it while it is typed. Then asks for the new password, and sends both. */
@Component({
  selector: 'app-insere-senhatemp',
  imports: [
    BotaoDeEnvioDirective,
    CampoCodigoComponent,
    PaginaDeContaComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './insere-senhatemp-page.html',
})
export class InsereSenhatempPage extends FormularioDeSenha implements OnInit {
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);

  /** The channel by which the first code is sent. */
  readonly tipoContato = input.required<string>();
  /**
   * Both permissions are strings, and just the text 'true' grants one.
   */
  readonly permiteEmail = input<string>();
  readonly permiteSms = input<string>();
  readonly titulo = input<string>();
  /** The page before has sent the first code. */
  readonly enviado = input<boolean>();

  /**
   * The password starts with the strong rules, which hold until the settings say otherwise.
   */
  readonly form = new FormGroup({
    codigo: new FormControl('', { nonNullable: true, validators: Validators.required }),
    senha: new FormControl('', {
      nonNullable: true,
      validators: validarSenhaNova(REGRAS_SEM_MINUSCULA),
    }),
  });

  /**
   * The channel for the next code. It starts from `tipoContato`, can be switched by the member,
   * and goes back to the input's value if that changes.
   */
  protected readonly porEmail = linkedSignal(() => this.tipoContato() === 'email');
  /** Whether the last code went by e-mail; nothing while none was sent. */
  protected readonly foiPorEmail = linkedSignal<boolean | undefined>(() =>
    this.enviado() ? this.tipoContato() === 'email' : undefined,
  );
  /**
   * Looks at the channel other than the first one: with `tipoContato` 'email', `permiteSms`
   * decides. As it doesn't follow `porEmail`, the way back stays open after a switch.
   */
  protected readonly permiteTrocaContato = computed(() => {
    const outro = this.tipoContato() === 'email' ? this.permiteSms() : this.permiteEmail();
    return ehSeguradora() && outro === 'true';
  });
  /** The member goes on with a sign-up begun some time ago. */
  protected readonly reenviarCadastro = this.authService.getReenviarCadastro();
  protected readonly usuario = toSignal(this.authService.currentUser);
  protected readonly infosSenhaForte = signal(REGRAS_SEM_MINUSCULA);
  /**
   * The CPF is read when a code is checked, not when the page is built, so a user who is loaded
   * later is still found.
   */
  private readonly codigo = new CodigoConferido(this.f.codigo, 'senha', (codigo) =>
    this.authService.validaSenhaTemporaria(this.usuario()?.usuario.cpf ?? '', codigo),
  );
  protected readonly verSenhaStatus = this.codigo.verSenhaStatus;
  protected readonly mensagemErroSenhaTemporaria = this.codigo.mensagemErro;
  /**
   * A valid form is not enough: a code can be filled in and still be unchecked or refused.
   */
  override readonly incompleto = computed(
    () => acompanhar(this.form).invalid || this.verSenhaStatus() !== 2,
  );
  /**
   * True while a code is being requested.
   */
  protected readonly reenviando = signal(false);

  private readonly aberta = vemDeOutraPagina();
  private readonly campoSenha = viewChild(PasswordInputComponent);

  constructor() {
    super();
    // The password field appears as soon as the code is right: focus it, and remove an error from an earlier
    // try.
    effect(() => {
      // Reading the query here makes the effect run again when the field appears; until then it is
      // undefined. If the code is changed and accepted anew, a new field gets the focus again.
      const campo = this.campoSenha();
      if (!campo) return;
      this.f.senha.markAsUntouched();
      campo.inputpassword().nativeElement.focus();
    });
  }

  ngOnInit(): void {
    // Offline, neither the settings nor a code are requested, and `foiPorEmail` keeps its value.
    if (!this.networkAvaliableService.checarSeOnline()) return;
    this.addSubscriptions(
      this.configuracaoService.getConfiguracaoAutenticacaoApp().subscribe({
        // If this request fails, the strong rules from the start stay in force.
        next: ({ data }) => this.validarSenhaForte(data.habilitarSenhaForteCadastroRecuperacao),
        error: (erro: unknown) => console.warn(erro),
      }),
    );
    // When `aberta` is false, no code is sent here: the page records the current channel as the
    // one last used. Otherwise the first code goes out, provided that there is a CPF and the page
    // before hasn't sent one.
    if (!this.aberta) this.foiPorEmail.set(this.porEmail());
    else if (this.usuario()?.usuario?.cpf && !this.enviado()) void this.enviarCodigoTemporario();
  }

  submit(): void {
    const { codigo, senha } = this.form.getRawValue();
    // Without an accepted code, have it checked again and point at its field rather than at the
    // password.
    if (this.verSenhaStatus() !== 2) {
      this.onError();
      this.obterCamposInvalidos();
      return;
    }
    // This needs both fields, so it is done here and not by the validators of `senha`. For
    // example, code 123456 with password 123456 ends with an error on `senha` and sends nothing.
    if (senha === codigo) {
      this.setCustomError(
        'senha',
        'A nova senha não pode ser igual ao código de recuperação de senha',
      );
      return;
    }
    const cadastro = { senha, senhaTemporaria: codigo, cpf: this.usuario()?.usuario.cpf ?? '' };
    void this.enviarSenha(this.authService.confirmRegister(cadastro), () =>
      this.navegacaoService.abrirComoRaiz('/insere-senhatemp-pronto'),
    );
  }

  /** The page asks for the password only after the code: until then, what is missing is the code. */
  override onError(): void {
    this.codigo.conferirDeNovo();
  }

  /**
   * Before the code is accepted, the password is missing as well, but the member has no field for
   * it yet. So the code is pointed at.
   */
  override obterCamposInvalidos(): void {
    if (this.verSenhaStatus() === 2) super.obterCamposInvalidos();
    else this.apontarPrimeiroCampoInvalido(this.obterControlElementByFormControlName('codigo'));
  }

  protected onReenviar(): void {
    this.codigo.esquecerRecusado();
    void this.enviarCodigoTemporario();
  }

  protected alterarTipoContatoRecuperarSenha(): void {
    // A tap during a request would flip `porEmail` again while the earlier code is still on its
    // way.
    if (this.reenviando()) return;
    this.porEmail.update((porEmail) => !porEmail);
    this.onReenviar();
  }

  protected emailErrado(): void {
    void this.navegacaoService.abrirComoRaiz('/dados-validacao');
  }

  private async enviarCodigoTemporario(): Promise<void> {
    const cpf = this.usuario()?.usuario.cpf ?? '';
    // Kept for the answer, so that `foiPorEmail` and the notice name the channel this request
    // used.
    const porEmail = this.porEmail();
    await this.enviar(
      porEmail ? this.authService.recoverPassword(cpf) : this.authService.recoverPasswordSms(cpf),
      ({ data, hasNotifications }) => {
        // A user in the answer means that the code was sent. Without one, a message is set here
        // unless the answer has notifications of its own.
        if (data?.usuario) {
          this.foiPorEmail.set(porEmail);
          const destino = porEmail ? 'o seu e-mail' : 'o telefone';
          void this.avisoService.mostrar(`Enviamos um novo código para ${destino}.`, 6000);
        } else if (!hasNotifications) {
          this.falha.set(data?.mensagem || 'Não foi possível enviar o código. Tente novamente.');
        }
      },
      undefined,
      this.reenviando,
    );
  }

  /**
   * Switches the validators and the displayed rules together, so that they can't disagree. `false`
   * gives an empty rule list.
   */
  private validarSenhaForte(forte: boolean): void {
    const regras = forte ? REGRAS_SEM_MINUSCULA : [];
    this.infosSenhaForte.set(regras);
    this.f.senha.setValidators(validarSenhaNova(regras));
    // `setValidators` alone doesn't check the present value again; a password typed before the
    // settings arrived would keep its old validity.
    this.f.senha.updateValueAndValidity();
  }
}
