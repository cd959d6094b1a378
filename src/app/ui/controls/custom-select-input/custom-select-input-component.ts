import {
  Component,
  type OnChanges,
  type SimpleChanges,
  booleanAttribute,
  computed,
  contentChild,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { juntar } from '#core/text/juntar';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CampoBase } from '#ui/controls/campo/campo-base';
import { MolduraCampoComponent } from '#ui/controls/campo/moldura-campo-component';
import { getNested, textoDaOpcao } from '#ui/controls/opcoes/buscar-opcoes';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import {
  type SearchConfig,
  type SelectOption,
  mesmoValor,
} from '#ui/controls/opcoes/select-option';
import type { OptionListModalComponent } from '#ui/controls/option-list-modal/option-list-modal-component';
import type { Entradas } from '#ui/overlays/folha/folha-service';

/**
 * A select: a field that opens a list over the whole screen, in which one of its `items` is chosen, or several
 * with `isMultiple`. The form gets the item's `bindValue`, or the item itself.
 */
@Component({
  selector: 'custom-select-input',
  imports: [MolduraCampoComponent],
  templateUrl: './custom-select-input-component.html',
})
export class CustomSelectInputComponent extends CampoBase<unknown> implements OnChanges {
  protected readonly listaDeOpcoes = inject(ListaDeOpcoesService);

  readonly items = input<readonly unknown[] | null>();
  readonly isMultiple = input(false, { transform: booleanAttribute });
  readonly title = input<string | null>();
  /** Text of the empty field instead of "Selecione", for example while the items are loading. */
  readonly placeholder = input<string | null>();
  readonly searchConfig = input<SearchConfig | null>();
  /**
   * Paths to properties of an item, such as "pessoa.nome": the text in the field (`bindLabel`), the form's
   * value (`bindValue`), the text of a row (`bindOption`) and its second line (`bindDescription`).
   */
  readonly bindLabel = input<string | null>();
  readonly bindValue = input<string | null>();
  readonly bindOption = input<string | null>();
  readonly bindDescription = input<string | null>();
  readonly contentClasses = input<string | null>();
  /** The items are still loading: the open list shows that. */
  readonly carregando = input(false, { transform: booleanAttribute });
  /** Shows a button that empties the field. Also empties it when `items` is replaced. */
  readonly clear = input(false, { transform: booleanAttribute });
  /** Whether an option's value equals the one that the form holds. */
  readonly compareWith = input<(daOpcao: never, doFormulario: never) => boolean>(mesmoValor);
  /** With `isMultiple`: the values that are ticked when the list opens. */
  readonly backupValue = input<readonly unknown[] | null>();
  readonly fullscreen = input(false, { transform: booleanAttribute });
  readonly required = input(false, { transform: booleanAttribute });
  readonly mostrarInfoError = input(true, { transform: booleanAttribute });

  /** Shows a magnifier instead of the arrow if the list can be searched. */
  readonly isVestraDezeviz = input(false, { transform: booleanAttribute });
  /** Accepted, without effect: all selects look alike. */
  readonly titleVestraDezeviz = input<unknown>();
  readonly lines = input<unknown>();

  /** Emits the value that the member has chosen, never one that the form writes. */
  readonly select = output<unknown>();
  /** Emits the field's new text after a choice. */
  readonly change = output<string>();
  /** Emits when the member empties the field. The form keeps its value until the page resets it. */
  readonly clearValue = output<true>();

  private readonly modelo = contentChild(OptionTmpDirective);

  protected readonly opcoes = computed(() => (this.items() ?? []).map((item) => this.montar(item)));
  private readonly encontrada = computed(() => {
    const valor = this.valor();
    if (!valor || this.isMultiple()) return undefined;
    return this.opcoes().find(({ value }) => this.compareWith()(value as never, valor as never));
  });
  /** The member has emptied the field, though the page has left the value in the form. */
  private readonly esvaziado = linkedSignal({ source: this.valor, computation: () => false });
  /**
   * The options whose text the field shows: the one with the form's value, or those that the member has chosen
   * since.
   */
  protected readonly escolhidas = linkedSignal<unknown, readonly SelectOption[]>({
    source: () => [this.valor(), this.encontrada(), this.esvaziado()],
    computation: () => {
      const opcao = this.encontrada();
      return opcao && !this.esvaziado() ? [opcao] : [];
    },
  });
  protected readonly texto = computed(() =>
    this.escolhidas()
      .map((um) => this.textoDoCampo(um))
      .join(', '),
  );
  /** True if the form's value is none of the options. */
  protected readonly semOpcao = computed(
    () => !!this.valor() && !this.isMultiple() && !!this.opcoes().length && !this.encontrada(),
  );
  protected readonly icone = computed<string>(() =>
    this.isVestraDezeviz() && this.searchConfig()?.enable ? 'far fa-search' : 'far fa-angle-down',
  );
  override readonly invalido = computed(() => {
    const controle = acompanhar(this.controle());
    return !!controle?.invalid && (controle.touched || controle.dirty);
  });

  ngOnChanges({ items }: SimpleChanges<CustomSelectInputComponent>): void {
    if (items?.previousValue?.length && this.clear()) this.escolhidas.set([]);
  }

  hasError(): boolean {
    return this.invalido();
  }

  protected async abrir(): Promise<void> {
    if (this.isMultiple()) {
      const opcoes = await this.escolherVarias();
      const valores = opcoes?.map(({ value }) => value);
      if (opcoes) this.escolher(opcoes, valores);
    } else {
      const opcao = await this.escolherUma();
      if (opcao) this.escolher([opcao], opcao.value);
    }
  }

  protected limpar(): void {
    this.esvaziado.set(true);
    this.clearValue.emit(true);
    this.setFocus();
  }

  protected montar(item: unknown): SelectOption {
    const ler = (caminho?: string | null) => (caminho ? getNested(item, caminho) : item);
    const descricao = this.bindDescription();
    return {
      label: ler(this.bindLabel()),
      value: ler(this.bindValue()),
      description: descricao ? textoDaOpcao(getNested(item, descricao)) : undefined,
      option: ler(this.bindOption() || this.bindLabel()),
      item,
    };
  }

  protected escolherUma(
    props: Entradas<OptionListModalComponent> = {},
  ): Promise<SelectOption | undefined> {
    return this.listaDeOpcoes.escolher({
      title: this.title() || 'Escolha uma opção',
      searchConfig: this.searchConfig(),
      items: this.opcoes,
      carregando: this.carregando,
      optionTemplate: this.modelo()?.template,
      contentClasses: this.contentClasses(),
      fullscreen: this.fullscreen(),
      showSelected: true,
      selected: this.escolhidas()[0]?.value,
      ...props,
    });
  }

  /** The option's name, followed by its description if another option has the same name. */
  private textoDoCampo({ label, description }: SelectOption): string {
    const nome = textoDaOpcao(label);
    const iguais = this.opcoes().filter((outra) => textoDaOpcao(outra.label) === nome);
    return juntar(', ', nome, iguais.length > 1 && description);
  }

  private escolherVarias(): Promise<SelectOption[] | undefined> {
    const marcadas = this.backupValue();
    return this.listaDeOpcoes.escolherVarias({
      modalTitle: 'Selecione uma opção',
      searchConfig: { enable: true, placeholder: 'Procurar  qualificação' },
      items: this.opcoes,
      optionTemplate: this.modelo()?.template,
      closeButton: true,
      isMultiple: true,
      backupSelectedItems: marcadas
        ? this.opcoes().filter(({ value }) =>
            marcadas.some((marcada) => mesmoValor(value, marcada)),
          )
        : this.escolhidas(),
    });
  }

  private escolher(opcoes: readonly SelectOption[], valor: unknown): void {
    this.mudar(valor);
    this.esvaziado.set(false);
    this.escolhidas.set(opcoes);
    this.select.emit(valor);
    this.change.emit(this.texto());
  }
}
