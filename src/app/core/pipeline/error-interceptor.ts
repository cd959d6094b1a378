import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injector, Service, inject, signal } from '@angular/core';
import { type Observable, catchError, tap, throwError } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { desfechoDesconhecido, motivoDaFalha, recusaDe } from '#core/http/desfecho';
import { ErroAgrupado } from '#core/http/erro-agrupado';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { type Interceptor, TOKEN_ENVIADO, ehLeitura, tokenRecusado } from '#core/http/interceptor';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import type { ModalProps } from '#core/models/modal-props';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import { cpfLogado } from '#core/session/usuario-logado';
import { PlataformaStore } from '#core/settings/plataforma-store';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { semNumeros } from '#core/text/sem-numeros';

const MENSAGEM_PADRAO = 'Por favor, tente novamente e, se o erro<br/> persistir, tente mais tarde.';
/** If the text only said "try again", members would send twice what has already arrived. */
const CAIU = 'A conexão caiu';
const SEM_RESPOSTA = `${CAIU}. Se você estava enviando algo, confira se chegou antes de tentar de novo.`;
const SEM_RELATORIO = 'Nenhuma informação foi encontrada com o critério de seleção estabelecido.';

type Aviso = Partial<ApiResponse>;

/**
 * Shows the member the failures and notifications of the back end that the page doesn't report itself. Several
 * at once share one window. In the insurer's builds it shows nothing, because their pages report everything
 * themselves.
 */
@Service()
export class ErrorInterceptor implements Interceptor {
  private readonly authService = inject(AuthService);
  private readonly falhasAContar = inject(FalhasAContar);
  private readonly injector = inject(Injector);
  private readonly plataformaStore = inject(PlataformaStore);
  private readonly refreshTokenService = inject(RefreshTokenService);

  private readonly erros = new ErroAgrupado();
  private readonly texto = signal('');
  private modalErroCriado = false;

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const pedido = request.clone({ setHeaders: { 'Content-Type': 'application/json' } });
    const resposta = next(pedido).pipe(
      catchError((erro: HttpErrorResponse) => throwError(() => this.semRenovacao(request, erro))),
      tap({ error: anotarCausa }),
    );
    // Any value of this header hides the error, even "false". Services rely on that.
    if (request.headers.get('hideError') || ehSeguradora()) return resposta;
    const leitura = ehLeitura(request);
    const membro = cpfLogado(this.authService.currentUserValue);
    const saiu = () => membro && membro !== cpfLogado(this.authService.currentUserValue);
    return resposta.pipe(
      tap({
        next: (evento) => {
          if (!(evento instanceof HttpResponse) || saiu()) return;
          const { hasNotifications, mensagem, notifications } = (evento.body as Aviso | null) ?? {};
          if (hasNotifications !== true || !mensagem) return;
          this.falhasAContar.anunciar(
            { motivo: mensagem, leitura },
            () => saiu() || this.avisar(mensagem, false, notifications),
          );
        },
        error: (erro: HttpErrorResponse) => {
          if (saiu() || (request.context.get(TOKEN_ENVIADO) === 'a renovar' && tokenRecusado(erro)))
            return;
          // The session is about to end, and the log-out will tell the member.
          if (membro && this.refreshTokenService.acabou(erro)) return;
          const recusa = recusaDe(erro);
          // The refusal only has messages for single fields. They are shown at the fields, as after an accepted
          // answer.
          if (recusa && !recusa.mensagem) return;
          const caiu = !leitura && desfechoDesconhecido(erro);
          const { mensagem, dadosIncorretos } = caiu
            ? { mensagem: SEM_RESPOSTA, dadosIncorretos: false }
            : lerFalha(erro.error as Falha | null);
          this.falhasAContar.anunciar(
            { motivo: caiu ? CAIU : motivoDaFalha(erro), leitura, erro },
            () => saiu() || this.avisar(mensagem, dadosIncorretos),
          );
        },
      }),
    );
  }

  /**
   * Only the renewal of the session got no answer: don't pass on a refusal of the old token, whose text would tell
   * the member to log in again. A read counts as unanswered, so that stored data and those on the screen stay. What
   * was sent counts as turned away for the moment (429): it has not arrived, and may be sent again.
   */
  private semRenovacao(request: HttpRequest<unknown>, erro: HttpErrorResponse): HttpErrorResponse {
    const { context, url } = request;
    const { token } = this.authService.currentUserValue ?? {};
    // While the session is valid, the wellness engine refuses a token of its own: its services then obtain another one.
    const doBemEstar = url.includes('zad-iziro/') && !this.authService.validaToken(token);
    const fica = erro.status !== 401 || context.get(TOKEN_ENVIADO) !== 'antigo' || doBemEstar;
    if (fica || this.refreshTokenService.acabou(erro)) return erro;
    return new HttpErrorResponse({ status: ehLeitura(request) ? 0 : 429, url });
  }

  private avisar(
    mensagem: string,
    dadosIncorretos: boolean,
    notifications?: Aviso['notifications'],
  ): void {
    if (mensagem === SEM_RELATORIO) {
      void this.abrir({
        title: 'Relatório não encontrado',
        imagerUrl: 'assets/img/document-alert.svg',
        description:
          'Você não possui relatórios para o plano e período selecionados. Tente uma nova pesquisa.',
      });
    } else if (dadosIncorretos) {
      const imagerUrl =
        environment.theme === 'dezeviz'
          ? 'assets/svgs/illustration-symbols/dezeviz/document-alert-medium.svg'
          : 'assets/img/document-alert.svg';
      void this.abrir({ title: 'Dados incorretos', imagerUrl, description: mensagem });
    } else {
      this.juntar(mensagem, notifications);
    }
  }

  private juntar(mensagem: string, notifications: Aviso['notifications']): void {
    this.erros.addErro(mensagem);
    this.texto.set(this.erros.toHTML());
    if (this.modalErroCriado) return;
    this.modalErroCriado = true;
    void this.abrir(
      {
        title: notifications?.['tituloModal'] || 'Algo deu errado',
        imagerUrl: notifications?.['iconeModal'] || this.imagemExclamacao(),
        description: this.texto.asReadonly(),
      },
      () => {
        this.erros.limpar();
        this.modalErroCriado = false;
      },
    );
  }

  private async abrir(props: ModalProps, aoFechar?: () => void): Promise<void> {
    try {
      const { ModalService } = await import('#core/overlays/modal-service');
      const comMargem = { imageClasses: ['mt-24', 'mb-16'], ...props };
      await this.injector.get(ModalService).presentModal(comMargem, 'alert', true, aoFechar);
    } catch (erro) {
      console.error(erro);
      aoFechar?.();
    }
  }

  private imagemExclamacao(): string {
    if (this.plataformaStore.is(TipoPlataforma.FaculdadeVestra)) {
      return 'assets/img/exclamacao-circle-orange.svg';
    }
    return imagemDoTema('exclamacao-circle');
  }
}

interface Falha {
  mensagem?: string;
  /** A technical description of the failure. The text for the member follows somewhere after "mensagem:". */
  message?: string;
}

function lerFalha(falha: Falha | null): { mensagem: string; dadosIncorretos: boolean } {
  const { mensagem } = falha ?? {};
  const message = typeof falha?.message === 'string' ? falha.message : '';
  const dadosIncorretos = message.includes('Conexa') && message.includes('422');
  let texto = mensagem;
  if (mensagem && dadosIncorretos) texto = /mensagem:.(.*)/s.exec(message)?.[1];
  else if (!mensagem && message.includes('ERROR-US500')) {
    texto = /mensagem:([^}]*)\}/.exec(message)?.[1];
  }
  return { mensagem: texto || MENSAGEM_PADRAO, dadosIncorretos };
}

/**
 * Logs the cause for developers. To the member, a wrong URL, a bad certificate and a web page in place of an
 * answer all look the same. Refusals with a status are already logged by the browser.
 */
function anotarCausa({ status, message }: HttpErrorResponse): void {
  if (status < 400) console.warn(semNumeros(message));
}
