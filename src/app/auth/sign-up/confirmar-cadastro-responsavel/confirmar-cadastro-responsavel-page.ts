/*
 * Lets the sign-up go on to the password only while the field holds a code that the back end has
 * accepted. When another page opens this one, it first has the code sent to the guardian.
 * CodigoConferido gets the field and the request that checks a code, and its status decides what
 * submitting does. The guardian's data comes from the session's user.
 */
import { Component, type OnInit, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AvisoService } from '#core/overlays/aviso-service';
import type { Usuario } from '#core/session/usuario-logado';
import { CampoCodigoComponent } from '../../shared/campo-codigo/campo-codigo-component';
import { CodigoConferido, TAMANHO_DO_CODIGO } from '../../shared/codigo-conferido';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { vemDeOutraPagina } from '../../shared/vem-de-outra-pagina';

/** Asks for the code that was e-mailed to the guardian of a minor. Without it the sign-up doesn't go on. */
@Component({
  selector: 'acesso-confirmar-cadastro-responsavel',
  imports: [CampoCodigoComponent, PaginaDeContaComponent, ReactiveFormsModule],
  templateUrl: './confirmar-cadastro-responsavel-page.html',
})
export class ConfirmarCadastroResponsavelPage extends FormularioDeConta implements OnInit {
  private readonly avisoService = inject(AvisoService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);

  readonly form = new FormGroup({
    codigo: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.minLength(TAMANHO_DO_CODIGO)],
    }),
  });

  /**
   * Read once, when the page is made. Without a user it is an empty object, so the fields below
   * fall back to their defaults and ngOnInit sends nothing.
   */
  protected readonly usuario: Partial<Usuario> = this.authService.currentUserValue?.usuario ?? {};
  protected readonly emailResponsavelMascarado = signal('');
  /** A code is being sent. It can already be typed: it may arrive before the back end has answered. */
  protected readonly enviandoCodigo = signal(false);
  /**
   * Has to be a field initialiser: vemDeOutraPagina calls inject, which throws outside an
   * injection context, as in ngOnInit.
   */
  private readonly aberta = vemDeOutraPagina();
  /**
   * Must stay below the form, because fields are initialised in order and this one takes the
   * form's control.
   */
  private readonly codigo = new CodigoConferido(this.f.codigo, 'codigoInvalido', (codigo) =>
    this.validaCodigo(codigo),
  );
  protected readonly mensagemErro = this.codigo.mensagemErro;
  protected readonly verSenhaStatus = this.codigo.verSenhaStatus;
  /** The back end has accepted the very code that the field holds. */
  protected readonly codigoValido = computed(() => this.verSenhaStatus() === 2);

  ngOnInit(): void {
    // After a reload, or a step back or forward in the browser, aberta is false and no second code
    // goes out. Without a CPF in the record, or offline, nothing is sent either. A resend that the
    // member asks for skips these conditions.
    if (this.aberta && this.usuario.cpf && this.networkAvaliableService.checarSeOnline()) {
      this.enviarCodigoTemporarioPorEmail();
    }
  }

  submit(): void {
    // A code that isn't accepted yet is checked again and the page stays. The member has to submit
    // once more after it is accepted.
    if (this.codigoValido()) void this.navegacaoService.avancar('/criar-senha');
    else this.codigo.conferirDeNovo();
  }

  protected onReenviar(): void {
    this.codigo.esquecerRecusado();
    this.enviarCodigoTemporarioPorEmail();
  }

  private enviarCodigoTemporarioPorEmail(): void {
    const { nome = '', cpfResponsavel = '', nomeResponsavel = '' } = this.usuario;
    const { emailResponsavel = '' } = this.usuario;
    const cadastro = { nomeMenor: nome, cpfResponsavel, nomeResponsavel, emailResponsavel };
    // This request gets a signal of its own, enviandoCodigo, so that sending a code can be told
    // apart from other requests.
    void this.enviar(
      this.authService.confirmarCadastroResponsavelLegal(cadastro),
      async ({ data }) => {
        if (!data) return;
        // If the answer brings no masked address, or an empty one, the address from the record is
        // used.
        this.emailResponsavelMascarado.set(data.emailResponsavelMascarado || emailResponsavel);
        if (data.mensagem) await this.avisoService.mostrar(data.mensagem, 6000);
      },
      undefined,
      this.enviandoCodigo,
    );
  }

  private validaCodigo(codigoConfirmacaoInserido: string): Observable<ApiResponse> {
    const { cpfResponsavel = '' } = this.usuario;
    return this.authService.validarCodigoResponsavel({ cpfResponsavel, codigoConfirmacaoInserido });
  }
}
