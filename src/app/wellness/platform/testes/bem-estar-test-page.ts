import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { delay, merge, share, switchMap, timer } from 'rxjs';

import { LoaderService } from '#core/http/loader-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Comentario } from '../../shared/gateway/modelos';
import { BemEstarCommentCardComponent } from '../../social/shared/bem-estar-comment-card-component';
import { BemEstarRankingHeaderComponent } from '../../social/shared/bem-estar-ranking-header-component';
import { BemEstarUserLeaderboardCardComponent } from '../../social/shared/bem-estar-user-leaderboard-card-component';
import { BemEstarUserLikeCardComponent } from '../../social/shared/bem-estar-user-like-card-component';
import { BemEstarUserSearchCardComponent } from '../../social/shared/bem-estar-user-search-card-component';
import { UsuarioSocial } from '../../usuario-social';
import { SLIDES } from '../onboarding/slides';

const NOMES = ['Ana Exemplo', 'Bruno Modelo', 'Carla Amostra', 'Davi Teste'];

/**
 * For developers: the social components with sample data. Nothing links to this page, but members can open it
 * by its URL too, so it says that these people aren't real.
 */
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
  styles: '.ui-scroller > .ui-card { flex: 0 0 17rem; }',
  host: { line: 'bemestar' },
})
export class BemEstarTestPage {
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  protected readonly loaderService = inject(LoaderService);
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
  protected readonly feed = [
    { icone: 'flag', texto: `${NOMES[0]} concluiu um objetivo` },
    { icone: 'trophy', texto: `${NOMES[1]} alcançou uma conquista` },
    { icone: 'window', texto: 'Teste base feed card' },
  ];
  protected readonly imagens = SLIDES.slice(0, 3).map(({ imgUrl }) => imgUrl);
  protected readonly notificacoes = [
    { texto: `${NOMES[0]} curtiu sua atividade`, pedido: false },
    { texto: 'Boas-vindas ao Zad-Iziro!', pedido: false },
    ...NOMES.slice(2).map((nome) => ({ texto: `${nome} fez um pedido de amizade.`, pedido: true })),
  ];

  /** One request with subscribers that come and go at different times, to watch the loading bar. */
  protected abrirLoading(): void {
    const leitura = this.configuracaoService.getConfiguracaoApp().pipe(share());
    const apos = (espera: number) => timer(espera).pipe(switchMap(() => leitura));
    merge(leitura, leitura, apos(100), apos(500).pipe(delay(1000))).subscribe({
      next: (resposta) => console.warn('get', resposta),
      error: (erro: unknown) => console.warn('get', erro),
    });
  }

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
