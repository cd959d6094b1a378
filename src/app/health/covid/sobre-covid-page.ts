import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { numeroParaLigar } from '#core/text/telefone';
import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AtalhoComponent } from '../shared/atalho-component';
import { SaudeSeguradoraCovidService } from './saude-seguradora-covid-service';

/** Four questions and answers about Covid-19, and the telephone number of a doctor. */
@Component({
  selector: 'app-sobre-covid',
  imports: [
    AtalhoComponent,
    EsperaComponent,
    ExpandPlusCardComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  template: `
    <generic-header
      type="actions"
      hasBack
      title="Sobre a Covid-19"
      defaultHref="/saude-seguradora-covid"
      [marcaVerde]="false"
    />
    <ion-content>
      <div class="ui-section">
        @for (item of perguntas; track item.pergunta) {
          <expand-plus-card [title]="item.pergunta">
            <p>{{ item.resposta }}</p>
            @if (item.comFonte) {
              <p>
                Fonte:
                <button type="button" class="ui-link" (click)="abrirLink()">
                  Ministério da Saúde do Brasil
                </button>
              </p>
            }
          </expand-plus-card>
        }
      </div>
      @if (possuiRamoSaude()) {
        @if (telefone.hasValue()) {
          <div class="ui-list">
            <button
              app-atalho
              icone="fal fa-headset"
              nota="Serviço em caso de dúvidas ou sintomas"
              (click)="ligar(telefone.value())"
            >
              Teleorientação médica 24h
            </button>
          </div>
        } @else {
          <app-espera compacta [recurso]="telefone" [quantidade]="1" />
        }
      }
    </ion-content>
  `,
  host: { line: 'saude' },
})
export class SobreCovidPage {
  private readonly covidService = inject(SaudeSeguradoraCovidService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly areas = areasDoMembro();

  protected readonly possuiRamoSaude = computed(() =>
    this.areas()?.includes(AreaInternaApp.SEGURO_SAUDE),
  );
  protected readonly telefone = consulta(
    () => this.covidService.getTelefoneTeleorientacaoSaude(true),
    exigirDados,
  );
  protected readonly perguntas = [
    {
      pergunta: 'O que é Covid-19',
      resposta:
        'É uma infecção respiratória causada pelo coronavírus SARS-CoV-2, que passa de pessoa para pessoa pelo ar. A maioria dos casos é leve, mas idosos, gestantes e pessoas com doenças crônicas têm mais risco de complicações.',
    },
    {
      pergunta: 'Sintomas',
      comFonte: true,
      resposta:
        'Os mais comuns são febre, tosse, dor de garganta, coriza, cansaço e perda do olfato ou do paladar. Com falta de ar, dor no peito ou confusão mental, procure um pronto-socorro ou ligue para o 192.',
    },
    {
      pergunta: 'Formas de prevenção',
      comFonte: true,
      resposta:
        'Mantenha a vacinação em dia, lave as mãos com frequência e deixe os ambientes ventilados. Se tiver sintomas, use máscara e evite o contato com outras pessoas.',
    },
    {
      pergunta: 'Receitas e medicamentos',
      resposta:
        'Não tome remédios por conta própria: antibióticos não agem contra vírus, e só um médico pode indicar o tratamento para o seu caso. Continue com os medicamentos de uso contínuo, a menos que o seu médico oriente de outra forma. Se precisar renovar uma receita, peça em uma teleconsulta: a receita digital vale nas farmácias e chega pelo celular.',
    },
  ];

  constructor() {
    this.eventLogger.logPageView('sobre-covid');
    this.eventLogger.logScreenView('page_COVID_sobre');
  }

  protected abrirLink(): void {
    this.linkExternoService.abrirNavegadorInterno(
      'https://www.gov.br/saude/pt-br/assuntos/saude-de-a-a-z/c/covid-19',
    );
  }

  protected ligar(telefone: string): void {
    this.eventLogger.log('click_teleorientacao_covid_saude_SV');
    this.linkExternoService.abrirNavegadorExterno(`tel:${numeroParaLigar(telefone)}`);
  }
}
