/*
 * Builds the addresses, query parameters and notice headers for an insurer's health authorisations
 * and hands them to ApiService. Reads go through `ler`, or through `lerGuardado` when the answer
 * may come from the cache, and requests with a body go through `enviar`. The address made by
 * `endereco` doubles as the cache key, so code that reads a cached answer and code that removes it
 * must build it from the same parts. The service itself keeps no answers.
 */
import { Service, inject } from '@angular/core';

import { environment } from '../core/config/environment';
import { ApiService, type Resposta } from '../core/http/api-service';
import { semAvisos } from '../core/http/cabecalhos';
import { CacheService } from '../core/http/cache-service';
import type { SituacaoAutorizacao } from '../core/models/situacao-autorizacao';
import type {
  AlertaAutorizacao,
  AutorizacaoComplementar,
  AutorizacaoDezeviZaude,
  CartaNegativaAutorizacao,
  DetalheAutorizacao,
  EnvioDeDocumentos,
  FiltroAutorizacaoDezeviZaude,
  ProcedimentoDezeviZaude,
} from './autorizacao-dezevi-zaude';
import type {
  EspecialidadeAutorizacao,
  FiltroPrestadoresAutorizacao,
  OpcaoAutorizacao,
  PrestadorAutorizacao,
  SolicitacaoAutorizacao,
  TipoAtendimentoAutorizacao,
} from './solicitacao-autorizacao';

/** The authorisations of the insurer's health members. */
@Service()
export class SaudeSeguradoraAutorizacaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  /**
   * `apiUrl` is joined on directly, so it must end in a slash. This base has none at its end:
   * `endereco` inserts the slashes, while a path given to `enviar` has to start with its own.
   */
  private readonly url = `${environment.apiUrl}Produto/dezeviz/saude/autorizacoes`;

  getSituacoes(hideLoading = false): Resposta<SituacaoAutorizacao[]> {
    // This path lies outside the authorisations base, so it bypasses `ler` and `endereco`. Errors
    // are never hidden here, only the loading notice can be.
    return this.api.ler('Cms/dezeviz/saude/autorizacao/situacoes', {
      headers: semAvisos(hideLoading, false),
    });
  }

  getAutorizacoes(
    filtro: FiltroAutorizacaoDezeviZaude,
    hideLoading = false,
    hideError = false,
  ): Resposta<AutorizacaoDezeviZaude[]> {
    // The empty path posts the filter to the base address itself.
    return this.enviar('POST', '', filtro, hideLoading, hideError);
  }

  /** The member refuses an order that waits for approval. */
  cancelarAutorizacao(
    numero: string,
    cpf: string,
    hideError = false,
    hideLoading = false,
  ): Resposta<boolean> {
    // The two flags come in the opposite order from `getAutorizacoes`: hideError first. Both are
    // booleans, so the compiler doesn't notice a caller that swaps them.
    return this.ler(['cancelar', numero], hideLoading, { cpfSelecionado: cpf }, hideError);
  }

  getAutorizacao(
    numero: string,
    cpf?: string,
    hideLoading = false,
  ): Resposta<AutorizacaoDezeviZaude> {
    // A missing or empty CPF leaves the parameter out altogether instead of sending it blank.
    return this.ler([numero], hideLoading, cpf ? { cpf } : {});
  }

  deleteAutorizacao(numero: string): Resposta<unknown> {
    return this.api.apagar(this.endereco([numero]));
  }

  /**
   * Loading is hidden unless the caller asks for it, the reverse of `getAutorizacao`.
   */
  getDetalheAutorizacao(numero: string, hideLoading = true): Resposta<DetalheAutorizacao> {
    return this.ler(['detalhe', numero], hideLoading);
  }

  getProcedimentos(
    numero: string,
    hideLoading = true,
  ): Resposta<{ itensProcedimento?: ProcedimentoDezeviZaude[] | null }> {
    // The answer is cached per order number, so a change to the order must be followed by
    // `esquecerProcedimentos`, or the old procedures can come back.
    return this.lerGuardado(['procedimentos', numero], hideLoading);
  }

  /** After the order has changed. */
  esquecerProcedimentos(numero: string): Promise<void> {
    // These parts must stay equal to those in `getProcedimentos`; otherwise another key is removed
    // and the stale entry remains.
    return this.cache.remove(this.endereco(['procedimentos', numero]));
  }

  getCartaNegativaAutorizacoes(numero: string): Resposta<CartaNegativaAutorizacao> {
    // Hides the loading notice but still lets errors show, since `ler` defaults hideError to
    // false.
    return this.ler(['carta-negativa', numero], true);
  }

  getAutorizacoesComplementares(
    numero: string,
    hideLoading = false,
  ): Resposta<AutorizacaoComplementar[]> {
    return this.ler([numero, 'complementares'], hideLoading);
  }

  getAutorizacaoComplementar(
    numero: string,
    id: string,
    hideLoading = false,
  ): Resposta<AutorizacaoComplementar> {
    return this.ler([numero, 'complementares', id], hideLoading);
  }

  postAutorizacao(
    solicitacao: SolicitacaoAutorizacao,
    hideLoading = false,
  ): Resposta<{ protocolo: string }> {
    return this.enviar('POST', '/solicitacoes', solicitacao, hideLoading);
  }

  putAnexarDocumentoAutorizacao(envio: EnvioDeDocumentos, hideLoading = false): Resposta<boolean> {
    return this.enviar('PUT', '/envioDocumento', envio, hideLoading);
  }

  getAlertaAutorizacao(): Resposta<AlertaAutorizacao> {
    return this.lerGuardado(['alertas', 'autorizacoes']);
  }

  getTiposAtendimento(hideLoading = false): Resposta<TipoAtendimentoAutorizacao[]> {
    return this.lerGuardado(['tiposatendimento'], hideLoading);
  }

  getTiposMedicamento(): Resposta<OpcaoAutorizacao[]> {
    return this.lerGuardado(['tiposmedicamento']);
  }

  getTiposSolicitacao(): Resposta<OpcaoAutorizacao[]> {
    return this.lerGuardado(['tipossolicitacao']);
  }

  getFabricantes(): Resposta<OpcaoAutorizacao[]> {
    return this.lerGuardado(['fabricantes']);
  }

  getConselhos(
    codigoTipoAtendimento: string,
    codigoCboEspecialidade?: string | null,
  ): Resposta<OpcaoAutorizacao[]> {
    // Spreading null, undefined or '' adds no property, so without a specialty only
    // codigoTipoAtendimento is sent. The answer depends on query parameters, which are not part of
    // a `lerGuardado` key, so it is read without the cache.
    return this.ler(['conselhos'], false, {
      codigoTipoAtendimento,
      ...(codigoCboEspecialidade && { codigoCboEspecialidade }),
    });
  }

  getEspecialidades(codigoPlano: string): Resposta<EspecialidadeAutorizacao[]> {
    // The plan code is part of the path and therefore of the cache key, which keeps the
    // specialties of two plans apart.
    return this.lerGuardado(['especialidades', codigoPlano]);
  }

  getPrestadores(
    filtro: FiltroPrestadoresAutorizacao,
    hideLoading = false,
  ): Resposta<PrestadorAutorizacao[]> {
    return this.enviar('POST', '/prestadores/', filtro, hideLoading);
  }

  getLinkOuvidora(): Resposta<string> {
    return this.lerGuardado(['links', 'ouvidoria']);
  }

  private endereco(partes: string[]): string {
    // Each part is encoded on its own, so a slash inside a value can't open a new segment:
    // ['detalhe', '12/3'] ends in /detalhe/12%2F3.
    return [this.url, ...partes.map(encodeURIComponent)].join('/');
  }

  private ler<T>(
    partes: string[],
    hideLoading: boolean,
    params: Record<string, string> = {},
    hideError = false,
  ): Resposta<T> {
    return this.api.ler(this.endereco(partes), {
      params,
      headers: semAvisos(hideLoading, hideError),
    });
  }

  /**
   * Takes no query parameters because the key holds only the path; two reads that differed just in
   * parameters would share one entry.
   */
  private lerGuardado<T>(partes: string[], hideLoading = false): Resposta<T> {
    return this.cache.loadFromObservable(this.endereco(partes), this.ler<T>(partes, hideLoading));
  }

  private enviar<T>(
    metodo: 'POST' | 'PUT',
    caminho: string,
    body: object,
    hideLoading: boolean,
    hideError = false,
  ): Resposta<T> {
    // The path is appended without encoding, so it should hold fixed text only; variable values
    // belong in the body.
    return this.api.pedir(metodo, this.url + caminho, {
      body,
      headers: semAvisos(hideLoading, hideError),
    });
  }
}
