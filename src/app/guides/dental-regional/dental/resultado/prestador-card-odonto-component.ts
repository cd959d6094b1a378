import { Component, computed, inject, input, output } from '@angular/core';

import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { StringUtils } from '#core/text/string-utils';
import { ContatoDoPrestadorService } from '../../../shared/contato-do-prestador-service';
import { FavoritoComponent } from '../../../shared/favorito-component';
import { FavoritosOdontoService } from '../favoritos-odonto-service';
import type { PrestadorGuiaOdonto } from '../guia-odonto-models';
import { resumoDoPrestador, textoDoPrestadorOdonto } from '../prestador-odonto';

/** One dentist or clinic, in a list. */
@Component({
  selector: 'app-prestador-card-odonto',
  imports: [FavoritoComponent, SemQuebraPipe],
  templateUrl: './prestador-card-odonto-component.html',
  styleUrl: '../../../shared/prestador.scss',
})
export class PrestadorCardOdontoComponent {
  private readonly contato = inject(ContatoDoPrestadorService);
  protected readonly favoritosService = inject(FavoritosOdontoService);

  readonly prestador = input.required<PrestadorGuiaOdonto>();
  readonly especialidade = input<string>();
  /** False for favourites, whose distance is from some earlier search. */
  readonly comDistancia = input(true);
  readonly verMais = output();

  protected readonly resumo = computed(() => resumoDoPrestador(this.prestador()));
  protected readonly subtitulo = computed(
    () => StringUtils.toTitleCase(this.especialidade()) || this.resumo().areas.join(', '),
  );

  protected compartilhar(): void {
    void this.contato.compartilhar(textoDoPrestadorOdonto(this.prestador()), 'Guia-Odonto');
  }

  protected verNoMapa(): void {
    const { ponto, endereco } = this.resumo();
    const lembrar = {
      titulo: 'Lembrar sua escolha?',
      texto: 'Usar o mesmo aplicativo para abrir na próxima vez?',
    };
    void this.contato.comoChegar(ponto ? [ponto.lat, ponto.lng] : endereco, {
      lugar: endereco,
      lembrar,
    });
  }
}
