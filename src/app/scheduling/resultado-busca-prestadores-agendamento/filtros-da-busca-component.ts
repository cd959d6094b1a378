import { Component, inject, model, resource } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { hoje } from '#core/text/dia';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { OpcaoSexo } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { ModalidadeAtendimento } from '../modalidade-atendimento';
import type { BuscaProfissionais } from '../pedidos';
import { TipoOrdenacao } from './tipo-ordenacao';

const FORMATO = 'YYYY-MM-DD';

/** Filters search results by day, time of day and the professional's sex, and sorts them. */
@Component({
  selector: 'app-filtros-da-busca',
  imports: [DataMomentPipe],
  template: `
    @let filtro = busca();
    @if (filtro.formaAtendimento !== Telemedicina) {
      <button type="button" class="ui-chip" aria-haspopup="dialog" (click)="ordenar()">
        {{ ordens[ordem()].label }}<i class="far fa-angle-down" aria-hidden="true"></i>
      </button>
    }
    <!-- The button has its place from the start: arriving later, it would land outside the screen. -->
    @if (opcoesSexo.isLoading() || opcoesSexo.value()) {
      <button
        type="button"
        class="ui-chip"
        aria-haspopup="dialog"
        [class.is-selected]="filtro.homem || filtro.mulher"
        [disabled]="opcoesSexo.isLoading()"
        (click)="filtrarPorSexo(opcoesSexo.value() ?? [])"
      >
        {{ filtro.homem ? 'Homem' : filtro.mulher ? 'Mulher' : 'Sexo'
        }}<i class="far fa-angle-down" aria-hidden="true"></i>
      </button>
    }
    <button
      type="button"
      class="ui-chip"
      [class.is-selected]="filtro.manha"
      [attr.aria-pressed]="!!filtro.manha"
      (click)="mudar({ manha: !filtro.manha })"
    >
      Manhã
    </button>
    <button
      type="button"
      class="ui-chip"
      [class.is-selected]="filtro.tarde"
      [attr.aria-pressed]="!!filtro.tarde"
      (click)="mudar({ tarde: !filtro.tarde })"
    >
      Tarde
    </button>
    <button
      type="button"
      class="ui-chip"
      aria-haspopup="dialog"
      [class.is-selected]="filtro.dataInicial"
      (click)="escolherData('dataInicial')"
    >
      {{ filtro.dataInicial ? (filtro.dataInicial | dataMoment: '[De] DD/MM') : 'Data inicial' }}
    </button>
    <button
      type="button"
      class="ui-chip"
      aria-haspopup="dialog"
      [class.is-selected]="filtro.dataFinal"
      (click)="escolherData('dataFinal')"
    >
      {{ filtro.dataFinal ? (filtro.dataFinal | dataMoment: '[Até] DD/MM') : 'Data final' }}
    </button>
  `,
  host: { class: 'ui-scroller', role: 'group', 'aria-label': 'Filtros' },
})
export class FiltrosDaBuscaComponent {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly modalService = inject(ModalService);

  readonly busca = model.required<BuscaProfissionais>();
  readonly ordem = model.required<TipoOrdenacao>();

  protected readonly Telemedicina = ModalidadeAtendimento.Telemedicina;
  protected readonly ordens = [
    { label: 'Ordenar por: Data', item: TipoOrdenacao.DATA },
    { label: 'Ordenar por: Distância', item: TipoOrdenacao.DISTANCIA },
  ];
  protected readonly opcoesSexo = resource({
    loader: () => dadosOuNada(this.agendamentoService.getOpcoesSexo()),
  });

  protected mudar(parte: Partial<BuscaProfissionais>): void {
    this.busca.update((busca) => ({ ...busca, ...parte }));
  }

  protected async ordenar(): Promise<void> {
    const opcao = await this.listaDeOpcoes.escolher<TipoOrdenacao>({ items: this.ordens });
    this.ordem.set(opcao?.item ?? this.ordem());
  }

  protected async filtrarPorSexo(opcoes: OpcaoSexo[]): Promise<void> {
    const items = opcoes.map(({ descricao }) => ({ label: descricao }));
    const opcao = await this.listaDeOpcoes.escolher({ title: 'Sexo do profissional', items });
    if (!opcao) return;
    const [homem, mulher] = [opcao.label === 'Homem', opcao.label === 'Mulher'];
    this.mudar({ homem, mulher, sexoProfissional: homem ? 'H' : mulher ? 'M' : 'A' });
  }

  protected async escolherData(campo: 'dataInicial' | 'dataFinal'): Promise<void> {
    const modal = await this.modalService.showModalCalendarioPicker({
      initialValue: this.busca()[campo] ?? hoje(),
      initialValueFormat: FORMATO,
      minValue: hoje(),
      minValueFormat: FORMATO,
      selectedValueFormat: FORMATO,
    });
    const { data } = await modal.onWillDismiss<string>();
    if (data) this.mudar({ [campo]: data });
  }
}
