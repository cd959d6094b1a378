/*
 * Reads the member's home and liability policies and sends changes of the registration data. Most
 * reads go through one cached helper, while the registration is fetched afresh, so that it shows
 * what was last saved. Addresses are built from separate segments, each of them encoded.
 */
import { Service, inject } from '@angular/core';

import { environment } from '../core/config/environment';
import { ApiService, type Resposta } from '../core/http/api-service';
import { semAvisos } from '../core/http/cabecalhos';
import type { Apolice, ApoliceResumo, AssistenciaResidencial } from './apolice';

/**
 * In seconds, as 24 × 60 × 60.
 */
const UM_DIA = 86_400;

/** The insurer's home and liability policies. */
@Service()
export class RamosElementaresService {
  private readonly api = inject(ApiService);

  GetApolices(): Resposta<ApoliceResumo[]> {
    return this.guardado(this.url('apolices'), false, UM_DIA);
  }

  GetApolice(numero: string): Resposta<Apolice> {
    return this.guardado(this.url('apolices', numero));
  }

  GetCarteirasVestra<T = unknown>(): Resposta<T[]> {
    // Outside this line's own path, so the address is written out in full instead of through
    // `url`.
    return this.guardado(`${environment.apiUrl}Produto/vestra/carteiras`);
  }

  GetDadosSolicitacaoAssistenciaResidencial(): Resposta<AssistenciaResidencial> {
    return this.guardado(this.url('assistencial'));
  }

  GetLinkBaixarApolice(
    apolice: string,
    cliente: string,
    hideError = false,
  ): Resposta<{ documento?: { url?: string } }> {
    // Names and values alternate in the path: policy 12 of client 5 gives
    // baixarDocumento/apolice/12/cliente/5.
    const url = this.url('baixarDocumento', 'apolice', apolice, 'cliente', cliente);
    return this.guardado(url, hideError);
  }

  /** The registration that this line keeps of the member. */
  GetDadosBeneficiario<T = unknown>(id: string): Resposta<T> {
    return this.api.ler(this.url('dadosCadastrais', id));
  }

  PutDadosCadastrais<T = unknown>(
    dados: unknown,
    hideLoading = false,
    hideError = false,
  ): Resposta<T> {
    const url = this.url('beneficiario', 'dados-principais');
    const headers = semAvisos(hideLoading, hideError);
    return this.api.enviar(url, dados, { headers });
  }

  /**
   * Without `ttl` the cache gets undefined and its own default applies; only the list of policies
   * asks for a day.
   */
  private guardado<T>(url: string, hideError = false, ttl?: number): Resposta<T> {
    const headers = semAvisos(false, hideError);
    return this.api.lerDoCache(url, { headers, segundos: ttl });
  }

  private url(...segmentos: string[]): string {
    // Encoding segment by segment keeps a slash inside a number from splitting the path: '12/3'
    // becomes '12%2F3'. Pass each part separately, since a ready-made path would have its slashes
    // encoded too.
    const caminho = segmentos.map(encodeURIComponent).join('/');
    return `${environment.apiUrl}Produto/dezeviz/ramos-elementares/${caminho}`;
  }
}
