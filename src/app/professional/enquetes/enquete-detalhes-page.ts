/*
 * Shows one poll and lets the member answer it again, which first deletes the earlier answers.
 * Loading, the poll's id and the way to the other pages come from the base class. The path of a
 * new start is fixed: question, deletion, then the page with the questions.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CapaComponent } from '../shared/capa-component';
import { type Enquete, EnqueteStatus, obterEnqueteUsuarioStatus } from './enquete';
import { PaginaDeEnquete } from './pagina-de-enquete';

@Component({
  selector: 'app-enquete-detalhes',
  imports: [
    AvisoDeFalhaComponent,
    CapaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  templateUrl: './enquete-detalhes-page.html',
})
export class EnqueteDetalhesPage extends PaginaDeEnquete {
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);

  protected readonly valorDe = valorDe;
  protected readonly enquete = this.carregar();
  /**
   * Carries the deletion and tells by its result whether that went through.
   */
  protected readonly envio = new EnvioUnico('Abra a enquete outra vez');

  constructor() {
    super();
    // Answers may have changed on the page the member returns from, so the poll is loaded again.
    aoVoltar(() => this.enquete.reload());
  }

  /**
   * Worked out from the questions of the loaded poll, not from a stored status.
   */
  protected emAndamento({ perguntas }: Enquete): boolean {
    return obterEnqueteUsuarioStatus(perguntas) === EnqueteStatus.EmAndamento;
  }

  /**
   * Deletion can't be undone from here, so it sits in the callback and not after the call.
   */
  protected responderNovamente(): void {
    void confirmar(
      this.modalService,
      {
        title: 'Atenção',
        description:
          'A enquete já foi respondida, caso deseje respondê-la novamente as suas respostas anteriores serão perdidas.<br>Deseja continuar?',
        nao: 'Não',
        sim: 'Sim',
        showCloseButton: true,
      },
      () => void this.recomecar(),
    );
  }

  private async recomecar(): Promise<void> {
    const apagadas = await this.envio.gravar(
      this.enquetesService.deletarRespostasUsuario(Number(this.id())),
    );
    // Opens the questions only after the deletion succeeded, or old answers would still be there.
    // If the member left meanwhile, the page is destroyed and must not navigate any more.
    if (apagadas && !this.destroyRef.destroyed) this.abrir('perguntas');
  }
}
