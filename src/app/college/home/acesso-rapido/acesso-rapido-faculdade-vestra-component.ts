import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { IconeAcessoComponent } from '#ui/display/icone-acesso/icone-acesso-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { type AcessoRapido, lugaresVazios } from '../../../shell/home/acesso-rapido/acesso-rapido';
import { AcessoRapidoFaculdadeVestraStore } from './acesso-rapido-faculdade-vestra-store';

/** The student's shortcuts. */
@Component({
  selector: 'home-faculdade-vestra-acesso-rapido',
  imports: [FalhaComponent, IconeAcessoComponent],
  templateUrl: './acesso-rapido-faculdade-vestra-component.html',
  styles: 'app-icone-acesso { --tamanho: 28px }',
  host: { class: 'ui-section' },
})
export class AcessoRapidoFaculdadeVestraComponent {
  private readonly abrirService = servicoAoUsar(() =>
    import('../abrir-da-home-service').then((m) => m.AbrirDaHomeService),
  );
  private readonly folhaService = inject(FolhaService);
  protected readonly store = inject(AcessoRapidoFaculdadeVestraStore);

  private readonly estado = toSignal(this.store.state, { requireSync: true });
  protected readonly acessos = computed(() =>
    this.estado().selecionados.toSorted((um, outro) => um.ordem - outro.ordem),
  );
  protected readonly vazios = computed(() =>
    lugaresVazios(this.acessos().length, this.estado().totalAcessosDisponiveis),
  );
  protected readonly falhou = computed(() => this.store.falhou() && !this.acessos().length);

  protected readonly openQuickAccessItem = umaVez(async (acesso: AcessoRapido) =>
    (await aindaAqui(this.abrirService())).abrirAcesso(acesso),
  );

  protected async openModalEdit(): Promise<void> {
    const carregar = () =>
      import('./acesso-rapido-faculdade-vestra-edit-component').then(
        (m) => m.AcessoRapidoFaculdadeVestraEditComponent,
      );
    await this.folhaService.abrir(carregar, {});
  }
}
