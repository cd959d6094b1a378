import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { UsuarioSocial } from '../../../core/models/usuario-social';
import { AvisoService } from '../../../core/overlays/aviso-service';
import { ModalService } from '../../../core/overlays/modal-service';
import { CustomSegmentComponent } from '../../../ui/controls/custom-segment/custom-segment-component';
import { GenericHeaderComponent } from '../../../ui/display/headers/generic-header/generic-header-component';
import type { Comentario } from '../../shared/gateway/modelos';
import { BemEstarCommentCardComponent } from '../../social/components/bem-estar-comment-card-component';
import { BemEstarRankingHeaderComponent } from '../../social/components/bem-estar-ranking-header-component';
import { BemEstarUserLeaderboardCardComponent } from '../../social/components/bem-estar-user-leaderboard-card-component';
import { BemEstarUserLikeCardComponent } from '../../social/components/bem-estar-user-like-card-component';
import { BemEstarUserSearchCardComponent } from '../../social/components/bem-estar-user-search-card-component';

const NOMES = ['Ana Exemplo', 'Bruno Modelo', 'Carla Amostra', 'Davi Teste'];

/** For developers: the social components with sample data. Nothing leads here. */
@Component({
  selector: 'zad-iziro-tests',
  imports: [
    BemEstarCommentCardComponent,
    BemEstarRankingHeaderComponent,
    BemEstarUserLeaderboardCardComponent,
    BemEstarUserLikeCardComponent,
    BemEstarUserSearchCardComponent,
    CustomSegmentComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  templateUrl: './bem-estar-test-page.html',
  host: { line: 'bemestar' },
})
export class BemEstarTestPage {
  private readonly avisoService = inject(AvisoService);
  private readonly modalService = inject(ModalService);

  protected readonly actions = [
    { icon: 'fal fa-search', nome: 'Pesquisar amigos', fn: () => this.avisar('Pesquisar amigos') },
    { icon: 'fal fa-bell', fn: () => this.avisar('Notificações') },
  ];
  protected readonly segmento = signal<unknown>('geral');
  protected readonly segmentos = [
    { value: 'geral', label: 'Geral' },
    { value: 'novas-amizades', label: 'Novas amizades', hasBadge: true, badge: 1 },
  ];
  protected readonly ranking = NOMES.map((nome, id) => ({
    id,
    nome,
    name: nome,
    ranking: id + 1,
    points: 720 - 35 * id,
  }));
  protected readonly pessoas = NOMES.map(
    (nome, id) => new UsuarioSocial({ id, nome, relacao: id < 2 ? { status: 'Amigo' } : null }),
  );
  protected readonly comentario: Comentario = {
    texto: 'Que ritmo! Vamos juntos na próxima?',
    idUsuarioCriacao: 'exemplo',
    nomeUsuario: NOMES[0],
  };

  protected avisar(texto: string): void {
    void this.avisoService.mostrar(texto);
  }

  protected abrirModal(): void {
    const label = 'Voltar para o login';
    void this.modalService.presentModal({
      title: 'E-mail enviado',
      description: 'Enviamos as instruções para você criar uma nova senha.',
      actions: [{ label, type: 'callback', callback: () => this.avisar(label) }],
    });
  }
}
