import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { Apolice, ApoliceResumo, AssistenciaResidencial } from './apolice';

const LINHA = 'Produto/dezeviz/ramos-elementares/';
const UM_DIA = 86_400;

/** The insurer's home and liability policies. */
@Service()
export class RamosElementaresService {
  private readonly api = inject(ApiService);

  GetApolices(): Resposta<ApoliceResumo[]> {
    return this.api.lerDoCache(`${LINHA}apolices`, { segundos: UM_DIA });
  }

  GetApolice(numero: string): Resposta<Apolice> {
    return this.api.lerDoCache(LINHA + segmentos('apolices', numero));
  }

  GetCarteirasVestra<T = unknown>(): Resposta<T[]> {
    return this.api.lerDoCache('Produto/vestra/carteiras');
  }

  GetDadosSolicitacaoAssistenciaResidencial(): Resposta<AssistenciaResidencial> {
    return this.api.lerDoCache(`${LINHA}assistencial`);
  }

  GetLinkBaixarApolice(
    apolice: string,
    cliente: string,
    hideError = false,
  ): Resposta<{ documento?: { url?: string } }> {
    const caminho = segmentos('baixarDocumento', 'apolice', apolice, 'cliente', cliente);
    return this.api.lerDoCache(LINHA + caminho, { headers: semAvisos(false, hideError) });
  }

  /** The member's registration data in the property line. */
  GetDadosBeneficiario<T = unknown>(id: string): Resposta<T> {
    return this.api.ler(LINHA + segmentos('dadosCadastrais', id));
  }

  PutDadosCadastrais<T = unknown>(
    dados: unknown,
    hideLoading = false,
    hideError = false,
  ): Resposta<T> {
    return this.api.enviar(`${LINHA}beneficiario/dados-principais`, dados, {
      headers: semAvisos(hideLoading, hideError),
    });
  }
}
