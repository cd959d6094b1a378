import { Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosSeHouver, quaisValem } from '#core/http/dados-da-resposta';
import { juntar } from '#core/text/juntar';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type { Concedente, PlanoDasPermissoes } from '../../../lines/family/permissoes';
import { PessoaComponent } from '../../shared/pessoa-component';
import { EsperaDePermissoesComponent } from '../espera-de-permissoes-component';
import { descreverConcedente } from '../familia';
import { PlanoDasPermissoesComponent } from '../plano-component';

/** The relatives who have given the member permissions or offer some. */
@Component({
  selector: 'permissoes-recebidas',
  imports: [
    EsperaDePermissoesComponent,
    IonContent,
    PessoaComponent,
    PlanoDasPermissoesComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  template: `
    <ion-content>
      <h1 tabindex="-1">Gerenciar permissão</h1>
      <plano-das-permissoes [plano]="plano()" />
      <section class="ui-section">
        <h2>Permissões recebidas</h2>
        <p class="ui-muted">
          Abaixo estão listadas as permissões de gerenciamento de plano que você possui.
        </p>
        @if (concedentes.hasValue()) {
          @for (um of concedentes.value(); track um.document) {
            <div class="ui-card" role="group" [attr.aria-label]="um.name | titlecase">
              <app-pessoa [nome]="um.name" [tipo]="descrever(um)">
                <span class="ui-row-note">{{
                  juntar(' - ', 'Saúde', juntar(' ', um.contract, um.plan | titlecase))
                }}</span>
              </app-pessoa>
              <div class="ui-actions is-row">
                @if (um.accessDetails?.hasReceived || um.accessDetails?.hasFullAccess) {
                  <button
                    type="button"
                    class="ui-button is-small is-outline"
                    (click)="detalhar.emit(um)"
                  >
                    Ver detalhes
                  </button>
                }
                @if (um.accessDetails?.isPending) {
                  <button type="button" class="ui-button is-small" (click)="aceitar.emit(um)">
                    Responder
                  </button>
                }
              </div>
            </div>
          } @empty {
            <app-vazio
              titulo="Nenhuma permissão recebida"
              texto="Quando alguém do seu plano compartilhar um serviço com você, ele aparecerá aqui."
            />
          }
        } @else {
          <espera-de-permissoes [recurso]="concedentes" />
        }
      </section>
    </ion-content>
  `,
  styleUrl: './etapa.scss',
  styles: '.ui-actions { margin-top: var(--space-2) }',
})
export class PermissoesRecebidasComponent {
  private readonly service = inject(GestaoPermissoesService);

  readonly plano = input.required<PlanoDasPermissoes>();
  readonly detalhar = output<Concedente>();
  readonly aceitar = output<Concedente>();

  protected readonly descrever = descreverConcedente;
  protected readonly juntar = juntar;
  protected readonly concedentes = recurso({
    params: this.plano,
    stream: ({ params }) =>
      dadosSeHouver(
        this.service.GetPermissoesRecebidas(params.contrato, params.codigoFamilia),
      ).pipe(
        map((dados) =>
          quaisValem(dados?.permissions ?? [], ({ accessDetails: acesso }) =>
            acesso ? !!(acesso.isPending || acesso.hasReceived || acesso.hasFullAccess) : undefined,
          ),
        ),
      ),
  });
}
