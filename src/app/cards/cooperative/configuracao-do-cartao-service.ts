import { Service, inject } from '@angular/core';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ContigenciaService } from '#core/http/contigencia-service';
import { ContigenciaStorageService } from '#core/http/contigencia-storage-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';

/** The switches in the configuration of the card's section. */
export interface ConfiguracaoDoCartao {
  habilitarToken?: boolean;
  habilitarCompartilharToken?: boolean;
  habilitarTrocarBeneficiario?: boolean;
  habilitarModoOffline?: boolean;
  habilitarMensagemCartaoOffline?: boolean;
  mensagemCartaoOffline?: string;
  habilitarCapturaDeTela?: boolean;
  habilitarCopiarNumeroCartao?: boolean;
  /** If true, the member gets a token even without sharing the phone's location. */
  gerarTokenGeo?: boolean;
  tituloModalGeo?: string;
  descricaoModalGeo?: string;
}

/** What a cooperative allows on the page of a card. */
@Service()
export class ConfiguracaoDoCartaoService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly contigenciaService = inject(ContigenciaService);
  private readonly contigenciaStorageService = inject(ContigenciaStorageService);

  /** The last configuration that the back end sent. The card uses it until the next answer arrives. */
  guardada(): ConfiguracaoDoCartao {
    return this.contigenciaStorageService.getConfigItem('cartao_offline') ?? {};
  }

  /** Null if this card may not be shown. If the back end can't be reached, the last configuration applies. */
  async daCarteira(carteira: string): Promise<ConfiguracaoDoCartao | null> {
    if (this.contigenciaService.EmContigencia()) return this.guardada();
    const resposta = await this.areaSecaoService
      .obterSecaoBloquearComponente(false, AreaInternaApp.PLANO_SAUDE, carteira, false, false)
      .catch(() => null);
    if (!resposta?.data) return this.guardada();

    const secao = resposta.data.find(
      ({ idFuncionalidade }) => idFuncionalidade === TipoFuncionalidade.CartaoVirtual,
    );
    if (!secao) return null;
    if (!secao.configuracao) return {};
    this.contigenciaStorageService.setConfigItem('cartao_offline', secao.configuracao);
    return this.guardada();
  }
}
