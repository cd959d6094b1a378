import { Service, inject } from '@angular/core';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import type { DadosCartaoVestra, TokenAtendimento } from './dados-cartao-vestra';

type RespostaCartao = ApiResponse<DadosCartaoVestra | null>;

const RAIZ = 'produto/vestra/cartaovirtual/';
const UM_DIA_EM_MINUTOS = 1440;
const UM_ANO_EM_SEGUNDOS = 365 * 24 * 3600;

/** The cards of a cooperative, and the tokens that members show with them. */
@Service()
export class CartaoVestraService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  recuperarDadosDoCartaoSomenteDaApi(
    carteira: string,
    cpf = '',
    identificadorPlano = '',
    mostrarLoading = true,
    mostrarErro = true,
  ): Resposta<DadosCartaoVestra> {
    return this.api.ler(RAIZ + segmentos(carteira), {
      headers: {
        ...semAvisos(!mostrarLoading, !mostrarErro),
        carteiraSelecionada: carteira,
        ...(cpf && { cpfSelecionado: cpf }),
        ...(identificadorPlano && { planoSelecionado: identificadorPlano }),
      },
    });
  }

  /** Stores the card on the phone, for times without network. */
  async setarCache(
    carteira: string,
    cartao: RespostaCartao,
    minutos = UM_DIA_EM_MINUTOS,
  ): Promise<void> {
    await this.cache.set(chaveDe(RAIZ + carteira), cartao, minutos * 60);
    await this.cache.set(chaveDe(`${RAIZ}${carteira}/guardado`), true, UM_ANO_EM_SEGUNDOS);
  }

  /** The card as stored on the phone. Null if there is none or it has expired. */
  recuperarDadosDoCache(carteira: string): Promise<RespostaCartao | null> {
    return this.cache.get(chaveDe(RAIZ + carteira));
  }

  esquecerCopia(carteira: string): Promise<void> {
    return this.cache.remove(chaveDe(RAIZ + carteira));
  }

  /** Whether the card was ever stored on this phone, even if it has expired since. */
  async jaFoiGuardado(carteira: string): Promise<boolean> {
    return !!(await this.cache.get(chaveDe(`${RAIZ}${carteira}/guardado`)));
  }

  gerarToken(
    carteira: string,
    latitude?: string,
    longitude?: string,
    esconderLoading = false,
    esconderErro = false,
  ): Resposta<TokenAtendimento> {
    return this.api.ler(`${RAIZ}token-atendimento/${segmentos(carteira)}`, {
      headers: { ...semAvisos(esconderLoading, esconderErro), carteiraSelecionada: carteira },
      params: { carteira, ...(latitude && { latitude }), ...(longitude && { longitude }) },
    });
  }

  limparCacheExpirado(): Promise<void> {
    return this.cache.removeExpired();
  }
}
