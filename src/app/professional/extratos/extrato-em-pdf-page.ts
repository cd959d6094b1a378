import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map, of } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { ModalService } from '#core/overlays/modal-service';
import { SelectInputComponent } from '#ui/controls/select-input/select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { nomeDaCompetencia } from '../shared/competencia';
import { extratoOuNada } from '../shared/extrato-ausente';
import { type ExtratoEmPdf, ExtratosService } from './extratos-service';

const EXTRATOS = {
  cotaCapital: {
    titulo: 'Ext. Cota Capital',
    pagina: 'extrato-cota-capital',
    nome: 'Extrato Cota Capital',
    arquivo: 'Extrato-cota-capital',
    ler: 'getExtratoCotaCapital',
  },
  irpf: {
    titulo: 'Ext. IRPF',
    pagina: 'extrato-irpf',
    nome: 'Extrato de IRPF',
    arquivo: 'irpf',
    ler: 'obterExtratoIrpf',
  },
} as const;

/** Lists the capital quota or the income tax statements. The doctor can open or share each of them. */
@Component({
  selector: 'app-extrato-em-pdf',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SelectInputComponent,
    VazioComponent,
  ],
  templateUrl: './extrato-em-pdf-page.html',
})
export class ExtratoEmPdfPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly extratosService = inject(ExtratosService);
  private readonly modalService = inject(ModalService);

  /** Set by the route's data. */
  readonly qual = input.required<keyof typeof EXTRATOS>();
  readonly titulo = input<string>();

  protected readonly tipo = computed(() => EXTRATOS[this.qual()]);
  protected readonly extrato = signal<ExtratoEmPdf | null>(null);
  protected readonly periodos = recurso({
    params: this.tipo,
    stream: ({ params }) =>
      this.extratosService[params.ler]().pipe(
        extratoOuNada(),
        map((lista) =>
          (lista?.listaExtratos ?? []).map(({ ano, mes, ...arquivo }) => ({
            ...arquivo,
            ano,
            label: mes ? nomeDaCompetencia({ ano, mes }) : String(ano),
          })),
        ),
      ),
  });

  constructor() {
    effect(() => this.eventLoggerService.logPageView(this.tipo().pagina));
  }

  protected gerar(extrato: ExtratoEmPdf): void {
    void this.modalService.presentModal({
      title: 'Extrato emitido',
      description: `${this.tipo().nome} foi emitido, escolha como prefere abri-lo:`,
      imagerUrl: 'assets/img/profissional/extrato.svg',
      actions: [
        { label: 'Baixar PDF', type: 'callback', callback: () => void this.baixar(extrato) },
        {
          label: 'Compartilhar',
          type: 'callback',
          fill: 'outline',
          callback: () => void this.compartilhar(extrato),
        },
      ],
    });
  }

  private async baixar({ url, arquivoPdf }: ExtratoEmPdf): Promise<void> {
    const { arquivo } = this.tipo();
    if (url) await this.archiveService.downloadOpenPdf(url, arquivo);
    else await this.archiveService.downloadBase64PDFOpenFile(arquivoPdf ?? '', arquivo);
  }

  private async compartilhar({ url, arquivoPdf }: ExtratoEmPdf): Promise<void> {
    const { arquivo } = this.tipo();
    const caminho = await (
      url
        ? this.archiveService.downloadEndGetPathFile(url, arquivo, 'pdf')
        : firstValueFrom(
            arquivoPdf ? this.archiveService.downloadBase64PDFtoURL(arquivoPdf, arquivo) : of(''),
          )
    ).catch(() => '');
    if (caminho) await this.compartilharService.compartilharOuAvisar({ arquivos: [caminho] });
    else
      await this.archiveService.showModalMsg(
        'Infelizmente, não encontramos o resultado que você estava procurando.',
        'error',
      );
  }
}
