import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { consulta } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { AtalhoComponent } from '../../shared/atalho-component';
import { beneficiarioSelecionado } from '../../shared/beneficiario-selecionado';
import { TranscricaoExamesService } from '../transcricao-exames-service';

/** Asks whether the exams will be done in one of the cooperative's cities. */
@Component({
  selector: 'app-local-transcricao-exames',
  imports: [
    AtalhoComponent,
    CarregandoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
  ],
  template: `
    @let falhou = locais.status() === 'error';
    <generic-header
      type="transparent"
      hasBack
      jornada="Nova Transcrição de Exames"
      defaultHref="/produtos/transcricao-exames"
    />
    <ion-content>
      <app-passos [atual]="1" [total]="3" />
      <h1>Você vai realizar seus exames em algum desses municípios?</h1>
      @if (locais.hasValue()) {
        <ul class="ui-list">
          @for (local of locais.value(); track $index) {
            <li class="ui-row">
              <i class="fal fa-map-marker-alt" aria-hidden="true"></i
              ><span class="ui-row-title">{{ local.cidade }}</span>
            </li>
          }
        </ul>
      } @else if (falhou) {
        <button
          app-atalho
          icone="fal fa-redo"
          nota="Falha ao consultar municípios"
          (click)="locais.reload()"
        >
          Toque aqui para consultar novamente
        </button>
      } @else {
        <app-carregando />
      }
    </ion-content>
    <ion-footer class="ui-actions is-row">
      @if (falhou) {
        <button type="button" class="ui-button" (click)="prosseguir(true)">
          Prosseguir informando o local
        </button>
      } @else {
        <button type="button" class="ui-button is-outline" (click)="prosseguir(true)">Não</button>
        <button
          type="button"
          class="ui-button"
          [disabled]="locais.isLoading()"
          (click)="prosseguir(false)"
        >
          Sim
        </button>
      }
    </ion-footer>
  `,
  host: { line: 'plano' },
})
export class LocalTranscricaoExamesPage {
  /** Undefined if the member came by a link: then the page asks for the person. */
  private readonly beneficiario = beneficiarioSelecionado();
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly transcricaoService = inject(TranscricaoExamesService);

  protected readonly locais = consulta(
    () => this.transcricaoService.getAbrangencias(),
    exigirDados,
  );

  protected prosseguir(exibirEndereco: boolean): void {
    void this.navegacaoService.avancar('/produtos/transcricao-exames/solicitar', {
      // The form belongs to this card: an open form for another person isn't reused.
      state: { exibirEndereco, carteira: this.beneficiario()?.numeroCarteira },
    });
  }
}
