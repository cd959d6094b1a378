import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService } from '../../core/http/api-service';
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
  private readonly api = inject(ApiService);

  beneficiarioAcessoLumio(carteira: string) {
    return this.api.semEnvelope.ler<{ permiteAcessoProgramaLumio?: boolean }>(
      url(`termo/beneficiarioAcessoLumio/${carteira}`),
    );
  }

  /** "S" for those who take part. */
  postParticipaProgramaLumio(corpo: { carteira: string; noPessoa: string }): Observable<string> {
    return this.api.lerTexto(url('glicosimetro/participaProgramaLumio'), {
      body: JSON.stringify(corpo),
      headers: { 'Content-Type': 'text/plain; charset=utf-8' },
    });
  }

  /** Here `cdPaciente` is the card number. It fails for a new patient, which is no news to show. */
  buscaCodigoPaciente(corpo: { cdPaciente: string; noPaciente: string }) {
    return this.api.semEnvelope.enviar<{ nrPaciente: number }>(
      url('glicosimetro/getCodigoPaciente'),
      corpo,
      { headers: semAvisos(false) },
    );
  }

  /** Of the selected person. */
  buscarContrato() {
    return this.api.ler<DadosCadastraisDoPrograma>(url('glicosimetro/dados-cadastrais'), {
      context: daPessoa(),
    });
  }

  getTextoTermo() {
    return this.api.semEnvelope.ler<TextoTermo>(url('termo/getTextoTermo'));
  }

  getTermoConsentimentoValido(corpo: { cdPaciente: number }) {
    return this.api.semEnvelope.enviar<TermoResponse | null>(
      url('termo/getTermoConsentimentoValido'),
      corpo,
    );
  }

  gravarTermoConsentimento(corpo: { cdAtendimento: 0; cdPaciente: number; cdUsuarioMV: string }) {
    return this.api.semEnvelope.enviar<TermoResponse | null>(
      url('termo/gravarTermoConsentimento'),
      corpo,
      { headers: semAvisos(false) },
    );
  }

  cancelarTermoConsentimento(corpo: { cdPaciente: number }) {
    return this.api.semEnvelope.enviar<TermoResponse | null>(
      url('termo/cancelarTermoConsentimento'),
      corpo,
      { headers: semAvisos(false) },
    );
  }

  postCriaAtendimentoMv(corpo: CriaAtendimentoMvRequest) {
    return this.api.semEnvelope.enviar<{ Valido?: string; TxMensagem?: string } | null>(
      url('glicosimetro/criaAtendimentoMv'),
      corpo,
      { headers: semAvisos(false) },
    );
  }

  postPesquisaAtendimentoSistemaMv(corpo: object) {
    return this.api.semEnvelope.enviar<unknown>(
      url('glicosimetro/pesquisaAtendimentoSistemaMv'),
      corpo,
    );
  }

  buscaSinaisVitais(corpo: BuscaDeSinaisVitais) {
    return this.api.semEnvelope.enviar<{ valido: boolean; sinaisVitais?: SinalVital[] | null }>(
      url('glicosimetro/pesquisaSinaisVitaisPaciente'),
      corpo,
    );
  }
}

function url(caminho: string): string {
  return `produto/${caminho}`;
}
