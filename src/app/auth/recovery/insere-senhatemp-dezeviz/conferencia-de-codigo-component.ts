import { Component, DestroyRef, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Subscription, filter, of, switchMap, timer } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import type { Resposta } from '#core/http/api-service';
import { recusaComoResposta } from '#core/http/desfecho';
import { InputCodeDezevizComponent } from '#ui/controls/input-code-dezeviz/input-code-dezeviz-component';

const CODIGO_INVALIDO = 'Código inválido.';
/** How long the member sees that the code was right, in ms. */
const PAUSA = 1000;
/**
 * How long to wait before a corrected code is checked, in ms. Members correct it digit by digit, and each step
 * would count as another wrong code. Some need a second for each digit.
 */
const PAUSA_DA_CORRECAO = 2000;

/**
 * Asks for a code and checks it as soon as it is complete. The content between the tags is shown until there is
 * a result.
 */
@Component({
  selector: 'conferencia-de-codigo',
  imports: [InputCodeDezevizComponent],
  templateUrl: './conferencia-de-codigo-component.html',
  styleUrl: './conferencia-de-codigo-component.scss',
  host: { class: 'ui-stack' },
})
export class ConferenciaDeCodigoComponent {
  private readonly aoFechar = inject(DestroyRef);

  /** Checks the code. If it is accepted, `data` may hold another code to go on with. */
  readonly conferir = input.required<(codigo: string) => Resposta<string>>();
  readonly aceito = output<string>();
  readonly erro = output<string>();

  /** Null while a digit is missing. */
  readonly codigo = signal<string | null>(null);
  readonly sucesso = signal(false);
  protected readonly loading = signal(false);
  protected readonly mensagemErroCodigo = signal('');
  /** The request has failed: the code may be right. */
  protected readonly semResposta = signal(false);

  private readonly caixas = viewChild.required(InputCodeDezevizComponent);
  private verificacao?: Subscription;
  private corrigindo = false;

  reset(): void {
    this.caixas().reset();
    this.mensagemErroCodigo.set('');
    this.aoMudarCodigo(null);
  }

  /** Stops checking the previous code: only the newest one counts. */
  protected aoMudarCodigo(codigo: string | null): void {
    this.verificacao?.unsubscribe();
    this.loading.set(false);
    this.codigo.set(codigo);
    // A box is empty: the member types a new code, which is checked at once.
    if (!codigo) this.corrigindo = false;
    this.submit(this.corrigindo ? PAUSA_DA_CORRECAO : 0);
  }

  protected submit(pausa = 0): void {
    const codigo = this.codigo();
    if (!codigo || this.sucesso()) return;
    this.loading.set(true);
    this.semResposta.set(false);
    this.mensagemErroCodigo.set('');
    this.verificacao = (pausa ? timer(pausa) : of(0))
      .pipe(
        // `aoMudarCodigo` isn't called when the member deletes a digit. So look here whether a box is empty: the
        // old code must not be checked again.
        filter(() => !pausa || this.caixas().completo()),
        switchMap(() => this.conferir()(codigo)),
        recusaComoResposta(),
        takeUntilDestroyed(this.aoFechar),
      )
      .subscribe({
        next: (resposta) => this.handler(resposta, codigo),
        error: (erro: unknown) => this.handlerError(erro),
        complete: () => this.loading.set(false),
      });
  }

  private handler(resposta: ApiResponse<string | null>, codigo: string): void {
    this.loading.set(false);
    const { hasNotifications, mensagem, data } = resposta;
    if (hasNotifications) {
      this.mostrarErro(mensagem || CODIGO_INVALIDO);
      this.caixas().recusar();
      return;
    }
    this.sucesso.set(true);
    timer(PAUSA)
      .pipe(takeUntilDestroyed(this.aoFechar))
      .subscribe(() => this.aceito.emit(data || codigo));
  }

  private handlerError(erro: unknown): void {
    console.warn(erro);
    this.loading.set(false);
    this.semResposta.set(true);
    this.mostrarErro('Ocorreu um erro ao processar sua requisição, tente novamente!');
  }

  private mostrarErro(mensagem: string): void {
    this.corrigindo = true;
    this.mensagemErroCodigo.set(mensagem);
    this.erro.emit(mensagem);
  }
}
