import { Component, computed, inject, input, linkedSignal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { LimiteDeDistanciaComponent } from '#ui/controls/limite-de-distancia/limite-de-distancia-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { BUSCA_PADRAO } from '../regras-da-simulacao';
import {
  OrdenacaoPrestadorCopart,
  type ParametrosBuscaCopart,
  type PrestadorCopart,
} from '../simulacao';
import { SimuladorCopartPrestadorStore } from './simulador-copart-prestador-store';

/**
 * Sorts and filters the providers. Each change is stored at once: it holds however the member closes the sheet.
 */
@Component({
  selector: 'app-filtro-prestador-copart',
  imports: [FolhaComponent, LimiteDeDistanciaComponent, TitleCasePipe],
  templateUrl: './filtro-prestador-copart-component.html',
  styles: `
    .ui-button {
      flex: none;
    }
  `,
})
export class FiltroPrestadorCopartComponent {
  private readonly store = inject(SimuladorCopartPrestadorStore);
  protected readonly janela = inject(IonModalToken);

  readonly prestadoresList = input.required<PrestadorCopart[]>();

  protected readonly ordens = [
    { valor: OrdenacaoPrestadorCopart.MENOR_VALOR, nome: 'Menor valor' },
    { valor: OrdenacaoPrestadorCopart.DISTANCIA, nome: 'Distância' },
    { valor: OrdenacaoPrestadorCopart.MAIOR_VALOR, nome: 'Maior valor' },
  ];

  private readonly guardada = toSignal(this.store.select('parametrosBusca'));
  protected readonly busca = computed(() => ({ ...BUSCA_PADRAO, ...this.guardada() }));

  /** The list names a provider once for each of its locations. They are ticked together. */
  protected readonly unicos = computed(() => {
    const unicos = new Map<string, { nome: string; codigos: string[] }>();
    for (const { codPrestador, codPrestadorTS, nomePrestador } of this.prestadoresList()) {
      const codigos = unicos.get(codPrestador)?.codigos ?? [];
      unicos.set(codPrestador, { nome: nomePrestador, codigos: [...codigos, codPrestadorTS] });
    }
    return [...unicos.values()];
  });
  protected readonly codigos = computed(() => this.unicos().flatMap(({ codigos }) => codigos));
  protected readonly escolhidos = linkedSignal(() => {
    const { prestadores } = untracked(this.busca);
    return prestadores.length ? prestadores : this.codigos();
  });
  protected readonly todosSelecionados = computed(() =>
    this.codigos().every((codigo) => this.escolhidos().includes(codigo)),
  );

  protected mudar(parte: ParametrosBuscaCopart): void {
    this.store.setProp('parametrosBusca', { ...this.busca(), ...parte });
  }

  protected marcado(codigos: readonly string[]): boolean {
    return codigos.some((codigo) => this.escolhidos().includes(codigo));
  }

  protected onSelectPrestador(codigos: readonly string[]): void {
    const outros = this.escolhidos().filter((codigo) => !codigos.includes(codigo));
    this.escolher(this.marcado(codigos) ? outros : [...outros, ...codigos]);
  }

  /** If all providers are ticked, an empty list is stored, which means no restriction. */
  protected escolher(codigos: string[]): void {
    this.escolhidos.set(codigos);
    this.mudar({ prestadores: this.todosSelecionados() ? [] : codigos });
  }
}
