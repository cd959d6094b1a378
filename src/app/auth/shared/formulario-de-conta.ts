import type { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Directive, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, type Observable, Subject, catchError, lastValueFrom, takeUntil } from 'rxjs';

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
import { travarDurante } from '#ui/controls/base-form-page/travar-durante';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { HeaderAction } from '#ui/display/headers/header-action';

const naoContinuou = (erro?: unknown) => `Não foi possível continuar agora. ${oQueFazer(erro)}`;

/**
 * Base of the forms for log-in, sign-up and password. They send by `enviar` or `gravar`. `EnvioUnico` is only
 * for logged-in members: it reports the result after they have left the page. The form is locked while it is
 * being sent.
 */
@Directive()
export abstract class FormularioDeConta extends BaseFormPage {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly authService = inject(AuthService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** A field is empty or invalid. */
  readonly incompleto = computed(() => acompanhar(this.form).invalid);
  /** A request runs: the button shows it, and another tap sends nothing. */
  readonly enviando = signal(false);
  /** An error of the whole form that neither a field nor the general error window shows. */
  protected readonly falha = signal('');
  private readonly desistencia = new Subject<void>();
  /** The insurer's builds have no general window for failures and refusals. */
  protected readonly semJanelaDeErro: boolean = ehSeguradora();
  /** For the header of pages that send a code to a registered contact. The insurers' pages offer other ways. */
  protected readonly faleConosco: HeaderAction[] = ehSeguradora()
    ? []
    : [{ icon: 'fal fa-question-circle', fn: () => this.navegacaoService.avancar('/sac') }];

  constructor() {
    super();
    travarDurante(this.enviando);
  }

  /** The message for a refusal without a text, on pages where it can only mean a wrong password. */
  protected get senhaErrada(): string | undefined {
    return undefined;
  }

  /** Also removes the errors that the page itself has set by comparing two fields. */
  protected override soltarRecusas(mudou: boolean): void {
    super.soltarRecusas(mudou);
    if (!mudou) return;
    for (const campo of Object.values(this.form.controls)) {
      if (campo.invalid) campo.updateValueAndValidity();
    }
  }

  /**
   * Sends the request, unless another one is running. Errors and refusals are shown here. `aoResponder` gets
   * every answer with a successful status, also one that contains a refusal. If the member leaves the page, the
   * request is dropped. A request for another code may run beside the form: pass it an `ocupado` of its own.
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
      takeUntil(this.desistencia),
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

  /**
   * Drops the running requests. For pages with several steps, when the member goes one step back: an answer would
   * open the next page.
   */
  protected desistir(): void {
    this.desistencia.next();
  }

  /** Stores what the back end knows of the person. What it leaves out stays as the member has typed it. */
  protected guardarEncontrado(encontrado: Usuario | null | undefined): void {
    if (!encontrado) return;
    const digitado = this.authService.currentUserValue?.usuario;
    this.authService.setUsuarioValues(atualizarUsuario(digitado, encontrado));
  }

  /** For data that the page needs to go on: an answer without `data` is an error. */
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

  /** For requests that the back end accepts or refuses: `aoAceitar` is called only after it has accepted. */
  protected gravar<T extends ApiResponse | null>(
    pedido: Observable<T>,
    aoAceitar: (resposta: T) => unknown,
  ): Promise<void> {
    return this.enviar(pedido, (resposta) => {
      if (escritaAceita(resposta)) return aoAceitar(resposta);
      // The refusal brings no text to show.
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
