import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { CmsService } from '#core/cms/cms-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { environment } from '#core/config/environment';
import { dadosOuNada, semSegurar } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { type AvisoDaSecao, mostrarAvisoDaSecao } from '#core/overlays/aviso-da-secao';
import { SnackbarStore } from '#core/overlays/snackbar-store';

interface Configuracao extends AvisoDaSecao {
  ativarBiometriaAutorizacaoSaude?: boolean;
}

/** What the content management sets for the list: its notice, and whether the detail page offers to approve. */
@Service()
export class ConfiguracaoDasAutorizacoes {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly cmsService = inject(CmsService);
  private readonly snackbarStore = inject(SnackbarStore);

  async ofereceLiberacao(): Promise<boolean> {
    const secao = await dadosOuNada(
      semSegurar(
        this.cmsService.getConfiguracaoSecao(environment.idTenant, TipoFuncionalidade.Autorizacoes),
      ),
    );
    return lerChaves<Configuracao>(secao?.configuracao).ativarBiometriaAutorizacaoSaude === true;
  }

  async mostrarAviso(): Promise<void> {
    const secoes = await firstValueFrom(
      this.areaSecaoService.obterSecoesPorTipoFuncionalidade(
        TipoFuncionalidade.Autorizacoes,
        AreaInternaApp.SEGURO_SAUDE,
      ),
    );
    const aviso = lerChaves<Configuracao>(secoes?.[0]?.configuracao);
    mostrarAvisoDaSecao(this.snackbarStore, 'historicoAutorizacaoSaude', aviso);
  }
}
