import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ArchiveService } from '#core/cms/archive-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { consultaPor, recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { EnquetesService } from '../enquetes/enquetes-service';
import { CapaComponent } from '../shared/capa-component';
import type { Sorteio } from './sorteio';
import { SorteiosService } from './sorteios-service';

/** A raffle. While it is open, doctors can take part. Afterwards it shows the winners. */
@Component({
  selector: 'app-detalhe-sorteio',
  imports: [
    AvisoDeFalhaComponent,
    CapaComponent,
    DataMomentPipe,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    TextoRicoComponent,
  ],
  templateUrl: './detalhe-sorteio-page.html',
})
export class DetalheSorteioPage {
  private readonly enquetesService = inject(EnquetesService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly sorteiosService = inject(SorteiosService);

  protected readonly archiveService = inject(ArchiveService);

  readonly sorteio = input.required<Sorteio>();
  /** Set by the route's data. */
  readonly finalizado = input.required<boolean>();

  protected readonly exibirRegulamento = signal(false);
  protected readonly falhou = signal(false);
  protected readonly ganhadores = consultaPor(
    () => (this.finalizado() ? this.sorteio().id : undefined),
    (id) => this.sorteiosService.listarGanhadores(id),
    exigirLista,
  );
  protected readonly inscrito = recurso({
    params: () => (this.finalizado() ? undefined : this.sorteio().id),
    stream: ({ params }) => this.sorteiosService.verificarUsuario(params),
  });

  constructor() {
    aoVoltar(() => this.inscrito.reload());
  }

  protected abrirRegulamento(): void {
    const { anexarRegulamento, arquivo, nomeArquivo, urlArquivo } = this.sorteio();
    if (anexarRegulamento && this.finalizado() && arquivo)
      void this.archiveService.downloadBase64PDFOpenFile(
        arquivo.caminho,
        nomeArquivo ?? 'regulamento',
      );
    else if (anexarRegulamento && urlArquivo)
      this.linkExternoService.abrirNavegadorExternoSemAlertaSaida(urlArquivo);
    else this.exibirRegulamento.set(true);
  }

  protected readonly participar = umaVez(async () => {
    const sorteio = this.sorteio();
    if (sorteio.vincularEnquete && sorteio.idEnquete) {
      const enquete = await aindaAqui(
        dadosOuNada(this.enquetesService.obterEnquete(sorteio.idEnquete)),
      );
      this.falhou.set(!enquete);
      if (!enquete) return;
      if (!enquete.respondida) {
        await this.navegacaoService.avancar(
          ['/professional/enquetes/enquete', enquete.id, 'detalhes'],
          { queryParams: { redirecionarParaSorteioAposFinalizar: sorteio.id } },
        );
        return;
      }
    }
    await this.navegacaoService.avancar('/professional/sorteios/inscricao', { state: { sorteio } });
  });
}
