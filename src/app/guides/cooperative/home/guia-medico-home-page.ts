import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EventLoggerService } from '#core/device/event-logger-service';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { EnderecoCliente } from '#core/models/endereco-cliente';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { AgendamentoDoGuiaService } from '../agendamento-do-guia-service';
import { ENDERECO_DA_BUSCA } from '../buscar-medicos/criterios-da-busca';
import { configuracaoDoGuia } from '../guia-medico-service';
import { MeusLocaisListComponent } from '../meus-locais-list/meus-locais-list-component';

/**
 * The guide's home, with the ways to a search near the phone or near a saved place, to the favourites and to
 * the appointments.
 */
@Component({
  selector: 'app-guia-medico-home',
  imports: [
    CarregandoComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    MeusLocaisListComponent,
    SumirSeFalharDirective,
  ],
  templateUrl: './guia-medico-home-page.html',
  styleUrl: '../capa.scss',
  host: { line: 'plano' },
})
export class GuiaMedicoHomePage {
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly localizacaoAtualService = inject(LocalizacaoAtualService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly agendamento = inject(AgendamentoDoGuiaService);

  readonly defaultHref = input<string>();

  protected readonly configuracao = configuracaoDoGuia();

  protected readonly buscar = umaVez(async () => {
    const achou = await aindaAqui(
      this.localizacaoAtualService.onSelecionarLocalizacaoAproximada(ENDERECO_DA_BUSCA),
    );
    await this.abrirBusca(!achou && !this.configuracao()?.RecuperarUltimoEnderecoSelecionadoGM);
  });

  constructor() {
    this.eventLogger.logPageView('guia-medico');
    this.eventLogger.log('guia_medico_home');
  }

  protected buscarPerto({
    latitude,
    longitude,
    cidade,
    estado,
    description,
  }: EnderecoCliente): void {
    this.enderecoStore.setEndereco(ENDERECO_DA_BUSCA, {
      latitude,
      longitude,
      cidade,
      estado,
      description,
    });
    void this.abrirBusca(false);
  }

  protected abrirFavoritos(): void {
    this.registrar('favoritos');
    void this.navegacao.avancar('/guia-medico/favoritos');
  }

  protected abrirAgendamentos(): void {
    this.registrar('meus_agendamentos');
    this.agendamento.abrirHistorico();
  }

  private abrirBusca(pedirEndereco: boolean): Promise<boolean> {
    this.registrar(pedirEndereco ? 'pesquisar_endereco' : 'buscar_medicos');
    return this.navegacao.avancar('/guia-medico/buscar-medicos', { state: { pedirEndereco } });
  }

  private registrar(navegar: string): void {
    this.eventLogger.log('guia_medico_home', { navegar });
  }
}
