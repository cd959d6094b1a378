import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type ElementRef,
  type TemplateRef,
  booleanAttribute,
  computed,
  effect,
  input,
  linkedSignal,
  model,
  output,
  viewChild,
} from '@angular/core';

import { acha, acharCoisas } from '#core/text/acha';
import { InfiniteScroll } from '#core/text/infinite-scroll';
import { SafePipe } from '#core/text/safe-pipe';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { groupItemsByInitial } from './agrupar-opcoes';
import { filtraDescricao, highlightSearch, textoDaOpcao, textoDeBusca } from './buscar-opcoes';
import { PercorrerComSetasDirective } from './percorrer-com-setas-directive';
import { type Opcoes, type SearchConfig, type SelectOption, lerOpcoes } from './select-option';

/** How many rows are drawn at first, and how many are added each time that the member scrolls to the end. */
const PRIMEIRAS = 40;
const SEGUINTES = 100;

export interface ContextoDaOpcao<T = unknown> {
  $implicit: T;
  item: T;
}

/**
 * The rows of an option list with a search field above them. Content between the tags stands between the two.
 */
@Component({
  selector: 'app-lista-de-opcoes',
  imports: [CarregandoComponent, NgTemplateOutlet, SafePipe, SearchInputComponent, VazioComponent],
  templateUrl: './lista-de-opcoes-component.html',
  styleUrl: './lista-de-opcoes-component.scss',
  hostDirectives: [PercorrerComSetasDirective],
})
export class ListaDeOpcoesComponent {
  readonly items = input.required<Opcoes>();
  /** Whether the options are still on their way. */
  readonly carregando = input(false);
  readonly searchConfig = input<SearchConfig | null>();
  /** Paths to the texts of an option that a search looks at. */
  readonly buscados = input.required<readonly string[]>();
  readonly placeholder = input('Buscar');
  readonly termo = model('');
  /** The property of an option that its row shows. */
  readonly campo = input<'option' | 'label'>('option');
  /** A template that replaces the texts of each row. */
  readonly optionTemplate = input<TemplateRef<ContextoDaOpcao> | null>();
  readonly contentClasses = input<string | null>();
  readonly exibirDescricaoCompleta = input(true, { transform: booleanAttribute });
  /** False to show descriptions only where a search finds something in them. */
  readonly showDescription = input(true, { transform: booleanAttribute });
  readonly iconBeforeTitle = input(false, { transform: booleanAttribute });
  readonly chevronOption = input(false, { transform: booleanAttribute });
  /** Gives each row a checkbox. */
  readonly multipla = input(false, { transform: booleanAttribute });
  readonly marcada = input<(opcao: SelectOption) => boolean>(() => false);
  /** Groups the options by their initials, with the featured options first. */
  readonly ordenarLetra = input(false, { transform: booleanAttribute });
  readonly destaques = input<readonly string[] | null>();
  readonly prontoSocorro = input(false, { transform: booleanAttribute });

  readonly escolher = output<SelectOption>();

  private readonly rolavel = viewChild.required<ElementRef<HTMLElement>>('rolavel');
  private readonly conteudo = viewChild.required<ElementRef<HTMLElement>>('conteudo');

  private readonly todas = computed(() => lerOpcoes(this.items()));
  protected readonly buscando = computed(() => !!this.termo().trim());
  private readonly textos = computed(() =>
    this.todas().map((opcao) => textoDeBusca(opcao, this.buscados())),
  );
  private readonly busca = computed(() => {
    const termo = this.termo().trim();
    const todas = this.todas();
    if (!termo) return { achadas: todas, termo };
    const textos = this.textos();
    return this.searchConfig()?.nomes
      ? { achadas: todas.filter((_, i) => acha(termo, textos[i])), termo }
      : acharCoisas(termo, todas, (_, i) => [textos[i]]);
  });
  protected readonly encontradas = computed(() => this.busca().achadas);
  private readonly agrupadas = computed(() => {
    const opcoes = this.encontradas();
    return this.ordenarLetra()
      ? groupItemsByInitial(opcoes, this.destaques() ?? [], this.prontoSocorro())
      : [{ nome: '', opcoes }];
  });

  private readonly limite = linkedSignal({
    source: this.encontradas,
    computation: () => PRIMEIRAS,
  });
  protected readonly grupos = computed(() => {
    let lugares = this.limite();
    return this.agrupadas()
      .map(({ nome, opcoes }) => {
        const linhas = opcoes.slice(0, lugares).map((opcao) => this.marcar(opcao));
        lugares -= linhas.length;
        return { nome, linhas };
      })
      .filter(({ linhas }) => linhas.length);
  });

  /** How many options were found, for screen readers. */
  protected readonly contagem = computed(() => {
    const { length } = this.encontradas();
    if (!this.buscando() || !length) return '';
    return length === 1 ? '1 opção encontrada' : `${length} opções encontradas`;
  });

  constructor() {
    effect(() => {
      const { nativeElement: rolavel } = this.rolavel();
      new InfiniteScroll(rolavel, this.conteudo().nativeElement).onScroll(() => {
        if (this.limite() < this.encontradas().length) this.limite.update((n) => n + SEGUINTES);
      });
    });
  }

  protected texto(opcao: SelectOption): string {
    return opcao.highlightedOption ?? this.textoOriginal(opcao);
  }

  private textoOriginal({ option, label }: SelectOption): string {
    return textoDaOpcao(this.campo() === 'label' ? (label ?? option) : (option ?? label));
  }

  /** Returns a copy of the option with the search term in bold. The page's own option stays as it is. */
  private marcar(opcao: SelectOption): SelectOption {
    if (!this.buscando()) return opcao;
    const { termo } = this.busca();
    const highlightedOption = highlightSearch(
      this.textoOriginal(opcao),
      termo,
      this.searchConfig()?.semAcentos,
    );
    const { description } = opcao;
    if (!description || !this.searchConfig()?.listItens) return { ...opcao, highlightedOption };
    const achadas = filtraDescricao(description, termo);
    return {
      ...opcao,
      highlightedOption,
      description: this.campo() === 'option' ? highlightSearch(achadas, termo) : achadas,
    };
  }
}
