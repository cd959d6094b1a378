import { Component, inject, input, signal } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { recurso } from '#core/http/consulta';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { umaVez } from '#core/state/uma-vez';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { type RetornoDoFavorito, relatarFavorito } from './favoritos';

export interface Favorito {
  titulo: string;
  notas: string[];
  usar: () => void;
  excluir: () => Resposta<RetornoDoFavorito>;
}

/** One kind of favourites: its texts, and how they are listed and added. */
export interface Favoritos {
  nome: string;
  adicionar: string;
  escolher: string;
  vazio: string;
  exclusao: { title: string; description: string };
  listar: () => Observable<Favorito[]>;
  /** Saves what was typed. Returns `undefined` if something is missing in it. */
  salvar: () => Resposta<RetornoDoFavorito> | undefined;
}

/**
 * A button that saves what was typed as a favourite, and one that opens the favourites. Choosing one of them
 * fills the fields in.
 */
@Component({
  selector: 'app-favoritos',
  imports: [EsperaComponent, FolhaDaPaginaComponent, VazioComponent],
  template: `
    <button type="button" class="ui-button is-quiet" aria-haspopup="dialog" (click)="abrir()">
      {{ favoritos().nome }}
    </button>
    <button type="button" class="ui-button is-text" [disabled]="!completo()" (click)="favoritar()">
      <i class="fal fa-star" aria-hidden="true"></i>
      {{ favoritos().adicionar }}
    </button>
    <app-folha-da-pagina [titulo]="favoritos().nome" [(aberta)]="show">
      @if (!lista.hasValue()) {
        <app-espera compacta [recurso]="lista" [quantidade]="2" />
      } @else if (lista.value().length) {
        <p class="ui-muted">{{ favoritos().escolher }}</p>
        <div class="ui-list">
          @for (favorito of lista.value(); track favorito) {
            <div class="ui-row">
              <button type="button" class="ui-row-text" (click)="favorito.usar(); show.set(false)">
                <span class="ui-row-title">{{ favorito.titulo }}</span>
                @for (nota of favorito.notas; track $index) {
                  <span class="ui-row-note ui-number">{{ nota }}</span>
                }
              </button>
              <button
                type="button"
                class="ui-icon-button"
                [attr.aria-label]="'Excluir ' + favorito.titulo"
                (click)="excluir(favorito)"
              >
                <i class="fal fa-trash-alt" aria-hidden="true"></i>
              </button>
            </div>
          }
        </div>
      } @else {
        <app-vazio compacta [titulo]="favoritos().vazio" />
      }
    </app-folha-da-pagina>
  `,
  styles: '.ui-row-text { text-align: start }',
  host: { class: 'ui-actions' },
})
export class FavoritosComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly modalService = inject(ModalService);

  readonly favoritos = input.required<Favoritos>();
  /** Whether the fields are filled in, so that they can be saved as a favourite. */
  readonly completo = input.required<boolean>();

  protected readonly show = signal(false);
  private readonly abertura = signal<object | undefined>(undefined);
  protected readonly lista = recurso({
    params: this.abertura,
    stream: () => this.favoritos().listar(),
  });

  protected abrir(): void {
    this.abertura.set({});
    this.show.set(true);
  }

  protected readonly favoritar = umaVez(async () => {
    const resposta = this.favoritos().salvar();
    if (resposta) await relatarFavorito(this.avisoService, this.fimDeSessao, resposta);
  });

  protected readonly excluir = umaVez(async (favorito: Favorito) => {
    const pergunta = {
      ...this.favoritos().exclusao,
      imagerUrl: 'assets/img/produtos/exclamacao-circle.svg',
      nao: 'Manter',
      sim: 'Excluir',
    };
    if (!(await perguntar(this.modalService, pergunta))) return;
    await relatarFavorito(this.avisoService, this.fimDeSessao, favorito.excluir());
    // Reload after a failure, too: the favourite may be gone, and only the answer lost.
    this.lista.reload();
  });
}
