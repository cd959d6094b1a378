/*
 * Lists the categories of the FAQ as links under section headings. The categories and the app's
 * configuration are requested together, and the page waits until both are there. The sections are
 * then computed from these two, the platforms in the config store, the logged-in user and the
 * input, so that a change in one of the signals regroups the list without another request. An
 * empty result shows a hint to contact the service desk.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { forkJoin, map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { AjudaService } from '../ajuda-service';
import { secoesDoFaq } from './secoes-do-faq';

/** The categories of questions, grouped in sections. */
@Component({
  selector: 'app-categorias-faq',
  imports: [EsperaComponent, RouterLink, VazioComponent],
  template: `
    @if (categorias.hasValue()) {
      @for (secao of secoes(); track secao.display) {
        <section class="ui-section">
          <h2>{{ secao.display }}</h2>
          <div class="ui-list">
            @for (categoria of secao.categorias; track categoria.tipoCategoriaFaq) {
              <a class="ui-row" [routerLink]="['/perguntas-categoria', categoria.tipoCategoriaFaq]">
                <span class="ui-blob" aria-hidden="true" [attr.line]="categoria.line"
                  ><i [class]="categoria.iClass"></i
                ></span>
                <span class="ui-row-text ui-row-title">{{ categoria.descricao }}</span>
                <i class="fal fa-chevron-right" aria-hidden="true"></i>
              </a>
            }
          </div>
        </section>
      } @empty {
        <app-vazio
          titulo="Ainda não há perguntas"
          texto="Se precisar de ajuda, fale com o nosso atendimento."
        />
      }
    } @else {
      <app-espera [recurso]="categorias" [quantidade]="6" />
    }
  `,
  host: { class: 'ui-stack' },
})
export class CategoriasFaqComponent {
  private readonly ajudaService = inject(AjudaService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  /**
   * Read once when the component is created, so a later change of user does not regroup the
   * sections.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  /**
   * Undefined until the store emits. The sections then use an empty list, which hides no category.
   */
  private readonly plataformas = toSignal(inject(ConfigStore).select('plataformas'));

  readonly comInstitucional = input(false, { transform: booleanAttribute });

  /**
   * forkJoin emits once, after both requests have completed, so the sections are not drawn before
   * it is known whether the offers belong to them.
   */
  protected readonly categorias = recurso({
    stream: () =>
      forkJoin({
        todas: this.ajudaService.getCategoriasFaq().pipe(map(exigirLista)),
        chaves: dadosOuNada(this.configuracaoService.obterConfiguracaoApp()),
      }),
  });
  /**
   * The setting counts as on only if its text is exactly 'true'. Without any configuration it is
   * off, and the offers stay hidden.
   */
  protected readonly secoes = computed(() => {
    const { todas = [], chaves } = this.categorias.value() ?? {};
    return secoesDoFaq(todas, {
      plataformas: this.plataformas() ?? [],
      menuVantagens: !!chaves?.some(
        ({ chave, valor }) => chave === 'menuVantagens' && valor === 'true',
      ),
      usuarioMenor17: !!this.usuario?.isUsuarioMenor17,
      comInstitucional: this.comInstitucional(),
    });
  });
}
