/*
 * Sets a password with the code from the `codigo` input, by one of two requests. `submit` needs a
 * password in `novaSenha` and the CPF of the current user, then branches on `primeiroAcesso`. Both
 * branches send through the inherited `enviarSenha` and end on the same page when accepted. They
 * differ in how they tell of trouble: a recovery shows refusals as toasts and can replace the form
 * with an error view.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { EMPTY, catchError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { EnvioSemConexao, desfechoDesconhecido, recusaComoResposta } from '#core/http/desfecho';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { StringUtils } from '#core/text/string-utils';
import { CadastroSenhaDezevizComponent } from '#ui/controls/cadastro-senha-dezeviz/cadastro-senha-dezeviz-component';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { InstrucaoSenhaComponent } from '#ui/controls/instrucao-senha/instrucao-senha-component';
import { FormularioDeSenha } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { ResultadoDeContaComponent } from '../../shared/resultado-de-conta/resultado-de-conta-component';

const EXPIRADO = 'Código expirado ou inválido';

/** Where the insurer's members set their first password or a new one. The code in the URL allows it. */
@Component({
  selector: 'app-insere-nova-senha-dezeviz',
  imports: [
    CadastroSenhaDezevizComponent,
    DezevizButtonComponent,
    InstrucaoSenhaComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
    ResultadoDeContaComponent,
  ],
  templateUrl: './insere-nova-senha-dezeviz-page.html',
  // On narrow screens the first line wraps by itself: leave out the line break.
  styles: '@media (max-width: 440px) { br { display: none } }',
})
export class InsereNovaSenhaDezevizPage extends FormularioDeSenha {
  private readonly toastDezevizService = inject(ToastDezevizService);

  readonly codigo = input<string>();
  readonly isPrimeiroAcesso = input<unknown>();

  private readonly cadastroSenha = viewChild(CadastroSenhaDezevizComponent);

  readonly form = new FormGroup({});
  protected readonly exibirTemplate = signal<'senha' | 'erro'>('senha');
  /**
   * The parameter comes from the URL as text, so its presence is what counts: 'true' gives true,
   * and a missing one gives false, which means a recovery.
   */
  protected readonly primeiroAcesso = computed(() => !!this.isPrimeiroAcesso());
  /** Null until the password is strong and was typed twice alike. */
  protected readonly novaSenha = signal<string | null>(null);

  submit(): void {
    const senha = this.novaSenha();
    // The tap is allowed before the password is complete, so that it can show what is missing.
    // Nothing is sent in that case.
    if (!senha) {
      this.cadastroSenha()?.mostrarErros();
      this.apontarErro();
      return;
    }
    const cpf = this.authService.currentUserValue?.usuario.cpf;
    if (!cpf) return;
    // A message that is still on screen is about the password that was sent before.
    this.toastDezevizService.dismiss();
    if (this.primeiroAcesso()) this.confirmarCadastro(cpf, senha);
    else this.trocarSenha(cpf, senha);
  }

  protected voltarLogin(): void {
    void this.navegacaoService.abrirComoRaiz('/login');
  }

  /**
   * In a recovery, only the exact text of `EXPIRADO` is shown as it came. Any other refusal is
   * taken to mean that the password is the current one: 'Outra coisa' becomes 'Sua senha precisa
   * ser diferente da atual'. An answer without notifications shows nothing.
   */
  protected override mostrarRecusa(resposta: ApiResponse): void {
    if (this.primeiroAcesso()) {
      super.mostrarRecusa(resposta);
    } else if (resposta.hasNotifications) {
      this.toastDezevizService.showToast({
        title:
          resposta.mensagem === EXPIRADO ? EXPIRADO : 'Sua senha precisa ser diferente da atual',
        color: 'danger',
        showIcon: true,
        iconClass: 'fas fa-exclamation-circle',
        clickClose: true,
      });
    }
  }

  private confirmarCadastro(cpf: string, senha: string): void {
    // The same object serves as the request and as the state of the next page, so a change to its
    // fields affects both.
    const cadastro = { cpf, senhaTemporaria: this.codigo() ?? '', senha };
    void this.enviarSenha(this.authService.confirmRegister(cadastro), () =>
      this.navegacaoService.abrirComoRaiz('/insere-senha-pronto', { state: cadastro }),
    );
  }

  private trocarSenha(cpf: string, senha: string): void {
    const troca = {
      cpf: StringUtils.rmNonNumbers(cpf),
      codigo: this.codigo() || null,
      senha,
    };
    // Refusals become answers before `catchError`, so only real failures get there.
    const pedido = this.authService.postConfirmarRecuperarSenhaDezeviz(troca).pipe(
      recusaComoResposta(),
      catchError((erro: unknown) => {
        // These errors go on to `enviarSenha` and the form stays: after a lost connection, the
        // member reads that the new password may or may not count. Other failures switch to the
        // error view. `EMPTY` then completes without a value, so the page doesn't go on as if the
        // password had been accepted.
        if (desfechoDesconhecido(erro) || erro instanceof EnvioSemConexao) throw erro;
        console.warn(erro);
        this.exibirTemplate.set('erro');
        return EMPTY;
      }),
    );
    // The password goes in the navigation state, which stays out of the URL. Only the CPF is a
    // query parameter.
    void this.enviarSenha(pedido, () =>
      this.navegacaoService.abrirComoRaiz('/insere-senha-pronto', {
        queryParams: { cpf },
        state: { senha },
      }),
    );
  }
}
