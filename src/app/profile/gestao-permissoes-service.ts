import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';
import type { DadosSegurado } from '../products/dados-segurado';

/** What somebody of the family shares with the member, or offers to share. */
export interface PermissoesRecebidas {
  permissionFrom: { document: string; name: string; segment?: string };
}

export interface StatusTermoPermissoes {
  /** 1: accepted. */
  status?: number | null;
  acceptedAt?: string | null;
}

/** Somebody of the family, and whether the member may use a feature in that person's name. */
export interface PacientePermitido {
  dadoSegurado: {
    segurado: {
      nomePlano: string;
      pessoa: { nome: string; cpf: string; permissionGranted: boolean };
    };
  };
}

type Resposta<T> = Observable<ApiResponse<T | null>>;

/** Families with the insurer's health plan share with each other what they may use of it. */
@Service()
export class GestaoPermissoesService {
  private readonly http = inject(HttpClient);

  GetPacientes(funcionalidade: string): Resposta<{ dadosSegurados?: PacientePermitido[] }> {
    return this.ler(`pacientes/${funcionalidade}`, true, true);
  }

  GetPermissoesRecebidasStatus(
    contrato: string,
    codigoFamilia: string,
    status: 'PENDING' | 'ACCEPTED',
    produto = 'saude',
    hideError = true,
    hideLoading = true,
  ): Resposta<PermissoesRecebidas[]> {
    const caminho = ['recebidas', produto, contrato, codigoFamilia, status].join('/');
    return this.ler(`obter-permissoes/${caminho}`, hideLoading, hideError);
  }

  GetTermoStatus(hideError = true, hideLoading = true): Resposta<StatusTermoPermissoes> {
    return this.ler('termo/status', hideLoading, hideError);
  }

  /** The member, and whoever lets the member see the card. */
  getDadosSeguradosGestaoPermissao(
    hideLoading = true,
    hideError = true,
  ): Resposta<DadosSegurado[]> {
    return this.ler('dadossegurados', hideLoading, hideError);
  }

  private ler<T>(caminho: string, hideLoading: boolean, hideError: boolean): Resposta<T> {
    return this.http.get<ApiResponse<T | null>>(
      `${environment.apiUrl}Produto/dezeviz/gestao-permissao/${caminho}`,
      { headers: semAvisos(hideLoading, hideError) },
    );
  }
}
