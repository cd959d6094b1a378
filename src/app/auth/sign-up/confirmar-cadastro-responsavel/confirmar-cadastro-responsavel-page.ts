import { Component, type OnInit, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { EMPTY, type Observable, Subject, catchError, merge, of, switchMap } from 'rxjs';

import type { ApiResponse } from '../../../core/http/api-response';
import { NetworkAvaliableService } from '../../../core/http/network-avaliable-service';
import { AvisoService } from '../../../core/overlays/aviso-service';
import type { Usuario } from '../../../core/session/usuario-logado';
import { CampoCodigoComponent } from '../../conta/campo-codigo/campo-codigo-component';
import { FormularioDeConta } from '../../conta/formulario-de-conta';
import { PaginaDeContaComponent } from '../../conta/pagina-de-conta/pagina-de-conta-component';

const TAMANHO_CODIGO = 6;
const CODIGO_INVALIDO = 'O código informado é inválido.';
const SEM_RESPOSTA = 'Por favor tente novamente e se o erro persistir, tente mais tarde.';

/** The guardian of a minor got a code by e-mail. Without it the sign-up doesn't go on. */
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
      validators: [Validators.required, Validators.minLength(TAMANHO_CODIGO)],
    }),
  });

  protected readonly usuario: Partial<Usuario> = this.authService.currentUserValue?.usuario ?? {};
  protected readonly emailResponsavelMascarado = signal('');
  protected readonly mensagemErro = signal('');
  /** 0 idle, 1 checking, 2 accepted. */
  protected readonly verSenhaStatus = signal<0 | 1 | 2>(0);
  /** The back end has accepted the very code that the field holds. */
  protected readonly codigoValido = computed(() => this.verSenhaStatus() === 2);

  private readonly conferirDeNovo = new Subject<void>();

  ngOnInit(): void {
    const { codigo } = this.f;
    this.addSubscriptions(
      merge(codigo.valueChanges, this.conferirDeNovo)
        // The answer for a code that has changed since is not waited for.
        .pipe(switchMap(() => this.validaCodigo(codigo.value)))
        .subscribe((resposta) => this.trataErroValidaSenhaTemporaria(resposta)),
    );
    if (this.usuario.cpf && this.networkAvaliableService.checarSeOnline()) {
      this.enviarCodigoTemporarioPorEmail();
    }
  }

  submit(): void {
    if (this.codigoValido()) void this.navegacaoService.avancar('/criar-senha');
    else if (this.verSenhaStatus() === 0) this.conferirDeNovo.next();
  }

  protected enviarCodigoTemporarioPorEmail(): void {
    const { nome = '', cpfResponsavel = '', nomeResponsavel = '' } = this.usuario;
    const { emailResponsavel = '' } = this.usuario;
    const cadastro = { nomeMenor: nome, cpfResponsavel, nomeResponsavel, emailResponsavel };
    void this.enviar(
      this.authService.confirmarCadastroResponsavelLegal(cadastro),
      async ({ data }) => {
        if (!data) return;
        this.emailResponsavelMascarado.set(data.emailResponsavelMascarado || emailResponsavel);
        if (data.mensagem) await this.avisoService.mostrar(data.mensagem, 6000);
      },
    );
  }

  private validaCodigo(codigo: string): Observable<ApiResponse | null> {
    const completo = codigo.length >= TAMANHO_CODIGO;
    this.mensagemErro.set('');
    this.verSenhaStatus.set(completo ? 1 : 0);
    if (!completo) return EMPTY;
    const { cpfResponsavel = '' } = this.usuario;
    return this.authService
      .validarCodigoResponsavel({ cpfResponsavel, codigoConfirmacaoInserido: codigo })
      .pipe(catchError(() => of(null)));
  }

  private trataErroValidaSenhaTemporaria(resposta: ApiResponse | null): void {
    const aceito = !!resposta && !resposta.hasNotifications;
    this.verSenhaStatus.set(aceito ? 2 : 0);
    if (!resposta) this.mensagemErro.set(SEM_RESPOSTA);
    else if (!aceito) {
      this.mensagemErro.set(resposta.notifications?.['codigoInvalido'] || CODIGO_INVALIDO);
    }
  }
}
