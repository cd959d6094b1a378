import { DestroyRef, computed, inject, signal } from '@angular/core';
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
 * What a page sends for the member: one at a time, and after a failure the words for it. When the member is
 * elsewhere by then, a notice tells them. The page itself gets the answer once they are back on it, and
 * sends nothing until then: what it opens or closes is never another page's.
 *
 *     protected readonly envio = new EnvioUnico('Confira os seus protocolos');
 *
 *     async submit(): Promise<void> {
 *       const resposta = await this.envio.fazer(this.service.enviar(this.form.getRawValue()));
 *       if (resposta && !this.envio.abandonado) await this.navegacaoService.concluir('/protocolos');
 *     }
 *
 *     <generic-header [formulario]="form" [envio]="envio">  asks whoever leaves what is typed, or being sent
 *     @if (envio.falha(); as falha) { <aviso-de-falha>{{ falha }}</aviso-de-falha> }
 *     <button [attr.aria-busy]="envio.enviando()" (click)="onSubmit()">
 *
 * A form sends by `enviarFormulario` of `BaseFormPage`, which puts refusals on the fields they name.
 * What a tap only opens takes `umaVez`, or `ConsultaAoToque`.
 */
export class EnvioUnico {
  private readonly aviso = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly pagina = new PaginaQueEspera();
  private readonly tela = inject(DestroyRef);
  private readonly telaDesatualizada = inject(TelaDesatualizada);

  readonly enviando = signal(false);
  /** Empty while nothing has failed. */
  readonly falha = signal('');
  /** It has been accepted, though the page doesn't know yet: nothing typed there can be lost any more. */
  readonly chegou = signal(false);
  /** What the page's header says to whoever leaves while something is being sent. */
  readonly avisoAoSair = computed(() =>
    this.enviando() && !this.chegou() ? avisoDeEnvio(this.ondeConferir) : undefined,
  );
  private deixado = false;
  private avisada?: Promise<HTMLIonToastElement>;
  private sempreAvisa = false;
  private readonly ondeConferir: string;
  private readonly semMotivo: string;

  /** Where to look when nobody knows whether it has arrived: "Confira a lista de autorizações". */
  constructor(
    ondeConferir: string,
    semMotivo = 'Não foi possível enviar. Tente novamente em instantes.',
  ) {
    this.ondeConferir = ondeConferir;
    this.semMotivo = semMotivo;
  }

  /** For a page without a place for the words, which a notice then always tells. */
  static comAviso(...textos: ConstructorParameters<typeof EnvioUnico>): EnvioUnico {
    const envio = new EnvioUnico(...textos);
    envio.sempreAvisa = true;
    return envio;
  }

  /** The member leaves the page meanwhile, and is told what comes of it. */
  deixar(): void {
    this.deixado = this.enviando();
  }

  /** The page has closed, or is about to: an answer must not lead the member on to another one. */
  get abandonado(): boolean {
    return this.deixado || this.tela.destroyed;
  }

  /**
   * The accepted answer; nothing after a failure or a refusal, or while another is on its way. For what is
   * always confirmed by some `data`: without it nobody knows what became of the request.
   */
  fazer<T extends ApiResponse>(pedido: Observable<T>): Promise<T | undefined> {
    return this.executar(() => respostaAceita(pedido));
  }

  /** The same for a change that may be accepted without a word. */
  gravar<T extends ApiResponse | null>(
    pedido: Observable<T>,
  ): Promise<{ resposta: T } | undefined> {
    return this.executar(async () => ({
      resposta: await firstValueFrom(pedido.pipe(exigirEscritaAceita())),
    }));
  }

  /** The same for what takes several requests. */
  async executar<T>(trabalho: () => Promise<T>): Promise<T | undefined> {
    if (this.enviando()) return undefined;
    const sessao = this.fimDeSessao.encerradas;
    const mesmaSessao = () => sessao === this.fimDeSessao.encerradas;
    this.deixado = false;
    this.enviando.set(true);
    this.falha.set('');
    // Of the attempt before.
    void this.avisada?.then((aviso) => aviso.dismiss());
    this.avisada = undefined;
    const parar = this.pagina.acompanhar();
    const coberta = () => !this.abandonado && this.pagina.deixada;
    const longe = () => this.abandonado || coberta();
    try {
      const resultado = await trabalho();
      this.chegou.set(true);
      // Of small acts, whose page has no place for words, only the failures are news elsewhere.
      if ((this.deixado || (coberta() && !this.sempreAvisa)) && mesmaSessao())
        void this.aviso.confirmar('Tudo certo: o seu envio chegou.', 5000);
      this.telaDesatualizada.esquecer();
      if (longe() && mesmaSessao()) this.telaDesatualizada.avisar();
      if (coberta()) await this.pagina.volta();
      return resultado;
    } catch (erro) {
      this.falha.set(textoDaFalha(erro, this.ondeConferir, this.semMotivo));
      // What is in view, or beneath, is where the words send the member to look.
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

function avisoDeEnvio(ondeConferir: string): string {
  return `O envio já começou, e sair da página não o interrompe. ${ondeConferir}.`;
}
