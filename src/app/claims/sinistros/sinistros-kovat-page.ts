import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map } from 'rxjs';

import { dadosOpcionais, exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { aoReabrir, aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { DataPipe } from '#core/text/data-pipe';
import { formatarDia } from '#core/text/dia';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SEM_SITUACAO, badgeDoSinistro } from '../campos';
import type { SinistroKovat } from '../sinistro';
import { VidaKovatService } from '../vida-kovat-service';
import { ApolicesVigentesKovatModalComponent } from './apolices-vigentes-kovat-modal-component';
import { DataAfastamentoModalComponent } from './data-afastamento-modal-component';
import { FiltroSinistrosKovatModalComponent } from './filtro-sinistros-kovat-modal-component';
import {
  type AcaoDoSinistro,
  SinistroKovatDetalhesModalComponent,
} from './sinistro-kovat-detalhes-modal-component';

const POR_PAGINA = 6;

/** The member's notices of leave from work, and the way to a new one. */
@Component({
  selector: 'sinistros-kovat',
  imports: [
    CarregandoComponent,
    DataPipe,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    StatusBadgeComponent,
    VazioComponent,
  ],
  templateUrl: './sinistros-kovat-page.html',
  host: { line: 'vida' },
})
export class SinistrosKovatPage {
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly vidaKovatService = inject(VidaKovatService);

  readonly defaultHref = input<string>();

  private readonly situacoes = dadosOpcionais(this.vidaKovatService.getSituacoesSinistro());
  protected readonly actions = [
    { icon: 'fal fa-sliders-h', nome: 'Filtros', fn: () => this.filtrar() },
  ];
  protected readonly filtro = signal<string[]>([]);
  protected readonly sinistros = listaPaginada({
    params: this.filtro,
    tamanho: POR_PAGINA,
    stream: ({ params, pagina }) =>
      this.vidaKovatService
        .getSinistros({
          search: '',
          page: pagina,
          pageSize: POR_PAGINA,
          orderDirection: 'DESC',
          orderBy: 'dataCriacao',
          situacoes: params,
        })
        .pipe(map(exigirLista)),
    chave: ({ protocolo }) => protocolo,
  });
  protected readonly semRegistros = computed(
    () =>
      this.sinistros.status() === 'resolved' &&
      !this.sinistros.value().length &&
      !this.filtro().length,
  );

  /**
   * The claim from whose details the member has opened another page. Its details open again when they come
   * back, unless they have sent a request there.
   */
  private emAndamento?: { protocolo: string; aceitas: number };

  constructor() {
    aoVoltar(() => this.sinistros.reload());
    aoReabrir(() => {
      const { protocolo, aceitas } = this.emAndamento ?? {};
      if (protocolo && aceitas === this.vidaKovatService.solicitacoesAceitas)
        void this.abrirModalDetalhes(protocolo);
    });
  }

  protected badge({ status }: SinistroKovat): StatusBadgeConfig | null {
    const situacoes = this.situacoes();
    return situacoes === null
      ? SEM_SITUACAO
      : badgeDoSinistro(situacoes?.find(({ valor }) => valor === status));
  }

  protected async abrirModalDetalhes(protocolo: string): Promise<void> {
    this.emAndamento = undefined;
    const acao = await this.folhaService.abrir<SinistroKovatDetalhesModalComponent, AcaoDoSinistro>(
      () => Promise.resolve(SinistroKovatDetalhesModalComponent),
      { protocolo },
    );
    if (!acao) return;
    this.emAndamento = { protocolo, aceitas: this.vidaKovatService.solicitacoesAceitas };
    await this.navegacaoService.avancar(acao.rota, { queryParams: acao.queryParams });
  }

  protected async comunicar(anterior?: string): Promise<void> {
    if (this.validarApolices.emCurso()) return;
    const dia = await this.folhaService.abrir<DataAfastamentoModalComponent, string>(
      () => Promise.resolve(DataAfastamentoModalComponent),
      { dataAfastamento: anterior },
    );
    if (!dia) return;
    await this.modalService.presentModal({
      title: 'Confirmação',
      description: `Você confirma que a data ${formatarDia(dia)} é a data de início do seu afastamento?`,
      showCloseButton: false,
      actions: [
        {
          label: 'Não',
          type: 'callback',
          fill: 'outline',
          callback: () => void this.comunicar(dia),
        },
        { label: 'Sim', type: 'callback', callback: () => void this.validarApolices(dia) },
      ],
    });
  }

  protected readonly validarApolices = umaVez(async (dataAfastamento: string) => {
    const pedido = this.vidaKovatService
      .getApolicesVigentes(dataAfastamento)
      .pipe(map(exigirLista));
    const apolices = await aindaAqui(firstValueFrom(pedido).catch(() => undefined));
    if (!apolices) {
      await this.modalService.showModalError(
        'Não foi possível consultar as suas apólices. Tente novamente.',
      );
    } else if (!apolices.length) {
      await this.modalService.presentModal({
        title: 'Não há apólices ativas',
        description: 'Para a data informada não foi identificada nenhuma apólice ativa.',
        showCloseButton: false,
        actions: [{ label: 'Entendi', type: 'dismiss' }],
      });
    } else if (
      await this.folhaService.abrir(() => Promise.resolve(ApolicesVigentesKovatModalComponent), {
        apolices,
      })
    ) {
      await this.navegacaoService.avancar('/produtos/vida-kovat/comunicar-sinistro', {
        queryParams: { dataAfastamento },
      });
    }
  });

  private async filtrar(): Promise<void> {
    const escolhidas = await this.folhaService.abrir<FiltroSinistrosKovatModalComponent, string[]>(
      () => Promise.resolve(FiltroSinistrosKovatModalComponent),
      { selecionadas: this.filtro() },
    );
    if (escolhidas) this.filtro.set(escolhidas);
  }
}
