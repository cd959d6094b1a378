import { Service, inject } from '@angular/core';
import { map } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { somente } from '#core/http/dados-da-resposta';
import type {
  AnexoFeedbackEnvio,
  AssuntoContato,
  ContatoEmailEnvio,
  TelefonesSac,
} from './atendimento';
import type { CategoriaFaq, PerguntaFaq } from './faq';

/** Questions and answers, the service desk's phone numbers, and messages to the desk. Works without a login. */
@Service()
export class AjudaService {
  private readonly api = inject(ApiService);

  getSac(hideloading = false): Resposta<TelefonesSac> {
    return this.ler('Cms/sac', hideloading);
  }

  getCategoriasFaq(): Resposta<CategoriaFaq[]> {
    return this.ler<CategoriaFaq[]>('Cms/faq/categorias').pipe(
      map(somente(({ descricao }) => descricao)),
    );
  }

  getFaq(categoria: number, chave?: string | null): Resposta<PerguntaFaq[]> {
    return this.ler(
      `Cms/faq/categoria/${categoria}${chave ? `/${encodeURIComponent(chave)}` : ''}`,
    );
  }

  getFeedbackAssuntos(): Resposta<AssuntoContato[]> {
    return this.ler('cms/feedback/assuntos');
  }

  getFeedBackAssuntosByIdContato(idContato: number): Resposta<AssuntoContato[]> {
    return this.ler(`cms/faleconosco/contatos/${idContato}/assuntos`);
  }

  /** No general error window: the form tells the member what became of the message. */
  postFeedback(mensagem: ContatoEmailEnvio): Resposta<boolean> {
    return this.enviar('cms/faleconosco/contatos/enviar-email', mensagem, semAvisos(false));
  }

  postFeedbackDezeviz(mensagem: object): Resposta<unknown> {
    return this.enviar('cms/feedback', mensagem);
  }

  /** No error window: the attachments are sent before the message, and the form reports a failure. */
  postFeedbackAnexo(anexo: AnexoFeedbackEnvio): Resposta<unknown> {
    return this.enviar('cms/feedback/anexos', anexo, semAvisos(false));
  }

  private ler<T>(caminho: string, hideloading = false): Resposta<T> {
    const headers = { tenant: environment.tenant, ...semAvisos(hideloading, false) };
    return this.api.lerDoCache(caminho, { headers });
  }

  private enviar<T>(caminho: string, corpo: object, avisos = semAvisos(false, false)): Resposta<T> {
    return this.api.enviar(caminho, corpo, { headers: { tenant: environment.tenant, ...avisos } });
  }
}
