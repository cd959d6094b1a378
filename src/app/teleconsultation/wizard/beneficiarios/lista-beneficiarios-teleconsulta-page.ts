import { Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PaginaDoPedido } from '../pagina-do-pedido';

/** The member chooses the patient here if nobody is selected in the app yet. */
@Component({
  selector: 'app-lista-beneficiarios-teleconsulta',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NumeroCartaoPipe,
    SemPlanoComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      jornada="Agendamento - Beneficiários"
      hasBack
      [defaultHref]="inicio"
    />
    <ion-content>
      <h1>Selecione um beneficiário</h1>
      @if (!configurado()) {
        <app-carregando />
      } @else if (beneficiarios().length) {
        <div
          class="ui-list"
          role="radiogroup"
          aria-label="Beneficiário"
          [inert]="shared.solicitar.emCurso()"
        >
          @for (pessoa of beneficiarios(); track pessoa.numeroCarteira) {
            <label class="ui-row">
              <input
                type="radio"
                class="ui-mark"
                name="beneficiario"
                [checked]="pessoa.numeroCarteira === beneficiarioSelecionado()?.numeroCarteira"
                (change)="beneficiarioSelecionado.set(pessoa)"
              />
              <span class="ui-row-text">
                <span class="ui-row-title">{{ pessoa.nome | titlecase }}</span>
                <span class="ui-row-note ui-number"
                  >Carteira {{ pessoa.numeroCarteira | numerocartao: 'singular' }}</span
                >
              </span>
            </label>
          }
        </div>
      } @else if (falhaDaSelecao.tentar(); as tentar) {
        <app-falha (tentar)="tentar()" />
      } @else if (semPlano()) {
        <app-sem-plano />
      } @else {
        <app-vazio
          titulo="Nenhum beneficiário encontrado"
          texto="Não encontramos nenhum beneficiário, tente novamente mais tarde"
        >
          <button type="button" class="ui-button is-quiet" (click)="selecaoStore.getState()">
            Tentar novamente
          </button>
        </app-vazio>
      }
    </ion-content>
    <ion-footer>
      <button
        type="button"
        class="ui-button"
        [disabled]="!beneficiarioSelecionado()"
        [attr.aria-busy]="shared.solicitar.emCurso()"
        (click)="proximo()"
      >
        Próximo
      </button>
    </ion-footer>
  `,
})
export class ListaBeneficiariosTeleconsultaPage extends PaginaDoPedido {
  protected readonly falhaDaSelecao = inject(FalhaDaSelecao);
  protected readonly selecaoStore = inject(SelecaoBeneficiarioStoreService);

  protected readonly beneficiarios = computed(
    () => this.shared.selecao().beneficiariosPlanoSelecionado ?? [],
  );
  protected readonly beneficiarioSelecionado = linkedSignal(() => this.shared.beneficiario());
  private readonly dispensavel = computed(
    () =>
      !!this.shared.configuracao().ignorarSelecaoBeneficiarioUnico &&
      this.beneficiarios().length === 1,
  );

  constructor() {
    super();
    effect(() => {
      if (this.dispensavel()) untracked(() => this.proximo(this.beneficiarios()[0]));
    });
  }

  protected proximo(beneficiarioSelecionado = this.beneficiarioSelecionado()): void {
    this.selecaoStore.setState({ beneficiarioSelecionado });
    void this.shared.solicitar();
  }
}
