/*
 * Lists the student's certificates and opens the one that is tapped. The list comes from a query
 * that also runs again through `aoVoltar`; the template shows a waiting state until it has a
 * value, and a message if the list is empty. A tap goes through `consulta`, which requests either
 * the PDF's content or a web address, depending on the file name. The certificate's id serves as
 * the key by which the template marks the busy row.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { consulta } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { consultaDaFaculdade } from '../consulta-da-faculdade';
import type { Certificado } from '../curso';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import { SemItensComponent } from '../lista/sem-itens-component';

@Component({
  selector: 'certificados-curso',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, LinhaComponent, SemItensComponent],
  template: `
    <generic-header
      type="actions"
      title="Certificados"
      hasBack
      defaultHref="/faculdadevestra/servicos-aluno"
    />
    <ion-content>
      @if (!certificados.hasValue()) {
        <app-espera [recurso]="certificados" [quantidade]="3" />
      } @else if (certificados.value().length) {
        <div class="ui-list">
          @for (certificado of certificados.value(); track certificado.id) {
            <button
              type="button"
              icone="fal fa-file-certificate"
              [linha]="certificado.fileName || 'Certificado'"
              [attr.aria-busy]="consulta.emCurso(certificado.id)"
              (click)="abrir(certificado)"
            ></button>
          }
        </div>
      } @else {
        <fv-sem-itens
          titulo="Não foram encontrados certificados."
          texto="O certificado de cada curso que você concluir fica aqui."
        />
      }
    </ion-content>
  `,
  host: { line: 'faculdade' },
})
export class CertificadosCursoPage extends ScreenViewPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  private readonly linkExternoService = inject(LinkExternoService);

  /**
   * `exigirLista` stands between the response and the template, which reads `length` and loops
   * over the value without checking for null.
   */
  protected readonly certificados = consulta(
    () => this.faculdadeVestraService.obterCertificadosAlunoD2L(),
    exigirLista,
  );
  protected readonly consulta = consultaDaFaculdade();

  constructor() {
    super();
    aoVoltar(() => this.certificados.reload());
    this.registrerScreenView('certificados_cursos_FV');
  }

  /**
   * Takes one of two ways, decided by the file name alone: a PDF is downloaded as base64 and
   * opened as a file, anything else is opened by its URL in the in-app browser.
   */
  protected abrir({ id, fileName }: Certificado): void {
    // Captures the name without its extension, in either case: "Curso.PDF" gives "Curso".
    // "Curso.zip", an empty name and a bare ".pdf" don't match; exec then returns null, the empty
    // array takes its place, and `nome` is undefined.
    const [, nome] = /^(.+)\.pdf$/i.exec(fileName) ?? [];
    if (nome) {
      this.consulta.pedir(this.faculdadeVestraService.obterCertificadoD2LBase64(id), {
        chave: id,
        sucesso: ({ content }) => this.archiveService.downloadBase64PDFOpenFile(content, nome),
      });
    } else {
      this.consulta.pedir(this.faculdadeVestraService.obterUrlCertificadoD2L(id), {
        chave: id,
        sucesso: (url) => this.linkExternoService.abrirNavegadorInternoSemAlertaSaida(url),
      });
    }
  }
}
