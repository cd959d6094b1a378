import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { switchMap, timer } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type CidadeVestra, VestraMaisProximaService } from './vestra-mais-proxima-service';

const PAUSA_AO_DIGITAR = 500;

/** Finds a city by its name, for the page that is still open below. */
@Component({
  selector: 'app-vestra-buscar-endereco',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  template: `
    <generic-header
      type="search-bar-icon"
      title="Cidade"
      placeholderSearch="Buscar cidade ou estado"
      hasBack
      [defaultHref]="entrada"
      [encontrados]="cidades.hasValue() ? cidades.value().length : 0"
      (search)="termo.set($event.trim())"
      (clear)="termo.set('')"
    />
    <ion-content>
      @if (cidades.status() === 'idle') {
        <p class="ui-muted">Digite o nome da cidade para ver as opções.</p>
      } @else if (!cidades.hasValue()) {
        <app-espera [recurso]="cidades" />
      } @else if (cidades.value().length) {
        <div class="ui-list">
          @for (cidade of cidades.value(); track cidade.codigo) {
            <button type="button" class="ui-row" (click)="escolher(cidade)">
              <i class="fal fa-map-marker-alt" aria-hidden="true"></i>
              <span class="ui-row-text">{{ cidade.nome }} - {{ cidade.uf }}</span>
            </button>
          }
        </div>
      } @else {
        <app-vazio titulo="Nenhuma cidade encontrada" texto="Tente outra palavra." />
      }
    </ion-content>
  `,
})
export class VestraBuscarEnderecoPage {
  private readonly navegacao = inject(NavegacaoService);
  private readonly vestraMaisProximaService = inject(VestraMaisProximaService);
  private readonly cabecalho = viewChild.required(GenericHeaderComponent);

  protected readonly entrada = '/produtos/vestra-mais-proxima';
  protected readonly termo = signal('');
  protected readonly cidades = recurso({
    params: () => this.termo() || undefined,
    stream: ({ params }) =>
      timer(PAUSA_AO_DIGITAR).pipe(switchMap(() => this.vestraMaisProximaService.buscar(params))),
  });

  protected readonly escolher = umaVez((cidade: CidadeVestra) => {
    this.vestraMaisProximaService.escolher(cidade);
    return this.navegacao.voltar(this.entrada);
  });

  ionViewDidEnter(): void {
    this.cabecalho().searchInput()?.setFocus();
  }
}
