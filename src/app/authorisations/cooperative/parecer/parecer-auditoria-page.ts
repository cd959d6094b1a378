import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import { recurso } from '#core/http/consulta';
import { jaContada } from '#core/http/desfecho';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { AutorizacaoService } from '../../autorizacao-service';
import type { AutorizacaoSingular } from '../../autorizacao-singular';
import { GuiaService } from '../guia-service';

/** The audit's opinion on an authorisation, which the member can read, download or share. */
@Component({
  selector: 'app-parecer-auditoria',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, IonFooter, LinhaComponent],
  template: `
    <generic-header
      type="content"
      jornada="Autorizações"
      title="Parecer da auditoria"
      defaultHref="/produtos/autorizacoes/saudeSingular"
    />
    <ion-content>
      <div class="ui-list">
        <button
          type="button"
          linha="Guia"
          icone="fal fa-clipboard-check"
          fim="fal fa-copy"
          [nota]="autorizacao().guia"
          (click)="guiaService.copiarGuia(autorizacao().guia)"
        ></button>
      </div>
      @if (parecerAuditoria.hasValue()) {
        <p class="ui-card">
          {{ parecerAuditoria.value() || 'A auditoria ainda não escreveu o seu parecer.' }}
        </p>
      } @else {
        <app-espera compacta [recurso]="parecerAuditoria" [quantidade]="2" />
      }
    </ion-content>
    <ion-footer class="ui-actions">
      <button
        type="button"
        class="ui-button"
        [attr.aria-busy]="obterPdf.emCurso('baixar')"
        (click)="obterPdf('baixar')"
      >
        Baixar PDF
      </button>
      <button
        type="button"
        class="ui-button is-text"
        [attr.aria-busy]="obterPdf.emCurso('compartilhar')"
        (click)="obterPdf('compartilhar')"
      >
        Compartilhar
      </button>
    </ion-footer>
  `,
  styles: 'p { white-space: pre-line }',
  host: { line: 'plano' },
})
export class ParecerAuditoriaPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly modalService = inject(ModalService);
  protected readonly guiaService = inject(GuiaService);

  readonly autorizacao = input.required<AutorizacaoSingular>();

  protected readonly parecerAuditoria = recurso({
    params: () => this.autorizacao(),
    stream: ({ params: { guia, carteira } }) =>
      this.autorizacaoService.obterPareceres(guia, carteira).pipe(
        map(({ sucesso, pareceres }) => {
          if (!sucesso) throw new Error('O parecer não foi encontrado');
          return pareceres?.parecerPosAuditoria ?? '';
        }),
      ),
  });

  protected readonly obterPdf = umaVez(async (para: 'baixar' | 'compartilhar') => {
    const { guia, carteira } = this.autorizacao();
    const nome = `Detalhes Autorização ${guia}`;
    try {
      const { base64 } = await aindaAqui(
        firstValueFrom(this.autorizacaoService.obterPdfDetalhesSolicitacao(guia, carteira)),
      );
      if (!base64) throw new Error('A resposta não traz o documento');
      if (para === 'baixar') await this.archiveService.downloadBase64PDFOpenFile(base64, nome);
      else await this.compartilhar(base64, nome);
    } catch (erro) {
      deixarPassar(erro);
      if (jaContada(erro)) return;
      void this.modalService.showModalError(
        'Ocorreu um erro.<br />Tente novamente mais tarde.',
        'Atenção',
      );
    }
  });

  constructor() {
    aoVoltar(() => this.parecerAuditoria.reload());
  }

  private async compartilhar(base64: string, nome: string): Promise<void> {
    const arquivo = await firstValueFrom(this.archiveService.downloadBase64PDFtoURL(base64, nome));
    await this.compartilharService.compartilharOuAvisar({ texto: nome, arquivos: [arquivo] });
  }
}
