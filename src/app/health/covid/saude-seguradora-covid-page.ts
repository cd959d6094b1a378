import { Component, type TemplateRef, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom, map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import type { CategoriaNovidade } from '#core/cms/novidade';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { exigirLista, soDados } from '#core/http/dados-da-resposta';
import { ProgramaAtendimento } from '#core/models/programa-atendimento';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { StringUtils } from '#core/text/string-utils';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import { OpcaoPacienteComponent } from '#ui/display/cards/paciente/opcao-paciente-component';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AutorizacoesBuscaPrestadorStore } from '../../authorisations/autorizacoes-busca-prestador-store';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { AtalhoComponent } from '../shared/atalho-component';

/** The health insurer's services around Covid-19. */
@Component({
  selector: 'app-saude-seguradora-covid',
  imports: [AtalhoComponent, GenericHeaderComponent, IonContent, OpcaoPacienteComponent],
  template: `
    <generic-header type="title" hasBack title="Covid-19" />
    <ion-content>
      <div class="ui-card is-warm chamada">
        <h2>É hora de<br />redobrar os<br />cuidados,<br />sem pânico.</h2>
        <img alt="" [src]="urlImagemMulher" />
      </div>
      <div class="ui-list">
        <button app-atalho icone="fal fa-vial" (click)="umPorVez(solicitarExame)">
          Solicitar autorização de exame RT-PCR para Covid&#8209;19
          <span class="ui-badge is-success">NOVO!</span>
        </button>
        <button app-atalho icone="fal fa-info-circle" (click)="abrirSobre()">
          Sobre a Covid-19
        </button>
        <button app-atalho icone="fal fa-video" (click)="umPorVez(prontoAtendimento)">
          Pronto Atendimento Covid-19
        </button>
        <button app-atalho icone="fal fa-newspaper" (click)="umPorVez(abrirNoticias)">
          Notícias e dicas da Covid-19
        </button>
      </div>
    </ion-content>
    <ng-template #opcao let-paciente><app-opcao-paciente [paciente]="paciente" /></ng-template>
  `,
  styles: `
    .chamada {
      display: flex;
      flex-flow: row wrap;
      align-items: center;
      justify-content: space-between;
    }
    img {
      width: 160px;
      height: 117px;
    }
  `,
  host: { line: 'saude' },
})
export class SaudeSeguradoraCovidPage extends ScreenViewPage {
  private readonly atendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly autorizacoesStore = inject(AutorizacoesBuscaPrestadorStore);
  private readonly avisoService = inject(AvisoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly newsService = inject(NewsService);
  private readonly newsStore = inject(NewsStoreService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly opcao = viewChild.required<TemplateRef<ContextoDaOpcao>>('opcao');

  protected readonly urlImagemMulher =
    'assets/img/produtos/saude-seguradora-covid/mulher_mascara_covid_dezeviz.svg';

  constructor() {
    super();
    this.registrerScreenView('atendimento_covid_saude_SV');
    this.eventLogger.logPageView('home-covid');
  }

  protected readonly umPorVez = umaVez(async (acao: () => Promise<void>) => {
    try {
      await acao.call(this);
    } catch (erro) {
      deixarPassar(erro);
      await this.avisoService.mostrar('Não foi possível continuar. Tente novamente em instantes.');
    }
  });

  protected abrirSobre(): void {
    void this.navegacaoService.avancar('/saude-seguradora-covid/sobre');
  }

  protected async solicitarExame(): Promise<void> {
    const dados = await aindaAqui(
      firstValueFrom(soDados(this.saudeSeguradoraService.getDadosSegurados())),
    );
    const segurado = await this.selecionarPaciente(
      dados.map(({ segurado }) => ({
        ...segurado,
        pessoa: { ...segurado.pessoa, nome: StringUtils.toTitleCase(segurado.pessoa.nome) },
      })),
    );
    if (!segurado) return;
    this.autorizacoesStore.setProp('segurado', segurado);
    await this.navegacaoService.avancar('/produtos/saude-seguradora-autorizacoes/solicitarCovid');
  }

  protected async prontoAtendimento(): Promise<void> {
    const { Covid19 } = ProgramaAtendimento;
    const pacientes = await aindaAqui(
      firstValueFrom(
        this.atendimentoRemotoService
          .getPacientesAtendimentoRemotoSaude(Covid19)
          .pipe(map(exigirLista)),
      ),
    );
    const paciente = await this.selecionarPaciente(pacientes);
    if (!paciente) return;
    const link = await aindaAqui(
      firstValueFrom(
        soDados(
          this.atendimentoRemotoService.getLinkProgramaAtendimentoRemotoSaude(Covid19, paciente),
        ),
      ),
    );
    this.linkExternoService.abrirNavegadorInterno(link);
  }

  protected async abrirNoticias(): Promise<void> {
    const ehCovid = ({ nome }: CategoriaNovidade) => String(nome).toLowerCase() === 'covid-19';
    if (!this.newsStore.getSnapshot().selectedCategories.some(ehCovid)) {
      const categoria = (
        await aindaAqui(firstValueFrom(soDados(this.newsService.getCategories())))
      ).find(ehCovid);
      if (categoria) this.newsStore.setSelectedCategories([categoria]);
      this.eventLogger.logScreenView('page_COVID_noticias');
    }
    await this.navegacaoService.avancar('/orbel/news');
  }

  private async selecionarPaciente<T extends Paciente>(pacientes: T[]): Promise<T | undefined> {
    if (pacientes.length === 1) return pacientes[0];
    const items = pacientes.map((item) => ({ item, value: item }));
    return (
      await this.listaDeOpcoes.escolher<T>({
        title: 'Escolha uma opção',
        items,
        optionTemplate: this.opcao(),
      })
    )?.item;
  }
}
