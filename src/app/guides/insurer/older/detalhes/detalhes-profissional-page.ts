/*
 * Shows the professional whom another page put in storage, read once when this page is created and
 * deleted when it is destroyed. The member's data is loaded separately and decides whether rating
 * is offered. The rating form opens in a sheet, and its code is fetched only on the tap.
 */
import { Component, DestroyRef, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { ListaRecolhidaComponent } from '../../lista-recolhida-component';
import { SemBuscaComponent } from '../../sem-busca-component';
import { ModuloMedicoFamilia } from '../constantes';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { Profissional } from '../registros';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { GmsContatoComponent } from '../widgets/gms-contato-component';
import { GmsLocalAtendimentoComponent } from '../widgets/gms-local-atendimento-component';

/** Everything that is known about one professional, and the button to rate them. */
@Component({
  selector: 'app-detalhes-profissional',
  imports: [
    GenericHeaderComponent,
    GmsContatoComponent,
    GmsLocalAtendimentoComponent,
    IonContent,
    ListaRecolhidaComponent,
    SemBuscaComponent,
  ],
  templateUrl: './detalhes-profissional-page.html',
  styles: 'h1 + .ui-card { margin-top: var(--space-5) }',
})
export class DetalhesProfissionalPage {
  private readonly folhaService = inject(FolhaService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);

  protected readonly profissional = GuiaMedicoDezevizStorage.getProfissionalSelecionadoDetalhes();
  /**
   * The places after the first: one place, or no professional at all, gives an empty list.
   */
  protected readonly outrosLocais = this.profissional?.locaisAtendimento?.slice(1) ?? [];
  /**
   * Needs a member with at least one plan, and is off while a family doctor is being chosen. The
   * module comes from storage, which is no signal, so it is read again only when `usuario()`
   * changes.
   */
  protected readonly podeAvaliar = computed(
    () =>
      !!this.usuarioService.usuario()?.planos.length &&
      GuiaMedicoDezevizStorage.getModuloMedicoFamilia() !== ModuloMedicoFamilia.Definicao,
  );

  constructor() {
    // Starts loading the member for `podeAvaliar`. If that fails there is no message: the rest of
    // the page doesn't depend on it.
    this.usuarioService.atual().catch(() => undefined);
    inject(DestroyRef).onDestroy(GuiaMedicoDezevizStorage.deleteProfissionalSelecionadoDetalhes);
  }

  protected avaliar(profissional: Profissional): void {
    void this.folhaService.abrir(
      () =>
        import('../widgets/gms-avaliacao-profissional-component').then(
          (m) => m.GmsAvaliacaoProfissionalComponent,
        ),
      { profissional },
    );
  }
}
