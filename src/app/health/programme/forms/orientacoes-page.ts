/*
 * Loads the tips for a card in one request and divides them between two tabs in memory. The
 * segment writes its value to tipo, and dicas filters the loaded list by it, so changing tabs
 * doesn't ask the back end again. Tapping a tip opens a file whose content already came with the
 * list.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AtalhoComponent } from '../../shared/atalho-component';
import { FormularioDinamicoService } from '../formulario-dinamico-service';
import type { Orientacao } from '../programa';

/** The programme's health tips, each a file. */
@Component({
  selector: 'app-orientacoes',
  imports: [
    AtalhoComponent,
    CustomSegmentComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  template: `
    <generic-header type="title" hasBack title="Dicas de saúde"><p>Lumio Bem</p></generic-header>
    <ion-content>
      <custom-segment
        ignore-default-segment
        aria-label="Tipo de dica"
        [options]="tipos"
        [value]="tipo()"
        (valueChange)="tipo.set($event)"
      />
      @if (todasDicas.hasValue()) {
        <div class="ui-list">
          @for (dica of dicas(); track $index) {
            <button
              app-atalho
              [icone]="
                dica.arquivoContentType?.startsWith('image/') ? 'fal fa-image' : 'fal fa-file-alt'
              "
              [nota]="dica.descricao"
              (click)="irParaDica(dica)"
            >
              {{ dica.tipoDocumento }}
            </button>
          } @empty {
            <app-vazio
              titulo="Nenhuma dica de saúde encontrada!"
              texto="Novas dicas chegam conforme você responde aos formulários."
              [imagem]="imagem"
            />
          }
        </div>
      } @else {
        <app-espera [recurso]="todasDicas" />
      }
    </ion-content>
  `,
  host: { line: 'plano' },
})
export class OrientacoesPage {
  private readonly formularioService = inject(FormularioDinamicoService);

  readonly carteira = input.required<string>();

  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  /**
   * Only Gerais is compared in the code. Any other value selects the tips meant for the person, so
   * renaming it here means changing the start value and the filter too.
   */
  protected readonly tipos = [
    { value: 'Gerais', label: 'Dicas gerais' },
    { value: 'Especificas', label: 'Para você' },
  ];
  protected readonly tipo = signal<unknown>('Gerais');
  /**
   * Depends on the card alone: another card loads a new list, while another tab leaves this one in
   * place.
   */
  protected readonly todasDicas = recurso({
    params: () => this.carteira(),
    stream: ({ params }) =>
      this.formularioService.buscarOrientacoesBeneficiario(params).pipe(map(exigirLista)),
  });
  /**
   * Keeps a tip when both comparisons agree. With envioFixo 1 and Gerais both are true, so the tip
   * stays; with 1 and Especificas they differ, so it goes. A missing envioFixo isn't 1 and puts
   * the tip under Especificas. The result is undefined until the list has loaded.
   */
  protected readonly dicas = computed(() =>
    this.todasDicas
      .value()
      ?.filter(({ envioFixo }) => (envioFixo === 1) === (this.tipo() === 'Gerais')),
  );

  /**
   * Passes the content and the file name from the list item, and doesn't wait for the file to
   * open.
   */
  protected irParaDica({ arquivoBase64, nomeArquivo }: Orientacao): void {
    void this.formularioService.downloadBase64ArquivoOpenFile(arquivoBase64, nomeArquivo);
  }
}
