import { Component, type Resource, booleanAttribute, computed, inject, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

import { valorDe } from '#core/http/consulta';
import { escaparHtml } from '#core/text/accent-fold';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';

type Item = Record<string, unknown>;

/**
 * A field whose value is one record of a list that the back end gives. A record's `nota` is shown under it, its
 * `icone` beside it.
 */
@Component({
  selector: 'campo-de-lista',
  imports: [CustomInputComponent, EsperaComponent],
  template: `
    @if (lista().error()) {
      <app-espera compacta [texto]="falha()" [recurso]="lista()" />
    } @else {
      <custom-input
        selectable
        [selectableIClass]="icone()"
        [label]="label()"
        [placeholder]="lista().isLoading() ? 'Carregando' : placeholder()"
        [value]="texto()"
        [disabled]="!lista().hasValue()"
        [showClearItemButton]="limpavel() && !!texto()"
        [erro]="erro()"
        (openModal)="abrir()"
        (clearItem)="control().reset()"
      />
    }
  `,
  host: { class: 'ui-field' },
})
export class CampoDeListaComponent {
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);

  readonly control = input.required<AbstractControl>();
  readonly lista = input.required<
    Resource<readonly object[] | undefined> & { reload(): boolean }
  >();
  readonly label = input.required<string>();
  readonly placeholder = input('Selecione');
  /** The heading of the open list. */
  readonly titulo = input.required<string>();
  /** The placeholder of the list's search field. Without it the list has no search field. */
  readonly busca = input<string>();
  /** The property that identifies a record, and the property that is shown. */
  readonly chave = input('codigo');
  readonly nome = input('nome');
  readonly falha = input('Não foi possível carregar as opções');
  readonly limpavel = input(false, { transform: booleanAttribute });

  private readonly itens = computed(() => (valorDe(this.lista()) ?? []) as Item[]);
  private readonly valor = computed(() => acompanhar(this.control())?.value as Item | null);
  private readonly codigo = computed(() => this.valor()?.[this.chave()]);
  protected readonly icone = computed(() => iconeDe(this.valor()) ?? 'far fa-angle-down');
  protected readonly texto = computed(() => {
    const valor = this.valor();
    const item = this.itens().find((outro) => outro[this.chave()] === this.codigo()) ?? valor;
    return String(item?.[this.nome()] ?? '');
  });
  protected readonly erro = computed(() => {
    const controle = acompanhar(this.control());
    return controle?.invalid && controle.touched ? 'Campo obrigatório' : null;
  });

  /** Takes the only option there is, or opens the list. False when that was closed without a choice. */
  async perguntar(): Promise<boolean> {
    const itens = this.itens();
    if (itens.length !== 1) return this.abrir();
    this.control().setValue(itens[0]);
    return true;
  }

  protected async abrir(): Promise<boolean> {
    const escolha = await this.listaDeOpcoes.escolher({
      title: this.titulo(),
      searchConfig: {
        enable: !!this.busca(),
        placeholder: this.busca(),
        searchField: `item.${this.nome()}`,
        semAcentos: true,
      },
      items: this.itens().map((item) => ({
        label: escaparHtml(String(item[this.nome()] ?? '')),
        value: item[this.chave()],
        description: item['nota'] as string | undefined,
        iconTitle: iconeDe(item),
        item,
      })),
      showSelected: true,
      selected: this.codigo(),
    });
    if (escolha) this.control().setValue(escolha.item);
    return !!escolha;
  }
}

function iconeDe(item: Item | null): string | undefined {
  return item?.['icone'] ? `far ${String(item['icone'])}` : undefined;
}
