/*
 * Resolves the id it is given to a person, then loads that person's score. The two resources form
 * a chain: pessoa feeds usuario, and usuario is the parameter of score. The person normally comes
 * from AmigoService, which was given them before the navigation, so no request is needed to show
 * them.
 */
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of } from 'rxjs';

import { UsuarioSocial } from '../../../../core/models/usuario-social';
import { EsperaComponent } from '../../../../ui/display/estados/espera/espera-component';
import { VazioComponent } from '../../../../ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '../../../../ui/display/headers/generic-header/generic-header-component';
import { exigirLeitura } from '../../../shared/gateway/exigir-leitura';
import { BemEstarHealthscoreHeaderPerfilComponent } from '../../../shared/score/bem-estar-healthscore-header-perfil-component';
import { AmigoService, Amizade } from '../../amigo-service';
import { ConfirmarAmizadeService } from '../confirmar-amizade-service';
import { PessoasService } from '../pessoas-service';
import { BemEstarAtividadesAmigoRecenteComponent } from './bem-estar-atividades-amigo-recente-component';

/** Another person of the wellness area. */
@Component({
  selector: 'app-perfil',
  imports: [
    BemEstarAtividadesAmigoRecenteComponent,
    BemEstarHealthscoreHeaderPerfilComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  templateUrl: './perfil-page.html',
})
export class PerfilPage {
  private readonly pessoasService = inject(PessoasService);
  protected readonly amigoService = inject(AmigoService);
  protected readonly confirmar = inject(ConfirmarAmizadeService);
  protected readonly Amizade = Amizade;

  readonly id = input.required<string>();

  /** The one who was tapped; after a reload, the friend with this id. */
  protected readonly pessoa = rxResource({
    params: this.id,
    stream: ({ params }) => {
      // The id input is text, so both sides are compared as text. The check also rejects a person
      // left over from an earlier visit to another profile.
      const eDoEndereco = (pessoa?: UsuarioSocial) => String(pessoa?.id) === params;
      const { usuarioSelecionado } = this.amigoService;
      if (eDoEndereco(usuarioSelecionado)) return of(usuarioSelecionado);
      // Searches just the friends that this one call returns. A person who is not among them gives
      // null, not an error.
      return exigirLeitura(this.pessoasService.getAmigos()).pipe(
        map(({ resultados }) => resultados?.find(eDoEndereco) ?? null),
      );
    },
  });
  /**
   * hasValue comes first because reading value in a failed resource throws. Null, for a person not
   * found, becomes undefined as well.
   */
  protected readonly usuario = computed(
    () => (this.pessoa.hasValue() && this.pessoa.value()) || undefined,
  );
  protected readonly registro = computed(
    () => this.usuario()?.getUser() as { fotoPerfil?: string; amigos?: number } | undefined,
  );
  /**
   * While usuario is undefined, rxResource stays idle, so no score is requested without a person.
   */
  protected readonly score = rxResource({
    params: this.usuario,
    stream: ({ params }) => this.amigoService.pontuacaoAtual(params),
  });
}
