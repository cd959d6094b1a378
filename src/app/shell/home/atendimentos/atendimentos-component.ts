/*
 * Shows the care channels that are open to the member and opens the one that is tapped. The
 * channels come from the CMS and the products from `HomeService`; `canais.ts` filters them and
 * gives each its icon and note.
 */
import { Component, computed, inject } from '@angular/core';
import { map } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { ehSeguradora } from '#core/config/environment';
import type { CanalAtendimento } from '#core/models/canal-atendimento';
import { TipoProduto } from '#core/models/tipo-produto';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { carregarBloco, lerLista } from '../carregar-bloco';
import { HomeService } from '../home-service';
import { aparencia, filtrarAtendimentos } from './canais';

/** The care channels: provider guide, video consultation, appointments. */
@Component({
  selector: 'app-atendimentos',
  imports: [EsperaComponent],
  templateUrl: './atendimentos-component.html',
})
export class AtendimentosComponent {
  /**
   * Imported on demand, so that the code for opening channels doesn't load with the home.
   */
  private readonly atendimentoService = servicoAoUsar(() =>
    import('./atendimento-service').then((m) => m.AtendimentoService),
  );
  private readonly cmsService = inject(CmsService);
  private readonly home = inject(HomeService);

  protected readonly seguradora = ehSeguradora();
  protected readonly canais = carregarBloco(() =>
    this.cmsService.GetAtendimentos().pipe(map(lerLista)),
  );
  /** Undefined until both the channels and the member's products are known. */
  protected readonly atendimentos = computed(() => {
    // Both signals are read before the check, so that a change in either one computes the list
    // again. An empty list passes the check and gives an empty block, not a waiting one.
    const canais = this.canais.valor();
    const areas = this.home.areas();
    if (!canais || !areas) return undefined;
    return filtrarAtendimentos(canais, areas).map((canal) => ({
      canal,
      line: canal.tipo === TipoProduto.PrestadorOdonto ? 'odonto' : null,
      ...aparencia(canal),
    }));
  });

  /**
   * `umaVez` is what `abrir` asks of its callers, and here it covers the import of the service
   * too.
   */
  protected readonly selecionarAtendimento = umaVez(async (canal: CanalAtendimento) =>
    (await aindaAqui(this.atendimentoService())).abrir(canal),
  );
}
