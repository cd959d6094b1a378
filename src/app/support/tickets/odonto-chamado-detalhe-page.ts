/*
 * Loads one ticket by its id, shows its messages and sends new ones. Whether the ticket is open
 * derives from the loaded value, so it follows each reload. A sent comment passes through
 * onComentar(), which either puts the answer in the place of the loaded ticket or loads the ticket
 * again. Coming back to the page reloads it, too.
 */
import { Component, computed, inject, input, numberAttribute, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { consultaPor } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { diaOuTexto } from '#core/text/dia';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BADGES_DE_CHAMADO } from './badges-de-chamado';
import { StatusChamado } from './chamado';
import { ChamadosService } from './chamados-service';

/** How many messages are shown at first: the newest ones. */
const A_VISTA = 2;

/**
 * Any number outside this list leaves a ticket open. An undefined status becomes NaN in Number(),
 * which the list doesn't contain.
 */
const ENCERRADOS: number[] = [StatusChamado.concluido, StatusChamado.cancelado];

/** The conversation of a ticket. The member can add messages while the ticket is open. */
@Component({
  selector: 'produtos-odonto-chamado-detalhe',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    StatusBadgeComponent,
  ],
  templateUrl: './odonto-chamado-detalhe-page.html',
  styles: `
    .ui-card {
      padding: var(--space-4);
    }
    .ui-row {
      min-height: 0;
      padding: 0;
      background: none;
    }
    .texto {
      margin: 0;
      white-space: pre-line;
    }
    .ui-icon-button {
      color: var(--brand);
    }
  `,
  host: { line: 'odonto' },
})
export class OdontoChamadoDetalhePage {
  private readonly chamadosService = inject(ChamadosService);

  /**
   * A text such as "57" from the address becomes the number 57; a text that isn't a number becomes
   * NaN.
   */
  readonly id = input.required({ transform: numberAttribute });

  protected readonly badges = BADGES_DE_CHAMADO;
  protected readonly dia = diaOuTexto;
  /**
   * The first function reads id(), and the second asks the service for that ticket. The value can
   * also be replaced locally, which onComentar() uses to save a request.
   */
  protected readonly chamado = consultaPor(
    () => this.id(),
    (id) => this.chamadosService.obter(id),
    exigirDados,
  );
  /** A ticket without a status counts as open. */
  protected readonly aberto = computed(
    () => this.chamado.hasValue() && !ENCERRADOS.includes(Number(this.chamado.value().status)),
  );
  /**
   * Grows by one with each comment sent, so the new message doesn't push an older one out of view:
   * 2 at first, 3 after one comment.
   */
  protected readonly limiteItensVisualizados = signal(A_VISTA);
  protected readonly comentario = new FormControl('', { nonNullable: true });
  protected readonly envio = new EnvioUnico('Abra o chamado outra vez e confira as mensagens');

  constructor() {
    aoVoltar(() => this.chamado.reload());
  }

  protected async onComentar(evento: Event): Promise<void> {
    // Without this the browser would handle the event itself, and a form submission would load the
    // page anew.
    evento.preventDefault();
    const texto = this.comentario.value.trim();
    // A blank text becomes '' and stops the expression there, so no request is sent and the next
    // line returns.
    const resposta =
      texto && (await this.envio.fazer(this.chamadosService.comentar(this.id(), texto)));
    if (!resposta || !resposta.data) return;
    // An answer without messages would empty the conversation on the screen if it were set, so the
    // whole ticket is loaded again instead.
    if (resposta.data.mensagens) this.chamado.set(resposta.data);
    else this.chamado.reload();
    this.limiteItensVisualizados.update((limite) => limite + 1);
    // Keep the text if the member has changed it while it was being sent.
    if (this.comentario.value.trim() === texto) this.comentario.reset();
  }
}
