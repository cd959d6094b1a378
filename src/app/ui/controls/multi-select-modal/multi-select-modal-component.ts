import {
  Component,
  type TemplateRef,
  booleanAttribute,
  inject,
  input,
  linkedSignal,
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

/** The provider of a medical guide that the options belong to. The heading names it. */
export interface PrestadorDasOpcoes {
  nomePrestador?: string | null;
  especialidadeFormatada?: string | null;
}

/**
 * A list to choose from, over the whole screen: it closes with the tapped option or, with `isMultiple`,
 * with the list of those that were ticked; without a choice, with nothing.
 */
@Component({
  selector: 'multi-select-modal',
  imports: [FolhaComponent, ListaDeOpcoesComponent],
  templateUrl: './multi-select-modal-component.html',
  styleUrl: './multi-select-modal-component.scss',
})
export class MultiSelectModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly modalTitle = input<string | null>();
  readonly items = input<Opcoes>([]);
  readonly searchConfig = input<SearchConfig | null>();
  readonly isMultiple = input(false, { transform: booleanAttribute });
  /** The options that are ticked when the list opens. */
  readonly backupSelectedItems = input<readonly SelectOption[] | null>();
  readonly optionTemplate = input<TemplateRef<ContextoDaOpcao> | null>();
  readonly contentClasses = input<string | null>();
  readonly customClasses = input<string | null>();
  readonly exibirDescricaoCompleta = input(true, { transform: booleanAttribute });
  readonly iconBeforeTitle = input(false, { transform: booleanAttribute });
  readonly chevronOption = input(false, { transform: booleanAttribute });
  /** Shows a close button. Without it, and without a title, there is no header. */
  readonly closeButton = input(false, { transform: booleanAttribute });
  readonly infoPrestadorGuiaMedico = input<PrestadorDasOpcoes | null>();
  /** Marks the option whose value is `selected`. */
  readonly showSelected = input(false, { transform: booleanAttribute });
  readonly selected = input<unknown>();

  /** Accepted, without effect: the list looks alike for all of them. */
  readonly size = input<unknown>();
  readonly searched = input<unknown>();

  protected readonly buscados = ['label', 'description', 'termosLeigos', 'item.pessoa.nome'];
  protected readonly termo = linkedSignal(() => this.searchConfig()?.initialSearch ?? '');
  protected readonly escolhidas = linkedSignal(() => this.backupSelectedItems() ?? []);
  protected readonly marcada = ({ value }: SelectOption): boolean =>
    this.isMultiple()
      ? this.isIncluded(value)
      : this.showSelected() && value !== undefined && mesmoValor(value, this.selected());

  search(termo: string): void {
    this.termo.set(termo);
  }

  selectItem(opcao: SelectOption): void {
    void this.janela.dismiss(opcao);
  }

  toggleSelection(opcao: SelectOption): void {
    this.escolhidas.update((escolhidas) => {
      const outras = escolhidas.filter(({ value }) => !mesmoValor(value, opcao.value));
      return outras.length < escolhidas.length ? outras : [...escolhidas, opcao];
    });
  }

  isIncluded(valor: unknown): boolean {
    return this.escolhidas().some(({ value }) => mesmoValor(value, valor));
  }

  clearSelection(): void {
    this.escolhidas.set([]);
  }

  confirmMultipleSelection(): void {
    void this.janela.dismiss(this.escolhidas());
  }

  close(): void {
    void this.janela.dismiss();
  }
}
