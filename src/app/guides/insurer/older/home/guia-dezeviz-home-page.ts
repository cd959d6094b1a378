import { Component, DestroyRef, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { Endereco } from '#core/models/endereco';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { MeusLocaisListComponent } from '../../../cooperative/meus-locais-list/meus-locais-list-component';
import { BUSCA_ENDERECO_ID, TITULO_DOS_AVISOS, ehAzul } from '../constantes';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import { FavoritosCache } from '../services/favoritos-cache';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';

/** The older guide's home, which also logs the member in to that guide's back end. */
@Component({
  selector: 'guia-dezeviz-home',
  imports: [GenericHeaderComponent, IonContent, MeusLocaisListComponent],
  templateUrl: './guia-dezeviz-home-page.html',
  styleUrl: './guia-dezeviz-home-page.scss',
  host: { line: 'saude' },
})
export class GuiaDezevizHomePage {
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly defaultHref = input<string>();

  protected readonly imagem = ehAzul()
    ? 'assets/img/guia-medico-dezeviz/home-background.svg'
    : 'assets/img/guia-medico-dezeviz/home-backgroud-green.svg';
  protected readonly atalhos = [
    { pagina: 'favoritos', nome: 'Favoritos do guia', icone: 'fal fa-heart' },
    { pagina: 'minhas-consultas', nome: 'Minhas consultas', icone: 'fal fa-clock' },
    { pagina: 'medico-familia', nome: 'Médico de família', icone: 'fal fa-users' },
  ];

  constructor() {
    const destroyRef = inject(DestroyRef);
    const eventLoggerService = inject(EventLoggerService);
    const favoritosCache = inject(FavoritosCache);
    const modalService = inject(ModalService);

    eventLoggerService.logPageView('home-guia-medico-seguros');
    if (environment.tenant === 'dezeviz') eventLoggerService.logScreenView('home_SV_Medico');

    inject(ObterUsuarioGuiaService)
      .entrar()
      .catch(() => {
        if (destroyRef.destroyed) return;
        const texto = 'Não foi possível carregar as informações do usuário no Guia Médico!';
        void modalService.showModalError(texto, TITULO_DOS_AVISOS);
      });
    void favoritosCache.initialize();
    destroyRef.onDestroy(() => favoritosCache.finalize());

    // A search that starts here is an ordinary one, not the choice of a family doctor.
    GuiaMedicoDezevizStorage.deleteModuloMedicoFamilia();
    aoVoltar(GuiaMedicoDezevizStorage.deleteModuloMedicoFamilia);
  }

  protected abrir(pagina: string): void {
    void this.navegacaoService.avancar(`/guia-medico-seguros-old/${pagina}`);
  }

  protected buscarPerto(endereco: Endereco): void {
    const { latitude, longitude } = endereco;
    const description = Endereco.toString(endereco);
    this.enderecoStore.setEndereco(BUSCA_ENDERECO_ID, { latitude, longitude, description });
    this.abrir('guia-parametros');
  }
}
