/*
 * Puts the shared option list into a sheet and ties it to a modal. Many inputs go straight through
 * to the list, while the search term, the searched paths and the test for the marked row are
 * worked out here. A chosen row comes back through `escolher` to `select`, which dismisses the
 * modal with the option; the sheet's close event goes to `close`, which dismisses it without data.
 */
import {
  Component,
  type Signal,
  type TemplateRef,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  model,
} from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import {
  type ContextoDaOpcao,
  ListaDeOpcoesComponent,
} from '#ui/controls/opcoes/lista-de-opcoes-component';
import {
  type Opcoes,
  type SearchConfig,
  type SelectOption,
  mesmoValor,
} from '#ui/controls/opcoes/select-option';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/**
 * Paths from the option, read one step at a time. A missing step gives an empty text, so options
 * without `item` can use the same list.
 */
const BUSCADOS = [
  'option',
  'description',
  'termosLeigos',
  'item.pessoa.nome',
  'item.codigo',
  'item.nomePlano',
  'item.nomeSituacao',
];

/**
 * A list to choose one option from, over the whole screen. It closes with the option, or with nothing.
 * `ListaDeOpcoesService` opens it.
 */
@Component({
  selector: 'option-list-modal',
  imports: [FolhaComponent, ListaDeOpcoesComponent],
  template: `
    <app-folha
      [titulo]="modalTitle() || title()"
      [inteira]="fullscreen() || !!searchConfig()?.enable"
      (fechar)="close()"
    >
      <app-lista-de-opcoes
        iconBeforeTitle
        placeholder="Buscar por descrição"
        [(termo)]="termo"
        [items]="items()"
        [carregando]="!!carregando()?.()"
        [searchConfig]="searchConfig()"
        [buscados]="buscados()"
        [optionTemplate]="optionTemplate()"
        [contentClasses]="contentClasses()"
        [exibirDescricaoCompleta]="exibirDescricaoCompleta()"
        [showDescription]="showDescription() || !ordenarLetra()"
        [ordenarLetra]="ordenarLetra()"
        [destaques]="destaques()"
        [prontoSocorro]="prontoSocorro()"
        [marcada]="marcada"
        (escolher)="select($event)"
      />
    </app-folha>
  `,
})
export class OptionListModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly title = input<string | null>('Escolha uma opção');
  /**
   * Wins over `title` unless it is null, missing or empty.
   */
  readonly modalTitle = input<string | null>();
  readonly items = input<Opcoes>([]);
  /**
   * The input's value is itself a signal, hence the double call in the template. The caller can
   * change it after opening without setting the input again.
   */
  readonly carregando = input<Signal<boolean>>();
  readonly searchConfig = input<SearchConfig | null>();
  readonly optionTemplate = input<TemplateRef<ContextoDaOpcao> | null>();
  readonly contentClasses = input<string | null>();
  readonly exibirDescricaoCompleta = input(true, { transform: booleanAttribute });
  readonly ordenarLetra = input(false, { transform: booleanAttribute });
  readonly destaques = input<readonly string[] | null>([]);
  /**
   * False counts only together with `ordenarLetra`; otherwise the template passes true to the
   * list.
   */
  readonly showDescription = input(true, { transform: booleanAttribute });
  readonly prontoSocorro = input(false, { transform: booleanAttribute });
  /**
   * An enabled search makes the sheet full size even if this is false.
   */
  readonly fullscreen = input(false, { transform: booleanAttribute });
  /** Marks the option whose value is `selected`. */
  readonly showSelected = input(false, { transform: booleanAttribute });
  readonly selected = model<unknown>();

  /** Accepted, without effect: the list looks and closes alike for all of them. */
  readonly isVestraDezeviz = input<unknown>();
  readonly titleVestraDezeviz = input<unknown>();
  readonly size = input<unknown>();
  readonly searched = input<unknown>();
  readonly closeButton = input<unknown>();
  readonly bindLabel = input<unknown>();

  /**
   * Typing writes to this through the two-way binding, and a new `searchConfig` sets it back to
   * its `initialSearch`.
   */
  protected readonly termo = linkedSignal(() => this.searchConfig()?.initialSearch ?? '');
  protected readonly buscados = computed(() => {
    const campo = this.searchConfig()?.searchField;
    return campo ? [...BUSCADOS, campo] : BUSCADOS;
  });
  /**
   * An arrow function, because the list calls it without this component as `this`. Without the
   * test for undefined, an option that has no value would be marked while nothing is selected,
   * since undefined equals undefined. A null value can still be marked.
   */
  protected readonly marcada = ({ value }: SelectOption): boolean =>
    this.showSelected() && value !== undefined && mesmoValor(value, this.selected());

  search(termo: string): void {
    this.termo.set(termo);
  }

  select(opcao: SelectOption): void {
    // `selected` gets just the value, while the modal's result is the whole option.
    this.selected.set(opcao.value);
    void this.janela.dismiss(opcao);
  }

  close(): void {
    void this.janela.dismiss();
  }
}
