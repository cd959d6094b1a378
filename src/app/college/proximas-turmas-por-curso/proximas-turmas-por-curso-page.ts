/*
 * Shows the classes of one course, whose id arrives as an input, and fetches them page by page.
 * From a class the student can go on to enrolment, whose address is requested on the tap and
 * opened once it arrives, or open the schedule as a PDF through `ArchiveService`.
 */
import { Component, inject, input, numberAttribute } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { DataUtils } from '#core/text/data-utils';
import { juntar } from '#core/text/juntar';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { consultaDaFaculdade } from '../consulta-da-faculdade';
import type { Turma } from '../curso';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import { ListaComponent } from '../lista/lista-component';
import { listaDaFaculdade } from '../lista/lista-da-faculdade';

@Component({
  selector: 'proximas-turmas-por-curso',
  imports: [GenericHeaderComponent, IonContent, ListaComponent],
  templateUrl: './proximas-turmas-por-curso-page.html',
  styleUrl: '../lista/cartao.scss',
  host: { line: 'faculdade' },
})
export class ProximasTurmasPorCursoPage extends ScreenViewPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  private readonly linkExternoService = inject(LinkExternoService);

  /**
   * A route hands the id over as text, so it is turned into a number here; text that isn't numeric
   * becomes NaN.
   */
  readonly id = input.required({ transform: numberAttribute });

  /**
   * The id is read inside the callback because a required input has no value yet while the fields
   * are being set up.
   */
  protected readonly turmas = listaDaFaculdade('classes', (page) =>
    this.faculdadeVestraService.obterTurmasCurso({ course_id: this.id(), page }),
  );
  protected readonly consulta = consultaDaFaculdade();
  /**
   * The template sees only members of the class, so the imported function needs a field.
   */
  protected readonly juntar = juntar;

  constructor() {
    super();
    this.registrerScreenView('proximas_turmas_por_curso_FV');
  }

  protected periodo({ start_date, end_date }: Turma): string | null {
    return DataUtils.formatarPeriodo(start_date, end_date);
  }

  protected inscrever({ id }: Turma): void {
    this.consulta.pedir(this.faculdadeVestraService.obterUrlSolicitarInscricaoTurma(id), {
      chave: id,
      sucesso: (url) => this.linkExternoService.abrirLinkIntegradoEmNavegadorInternoFullScreen(url),
    });
  }

  protected abrirCronograma(url: string, { id, course, city }: Turma): void {
    // Missing parts drop out before the join, so no double hyphens arise. Id 12, course "Gestão em
    // Saúde" and state "SP" give "12-GESTÃO-EM-SAÚDE-CRONOGRAMA-SP"; without a city the name ends
    // in "CRONOGRAMA".
    const partes = [id, course?.name?.replace(/\s/g, '-'), 'CRONOGRAMA', city?.uf];
    void this.archiveService.downloadOpenPdf(url, partes.filter(Boolean).join('-').toUpperCase());
  }
}
