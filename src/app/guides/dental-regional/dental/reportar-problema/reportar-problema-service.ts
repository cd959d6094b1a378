import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { digitos } from '#core/text/digitos';
import type {
  MotivoDeReport,
  PrestadorGuiaOdonto,
  ProdutoBeneficiarioOdonto,
  ReportDePrestador,
} from '../guia-odonto-models';

/** Tells the insurer what is wrong with a provider. */
@Service()
export class ReportarProblemaService {
  private readonly api = inject(ApiService);
  private readonly url = 'Produto/dezeviz/report-notification';
  private readonly opcoes = { headers: semAvisos(true, false) };

  obterTiposProblemas(produto: string): Resposta<MotivoDeReport[]> {
    return this.api.ler(`${this.url}/issuesType/${segmentos(produto)}`, this.opcoes);
  }

  /** If the answer has notifications, the same report had already been sent before. */
  enviarReport(report: ReportDePrestador): Observable<ApiResponse> {
    return this.api.enviar(this.url, report, this.opcoes);
  }
}

export function montarReport(
  motivos: readonly MotivoDeReport[],
  prestador: PrestadorGuiaOdonto,
  beneficiario: ProdutoBeneficiarioOdonto | null,
): ReportDePrestador {
  const { endereco, telefone } = prestador.locaisAtendimento?.at(0) ?? {};
  return {
    issues: motivos.map(({ id, issue }) => ({ id, issue })),
    segment: { id: motivos[0].segment.id, segment: 'odonto' },
    channel: environment.tenant === 'dezeviz' ? 'Ondara' : 'RedAruzir',
    beneficiary: {
      document: '',
      planName: beneficiario?.nomeProdutoANS,
      planNumber: beneficiario?.registroANS,
      cardNumber: beneficiario?.numCartao,
    },
    provider: {
      document: prestador.cpfCnpj,
      name: prestador.razaoSocial?.toLowerCase(),
      address: {
        addressFull: endereco?.logradouro,
        street: endereco?.logradouro,
        number: endereco?.logradouro?.match(/\d+/)?.[0] ?? '',
        complement: '',
        neighborhood: endereco?.bairro,
        postalCode: endereco?.cep,
        city: endereco?.cidade,
        state: endereco?.uf,
      },
      typeEstablishment: prestador.tipoEstabelecimento?.toLowerCase(),
      network: prestador.rede,
      phones: (telefone ?? []).map(({ ddd, numero }) => digitos(ddd) + digitos(numero)),
    },
  };
}
