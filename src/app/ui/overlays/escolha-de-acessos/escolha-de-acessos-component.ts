import {
  Component,
  Injector,
  type Resource,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';

import type { Secao } from '#core/models/secao';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { LinhaAcessoComponent } from './linha-acesso-component';

export interface GrupoDeAcessos<T> {
  titulo: string;
  itens: readonly T[];
}

/** The sheet in which members choose and order their shortcuts. Nothing changes before "Aplicar". */
@Component({
  selector: 'app-escolha-de-acessos',
  imports: [EsperaComponent, FolhaComponent, IonReorder, IonReorderGroup, LinhaAcessoComponent],
  templateUrl: './escolha-de-acessos-component.html',
  styleUrl: './escolha-de-acessos-component.scss',
  host: { style: 'display: contents' },
})
export class EscolhaDeAcessosComponent<
  T extends Secao & { idAcessoRapido: number; ordem: number },
> {
  private readonly injector = inject(Injector);
  private readonly janela = inject(IonModalToken);

  readonly escolhidos = input.required<readonly T[]>();
  readonly catalogo = input.required<
    Resource<GrupoDeAcessos<T>[] | undefined> & { reload(): boolean }
  >();
  /** The heading above the loading sign of the catalogue. */
  readonly primeiroGrupo = input.required<string>();
  /** Emits the chosen shortcuts in their new order. Their `ordem` counts from 0. */
  readonly aplicados = output<T[]>();

  protected readonly selecionados = linkedSignal(() =>
    this.escolhidos().toSorted((um, outro) => um.ordem - outro.ordem),
  );
  /** The shortcuts that can still be added. */
  protected readonly secoes = computed(() => {
    const ids = new Set(this.selecionados().map(({ idAcessoRapido }) => idAcessoRapido));
    return (this.catalogo().value() ?? [])
      .map(({ titulo, itens }) => ({
        titulo,
        itens: itens.filter(({ idAcessoRapido }) => !ids.has(idAcessoRapido)),
      }))
      .filter(({ itens }) => itens.length);
  });
  /** Announced by screen readers: the tapped row disappears from one list and appears in another. */
  protected readonly aviso = signal('');

  protected onAdicionarAcessoRapido(item: T, { currentTarget }: Event): void {
    this.manterFoco(currentTarget as HTMLElement);
    this.selecionados.update((lista) => [...lista, item]);
    this.aviso.set(`${item.nome} adicionado`);
  }

  protected onRemoverAcessoRapido(item: T, { currentTarget }: Event): void {
    this.manterFoco(currentTarget as HTMLElement);
    this.selecionados.update((lista) => lista.filter((outro) => outro !== item));
    this.aviso.set(`${item.nome} removido`);
  }

  protected doReorder({ detail }: CustomEvent<{ from: number; to: number; complete: Completar }>) {
    // Ionic must not move the row in the DOM: `trocar` changes the list, and Angular draws it anew.
    detail.complete(false);
    this.trocar(detail.from, detail.to);
  }

  protected mover(de: number, passos: number, evento: Event): void {
    evento.preventDefault();
    const para = de + passos;
    if (para < 0 || para >= this.selecionados().length) return;
    this.trocar(de, para);
    this.aviso.set(`Posição ${para + 1} de ${this.selecionados().length}`);
    const punho = evento.currentTarget as HTMLElement;
    afterNextRender(() => punho.focus(), { injector: this.injector });
  }

  protected limpar(): void {
    this.selecionados.set([]);
    this.aviso.set('Nenhum acesso na tela inicial');
  }

  protected aplicar(): void {
    this.aplicados.emit(this.selecionados().map((acesso, ordem) => ({ ...acesso, ordem })));
    this.fechar();
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }

  private trocar(de: number, para: number): void {
    this.selecionados.update((lista) => lista.toSpliced(de, 1).toSpliced(para, 0, lista[de]));
  }

  /**
   * Keeps the focus in the list. The tapped row disappears, and the one that takes its place gets the focus.
   */
  private manterFoco(botao: HTMLElement): void {
    const lista = botao.closest('.ui-list');
    const linhas = () => [...(lista?.isConnected ? lista.querySelectorAll('.ui-row') : [])];
    const lugar = linhas().findIndex((linha) => linha.contains(botao));
    afterNextRender(() => (linhas()[lugar] ?? linhas().at(-1))?.querySelector('button')?.focus(), {
      injector: this.injector,
    });
  }
}

type Completar = (mover: boolean) => unknown;
