import { Component, computed, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso } from '#core/http/consulta';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type { PlanoDasPermissoes } from '../../../lines/family/permissoes';
import { PessoaComponent } from '../../shared/pessoa-component';
import { EsperaDePermissoesComponent } from '../espera-de-permissoes-component';
import { descreverConcedente } from '../familia';
import { permissoesDoConcedente } from './do-concedente';
import { PermissaoComponent } from './permissao-component';

/** What the member may use in one relative's name. */
@Component({
  selector: 'detalhar-permissoes',
  imports: [
    EsperaDePermissoesComponent,
    IonContent,
    IonFooter,
    PermissaoComponent,
    PessoaComponent,
    VazioComponent,
  ],
  template: `
    <ion-content>
      <h1 tabindex="-1">Permissão do plano</h1>
      <p class="ui-muted">Serviços do plano disponíveis para gerenciamento</p>
      @if (!recebidas.hasValue()) {
        <espera-de-permissoes [recurso]="recebidas" />
      } @else if (recebidas.value(); as dados) {
        <app-pessoa [nome]="dados.de.name" [tipo]="descrever(dados.de)" />
        <div class="ui-section">
          @for (permissao of dados.permissoes; track permissao) {
            <app-permissao [permissao]="permissao" [texto]="permissao.accepted" />
          }
        </div>
      } @else {
        <app-vazio
          titulo="Nenhuma permissão ativa"
          texto="Você não tem permissões aceitas deste beneficiário."
        />
      }
    </ion-content>
    @if (permitirEditar()) {
      <ion-footer
        ><button type="button" class="ui-button" (click)="editar.emit()">
          Editar permissões
        </button></ion-footer
      >
    }
  `,
  styleUrl: './etapa.scss',
})
export class DetalharPermissoesComponent {
  private readonly service = inject(GestaoPermissoesService);

  readonly plano = input.required<PlanoDasPermissoes>();
  readonly concedente = input.required<string>();
  readonly hasFullAccess = input(false);
  readonly editar = output();

  protected readonly descrever = descreverConcedente;
  protected readonly recebidas = recurso({
    params: () => ({ cpf: this.concedente() }),
    stream: ({ params: { cpf } }) =>
      permissoesDoConcedente(this.service, this.plano(), cpf, 'ACCEPTED'),
  });
  protected readonly permitirEditar = computed(
    () =>
      !this.hasFullAccess() &&
      this.recebidas.hasValue() &&
      !!this.recebidas.value()?.permissoes.some(({ id }) => id),
  );
}
