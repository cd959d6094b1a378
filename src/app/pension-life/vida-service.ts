import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora, environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { ApiService, type Resposta } from '../core/http/api-service';
import { semAvisos } from '../core/http/cabecalhos';
import { CacheService } from '../core/http/cache-service';
import type { AtualizacaoVida, SeguradoVida } from './dados-cadastrais';
import type { DetalheApoliceVida, FiltroPaginado, ReciboSinistro } from './vida';
const UM_DIA = 86_400;

export interface ApoliceVida {
  numero: string;
  nomeProdutos: string;
  proposta: string;
  certificado: string;
  /** The registration's calls take it as the proposal. */
  grupo?: string;
  status?: string;
}

/** The insurer's life line. */
@Service()
export class VidaService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  /** Both faces of a policy's card, as Base64. */
  getCarteiraVidaBase64(
    corpo: Record<'certificate' | 'contract' | 'lifePolicy', string>,
  ): Resposta<{ front: string; back: string }> {
    const url = `${environment.apiUrl}Produto/dezeviz/vida/apolice-carteira`;
    return this.api.enviar(url, corpo);
  }

  getApolices(): Resposta<ApoliceVida[]> {
    const url = `${environment.apiUrl}Produto/dezeviz/vida/apolices`;
    return this.api.lerDoCache(url, {
      headers: semAvisos(ehSeguradora(), ehSeguradora()),
      segundos: UM_DIA,
    });
  }

  getDadosCadastraisVida(
    cpf: string,
    grupo: string,
  ): Resposta<{ dadosPrincipais?: SeguradoVida[] | null }> {
    return this.api.ler(`Produto/dezeviz/vida/dadosCadastrais/${cpf}/${grupo}`, {
      headers: semAvisos(false),
    });
  }

  putDadosCadastraisVida(
    corpo: AtualizacaoVida,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse> {
    return this.api.mudar('Produto/dezeviz/vida/dadosCadastrais', corpo, {
      headers: semAvisos(hideLoading, hideError),
    });
  }

  getDetalheApolice(apolice: string, proposta: string): Resposta<DetalheApoliceVida> {
    return this.ler(
      `Produto/dezeviz/vida/apolice-detalhe?${new URLSearchParams({ apolice, proposta })}`,
    );
  }

  getCertificadoVida(certificado: string): Resposta<{ url?: string }> {
    return this.ler(`Produto/dezeviz/vida/apolice/${encodeURIComponent(certificado)}/certificado`);
  }

  getLinkTelemedicinaVida(): Resposta<{ link?: string }> {
    return this.ler('Produto/dezeviz/vida/atendimento/telemedicina', semAvisos(false));
  }

  getCids(filtro: FiltroPaginado): Resposta<{ codigo: string; nome: string }[]> {
    return this.buscar('cids', filtro);
  }

  getProfissoes(filtro: FiltroPaginado): Resposta<{ descricao: string }[]> {
    return this.buscar('profissoes', filtro);
  }

  getReciboSinistros(cpf: string): Resposta<ReciboSinistro[]> {
    return this.guardado(`produto/dezeviz/vida/reciboSinistros/${cpf}`, semAvisos(false));
  }

  getPdfReciboSinistro(nrSinistro: string): Resposta<{ nmArquivoBase64?: string }> {
    return this.guardado(`produto/dezeviz/vida/PdfReciboSinistroVida/${nrSinistro}`, semAvisos());
  }

  getTelefoneOuvidoria(): Resposta<string> {
    return this.guardado('Produto/dezeviz/saude/autorizacoes/telefones/atendimento');
  }

  private buscar<T>(lista: string, filtro: FiltroPaginado): Resposta<T> {
    return this.api.enviar(`Produto/dezeviz/vida/${lista}`, filtro);
  }

  private guardado<T>(caminho: string, headers?: Record<string, string>): Resposta<T> {
    return this.cache.loadFromObservable(
      environment.apiUrl + caminho,
      this.ler<T>(caminho, headers),
    );
  }

  private ler<T>(caminho: string, headers?: Record<string, string>): Resposta<T> {
    return this.api.ler(caminho, { headers });
  }
}
