import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { InstitucionalService } from '../institucional-service';
import { contatosDoGrupo, iconeDoGrupo, trataResponse } from './contatos-do-grupo';

const FACHADA = 'assets/img/2020/institucional/fachada.png';

/** Who runs the app, and how to reach them. */
@Component({
  selector: 'app-institucional',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './institucional-page.html',
  styleUrl: './institucional-page.scss',
})
export class InstitucionalPage {
  private readonly aplicativosExternosService = inject(AplicativosExternosService);
  private readonly folhaService = inject(FolhaService);
  private readonly institucionalService = inject(InstitucionalService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);

  protected readonly env = environment;
  protected readonly institucional = consulta(
    () => this.institucionalService.get(),
    (resposta) => trataResponse(exigirResposta(resposta)) ?? null,
  );

  protected readonly fachada = FACHADA;
  protected readonly iconeDoGrupo = iconeDoGrupo;
  protected readonly contatosDoGrupo = contatosDoGrupo;

  constructor() {
    inject(EventLoggerService).log('institucional');
  }

  protected abrirModal(textoCompleto: string): void {
    void this.folhaService.abrir(
      () =>
        import('./institucional-texto-modal-component').then(
          (m) => m.InstitucionalTextoModalComponent,
        ),
      { textoCompleto },
    );
  }

  protected openWhatsapp(numero: string): void {
    void this.avisarSeFalhar(this.aplicativosExternosService.conversarNoWhatsApp(numero));
  }

  protected abrirContato(href: string): void {
    void this.avisarSeFalhar(this.aplicativosExternosService.abrir(href));
  }

  protected openUrl(url: string): void {
    this.linkExternoService.abrirNavegadorInterno(url);
  }

  private async avisarSeFalhar(abertura: Promise<void>): Promise<void> {
    try {
      await abertura;
    } catch (erro) {
      console.warn('O contato não abriu:', erro);
      await this.modalService.showModalError(
        'Não foi possível abrir esse contato no seu telefone. Anote os dados e tente por outro aparelho.',
      );
    }
  }
}
