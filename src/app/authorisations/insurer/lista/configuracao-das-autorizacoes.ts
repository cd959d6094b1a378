import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { CmsService } from '#core/cms/cms-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { environment } from '#core/config/environment';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { SnackbarStore } from '#core/overlays/snackbar-store';

interface Configuracao {
  ativarBiometriaAutorizacaoSaude?: boolean;
  exibirAviso?: boolean;
  corAviso?: string;
  tituloAviso?: string;
  conteudoAviso?: string;
}

const PAGINA = 'historicoAutorizacaoSaude';

/** What the content management says of the list: its notice, and whether the detail offers the approval. */
@Service()
export class ConfiguracaoDasAutorizacoes {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly cmsService = inject(CmsService);
  private readonly snackbarStore = inject(SnackbarStore);

  async ofereceLiberacao(): Promise<boolean> {
    const secao = await dadosOuNada(
      this.cmsService.getConfiguracaoSecao(environment.idTenant, TipoFuncionalidade.Autorizacoes),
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
    const {
      exibirAviso,
      corAviso,
      tituloAviso = '',
      conteudoAviso,
    } = lerChaves<Configuracao>(secoes?.[0]?.configuracao);
    if (!exibirAviso) return;
    const grave = corAviso === 'danger';
    const icon = grave ? 'fal fa-exclamation-circle' : 'fal fa-info-circle';
    this.snackbarStore.addSnackbar(
      {
        id: PAGINA,
        priority: 0,
        class: grave ? '--danger' : '--info',
        action: { icon, label: tituloAviso, description: conteudoAviso },
      },
      false,
      PAGINA,
    );
  }
}
