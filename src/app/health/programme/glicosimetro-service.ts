import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { daPessoa } from '../../core/http/da-pessoa';
import type {
  BuscaDeSinaisVitais,
  CriaAtendimentoMvRequest,
  DadosCadastraisDoPrograma,
  SinalVital,
  TermoResponse,
  TextoTermo,
} from './programa';

/** The patients of the Lumio Bem programme: their consent and their glucose readings. */
@Service()
export class GlicosimetroService {
  private readonly http = inject(HttpClient);

  beneficiarioAcessoLumio(carteira: string) {
    return this.http.get<{ permiteAcessoProgramaLumio?: boolean }>(
      url(`termo/beneficiarioAcessoLumio/${carteira}`),
    );
  }

  /** "S" for those who take part. */
  postParticipaProgramaLumio(corpo: { carteira: string; noPessoa: string }): Observable<string> {
    return this.http.post(url('glicosimetro/participaProgramaLumio'), JSON.stringify(corpo), {
      headers: { 'Content-Type': 'text/plain; charset=utf-8' },
      responseType: 'text',
    });
  }

  /** Here `cdPaciente` is the card number. It fails for a new patient, which is no news to show. */
  buscaCodigoPaciente(corpo: { cdPaciente: string; noPaciente: string }) {
    return this.http.post<{ nrPaciente: number }>(url('glicosimetro/getCodigoPaciente'), corpo, {
      headers: semAvisos(false),
    });
  }

  /** Of the selected person. */
  buscarContrato() {
    return this.http.get<ApiResponse<DadosCadastraisDoPrograma>>(
      url('glicosimetro/dados-cadastrais'),
      { context: daPessoa() },
    );
  }

  getTextoTermo() {
    return this.http.get<TextoTermo>(url('termo/getTextoTermo'));
  }

  getTermoConsentimentoValido(corpo: { cdPaciente: number }) {
    return this.http.post<TermoResponse | null>(url('termo/getTermoConsentimentoValido'), corpo);
  }

  gravarTermoConsentimento(corpo: { cdAtendimento: 0; cdPaciente: number; cdUsuarioMV: string }) {
    return this.http.post<TermoResponse | null>(url('termo/gravarTermoConsentimento'), corpo, {
      headers: semAvisos(false),
    });
  }

  cancelarTermoConsentimento(corpo: { cdPaciente: number }) {
    return this.http.post<TermoResponse | null>(url('termo/cancelarTermoConsentimento'), corpo, {
      headers: semAvisos(false),
    });
  }

  postCriaAtendimentoMv(corpo: CriaAtendimentoMvRequest) {
    return this.http.post<{ Valido?: string; TxMensagem?: string } | null>(
      url('glicosimetro/criaAtendimentoMv'),
      corpo,
      { headers: semAvisos(false) },
    );
  }

  postPesquisaAtendimentoSistemaMv(corpo: object) {
    return this.http.post<unknown>(url('glicosimetro/pesquisaAtendimentoSistemaMv'), corpo);
  }

  buscaSinaisVitais(corpo: BuscaDeSinaisVitais) {
    return this.http.post<{ valido: boolean; sinaisVitais?: SinalVital[] | null }>(
      url('glicosimetro/pesquisaSinaisVitaisPaciente'),
      corpo,
    );
  }
}

function url(caminho: string): string {
  return `${environment.apiUrl}produto/${caminho}`;
}
