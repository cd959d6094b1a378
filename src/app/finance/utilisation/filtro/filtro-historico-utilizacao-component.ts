import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { ChipsDeFiltroComponent } from '#ui/overlays/filtro-autorizacoes/chips-de-filtro-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { lerPeriodo, periodoNaTela } from '../regras-do-filtro';
import { RelatorioHistoricoUtilizacaoFiltroStoreService } from '../relatorio-historico-utilizacao-filtro-store-service';
import { RelatorioHistoricoUtilizacaoService } from '../relatorio-historico-utilizacao-service';
import type {
  EspecialidadeHistoricoUtilizacao,
  FiltroBase,
  ProdutoComFiltro,
  SituacaoHistoricoUtilizacao,
  TipoAtendimentoHistoricoUtilizacao,
} from '../utilizacao';

/**
 * The filter of the history. It works on a copy: changes that the member doesn't apply are gone when the sheet
 * closes.
 */
@Component({
  selector: 'app-filtro-historico-utilizacao',
  imports: [
    ChipsDeFiltroComponent,
    CustomSelectInputComponent,
    DateScrollPickerInputComponent,
    EsperaComponent,
    FolhaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './filtro-historico-utilizacao-component.html',
})
export class FiltroHistoricoUtilizacaoComponent implements OnInit {
  private readonly servico = inject(RelatorioHistoricoUtilizacaoService);
  private readonly store = inject(RelatorioHistoricoUtilizacaoFiltroStoreService);
  protected readonly janela = inject(IonModalToken);

  readonly produto = input.required<ProdutoComFiltro>();
  readonly habilitarFiltroPorMes = input(false);
  readonly habilitarFiltroPorEspecialidade = input(false);
  readonly situacoes = input<SituacaoHistoricoUtilizacao[]>([]);
  readonly atendimentos = input<TipoAtendimentoHistoricoUtilizacao[]>([]);

  protected readonly periodo = new FormControl<string | null>(null);
  protected readonly especialidade = new FormControl<EspecialidadeHistoricoUtilizacao | null>(null);
  protected readonly situacoesMarcadas = signal<string[]>([]);
  protected readonly atendimentosMarcados = signal<string[]>([]);
  protected readonly chipsDeSituacao = computed(() =>
    this.situacoes().map(({ label }) => ({ valor: label, nome: label })),
  );
  protected readonly chipsDeAtendimento = computed(() =>
    this.atendimentos().map(({ codigo, descricao }) => ({ valor: `${codigo}`, nome: descricao })),
  );

  protected readonly especialidades = consultaPor(
    () => this.habilitarFiltroPorEspecialidade() || undefined,
    () => this.servico.getEspecialidadesHistoricoUtilizacao(),
    exigirLista,
  );

  protected readonly mesmaEspecialidade = (
    uma: EspecialidadeHistoricoUtilizacao,
    outra: EspecialidadeHistoricoUtilizacao | null,
  ) => uma.codigoEspecialidade === outra?.codigoEspecialidade;

  ngOnInit(): void {
    this.mostrar(this.store.getSnapshot()[this.produto()]);
  }

  protected aplicar(): void {
    this.store.setFiltroState(this.produto(), {
      periodo: lerPeriodo(this.periodo.value),
      situacoes: this.situacoes().filter(({ label }) => this.situacoesMarcadas().includes(label)),
      atendimentos: this.atendimentos().filter(({ codigo }) =>
        this.atendimentosMarcados().includes(`${codigo}`),
      ),
      especialidade: this.especialidade.value,
    });
    void this.janela.dismiss();
  }

  protected limpar(): void {
    this.mostrar({});
    this.store.clearFiltroState(this.produto());
  }

  private mostrar({
    periodo,
    situacoes = [],
    atendimentos = [],
    especialidade = null,
  }: FiltroBase): void {
    this.periodo.setValue(periodoNaTela(periodo));
    this.especialidade.setValue(especialidade);
    this.situacoesMarcadas.set(situacoes.map(({ label }) => label));
    this.atendimentosMarcados.set(atendimentos.map(({ codigo }) => `${codigo}`));
  }
}
