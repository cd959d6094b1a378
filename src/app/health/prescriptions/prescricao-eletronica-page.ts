/*
 * Loads the prescriptions of one card and narrows them in memory by specialty or by doctor. The
 * data runs one way through signals: the card starts the query, its result gives the options, the
 * options settle the chosen value, and the chosen value filters the list. Changing the filter
 * therefore sends no new request, while a reload updates the options and the list together.
 * Opening a prescription hands the loaded object on to the detail page.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ehSingular } from '#core/config/environment';
import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { juntar } from '#core/text/juntar';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CustomTreatmentCardComponent } from '#ui/display/cards/custom-treatment-card/custom-treatment-card-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { beneficiarioSelecionado } from '../shared/beneficiario-selecionado';
import { FORMATO_DA_DATA, type PrescricaoEletronica } from './prescricao-eletronica';
import { PrescricaoEletronicaService } from './prescricao-eletronica-service';

type Campo = 'especialidade' | 'medico';

/**
 * Serves both as the first option and as the mark for "no filter": filtroAplicado compares the
 * chosen value with it.
 */
const TODOS = 'Todos';

/** The prescriptions that doctors wrote for the selected person. */
@Component({
  selector: 'app-prescricao-eletronica',
  imports: [
    CustomSegmentComponent,
    CustomSelectInputComponent,
    CustomTreatmentCardComponent,
    DataMomentPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    VazioComponent,
  ],
  templateUrl: './prescricao-eletronica-page.html',
  styles: '.ui-link { min-height: 0 }',
})
export class PrescricaoEletronicaPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly prescricaoService = inject(PrescricaoEletronicaService);

  readonly titulo = input<string>();

  protected readonly daCooperativa = ehSingular();
  /**
   * Reads daCooperativa, so it must stay below that field. Without a selected person to follow,
   * the query further down uses an empty card.
   */
  private readonly beneficiario = this.daCooperativa ? beneficiarioSelecionado() : undefined;

  protected readonly nome = computed(() => this.titulo() || 'Prescrições');
  protected readonly todas = consultaPor(
    () => (this.beneficiario ? this.beneficiario()?.numeroCarteira : ''),
    (carteira) => this.prescricaoService.listar(carteira),
    exigirLista,
  );
  protected readonly filtros = [
    { value: 'especialidade', label: 'Especialidade' },
    { value: 'medico', label: 'Médico' },
  ];
  protected readonly filtro = signal<Campo>('especialidade');
  protected readonly opcoes = computed(() => [
    TODOS,
    ...new Set(this.todas.value()?.map((prescricao) => prescricao[this.filtro()])),
  ]);
  protected readonly escolhida = linkedSignal<unknown[], unknown>({
    source: this.opcoes,
    computation: (opcoes, antes) => (opcoes.includes(antes?.value) ? antes?.value : TODOS),
  });
  protected readonly filtroAplicado = computed(() => this.escolhida() !== TODOS);
  /**
   * Stays undefined until there is a value, so a list that hasn't loaded differs from a filter
   * without matches, which gives an empty array.
   */
  protected readonly prescricoes = computed(() =>
    this.todas
      .value()
      ?.filter(
        (prescricao) => !this.filtroAplicado() || prescricao[this.filtro()] === this.escolhida(),
      ),
  );
  protected readonly formato = FORMATO_DA_DATA;
  protected readonly juntar = juntar;

  constructor() {
    aoVoltar(() => this.todas.reload());
  }

  /**
   * The cast checks nothing. The value must be one of those in filtros, because it is used as a
   * property name on each prescription.
   */
  protected filtrarPor(campo: unknown): void {
    this.filtro.set(campo as Campo);
  }

  protected abrirDetalhes(prescricao: PrescricaoEletronica): void {
    void this.navegacaoService.avancar('/prescricao-eletronica/detalhe', {
      state: { prescricao, titulo: this.nome(), urlBack: '/prescricao-eletronica' },
    });
  }
}
