import { Service, inject, signal } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import type { Secao } from '#core/models/secao';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { itensDe } from '../../shared/itens-de';

export interface CidadeVestra {
  codigo: number | string;
  nome?: string;
  uf?: string;
  latitude?: number | string;
  longitude?: number | string;
}

/** A cooperative, with the street address of its head office. */
export interface UnidadeVestra {
  nome: string;
  url?: string | null;
  endereco?: {
    logradouro?: string;
    numero?: string;
    bairro?: string;
    cep?: string;
    contatos?: { ddd: string; numero: string }[] | null;
  } | null;
}

/** Finds the cooperatives that are nearest to a city. */
@Service()
export class VestraMaisProximaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly api = inject(ApiService).emSilencio;
  private readonly url = 'VestraMaisProxima/';

  /** The city that the member chose on the search page, for the page that opened it. */
  readonly cidade = signal<CidadeVestra | undefined>(undefined);

  constructor() {
    aoEncerrarSessao(() => this.cidade.set(undefined));
  }

  escolher(cidade: CidadeVestra): void {
    this.cidade.set(cidade);
    void this.armazenamento.set('vestraMaisProxima', cidade);
  }

  buscar(termo: string): Observable<CidadeVestra[]> {
    return this.listar(`buscarcidades/${segmentos(termo)}`);
  }

  buscarVestras({
    codigo,
    latitude = '',
    longitude = '',
  }: CidadeVestra): Observable<UnidadeVestra[]> {
    return this.listar(`buscarVestraProxima/${segmentos(codigo)}`, {
      latitude,
      longitude,
    });
  }

  /** The CMS sections through which members can open a feature at present. */
  getStatusFuncionalidade(idFuncionalidade: number): Resposta<Secao[]> {
    return this.api.ler('cms/plano-saude/secoes/ativos', { params: { idFuncionalidade } });
  }

  private listar<T>(caminho: string, params = {}): Observable<T[]> {
    return itensDe(this.api.ler<T[] | null>(this.url + caminho, { params }));
  }
}
