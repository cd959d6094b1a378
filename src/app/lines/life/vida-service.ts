/*
 * Fetches a member's life policies and what belongs to them, such as card images, details,
 * certificates and claim receipts, and sends changed registration data. The list of policies comes
 * first in practice, since its entries carry the `proposta`, `certificado` and `grupo` that other
 * calls take. In the same way, a receipt's `nrSinistro` leads to its PDF. Lists and documents read
 * with `lerDoCache` may be answered from the cache, so they can lag behind the back end.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { MUDA_SOZINHO } from '#core/http/cache-service';
import type { AtualizacaoVida, SeguradoVida } from '../pension/dados-cadastrais';
import type { DetalheApoliceVida, FiltroPaginado, ReciboSinistro } from './vida';

/**
 * In seconds: 24 × 60 × 60 = 86,400.
 */
const UM_DIA = 86_400;

export interface ApoliceVida {
  numero: string;
  nomeProdutos: string;
  proposta: string;
  certificado: string;
  /** The calls for registration data take this as the proposal number. */
  grupo?: string;
  status?: string;
}

/** The insurer's life line. */
@Service()
export class VidaService {
  private readonly api = inject(ApiService);

  /** Both sides of a policy's card, in Base64. */
  getCarteiraVidaBase64(
    corpo: Record<'certificate' | 'contract' | 'lifePolicy', string>,
  ): Resposta<{ front: string; back: string }> {
    return this.api.consultar('Produto/dezeviz/vida/apolice-carteira', corpo);
  }

  getApolices(): Resposta<ApoliceVida[]> {
    // `ehSeguradora()` fills both flags, so in an insurer's app neither loading nor errors are
    // shown for this call, and elsewhere both are.
    return this.api.lerDoCache('Produto/dezeviz/vida/apolices', {
      headers: semAvisos(ehSeguradora(), ehSeguradora()),
      segundos: UM_DIA,
    });
  }

  getDadosCadastraisVida(
    cpf: string,
    grupo: string,
  ): Resposta<{ dadosPrincipais?: SeguradoVida[] | null }> {
    // The order is fixed: the CPF comes before the group in the path. `ApoliceVida.grupo` is
    // optional, so callers must make sure that they have one.
    return this.api.ler(`Produto/dezeviz/vida/dadosCadastrais/${segmentos(cpf, grupo)}`, {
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
    // `URLSearchParams` escapes the values, so a proposal "12/3" is sent as `proposta=12%2F3` and
    // can't break the query.
    return this.api.ler(
      `Produto/dezeviz/vida/apolice-detalhe?${new URLSearchParams({ apolice, proposta })}`,
    );
  }

  getCertificadoVida(certificado: string): Resposta<{ url?: string }> {
    return this.api.ler(`Produto/dezeviz/vida/apolice/${segmentos(certificado)}/certificado`);
  }

  getLinkTelemedicinaVida(): Resposta<{ link?: string }> {
    return this.api.ler('Produto/dezeviz/vida/atendimento/telemedicina', {
      headers: semAvisos(false),
    });
  }

  getCids(filtro: FiltroPaginado): Resposta<{ codigo: string; nome: string }[]> {
    return this.api.consultar('Produto/dezeviz/vida/cids', filtro);
  }

  getProfissoes(filtro: FiltroPaginado): Resposta<{ descricao: string }[]> {
    return this.api.consultar('Produto/dezeviz/vida/profissoes', filtro);
  }

  getReciboSinistros(cpf: string): Resposta<ReciboSinistro[]> {
    // `grupo` is a cache option here and has nothing to do with the `grupo` of a policy.
    return this.api.lerDoCache(`produto/dezeviz/vida/reciboSinistros/${segmentos(cpf)}`, {
      grupo: MUDA_SOZINHO,
      headers: semAvisos(false),
    });
  }

  /**
   * Takes text only, while `ReciboSinistro.nrSinistro` may be a number: convert it first.
   */
  getPdfReciboSinistro(nrSinistro: string): Resposta<{ nmArquivoBase64?: string }> {
    return this.api.emSilencio.lerDoCache(
      `produto/dezeviz/vida/PdfReciboSinistroVida/${segmentos(nrSinistro)}`,
    );
  }

  getTelefoneOuvidoria(): Resposta<string> {
    return this.api.lerDoCache('Produto/dezeviz/saude/autorizacoes/telefones/atendimento');
  }
}
