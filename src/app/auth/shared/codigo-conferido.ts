import { signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { EMPTY, type Observable, Subject, catchError, merge, of, switchMap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { recusaComoResposta } from '#core/http/desfecho';

export const TAMANHO_DO_CODIGO = 6;
const INVALIDO = 'O código informado é inválido.';
const SEM_RESPOSTA = 'Por favor, tente novamente e, se o erro persistir, tente mais tarde.';

/** Checks the code in a field of a page as soon as it is complete. Only the newest code counts. */
export class CodigoConferido {
  /** 0 idle, 1 checking, 2 accepted. */
  readonly verSenhaStatus = signal<0 | 1 | 2>(0);
  readonly mensagemErro = signal('');

  private readonly controle: FormControl<string>;
  private readonly conferir: (codigo: string) => Observable<ApiResponse>;
  /** The name that the back end uses for the code when it refuses it. */
  private readonly nome: string;
  private readonly deNovo = new Subject<void>();

  constructor(
    controle: FormControl<string>,
    nome: string,
    conferir: (codigo: string) => Observable<ApiResponse>,
  ) {
    this.controle = controle;
    this.nome = nome;
    this.conferir = conferir;
    merge(controle.valueChanges, this.deNovo)
      .pipe(
        switchMap(() => this.validar()),
        takeUntilDestroyed(),
      )
      .subscribe((resposta) => this.trataErroValidaSenhaTemporaria(resposta));
  }

  /** Called when the member wants to go on before the code has been accepted: checks the code again. */
  conferirDeNovo(): void {
    const codigo = this.controle.value;
    if (!codigo || this.verSenhaStatus() !== 0) return;
    if (codigo.length < TAMANHO_DO_CODIGO) this.mensagemErro.set(INVALIDO);
    else this.deNovo.next();
  }

  /** Called when the member asks for another code: clears the field if it holds a refused one. */
  esquecerRecusado(): void {
    if (this.mensagemErro()) this.controle.reset();
  }

  private validar(): Observable<ApiResponse | null> {
    const codigo = this.controle.value;
    const inteiro = codigo.length >= TAMANHO_DO_CODIGO;
    this.mensagemErro.set('');
    this.verSenhaStatus.set(inteiro ? 1 : 0);
    if (!inteiro) return EMPTY;
    return this.conferir(codigo).pipe(
      recusaComoResposta(),
      catchError((erro: unknown) => {
        console.warn(erro);
        return of(null);
      }),
    );
  }

  private trataErroValidaSenhaTemporaria(resposta: ApiResponse | null): void {
    const aceito = !!resposta && !resposta.hasNotifications;
    this.verSenhaStatus.set(aceito ? 2 : 0);
    if (aceito) return;
    this.mensagemErro.set(
      resposta ? resposta.notifications?.[this.nome] || INVALIDO : SEM_RESPOSTA,
    );
  }
}
