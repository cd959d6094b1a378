import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, forkJoin, tap } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { dadosSeHouver } from '../core/http/dados-da-resposta';

export interface EnderecoDto {
  /** Empty for a new one. */
  id: string | number;
  cep: string;
  logradouro: string;
  numero: string;
  complemento?: string;
  bairro: string;
  cidade: string;
  estado: string;
  tiposEndereco: number[];
  tiposCorrespondencia: number[];
}

export interface EnderecoCadastral extends EnderecoDto {
  titulo: string;
  /** The names of `tiposCorrespondencia`. */
  correspondencia?: string[];
}

/** Names by their numbers. */
export type TabelaDeTipos = Record<string, string>;

const CAMINHO = 'Configuracao/enderecos/v2';

/** The member's addresses, and what is sent to each. */
@Service()
export class EnderecoService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  obterEnderecos(): Observable<ApiResponse<EnderecoCadastral[] | null>> {
    return this.ler('');
  }

  /** The list that is kept on the phone goes, or it would hide the change for an hour. */
  ajustarEndereco(
    endereco: EnderecoDto,
  ): Observable<ApiResponse<{ numeroProtocolo?: string } | null>> {
    return this.http
      .post<ApiResponse<{ numeroProtocolo?: string } | null>>(
        environment.apiUrl + CAMINHO,
        endereco,
      )
      .pipe(tap(() => void this.cache.remove(environment.apiUrl + CAMINHO)));
  }

  obterTiposEndereco(): Observable<ApiResponse<TabelaDeTipos | null>> {
    return this.ler('/tipos-endereco');
  }

  obterTiposCorrespondencia(): Observable<ApiResponse<TabelaDeTipos | null>> {
    return this.ler('/tipos-correspondencia');
  }

  buscarCEP(cep: string): Observable<ApiResponse<Partial<EnderecoDto> | null>> {
    return this.ler(`/busca/${cep}`);
  }

  obterEnderecoCompleto() {
    return forkJoin({
      enderecos: dadosSeHouver(this.obterEnderecos()),
      tiposEndereco: dadosSeHouver(this.obterTiposEndereco()),
      tiposCorrespondencia: dadosSeHouver(this.obterTiposCorrespondencia()),
    });
  }

  private ler<T>(caminho: string): Observable<ApiResponse<T>> {
    const url = environment.apiUrl + CAMINHO + caminho;
    return this.cache.loadFromObservable(url, this.http.get<ApiResponse<T>>(url));
  }
}
