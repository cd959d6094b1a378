import { Injector, Service, inject } from '@angular/core';
import { defer, map, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { RespostasTermo, TermoConsentimento } from '#core/models/termo-consentimento';
import { type ParDeChaves, assinarCom, obterParDeChaves } from './par-de-chaves';

/** What the phone adds to the answers, in this order. The signature covers all that stands before it. */
interface Assinatura {
  dataAssinatura?: string;
  chavePublica?: string;
  assinatura?: string;
}

const PLACEHOLDER = '<NOME_TENANT>';

/** The consent term and the privacy policy, for all builds except the insurer's. */
@Service()
export class LgpdServiceBrantis {
  private readonly api = inject(ApiService);
  private readonly injector = inject(Injector);
  private chaves?: ParDeChaves;
  private pedidoDeChaves?: Promise<ParDeChaves>;

  /** The keys, in hexadecimal. Undefined until they have been read or created. */
  get chavePublica(): string | undefined {
    return this.chaves?.publica;
  }

  get chavePrivada(): string | undefined {
    return this.chaves?.privada;
  }

  getTermoConsentimento(hideloading = false, hideError = false): Resposta<TermoConsentimento> {
    return this.api
      .ler<TermoConsentimento | null>('cms/termo-consentimento', {
        headers: semAvisos(hideloading, hideError),
      })
      .pipe(map((resposta) => ({ ...resposta, data: comNomeDoTenant(resposta.data) })));
  }

  /** `data` is true once the member has accepted the policy. */
  getPoliticaPrivacidade(): Resposta<boolean> {
    return this.api.ler('cms/aceite-politica-privacidade', { headers: semAvisos() });
  }

  /** Records that the member has accepted the policy. */
  postPoliticaPrivacidade(): Resposta<unknown> {
    return this.api.enviar('cms/aceite-politica-privacidade', {});
  }

  /** Signs the answers, in place, and sends them. */
  postTermoConsentimento(respostas: RespostasTermo): Resposta<unknown> {
    return defer(() => this.completar(respostas)).pipe(
      switchMap((assinadas) => this.api.enviar('cms/termo-consentimento', assinadas)),
    );
  }

  /** The signature of a text, or of an object's JSON, in hexadecimal. */
  async assinar(conteudo: string | object): Promise<string> {
    const texto = typeof conteudo === 'string' ? conteudo : JSON.stringify(conteudo);
    return assinarCom(await this.aguardarChaves(), texto);
  }

  /** Reads the keys, or creates them for the first signature, which takes a slow phone some time. */
  private async aguardarChaves(): Promise<ParDeChaves> {
    this.pedidoDeChaves ??= obterParDeChaves(this.injector);
    try {
      return (this.chaves = await this.pedidoDeChaves);
    } catch (error) {
      this.pedidoDeChaves = undefined;
      throw error;
    }
  }

  /** The signature covers the JSON text: the order of the fields matters. */
  private async completar(respostas: RespostasTermo & Assinatura): Promise<RespostasTermo> {
    // Answers that are sent again need a new signature.
    delete respostas.assinatura;
    respostas.dataAssinatura = new Date().toISOString();
    respostas.chavePublica = (await this.aguardarChaves()).publica;
    respostas.assinatura = await this.assinar(respostas);
    return respostas;
  }
}

function comNomeDoTenant(termo: TermoConsentimento | null): TermoConsentimento | null {
  const consentimentos = termo?.consentimentos?.map((consentimento) => ({
    ...consentimento,
    titulo: consentimento.titulo?.replace(PLACEHOLDER, () => environment.nomeTenant),
    descricao: consentimento.descricao?.replace(PLACEHOLDER, () => environment.nomeTenant),
  }));
  return termo && { ...termo, consentimentos };
}
