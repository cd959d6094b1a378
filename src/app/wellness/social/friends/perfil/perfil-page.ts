/*
 * Shows another person's profile with score, friendship actions and activities. The route's `id`
 * decides who is shown: `pessoa` finds the person, `usuario` unwraps the result, and `registro`
 * and `score` build on that. The person chosen earlier is taken from `AmigoService` when the id
 * fits, which saves a search. The friendship questions go through `ConfirmarAmizadeService`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { of, tap } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarHealthscoreHeaderPerfilComponent } from '../../../shared/score/bem-estar-healthscore-header-perfil-component';
import { AmigoService, Amizade } from '../../amigo-service';
import { ConfirmarAmizadeService } from '../confirmar-amizade-service';
import { PessoasService } from '../pessoas-service';
import { BemEstarAtividadesAmigoRecenteComponent } from './bem-estar-atividades-amigo-recente-component';

/** The profile of another person in the wellness area. */
@Component({
  selector: 'app-perfil',
  imports: [
    BemEstarAtividadesAmigoRecenteComponent,
    BemEstarHealthscoreHeaderPerfilComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  templateUrl: './perfil-page.html',
})
export class PerfilPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pessoasService = inject(PessoasService);
  protected readonly amigoService = inject(AmigoService);
  protected readonly confirmar = inject(ConfirmarAmizadeService);
  /**
   * Templates can't see imported names, so the enum is exposed as a field for comparisons there.
   */
  protected readonly Amizade = Amizade;

  readonly id = input.required<string>();

  /**
   * The person who was tapped. After a reload only friends and people who sent a request can be found: for
   * anybody else, go back to the list of friends.
   */
  protected readonly pessoa = recurso({
    params: this.id,
    stream: ({ params }) => {
      const { usuarioSelecionado } = this.amigoService;
      // The ids are compared because `usuarioSelecionado` may still hold somebody else, for
      // example when the page is opened by its address. `of` makes the known person an observable
      // like the result of the search.
      if (mesmoCodigo(usuarioSelecionado?.id, params)) return of(usuarioSelecionado);
      return this.pessoasService.procurar(params).pipe(
        tap((pessoa) => {
          // `tap` leaves the value as it is, so the empty result still becomes the value of
          // `pessoa` while the navigation starts.
          if (!pessoa) void this.navegacaoService.voltarPara('/zad-iziro/friendlist');
        }),
      );
    },
  });
  protected readonly usuario = computed(() => valorDe(this.pessoa));
  /**
   * The cast names just the two fields needed here, both optional. The result is undefined as long
   * as there is no person.
   */
  protected readonly registro = computed(
    () => this.usuario()?.getUser() as { fotoPerfil?: string; amigos?: number } | undefined,
  );
  /**
   * Takes the person found above as its parameter, so the score is requested for whoever `pessoa`
   * ends up with and again if that changes.
   */
  protected readonly score = recurso({
    params: this.usuario,
    stream: ({ params }) => this.amigoService.pontuacaoAtual(params),
  });

  constructor() {
    // Just the score is read again; the person stays the one already found.
    aoVoltar(() => this.score.reload());
  }
}
