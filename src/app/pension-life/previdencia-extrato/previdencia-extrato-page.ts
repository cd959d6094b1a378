/*
 * Loads the statement of one proposal for a chosen period, and lets the member download it or have
 * it sent by e-mail. The number of days is the state that drives the page: changing it loads
 * another statement and switches to that period's own send. The proposal's description comes from
 * the store that the pension home fills, not from a request of this page.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ArchiveService } from '#core/cms/archive-service';
import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico, envioPorRegistro } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { DataPipe } from '#core/text/data-pipe';
import { hoje, somarDias } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import { descreverProposta } from '../propostas';
import { PropostasStore } from '../propostas-store';

/** The statement of a proposal: its movements in a period. */
@Component({
  selector: 'produtos-previdencia-extrato',
  imports: [
    CustomSegmentComponent,
    DataPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './previdencia-extrato-page.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaExtratoPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly avisoService = inject(AvisoService);
  private readonly previdenciaService = inject(PrevidenciaService);
  private readonly store = inject(PropostasStore);

  readonly numero = input.required<string>();

  /**
   * The store may not have the proposal, for example if its list hasn't been loaded. The
   * description is then made from the number alone.
   */
  protected readonly descricao = computed(() => {
    const numero = this.numero();
    return descreverProposta(
      this.store.propostas().find((proposta) => proposta.numero === numero) ?? { numero },
    );
  });
  protected readonly dinheiro = formatarDinheiro;
  /**
   * The values are days, which are subtracted from today to get the start of the period.
   */
  protected readonly periodos = [
    { value: 90, label: '3 meses' },
    { value: 180, label: '6 meses' },
    { value: 365, label: '1 ano' },
  ];
  /**
   * Must be one of the values in `periodos`, or no period would match the statement shown at
   * first.
   */
  protected readonly dias = signal(90);
  /** Each period's statement is sent on its own: the member may send the next one while the first is on its way. */
  private readonly envioDe = envioPorRegistro(() => EnvioUnico.comAviso('Confira o seu e-mail'));
  protected readonly envio = computed(() => this.envioDe(this.dias()));
  protected readonly extrato = recurso({
    // With 90 days, a statement asked for on 31 March 2024 starts on 1 January 2024. Each signal
    // read here makes the resource load again when it changes.
    params: () => ({ numero: this.numero(), inicio: somarDias(hoje(), -this.dias()) }),
    stream: ({ params }) =>
      this.previdenciaService.getExtratoProposta(params.numero, params.inicio, hoje()),
  });

  /**
   * The page may still exist when the member comes back to it, so the constructor alone wouldn't
   * bring new movements.
   */
  constructor() {
    aoVoltar(() => this.extrato.reload());
  }

  /**
   * The control's value arrives untyped. `Number` makes '180' and 180 the same period, which
   * matters because `dias` is also the key of the send.
   */
  protected escolher(dias: unknown): void {
    this.dias.set(Number(dias));
  }

  /**
   * The proposal's number is part of the file name, but the period isn't: the name is the same for
   * 90 and 365 days.
   */
  protected baixar(link: string): void {
    void this.archiveService.downloadOpenPdf(link, `extrato-${this.numero()}`);
  }

  /**
   * The send is looked up once, at the tap. If the member changes the period during the wait, the
   * result still belongs to the period it was started for. The confirmation appears only if
   * `gravar` gives a truthy result.
   */
  protected async enviarPorEmail(link: string): Promise<void> {
    if (await this.envio().gravar(this.previdenciaService.enviarEmail(link)))
      await this.avisoService.confirmar('E-mail enviado', 3000);
  }
}
