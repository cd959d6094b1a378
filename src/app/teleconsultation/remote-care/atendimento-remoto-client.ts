import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { CacheService } from '../../core/http/cache-service';
import { semAvisos } from '../../core/http/cabecalhos';
import type { Secao } from '../../core/models/secao';
import type {
  AtendimentoFichaClinica,
  CategoriaAtendimentoRemoto,
  DocumentoFichaClinica,
  PacienteAtendimentoRemoto,
} from './atendimento-remoto';

type Resposta<T> = Observable<ApiResponse<T | null>>;

const SAUDE = 'Produto/dezeviz/saude/';
const REMOTO = `${SAUDE}atendimento-remoto`;
const UM_DIA = 86_400;

/** The calls of the insurer's care at a distance. */
@Service()
export class AtendimentoRemotoClient {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  getAtendimentoRemotoSaude(hideLoading = false): Resposta<CategoriaAtendimentoRemoto[]> {
    return this.guardado(`${REMOTO}?cpf=`, semAvisos(hideLoading, false));
  }

  /** Without a patient the back end decides for whom. `chatFleury` asks for the partner's support. */
  getLinkProgramaAtendimentoRemotoSaude(
    programa: number,
    paciente?: PacienteAtendimentoRemoto,
    chatFleury = false,
  ): Resposta<string> {
    return this.http.post<ApiResponse<string>>(
      url(`${REMOTO}/programas/${programa}`),
      paciente ?? null,
      { params: { chatFleury } },
    );
  }

  getPacientesAtendimentoRemotoSaude(programa: number): Resposta<PacienteAtendimentoRemoto[]> {
    return this.guardado(`${REMOTO}/programas/${programa}/pacientes`);
  }

  GetHistoricoAtendimentosPAFleury(): Resposta<AtendimentoFichaClinica[]> {
    return this.http.get<ApiResponse<AtendimentoFichaClinica[]>>(url(`${REMOTO}/ficha-clinica`));
  }

  GetLinkDownloadAtendimentoPAFleury(chave: string): Resposta<{ url_download: string }> {
    return this.http.get<ApiResponse<{ url_download: string }>>(
      url(`${REMOTO}/ficha-clinica/download`),
      { params: { chave } },
    );
  }

  GetLinkDownloadTodosAtendimentoPAFleury(
    documentos: DocumentoFichaClinica[],
  ): Resposta<DocumentoFichaClinica[]> {
    return this.http.post<ApiResponse<DocumentoFichaClinica[]>>(
      url(`${REMOTO}/ficha-clinica/download-todos`),
      documentos,
    );
  }

  /** `data` is true for members whose employer has an emergency care of its own. */
  verificarClienteNorvik(): Resposta<boolean> {
    return this.guardado(`${SAUDE}verificar-cliente-norvik`, semAvisos(false), UM_DIA);
  }

  /** `data` is true for members whose care is organised by a hospital. */
  verificarClienteHospitalar(): Resposta<boolean> {
    return this.guardado(`${SAUDE}verificar-cliente-hospitalar`, semAvisos(false));
  }

  /** The section whose slides explain the health team. */
  obterEquipeSaudeSecao(): Resposta<Secao> {
    return this.guardado('Cms/onboarding-dinamico/secao-jornada-equipe-saude-aps');
  }

  private guardado<T>(
    caminho: string,
    headers?: Record<string, string>,
    ttl?: number,
  ): Resposta<T> {
    const pedido = this.http.get<ApiResponse<T>>(url(caminho), { headers });
    return this.cache.loadFromObservable(url(caminho), pedido, undefined, ttl);
  }
}

function url(caminho: string): string {
  return environment.apiUrl + caminho;
}
