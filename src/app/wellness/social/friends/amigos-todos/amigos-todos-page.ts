/*
 * Shows one of two lists of people with the same layout: the member's friends or the friendship
 * requests received. The `type` input picks the list, and from it follow the title, the request
 * and the text for an empty list. The total in the title is left out while it is zero or not
 * known.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { UsuarioSocial } from '../../../usuario-social';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';
import { PessoasService } from '../pessoas-service';
import { UserRelativeCardComponent } from '../user-relative-card/user-relative-card-component';

/** All friends, or all requests received. */
@Component({
  selector: 'app-amigos-todos',
  imports: [
    EstadoDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    UserRelativeCardComponent,
    VazioComponent,
  ],
  template: `
    @let nome = pendentes() ? 'Pendentes' : 'Meus amigos';
    <generic-header
      type="actions"
      line="bemestar"
      hasBack
      defaultHref="/zad-iziro/friendlist"
      [title]="pessoas.total() ? nome + ' (' + pessoas.total() + ')' : nome"
    />
    <ion-content>
      @if (pessoas.value().length) {
        <h2>{{ nome }} ({{ pessoas.total() }})</h2>
        <div class="ui-list">
          @for (pessoa of pessoas.value(); track pessoa.id) {
            <user-relative-card [userRelative]="pessoa" />
          }
        </div>
      }
      <app-estado-da-lista [lista]="pessoas">
        <app-vazio
          [titulo]="
            pendentes() ? 'Nenhuma solicitação pendente' : 'Você ainda não adicionou ninguém'
          "
        />
      </app-estado-da-lista>
    </ion-content>
  `,
})
export class AmigosTodosPage {
  private readonly pessoasService = inject(PessoasService);

  /**
   * `FriendlistPage.irParaTodosAmigos` sends this as the query parameter `type`.
   */
  readonly type = input<string>();

  /**
   * The comparison is exact: 'Pendentes' gives the requests, while any other value, 'pendentes' or
   * a missing parameter included, gives the friends. Changing the word means changing what the
   * caller sends too.
   */
  protected readonly pendentes = computed(() => this.type() === 'Pendentes');
  protected readonly pessoas = listaPorToken<UsuarioSocial, boolean>({
    params: this.pendentes,
    // The second argument is the value of `params`, so the choice of request belongs to the list's
    // own parameter and changes with it. Friends are read by page; the call for requests is given
    // no page.
    ler: (pagina, pendentes) =>
      pendentes
        ? this.pessoasService.obterListaSolicitacoesPendentes()
        : this.pessoasService.getAmigos(pagina),
  });

  constructor() {
    inject(EventLoggerService).logPageView('todos-amigos');
  }
}
