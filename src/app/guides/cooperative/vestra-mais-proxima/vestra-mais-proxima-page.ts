/*
 * Lets the member pick a city and then opens the results for it. The city is not held here but in
 * a signal of VestraMaisProximaService, which the page for choosing a city can fill while this one
 * waits. Both the text of the field and the disabled state of the button follow from that signal.
 * The page empties it after a search and when it is destroyed.
 */
import { Component, DestroyRef, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { SecaoVestraMaisProxima } from './secao-vestra-mais-proxima';
import { VestraMaisProximaService } from './vestra-mais-proxima-service';

/** The member chooses a city here, to find the cooperatives nearest to it. */
@Component({
  selector: 'app-vestra-mais-proxima',
  imports: [
    CarregandoComponent,
    CustomInputComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    SumirSeFalharDirective,
  ],
  template: `
    <generic-header
      type="transparent"
      title="Vestra mais próxima"
      icon="close"
      hasBack
      [actions]="secao.acoes()"
    />
    <ion-content>
      @if (secao.configuracao(); as tela) {
        <div class="capa">
          <img
            alt=""
            sumirSeFalhar
            [src]="tela.arquivo?.url || 'assets/img/guia-medico/home-capa-semmascara.svg'"
          />
          <p>
            @if (tela.icone?.identificador; as icone) {
              <i aria-hidden="true" [class]="icone"></i>
            }
            {{
              (tela.personalizarTelaPesquisa && tela.tituloTelaPesquisa) ||
                'Encontre a Vestra mais próxima de você'
            }}
          </p>
        </div>
        <custom-input
          label="Cidade"
          placeholder="Digite a cidade desejada"
          selectable
          selectableIClass="fal fa-map-marker-alt"
          [value]="nomeDaCidade()"
          (openModal)="escolherCidade()"
        />
      } @else {
        <app-carregando />
      }
    </ion-content>
    <ion-footer>
      <ion-button expand="block" [disabled]="!cidade()" (click)="pesquisar()">Pesquisar</ion-button>
    </ion-footer>
  `,
  styleUrl: '../capa.scss',
})
export class VestraMaisProximaPage {
  private readonly navegacao = inject(NavegacaoService);

  protected readonly secao = new SecaoVestraMaisProxima();
  /**
   * The same signal as in the service, not a copy: a choice made through escolher shows up here at
   * once, and clearing it here clears it for every reader.
   */
  protected readonly cidade = inject(VestraMaisProximaService).cidade;
  /**
   * Text for the field, such as "Santos - SP". It stays undefined without a city, so that the
   * placeholder can show.
   */
  protected readonly nomeDaCidade = computed(() => {
    const cidade = this.cidade();
    return cidade && `${cidade.nome} - ${cidade.uf}`;
  });

  constructor() {
    // The service outlives this page. Without this, a city chosen in an earlier visit would still
    // be filled in at the next one.
    inject(DestroyRef).onDestroy(() => this.cidade.set(undefined));
  }

  /**
   * Nothing is returned from the page this opens: the chosen city arrives through the shared
   * signal.
   */
  protected escolherCidade(): void {
    void this.navegacao.avancar('/produtos/vestra-buscar-endereco/vestraMaisProxima');
  }

  protected async pesquisar(): Promise<void> {
    // The spread turns each field of the city into a query param, so the results page can load
    // from its URL without this signal.
    await this.navegacao.avancar('/produtos/vestra-mais-proximas', {
      queryParams: { ...this.cidade() },
    });
    // Cleared only once the navigation has settled, so the field doesn't go blank while the next
    // page opens. A member who comes back starts with no city.
    this.cidade.set(undefined);
  }
}
