/*
 * Shows one prescription with its medicines and offers its PDF for download. It requests no data
 * for display: the whole prescription comes in as an input, and the medicine rows are derived from
 * it. The download button appears only if the prescription has a PDF address, which the template
 * passes to baixarPdf.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ArchiveService } from '#core/cms/archive-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FORMATO_DA_DATA, type PrescricaoEletronica } from './prescricao-eletronica';

@Component({
  selector: 'app-prescricao-eletronica-detalhe',
  imports: [
    DataMomentPipe,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeDadosComponent,
    VazioComponent,
  ],
  template: `
    @let p = prescricao();
    <generic-header
      type="transparent"
      hasBack
      [title]="(titulo() || 'Prescrições') + ' - Detalhes'"
      [defaultHref]="urlBack() || '/prescricao-eletronica'"
    />
    <ion-content>
      <app-lista-de-dados
        [dados]="[
          { rotulo: 'Código da Prescrição', valor: p.codigoPrescricao, largo: true },
          { rotulo: 'Data da Prescrição', valor: p.data | dataMoment: formato },
          { rotulo: 'Especialidade', valor: p.especialidade, largo: true },
          { rotulo: 'Profissional da Saúde', valor: p.medico },
        ]"
      />
      @for (dados of medicamentos(); track $index) {
        <section class="ui-card ui-section">
          <h2>Medicamento</h2>
          <app-lista-de-dados [dados]="dados" />
        </section>
      } @empty {
        <app-vazio compacta titulo="Esta prescrição não tem medicamentos" />
      }
    </ion-content>
    @if (p.pdfReceita; as pdf) {
      <ion-footer class="ui-actions">
        <button type="button" class="ui-button" (click)="baixarPdf(pdf)">Baixar receita</button>
      </ion-footer>
    }
  `,
})
export class PrescricaoEletronicaDetalhePage {
  private readonly archiveService = inject(ArchiveService);

  readonly prescricao = input.required<PrescricaoEletronica>();
  /**
   * If missing or empty, the header reads "Prescrições - Detalhes".
   */
  readonly titulo = input<string>();
  /**
   * Where the header's back button leads by default. Without it, that is the list of
   * prescriptions.
   */
  readonly urlBack = input<string>();

  /**
   * Template expressions can't reach imported constants, so the format is exposed as a field.
   */
  protected readonly formato = FORMATO_DA_DATA;
  /**
   * Builds one list of rows per medicine and drops the rows without a value: an item with only a
   * name and a code gives two rows, not four. If items is null or empty, the template shows its
   * empty message instead.
   */
  protected readonly medicamentos = computed(() =>
    (this.prescricao().items ?? []).map((item) =>
      [
        { rotulo: 'Nome', valor: item.nome, largo: true },
        { rotulo: 'Código', valor: item.codigo },
        { rotulo: 'Como tomar', valor: item.instrucaoMedicamento },
        { rotulo: 'Descrição', valor: item.descricaoMedicamento },
      ].filter(({ valor }) => valor),
    ),
  );

  /**
   * The file is named after the prescription code, so code 123 gives PRESCRICAO-123.
   */
  protected baixarPdf(endereco: string): void {
    void this.archiveService.downloadOpenPdf(
      endereco,
      `PRESCRICAO-${this.prescricao().codigoPrescricao}`,
    );
  }
}
