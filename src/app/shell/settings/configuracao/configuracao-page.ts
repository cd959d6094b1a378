import { Component, inject, input, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ehSeguradora, environment } from '#core/config/environment';
import { AplicativoService } from '#core/device/aplicativo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { deixarLivreDurante } from '#core/http/loader-service';
import { aoVoltar, estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ConfiguracaoDoUsuario } from '../configuracao-do-usuario';
import { AcoesDoPerfil } from './acoes-do-perfil';
import { PerfilDoMembro } from './perfil-do-membro';
import { PerfilPadraoComponent } from './perfil-padrao-component';
import { PerfilSeguradoraComponent } from './perfil-seguradora-component';

const CORES: Record<string, 'blue' | 'green' | undefined> = { dezeviz: 'blue', odonto: 'green' };

/** The member's profile, and the entries for everything that can be set. */
@Component({
  selector: 'app-configuracao',
  imports: [GenericHeaderComponent, IonContent, PerfilPadraoComponent, PerfilSeguradoraComponent],
  templateUrl: './configuracao-page.html',
  styles: `
    .versao {
      /* Its room is there before it. */
      min-height: 1lh;
      text-align: center;
    }
  `,
  providers: [AcoesDoPerfil, ConfiguracaoDoUsuario, PerfilDoMembro],
})
export class ConfiguracaoPage extends ScreenViewPage {
  private readonly aplicativoService = inject(AplicativoService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** The home that the back button opens, if the route names another one than the main home. */
  readonly inicio = input<string>();

  protected readonly seguradora = ehSeguradora();
  protected readonly cor = CORES[environment.tenant] ?? null;
  protected readonly voltar = {
    fn: () => this.navegacaoService.abrirComoRaiz(this.inicio() ?? '/orbel/home'),
  };
  protected readonly versaoApp = resource({
    loader: async () => (await this.aplicativoService.informacao()).versao,
  });

  constructor() {
    super();
    this.eventLogger.logPageView('perfil');
    deixarLivreDurante(estaAVista());
    // Load the record again: a new photo is saved together with the whole record, which other pages change too.
    const { registro } = inject(ConfiguracaoDoUsuario);
    aoVoltar(() => registro.reload());
    if (environment.tenant === 'dezeviz') this.registrerScreenView('perfil_inicio');
  }
}
