import type { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Directive, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, type Observable, catchError, lastValueFrom } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import {
  EscritaRecusada,
  escritaAceita,
  motivoDaFalha,
  oQueFazer,
  recusaDe,
} from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { type Usuario, atualizarUsuario } from '#core/session/usuario-logado';
import { textoDeHtml } from '#core/text/texto-de-html';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { HeaderAction } from '#ui/display/headers/header-action';

const naoContinuou = (erro?: unknown) => `Não foi possível continuar agora. ${oQueFazer(erro)}`;

/**
 * Base of the forms that lead into an account. They send by `enviar` or `gravar`: `EnvioUnico` is for
 * members who are logged in, whom it tells later what came of it.
 */
@Directive()
export abstract class FormularioDeConta extends BaseFormPage {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly authService = inject(AuthService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** Something is missing, or wrong. */
  readonly incompleto = computed(() => acompanhar(this.form).invalid);
  /** A request runs: the button shows it, and another tap sends nothing. */
  readonly enviando = signal(false);
  /** What went wrong with the whole form, where no field and no general window says it. */
  protected readonly falha = signal('');
  /** The insurer's builds have no general window for failures and refusals. */
  protected readonly semJanelaDeErro: boolean = ehSeguradora();
  /** For the header of pages that send a code to a registered contact. The insurers' pages offer other ways. */
  protected readonly faleConosco: HeaderAction[] = ehSeguradora()
    ? []
    : [{ icon: 'fal fa-question-circle', fn: () => this.navegacaoService.avancar('/sac') }];

  /** What the member reads of a refusal without words, where it can only mean a wrong password. */
  protected get senhaErrada(): string | undefined {
    return undefined;
  }

  /** Also what the page itself has found wrong between two values. */
  protected override soltarRecusas(mudou: boolean): void {
    super.soltarRecusas(mudou);
    if (!mudou) return;
    for (const campo of Object.values(this.form.controls)) {
      if (campo.invalid) campo.updateValueAndValidity();
    }
  }

  /**
   * Sends, unless a request runs. Refusals stand on the fields they name before `aoResponder` gets the
   * answer, whatever it holds. Whoever leaves the page meanwhile hears no more of it. Another code can be
   * asked for beside the form: such a request has an `ocupado` of its own.
   */
  protected async enviar<T extends ApiResponse | null>(
    pedido: Observable<T>,
    aoResponder: (resposta: T) => unknown,
    semResposta?: string,
    ocupado = this.enviando,
  ): Promise<void> {
    if (ocupado()) return;
    ocupado.set(true);
    this.falha.set('');
    const semFalha = pedido.pipe(
      takeUntilDestroyed(this.destroyRef),
      catchError((erro: unknown) => {
        console.warn(erro);
        const recusa = recusaDe(erro);
        if (recusa) this.mostrarRecusa(recusa);
        else if (this.semJanelaDeErro) {
          const { status } = erro as Partial<HttpErrorResponse>;
          const recusada = (status === 400 || status === 401) && this.senhaErrada;
          this.falha.set(motivoDaFalha(erro) || recusada || semResposta || naoContinuou(erro));
        }
        return EMPTY;
      }),
    );
    try {
      const resposta = await lastValueFrom(semFalha, { defaultValue: undefined });
      if (resposta === undefined) return;
      if (resposta) this.mostrarRecusa(resposta);
      await aoResponder(resposta);
    } finally {
      ocupado.set(false);
    }
  }

  /** Takes over what the back end has found of the person, but not in place of what it leaves out. */
  protected guardarEncontrado(encontrado: Usuario | null | undefined): void {
    if (!encontrado) return;
    const digitado = this.authService.currentUserValue?.usuario;
    this.authService.setUsuarioValues(atualizarUsuario(digitado, encontrado));
  }

  /** For what the page can't go on without: an answer that brings nothing has failed. */
  protected perguntar<T>(
    pedido: Observable<ApiResponse<T>>,
    aoResponder: (dados: NonNullable<T>) => unknown,
  ): Promise<void> {
    return this.enviar<ApiResponse<T> | null>(pedido, (resposta) => {
      if (resposta?.data) return aoResponder(resposta.data);
      if (!resposta?.hasNotifications) this.falha.set(naoContinuou());
      return undefined;
    });
  }

  /** For what the back end accepts or refuses: `aoAceitar` runs only once it has accepted. */
  protected gravar<T extends ApiResponse | null>(
    pedido: Observable<T>,
    aoAceitar: (resposta: T) => unknown,
  ): Promise<void> {
    return this.enviar(pedido, (resposta) => {
      if (escritaAceita(resposta)) return aoAceitar(resposta);
      // A refusal without words.
      if (!resposta?.hasNotifications) this.falha.set(naoContinuou());
      return undefined;
    });
  }

  protected mostrarRecusa(resposta: ApiResponse): void {
    if (!resposta.hasNotifications) return;
    this.checkFieldsNotifications(resposta);
    const campos = Object.keys(resposta.notifications ?? {});
    if (campos.some((campo) => this.temCampoNaTela(campo))) return;
    if (resposta.mensagem && !this.semJanelaDeErro) return;
    this.falha.set(this.textoDaRecusa(resposta));
  }

  protected textoDaRecusa(resposta: ApiResponse): string {
    const motivo = textoDeHtml(new EscritaRecusada(resposta).message);
    return motivo || this.senhaErrada || naoContinuou();
  }
}
