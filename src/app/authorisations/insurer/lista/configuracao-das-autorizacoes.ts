import { Service, inject } from '@angular/core';
import { firstValueFrom, map, shareReplay } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { CmsService } from '#core/cms/cms-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { environment } from '#core/config/environment';
import { dadosOuNulo, enquantoDemora } from '#core/http/dados-da-resposta';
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

  /**
   * Call this when the list opens, and the function that it returns at the tap on an order. An answer that takes
   * too long counts as no, but only for taps before it comes.
   */
  ofereceLiberacao(): () => Promise<boolean> {
    const secao = dadosOuNulo(
      this.cmsService.getConfiguracaoSecao(environment.idTenant, TipoFuncionalidade.Autorizacoes),
    );
    const oferece = enquantoDemora(secao, null).pipe(
      map((secao) => lerChaves<Configuracao>(secao?.configuracao)),
      map(({ ativarBiometriaAutorizacaoSaude }) => ativarBiometriaAutorizacaoSaude === true),
      shareReplay(1),
    );
    oferece.subscribe();
    return () => firstValueFrom(oferece);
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
