/*
 * Shows a feed activity whose likes can change while it is on screen. `atividade` is a local copy
 * of the `model` input, replaced after an accepted like or when the store announces a newer
 * version of the same activity; the like button, the counts and the texts derive from it. The
 * names of those who liked are fetched separately, once the card is near the screen, and feed only
 * the text about likes.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { catchError, of, skip } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfigStore } from '#core/settings/config-store';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { pertoDaTela } from '#ui/display/perto-da-tela';
import { BemEstarApiService } from '../../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../../shared/gateway/bem-estar-store';
import { Atividade, lerMedida, linkProprio } from '../../../shared/gateway/modelos';
import { AutorDaAtividadeComponent } from '../../../tracking/atividade/autor-da-atividade-component';
import { ResumoDaAtividadeComponent } from '../../../tracking/atividade/resumo-da-atividade-component';
import { AmigoService } from '../../amigo-service';
import { CurtirService } from '../../curtir-service';
import { FotoDaPessoaComponent } from '../../shared/foto-da-pessoa-component';
import { foiCurtida, textoDasCurtidas } from '../../texto-das-curtidas';

/** An activity in the feed, with its likes and a link to its comments. */
@Component({
  selector: 'zad-iziro-activity-feed-card',
  imports: [AutorDaAtividadeComponent, FotoDaPessoaComponent, ResumoDaAtividadeComponent],
  templateUrl: './bem-estar-activity-feed-card-component.html',
  styleUrl: './bem-estar-activity-feed-card-component.scss',
  host: { class: 'ui-card', role: 'article' },
})
export class BemEstarActivityFeedCardComponent {
  private readonly amigoService = inject(AmigoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly bemEstarStore = inject(BemEstarStore);
  private readonly curtirService = inject(CurtirService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly model = input.required<Atividade>();
  /** The author's name, given on the author's own profile: there, the name doesn't link to the profile. */
  readonly nome = input<string>();

  protected readonly envio = EnvioUnico.comAviso('Atualize a lista');
  protected readonly configuracao = toSignal(inject(ConfigStore).select('configuracaoUsuario'));
  /**
   * A new `model` from the list overrides the local copy, including a like made here.
   */
  protected readonly atividade = linkedSignal(this.model);
  protected readonly curtiu = computed(() => foiCurtida(this.atividade()));
  protected readonly propria = computed(() =>
    mesmoCodigo(this.model().idUsuario, this.bemEstarApi.idUsuario),
  );
  /**
   * The name links to a profile neither on the author's own profile page nor for the member's own
   * activities.
   */
  protected readonly temPerfil = computed(() => !this.nome() && !this.propria());
  /**
   * 0 gives "Comentar", 1 gives "1 comentário" and 3 gives "3 comentários".
   */
  protected readonly comentarios = computed(() => {
    const quantos = lerMedida(this.atividade().quantidadeComentario);
    return quantos ? `${quantos} comentário${quantos > 1 ? 's' : ''}` : 'Comentar';
  });

  private readonly perto = pertoDaTela();
  private readonly curtidores = recurso({
    // Stays undefined until the card is near the screen and the activity came with at least one
    // like. It reads `model`, not `atividade`, so the member's own click does not change the
    // request.
    params: () =>
      this.perto() && lerMedida(this.model().curtidasAtividade?.quantidade)
        ? this.model().id
        : undefined,
    // The names are an extra: a failed reading becomes null, and the text is then made from the
    // count alone.
    stream: ({ params }) =>
      this.curtirService.getCurtidasAtividade(params, '', '3').pipe(catchError(() => of(null))),
  });
  /**
   * The total follows the local copy, while the people are those fetched earlier. If the member
   * takes back the sole like, the total is 0 and the fetched list is ignored.
   */
  protected readonly textoCurtida = computed(() => {
    const total = lerMedida(this.atividade().curtidasAtividade?.quantidade);
    const pessoas = (total && this.curtidores.value()?.data?.resultados) || [];
    return textoDasCurtidas(this.curtiu(), pessoas, this.bemEstarApi.idUsuario, total);
  });

  constructor() {
    // `skip(1)` drops the first emission, so only later updates reach the card. The subscription
    // ends with the card.
    this.bemEstarStore
      .select('ultimaAtividadeAtualizada')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((nova) => {
        // The store's update may concern another card's activity, so the ids are compared. `model`
        // is read here, on arrival, because a required input has no value yet in the constructor.
        if (nova && nova.id === this.model().id) this.atividade.set(nova);
      });
  }

  protected async onCurtir(): Promise<void> {
    // The card changes only after the answer: `data` is null for a refused like, and the old state
    // then stays.
    const resposta = await this.envio.fazer(this.curtirService.alternar(this.atividade()));
    if (resposta?.data) this.atividade.set(resposta.data);
  }

  protected onDetail(comentar = false): void {
    const atividade = this.atividade();
    // The page gets the activity's own link through the navigation state, and the query parameters
    // only when the member wants to comment.
    void this.navegacaoService.avancar(['/zad-iziro', 'atividade', String(atividade.id), 'self'], {
      queryParams: comentar ? { mostrarComentarios: true, ativaComentar: true } : {},
      state: { link: linkProprio(atividade) },
    });
  }

  protected onActionPerfil(): void {
    this.amigoService.irParaPerfilFromAtivade(this.atividade());
  }

  protected onClickAbrirPaginaCurtidas(): void {
    const state = { model: this.atividade(), idUsuario: this.bemEstarApi.idUsuario };
    void this.navegacaoService.avancar(['/zad-iziro', 'curtidas', String(state.model.id)], {
      state,
    });
  }
}
