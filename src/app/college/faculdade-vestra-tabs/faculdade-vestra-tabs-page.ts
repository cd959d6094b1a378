import { Component } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';

import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { TabsComponent } from '#ui/display/tabs/tabs-component';
import { ItemTabsComponent } from '#ui/display/widgets/item-tabs/item-tabs-component';
import { BackdropDirective } from '#ui/overlays/backdrop/backdrop-directive';

@Component({
  selector: 'faculdadevestra-tabs',
  imports: [
    BackdropDirective,
    EventLoggerClickDirective,
    IonTabBar,
    IonTabButton,
    ItemTabsComponent,
    TabsComponent,
  ],
  template: `
    <ion-tabs>
      <ion-tab-bar id="servicosVestraTabBar" slot="bottom" appBackdrop="tabMenuBackdrop">
        @for (aba of abas; track aba.rota) {
          <ion-tab-button
            [tab]="aba.rota"
            [href]="'/faculdadevestra/' + aba.rota"
            [eventLoggerClick]="aba.evento"
          >
            <item-tabs [icon]="aba.icone" [label]="aba.label" />
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class FaculdadeVestraTabsPage {
  protected readonly abas = [
    { rota: 'home', label: 'Início', icone: 'home', evento: 'click_menu_inicio_FV' },
    { rota: 'meus-cursos', label: 'Cursos', icone: 'book-open', evento: 'click_menu_cursos_FV' },
    {
      rota: 'servicos-aluno',
      label: 'Serviços',
      icone: 'users-cog',
      evento: 'click_menu_servicos_aluno_FV',
    },
    { rota: 'news', label: 'Novidades', icone: 'newspaper', evento: 'click_menu_novidades_FV' },
  ];
}
