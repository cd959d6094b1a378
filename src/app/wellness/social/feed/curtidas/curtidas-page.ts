/*
 * Shows the people who like one activity and lets the member add or take back a like from the
 * header button. The list of people comes from the server by activity id, while the member's own
 * like is read from the activity itself, which this page keeps as a local copy. The member's row
 * is therefore put together here and added to or left out of the server's list. After a change,
 * the new activity replaces the local copy and goes to `BemEstarStore`, so heart, button label and
 * list follow without reading the list again.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { AuthService } from '#core/session/auth-service';
import { nomeDoMembro } from '#core/session/usuario-logado';
import { ConfigStore } from '#core/settings/config-store';
import { umaVez } from '#core/state/uma-vez';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { BemEstarStore } from '../../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../../shared/gateway/exigir-leitura';
import { Atividade, type IdRecurso } from '../../../shared/gateway/modelos';
import { CurtirService } from '../../curtir-service';
import { imagemDoBemEstar } from '../../imagem-do-bem-estar';
import { BemEstarUserLikeCardComponent } from '../../shared/bem-estar-user-like-card-component';
import { type Curtidor, foiCurtida } from '../../texto-das-curtidas';

/** Who likes an activity. */
@Component({
  selector: 'app-curtidas',
  imports: [
    BemEstarUserLikeCardComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      line="bemestar"
      title="Curtidas"
      hasBack
      defaultHref="/zad-iziro/feed-social"
      [actions]="actions()"
    />
    <ion-content>
      @if (!curtidores.hasValue()) {
        <app-espera [recurso]="curtidores" />
      } @else if (usuarios().length) {
        <h2>Pessoas que curtiram isso</h2>
        <div class="ui-list">
          @for (usuario of usuarios(); track usuario.id) {
            <zad-iziro-user-like-card [user]="usuario" />
          }
        </div>
      } @else {
        <app-vazio
          titulo="Parece que ninguém curtiu ainda..."
          texto="Que tal ser o primeiro?"
          [imagem]="imgCoracao"
        />
      }
    </ion-content>
  `,
})
export class CurtidasPage {
  private readonly authService = inject(AuthService);
  private readonly bemEstarStore = inject(BemEstarStore);
  private readonly curtirService = inject(CurtirService);
  private readonly configuracao = toSignal(inject(ConfigStore).select('configuracaoUsuario'));
  private readonly envio = EnvioUnico.comAviso('Atualize a lista');

  readonly idAtividade = input.required<string>();
  readonly model = input.required<Atividade>();
  readonly idUsuario = input.required<IdRecurso>();

  /**
   * Starts from the `model` input but can be written, so the answer to a like can replace it. A
   * new `model` value from outside overwrites that local change.
   */
  private readonly atividade = linkedSignal(this.model);
  private readonly curtiu = computed(() => foiCurtida(this.atividade()));

  protected readonly imgCoracao = imagemDoBemEstar('feed-social/heartbreak');
  protected readonly curtidores = recurso({
    params: this.idAtividade,
    stream: ({ params }) => exigirLeitura(this.curtirService.getCurtidasAtividade(params)),
  });
  /**
   * Takes the member out of the server's list and adds a locally built row if the activity counts
   * as liked. Say the server sent ids 7 and 12 and the member is 12: liked gives 7 and the member,
   * and after taking the like back it gives just 7, although the loaded list still contains 12.
   * Without the filter the member could appear twice, and `track usuario.id` would meet a
   * duplicate key.
   */
  protected readonly usuarios = computed<Curtidor[]>(() => {
    const eu = {
      id: this.idUsuario(),
      nome: nomeDoMembro(this.authService.currentUserValue?.usuario),
      fotoPerfil: this.configuracao()?.fotoPerfil,
    };
    const outros = this.curtidores.value()?.resultados?.filter(({ id }) => !mesmoCodigo(id, eu.id));
    // While the list has no value `outros` is undefined, so the fallback keeps the spread from
    // failing.
    return [...(outros ?? []), ...(this.curtiu() ? [eu] : [])];
  });
  /**
   * Computed values run when first read, so `onCurtir` is already assigned by then although the
   * field is declared further down.
   */
  protected readonly actions = computed<HeaderAction[]>(() => [
    {
      icon: this.curtiu() ? 'fas fa-heart cor-curtida' : 'fal fa-heart',
      nome: this.curtiu() ? 'Descurtir' : 'Curtir',
      fn: this.onCurtir,
    },
  ]);

  constructor() {
    inject(EventLoggerService).logPageView('curtidas');
  }

  private readonly onCurtir = umaVez(async () => {
    const resposta = await this.envio.fazer(this.curtirService.alternar(this.atividade()));
    // Without data in the answer nothing is changed: the heart keeps its state and the store isn't
    // told.
    if (!resposta?.data) return;
    this.atividade.set(resposta.data);
    // Hands the updated activity to whoever selects this key of the store, since the copy set
    // above is private to this page.
    this.bemEstarStore.setState({ ultimaAtividadeAtualizada: resposta.data });
  });
}
