import { Component, computed, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GoogleStaticMapComponent } from '#ui/display/media/google-static-map/google-static-map-component';
import { pertoDaTela } from '#ui/display/perto-da-tela';
import { type Atividade, linkProprio } from '../../shared/gateway/modelos';
import { BemEstarMidiaImgComponent } from '../../shared/media/bem-estar-midia-img-component';
import { AutorDaAtividadeComponent } from '../atividade/autor-da-atividade-component';
import { ResumoDaAtividadeComponent } from '../atividade/resumo-da-atividade-component';

/** One of the member's own activities, with its route and photos. It opens the activity. */
@Component({
  selector: 'zad-iziro-activity-feed-card-user',
  imports: [
    AutorDaAtividadeComponent,
    BemEstarMidiaImgComponent,
    GoogleStaticMapComponent,
    ResumoDaAtividadeComponent,
  ],
  templateUrl: './bem-estar-activity-feed-card-user-component.html',
  styleUrl: './bem-estar-activity-feed-card-user-component.scss',
  host: { class: 'ui-card', role: 'article' },
})
export class BemEstarActivityFeedCardUserComponent {
  private readonly navegacao = inject(NavegacaoService);

  readonly model = input.required<Atividade>();

  protected readonly perto = pertoDaTela();
  protected readonly pontos = computed(() => this.model().pontosGeoReferenciados ?? []);
  protected readonly midias = computed(() => this.model().midias ?? []);

  protected onDetail(): void {
    void this.navegacao.avancar(['/zad-iziro', 'atividade', String(this.model().id), 'self'], {
      state: { link: linkProprio(this.model()) },
    });
  }
}
