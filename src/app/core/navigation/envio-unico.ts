import {
  DestroyRef,
  Injector,
  computed,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import {
  exigirEscritaAceita,
  naoRespondeu,
  respostaAceita,
  textoDaFalha,
} from '#core/http/desfecho';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { AvisoService } from '#core/overlays/aviso-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { PaginaQueEspera } from './pagina-que-espera';

/**
 * Sends something for the member: only one request at a time. After a failure, `falha` holds the text for the
 * page.
 *
 * If the member is on another page when the answer arrives, a toast tells them. This page gets the answer only
 * when they are back on it, and sends nothing else until then. So what it then opens or closes never affects
 * another page.
 *
 *     protected readonly envio = new EnvioUnico('Confira os seus protocolos');
 *
 *     async submit(): Promise<void> {
 *       const resposta = await this.envio.fazer(this.service.enviar(this.form.getRawValue()));
 *       if (resposta && !this.envio.abandonado) await this.navegacaoService.concluir('/protocolos');
 *     }
 *
 *     <generic-header [formulario]="form" [envio]="envio">  asks before the member leaves what is typed, or being sent
 *     @if (envio.falha(); as falha) { <aviso-de-falha>{{ falha }}</aviso-de-falha> }
 *     <button [attr.aria-busy]="envio.enviando()" (click)="onSubmit()">
 *
 * A form sends with `enviarFormulario` of `BaseFormPage`, which shows refusals at the fields that they name.
 * For a list whose records are sent one by one, use `envioPorRegistro`, for bookings `PedidoQueRetem`, and for a
 * tap that only opens something `umaVez` or `ConsultaAoToque`.
 */
export class EnvioUnico {
  private readonly aviso = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly pagina = new PaginaQueEspera();
  private readonly tela = inject(DestroyRef);
  private readonly telaDesatualizada = inject(TelaDesatualizada);

  readonly enviando = signal(false);
  /** The text to show after a failure. Empty if nothing has failed. */
  readonly falha = signal('');
  /**
   * The back end has accepted the request, but the page doesn't know yet, because the member is on another one.
   * Nothing typed there can be lost any more.
   */
  readonly chegou = signal(false);
  /** What the page's header tells a member who wants to leave while something is being sent. */
  readonly avisoAoSair = computed(() =>
    this.enviando() && !this.chegou() ? avisoDeEnvio(this.ondeConferir) : undefined,
  );
  private deixado = false;
  private avisada?: Promise<HTMLIonToastElement>;
  private sempreAvisa = false;
  private readonly ondeConferir: string;
  private readonly semMotivo: string;

  /**
   * `ondeConferir` tells the member where to look if nobody knows whether the request has arrived: "Confira a
   * lista de autorizações".
   */
  constructor(
    ondeConferir: string,
    semMotivo = 'Não foi possível enviar. Tente novamente em instantes.',
  ) {
    this.ondeConferir = ondeConferir;
    this.semMotivo = semMotivo;
  }

  /** For a page that has no place to show `falha`: a toast always shows it. */
  static comAviso(...textos: ConstructorParameters<typeof EnvioUnico>): EnvioUnico {
    const envio = new EnvioUnico(...textos);
    envio.sempreAvisa = true;
    return envio;
  }

  /** The member leaves the page while something is being sent. A toast will tell them the outcome. */
  deixar(): void {
    this.deixado = this.enviando();
  }

  /** The page has closed or is about to close. The answer must not open another page then. */
  get abandonado(): boolean {
    return this.deixado || this.tela.destroyed;
  }

  /**
   * Gives the accepted answer. Undefined after a failure or a refusal, or if another request is still running.
   *
   * Only for requests that the back end confirms with some `data`. An answer without `data` counts as an
   * unknown outcome.
   */
  fazer<T extends ApiResponse>(pedido: Observable<T>): Promise<T | undefined> {
    return this.executar(() => respostaAceita(pedido));
  }

  /** Like `fazer`, for a change whose accepted answer may be empty. */
  gravar<T extends ApiResponse | null>(
    pedido: Observable<T>,
  ): Promise<{ resposta: T } | undefined> {
    return this.executar(async () => ({
      resposta: await firstValueFrom(pedido.pipe(exigirEscritaAceita())),
    }));
  }

  /** Like `fazer`, for something that takes several requests. */
  async executar<T>(trabalho: () => Promise<T>): Promise<T | undefined> {
    if (this.enviando()) return undefined;
    const mesmaSessao = this.fimDeSessao.marcar();
    this.deixado = false;
    this.enviando.set(true);
    this.falha.set('');
    // Close the toast about the last attempt.
    void this.avisada?.then((aviso) => aviso.dismiss());
    this.avisada = undefined;
    const parar = this.pagina.acompanhar();
    const coberta = () => !this.abandonado && this.pagina.deixada;
    const longe = () => this.abandonado || coberta();
    try {
      const resultado = await trabalho();
      this.chegou.set(true);
      // With `comAviso`, a success is too small to be reported on another page, unless the member has left
      // while it was being sent. Failures are always reported.
      if ((this.deixado || (coberta() && !this.sempreAvisa)) && mesmaSessao())
        void this.aviso.confirmar('Tudo certo: o seu envio chegou.', 5000);
      this.telaDesatualizada.esquecer();
      if (longe() && mesmaSessao()) this.telaDesatualizada.avisar();
      if (coberta()) await this.pagina.volta();
      return resultado;
    } catch (erro) {
      this.falha.set(textoDaFalha(erro, this.ondeConferir, this.semMotivo));
      // The text asks the member to check whether the request has arrived. The page where they look may already
      // be open, so load it anew.
      if (mesmaSessao() && naoRespondeu(erro)) {
        this.telaDesatualizada.esquecer();
        this.telaDesatualizada.avisar();
      }
      if (mesmaSessao() && (this.sempreAvisa || longe()))
        this.avisada = this.aviso.manterFalha(this.falha());
      if (coberta()) await this.pagina.volta();
      return undefined;
    } finally {
      parar();
      this.chegou.set(false);
      this.enviando.set(false);
    }
  }
}

/**
 * Gives each record an `EnvioUnico` of its own, by its key: the member can send the next record while the first
 * is on its way. Call this in a field or the constructor.
 *
 *     private readonly envioDe = envioPorRegistro(() => EnvioUnico.comAviso('Confira a lista'));
 *     await this.envioDe(registro.id).gravar(this.service.apagar(registro));
 */
export function envioPorRegistro(criar: () => EnvioUnico): (chave: unknown) => EnvioUnico {
  const injector = inject(Injector);
  const envios = new Map<unknown, EnvioUnico>();
  return (chave) => {
    const envio = envios.get(chave) ?? runInInjectionContext(injector, criar);
    envios.set(chave, envio);
    return envio;
  };
}

function avisoDeEnvio(ondeConferir: string): string {
  return `O envio já começou, e sair da página não o interrompe. ${ondeConferir}.`;
}
