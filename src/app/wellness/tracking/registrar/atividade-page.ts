import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { filter } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { DispositivoService } from '#core/device/dispositivo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { GadgetsService } from '../../platform/data-sources/gadgets-service';
import { GadgetsStore } from '../../platform/data-sources/gadgets-store';
import type { ModalidadeEsportiva } from '../../shared/gateway/modelos';
import { AtividadeService } from '../atividade/atividade-service';
import { MODALIDADE_GENERICA } from '../atividade/workout';
import { RegistroMedidasModalComponent } from '../corpo/registro-medidas-modal-component';
import { CronometroComponent } from '../gravacao/cronometro-component';
import { SalvarAtividadeModalComponent } from '../gravacao/salvar-atividade-modal-component';
import { BemEstarAtividadesRecenteComponent } from '../lista/bem-estar-atividades-recente-component';
import { BemEstarActivityCardSelectComponent } from '../modalidades/bem-estar-activity-card-select-component';
import { aoMudarDados } from '../shared/ao-mudar-dados';
import { comDecimais, diaDeBusca, iconeDaModalidade } from '../shared/formatos';
import { JanelasService } from '../shared/janelas-service';

/** The tab "Registrar": where a recording starts, and the last week's activities. */
@Component({
  selector: 'app-atividade',
  imports: [
    BemEstarActivityCardSelectComponent,
    BemEstarAtividadesRecenteComponent,
    CronometroComponent,
    CustomSegmentComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    RouterLink,
  ],
  templateUrl: './atividade-page.html',
  host: { line: 'bemestar' },
})
export class AtividadePage {
  protected readonly gravacao = inject(AtividadeService);
  private readonly aviso = inject(AvisoService);
  private readonly dispositivo = inject(DispositivoService);
  private readonly gadgetsService = inject(GadgetsService);
  private readonly geo = inject(GeoLocalizacaoService);
  private readonly janelas = inject(JanelasService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);

  /** Set after a save. Each save gives a new value, so that the list opens again. */
  readonly abrirListagem = input<unknown>();

  private readonly esporte = viewChild(BemEstarActivityCardSelectComponent);
  private readonly lista = viewChild(BemEstarAtividadesRecenteComponent);
  private readonly gadgets = toSignal(inject(GadgetsStore).state, { requireSync: true });
  protected readonly icone = iconeDaModalidade;
  protected readonly tab = linkedSignal<unknown>(() =>
    this.abrirListagem() ? 'recentes' : 'nova',
  );
  protected readonly opcoesSegmentos = [
    { value: 'nova', label: 'Nova atividade' },
    { value: 'recentes', label: 'Atividades recentes' },
  ];
  protected readonly dataInicio = signal(diaDeBusca(-7));
  protected readonly dataFim = signal(diaDeBusca(1));
  protected readonly modalAdicionar = signal(false);
  protected readonly modalidade = computed(
    () => this.gravacao.getAtividade().modalidadeEsportiva ?? MODALIDADE_GENERICA,
  );
  /** The page that records the chosen sport. */
  protected readonly gravador = computed(() =>
    this.modalidade().gps ? 'atividade-gps' : 'atividade-sem-gps',
  );
  protected readonly actions = computed(() => [
    ...(this.tab() === 'nova' ? [] : [{ icon: 'fal fa-redo', fn: () => this.atualizar() }]),
    { icon: 'fal fa-plus', nome: 'Novo registro', fn: () => this.modalAdicionar.set(true) },
  ]);
  protected readonly medidas = computed(() => {
    const numero = (valor: number) => (valor ? comDecimais(valor) : '0,00');
    return [
      { rotulo: 'Distância', valor: `${numero(this.gravacao.distance / 1000)} km` },
      { rotulo: 'Velocidade', valor: `${numero(this.gravacao.velocity)} km/h` },
    ];
  });
  protected readonly integracoes = computed(() => {
    const { conexoesApp, servicoApple } = this.gadgets();
    if (!conexoesApp) return '';
    const nomes = [
      ...(this.gadgetsService.servicoEstaConectado(servicoApple) ? [servicoApple.nome] : []),
      ...conexoesApp
        .filter((conexao) => this.gadgetsService.conexaoConectadaEValida(conexao))
        .map(({ nomeServico }) => nomeServico),
    ];
    if (!nomes.length) return 'Você ainda não adicionou integrações';
    return `Conectado com ${nomes[0]}${nomes.length > 1 ? ' e outros' : ''}`;
  });

  private executarPlayOnResumeApp = false;

  constructor() {
    const logger = inject(EventLoggerService);
    logger.logPageView('atividade');
    if (environment.tenant === 'dezeviz') logger.logScreenView('registrar_inicio_BE');
    aoVoltar(() => this.acertarDatas());
    aoMudarDados(() => this.acertarDatas());
    void this.gravacao.recuperar();
    void this.gadgetsService.atualizarListaDeServicosEConexoes();
    inject(AplicativoService)
      .retomada.pipe(
        filter(() => this.executarPlayOnResumeApp),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.play());
  }

  private atualizar(): void {
    this.acertarDatas();
    this.lista()?.iniciarBusca();
  }

  /** This tab stays open for days: move the dates, so that today's activities are in the list. */
  private acertarDatas(): void {
    this.dataInicio.set(diaDeBusca(-7));
    this.dataFim.set(diaDeBusca(1));
  }

  protected onSelectAtividade(tipo: ModalidadeEsportiva): void {
    this.gravacao.setAtividade({ nomeModalidadeEsportiva: tipo.key, modalidadeEsportiva: tipo });
  }

  protected readonly play = umaVez(async () => {
    this.executarPlayOnResumeApp = false;
    // The sport decides which recorder opens: wait until the card below has proposed one.
    await aindaAqui(Promise.resolve(this.esporte()?.escolhida()));
    // In a browser, the page for activities with GPS tells the member that they need a phone.
    if (!this.modalidade().gps || !ehDispositivo()) return this.navegar(this.gravador());
    await this.iniciarComGps();
  });

  private async iniciarComGps(): Promise<void> {
    try {
      if (
        !(await this.geo.temPermissaoParaUsarGPS()) &&
        (await this.geo.pedirPermissaoParaUsarGPS()) === 'DENIED_PERMISSION'
      )
        return await this.avisar('Permita a localização nos ajustes do seu telefone.');
      if (!(await this.geo.gpsEstaAtivo())) await this.pedirAtivarGPS();
      else if (await this.geo.obterCoordenadaAtualComGPS()) this.navegar(this.gravador());
      else await this.avisar('Verifique se o GPS do seu celular está ativo.');
    } catch {
      await this.pedirAtivarGPS();
    }
  }

  protected save(): void {
    void this.janelas.abrir(SalvarAtividadeModalComponent, {}, false);
  }

  protected navegar(rota: string): void {
    this.modalAdicionar.set(false);
    void this.navegacao.avancar(`/zad-iziro/${rota}`);
  }

  protected editarDados(): void {
    this.modalAdicionar.set(false);
    void this.janelas.abrir(RegistroMedidasModalComponent);
  }

  private avisar(oQueFazer: string): Promise<void> {
    const texto = `Não conseguimos capturar a sua localização. ${oQueFazer}`;
    return this.aviso.mostrar(texto, 5000, 'danger');
  }

  private async pedirAtivarGPS(): Promise<void> {
    const ativar = () => {
      this.executarPlayOnResumeApp = ehIos();
      if (ehIos()) void this.dispositivo.abriConfiguracao('aplicativo');
      else void this.geo.pedirParaLigarGPS().then(() => this.play());
    };
    await confirmar(
      this.modalService,
      {
        title: 'Seu GPS está desativado',
        description:
          'Para que possamos capturar a distância e velocidade dessa atividade, precisamos que você ative seu GPS.',
        nao: 'Cancelar',
        sim: { label: 'Ativar', color: 'primary' },
        curtos: true,
      },
      ativar,
    );
  }
}
