/*
 * Wraps the back end's calls for consent, patient codes, appointments and glucose readings. It
 * holds no state: the card number or the patient's code comes in with each request, except for the
 * record of the selected person, which is found through the request context.
 * `TransferenciaService` combines that record with the readings it sends, and the chart page reads
 * the vital signs back.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { daPessoa } from '#core/http/da-pessoa';
import { dadosSeHouver, soDados } from '#core/http/dados-da-resposta';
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
    return soDados(
      this.api.ler<{ permiteAcessoProgramaLumio?: boolean }>(
        `produto/termo/beneficiarioAcessoLumio/${segmentos(carteira)}`,
      ),
    );
  }

  /** The answer is "S" if the member takes part in the programme. */
  postParticipaProgramaLumio(corpo: { carteira: string; noPessoa: string }): Observable<string> {
    // The body is serialised here and labelled as plain text, and the answer is read as bare text,
    // so no helper unwraps it.
    return this.api.lerTexto('produto/glicosimetro/participaProgramaLumio', {
      body: JSON.stringify(corpo),
      headers: { 'Content-Type': 'text/plain; charset=utf-8' },
    });
  }

  /** `cdPaciente` is the card number here. No error window: for a new patient the call always fails. */
  buscaCodigoPaciente(corpo: { cdPaciente: string; noPaciente: string }) {
    return dadosSeHouver(
      this.api.consultar<{ nrPaciente: number }>('produto/glicosimetro/getCodigoPaciente', corpo, {
        headers: semAvisos(false),
      }),
    );
  }

  /** The selected person's record. */
  buscarContrato() {
    // No argument names the person: `daPessoa()` puts that in the request's context.
    return this.api.ler<DadosCadastraisDoPrograma>('produto/glicosimetro/dados-cadastrais', {
      context: daPessoa(),
    });
  }

  getTextoTermo() {
    return soDados(this.api.ler<TextoTermo>('produto/termo/getTextoTermo'));
  }

  getTermoConsentimentoValido(corpo: { cdPaciente: number }) {
    return dadosSeHouver(
      this.api.consultar<TermoResponse | null>('produto/termo/getTermoConsentimentoValido', corpo),
    );
  }

  /**
   * The literal type of `cdAtendimento` lets callers pass only 0.
   */
  gravarTermoConsentimento(corpo: { cdAtendimento: 0; cdPaciente: number; cdUsuarioMV: string }) {
    return soDados(
      this.api.enviar<TermoResponse>('produto/termo/gravarTermoConsentimento', corpo, {
        headers: semAvisos(false),
      }),
    );
  }

  cancelarTermoConsentimento(corpo: { cdPaciente: number }) {
    return soDados(
      this.api.enviar<TermoResponse>('produto/termo/cancelarTermoConsentimento', corpo, {
        headers: semAvisos(false),
      }),
    );
  }

  /**
   * A refusal can also arrive as a normal answer, with `Valido` other than "S" or with a text in
   * `TxMensagem`. `TransferenciaService.criaAtendimento` turns those, and failed calls, into the
   * member's message.
   */
  postCriaAtendimentoMv(corpo: CriaAtendimentoMvRequest) {
    return dadosSeHouver(
      this.api.enviar<{ Valido?: string; TxMensagem?: string } | null>(
        'produto/glicosimetro/criaAtendimentoMv',
        corpo,
        { headers: semAvisos(false) },
      ),
    );
  }

  /**
   * The answer is typed `unknown`, so a caller must check its shape before using it.
   */
  postPesquisaAtendimentoSistemaMv(corpo: object) {
    return dadosSeHouver(
      this.api.consultar<unknown>('produto/glicosimetro/pesquisaAtendimentoSistemaMv', corpo),
    );
  }

  /**
   * Returns the response still wrapped: the chart page applies `dadosSeHouver` itself, and treats
   * null, `valido` false and missing `sinaisVitais` alike, as no readings.
   */
  buscaSinaisVitais(corpo: BuscaDeSinaisVitais) {
    return this.api.consultar<{ valido: boolean; sinaisVitais?: SinalVital[] | null } | null>(
      'produto/glicosimetro/pesquisaSinaisVitaisPaciente',
      corpo,
    );
  }
}
