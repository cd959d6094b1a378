import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { EnderecoService } from '../../endereco-service';
import { EnderecoCardComponent } from './endereco-card-component';

@Component({
  selector: 'orbel-enderecos',
  imports: [
    EnderecoCardComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ParaQuemComponent,
    VazioComponent,
  ],
  template: `
    <generic-header type="title" title="Meus endereços" hasBack defaultHref="/orbel/home">
      <app-para-quem class="ui-muted" />
    </generic-header>
    <ion-content>
      @if (dados.hasValue()) {
        <div class="ui-section">
          @for (endereco of dados.value().enderecos; track endereco.id) {
            <endereco-card [endereco]="endereco" />
          } @empty {
            <app-vazio
              titulo="Nenhum endereço cadastrado"
              texto="Adicione um endereço para receber suas correspondências."
            />
          }
        </div>
      } @else {
        <app-espera forma="cartoes" [recurso]="dados" [quantidade]="2" />
      }
    </ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="adicionar()">
        Adicionar endereço
      </button></ion-footer
    >
  `,
})
export class EnderecosPage {
  private readonly enderecoService = inject(EnderecoService);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly dados = recurso({
    stream: () => this.enderecoService.obterEnderecoCompleto(),
  });

  constructor() {
    aoVoltar(() => this.dados.reload());
  }

  protected adicionar(): void {
    void this.navegacaoService.avancar('/orbel/endereco-form');
  }
}
