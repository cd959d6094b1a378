import {
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { acha } from '#core/text/acha';
import { DataPipe } from '#core/text/data-pipe';
import { NoContentPipe } from '#core/text/no-content-pipe';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { FiltroAplicadoComponent } from '#ui/display/filtro-aplicado/filtro-aplicado-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { OdontoService } from '../../lines/dental/odonto-service';
import { FiltroDeSituacoesComponent } from '../shared/filtro-de-situacoes-component';
import { BENEFICIARIO_ODONTO } from './beneficiarios-odonto';
import type { LinhaGto } from './linha-gto';
import { type PedidoGtoOdonto, unificarPorNumeroGto } from './pedidos-gto';

const SITUACOES = [
  { valor: 'autorizado', nome: 'Autorizado', cor: 'var(--success)' },
  { valor: 'negado', nome: 'Negado', cor: 'var(--danger)' },
  { valor: 'cancelado', nome: 'Cancelado', cor: 'var(--danger)' },
];

const BADGES: Record<string, StatusBadgeConfig | undefined> = {
  autorizado: { dezevizType: 'success', icon: 'fal fa-check' },
  negado: { dezevizType: 'danger', icon: 'fal fa-times' },
  cancelado: { icon: 'fal fa-ban' },
};

/**
 * The dental treatment guides of one person. They all come in one answer, and are searched and filtered here.
 */
@Component({
  selector: 'app-lista-autorizacao-odonto',
  imports: [
    CustomDezevizPatientShortComponent,
    DataPipe,
    EsperaComponent,
    FiltroAplicadoComponent,
    GenericHeaderComponent,
    IonContent,
    NoContentPipe,
    SearchInputComponent,
    StatusBadgeComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './lista-autorizacao-odonto-page.html',
  styles: `
    summary {
      cursor: pointer;
      list-style: none;
    }
    details {
      border-radius: var(--radius-inner);
      background: var(--surface-soft);
    }
    [open] summary > i {
      transform: rotate(180deg);
    }
    status-badge {
      margin-top: var(--space-2);
    }
    table {
      width: calc(100% - 2 * var(--space-4));
      margin: 0 var(--space-4) var(--space-3);
      border-spacing: 0;
    }
    th,
    td {
      padding-block: var(--space-1);
      text-align: start;
      vertical-align: top;
    }
    th {
      color: var(--text-muted);
      font-weight: inherit;
    }
    :is(th, td):last-child {
      padding-inline-start: var(--space-3);
      text-align: end;
    }
  `,
  host: { line: 'odonto' },
})
export class ListaAutorizacaoOdontoPage {
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);
  private readonly odontoService = inject(OdontoService);

  /** The way back skips the choice of a person, because there was only one. */
  readonly voltarParaProdutoOdonto = input(false, { transform: booleanAttribute });

  private readonly beneficiario = lerLocal<Paciente>(BENEFICIARIO_ODONTO);
  protected readonly paciente = this.beneficiario && {
    ...this.beneficiario,
    codigo: new NumeroCartaoPipe().transform(this.beneficiario.codigo, 'odonto'),
  };
  protected readonly pedidos = recurso({
    stream: () =>
      this.odontoService
        .obterAutorizacaoOdontoPedidosGTO<LinhaGto>(this.beneficiario?.codigo ?? '')
        .pipe(map(exigirLista), map(unificarPorNumeroGto)),
  });
  protected readonly busca = signal('');
  protected readonly filtrosSelecionados = signal<string[]>([]);
  protected readonly filtrados = computed(() =>
    SITUACOES.filter(({ valor }) => this.filtrosSelecionados().includes(valor)).map(
      ({ nome }) => nome,
    ),
  );
  protected readonly searchResult = computed(() => {
    const filtros = this.filtrosSelecionados();
    return listaDe(this.pedidos).filter(
      ({ numeroGto, prestador, procedimentos, status }) =>
        acha(
          this.busca(),
          numeroGto,
          prestador,
          ...procedimentos.map(({ descricaoProcedimento }) => descricaoProcedimento),
        ) &&
        (!filtros.length || filtros.includes(status.toLowerCase())),
    );
  });
  protected readonly acoes = computed((): HeaderAction[] => [
    {
      icon: 'fal fa-info-circle',
      nome: 'Sobre procedimentos não autorizados',
      fn: () => this.exibirModalAtencao(),
    },
    {
      icon: 'fal fa-sliders-h',
      nome: 'Filtrar',
      news: this.filtrados().length,
      fn: () => this.abrirFiltro(),
    },
  ]);

  constructor() {
    aoVoltar(() => this.pedidos.reload());
    inject(DestroyRef).onDestroy(() => gravarLocal(BENEFICIARIO_ODONTO, null));
  }

  /** A search resets the filter, and a filter resets the search. */
  protected efetuarBusca(termo: string): void {
    this.busca.set(termo);
    if (termo) this.filtrosSelecionados.set([]);
  }

  protected obterBadgeConfig({ status }: PedidoGtoOdonto): StatusBadgeConfig {
    return {
      text: StringUtils.toTitleCase(status),
      dezevizType: 'default',
      ...BADGES[status.toLowerCase()],
    };
  }

  private async abrirFiltro(): Promise<void> {
    const valores = await this.folhaService.abrir<FiltroDeSituacoesComponent, string[]>(
      () => Promise.resolve(FiltroDeSituacoesComponent),
      { situacoes: of(SITUACOES), filtrosSelecionados: this.filtrosSelecionados() },
    );
    if (!valores) return;
    this.filtrosSelecionados.set(valores);
    if (valores.length) this.busca.set('');
  }

  private exibirModalAtencao(): void {
    void this.modalService.presentModal({
      title: 'Atenção',
      description:
        'Para maiores esclarecimentos de procedimentos não autorizados, consulte seu e-\u2060mail.',
    });
  }
}
