/*
 * Shows one event, with its gallery, the way to its address and access to its voucher. The event
 * comes from `eventoDaPagina`, first as stored on the phone if it is there and then as the back
 * end has it, so what depends on it can change while the page is open. The gallery waits for the
 * event, because the event says whether there is one to show. The methods that take an `Evento`
 * keep no state and judge the event they are given.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { RotaNoMapaService } from '#core/device/rota-no-mapa-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { Evento } from '#core/models/evento';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { lerMomentoDaClinica } from '#core/text/momento';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { CapaComponent } from '../shared/capa-component';
import { eventoDaPagina } from './evento-da-pagina';
import { ParticipacaoEmEventoService } from './participacao-em-evento-service';
import { PresencaNoEventoComponent } from './presenca-no-evento-component';

/** The state in which an event takes answers. */
const INSCRICOES_ABERTAS = 3;

@Component({
  selector: 'app-detalhes-evento',
  imports: [
    CapaComponent,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    PresencaNoEventoComponent,
    StatusBadgeComponent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './detalhes-evento-page.html',
  styles: `
    .foto {
      width: 12rem;
    }
  `,
})
export class DetalhesEventoPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly participacaoEmEventoService = inject(ParticipacaoEmEventoService);
  private readonly rotaNoMapaService = inject(RotaNoMapaService);

  protected readonly linkExternoService = inject(LinkExternoService);

  readonly eventoId = input<string | number>();

  /**
   * The signal itself is passed, not its value, because inputs are not set yet while fields are
   * initialised. This line has to stay below `eventoId` and the event is asked for again when the
   * id changes.
   */
  protected readonly evento = eventoDaPagina(this.eventoId);
  protected readonly ampliada = signal(false);
  protected readonly imagemModal = signal('');
  protected readonly galeria = consultaPor(
    () => (valorDe(this.evento)?.exibirGaleria ? Number(this.eventoId()) : undefined),
    (id) => this.participacaoEmEventoService.obterGaleria(id),
    exigirLista,
  );

  protected aceitaRespostas({ status }: Evento): boolean {
    // The id is compared as a number, so "3" counts as well. An event without a status gives NaN,
    // which equals nothing, and takes no answers.
    return Number(status?.id) === INSCRICOES_ABERTAS;
  }

  /**
   * A voucher that the doctor already has is always offered, because it is shown at the event's door. A new one
   * is only offered while the event takes answers.
   */
  protected temVoucher(evento: Evento): boolean {
    const { formulario, habilitarFormularioVoucher, usuarioConfirmacao } = evento;
    const inicio = evento.dataInicioGeracaoVoucher;
    if (formulario?.idUsuarioVoucher) return true;
    // A new voucher needs all of these at once: open answers, a questionnaire, vouchers enabled
    // for it, a confirmed "sim" and a start time that has passed. Without a start time none is
    // offered.
    return (
      this.aceitaRespostas(evento) &&
      !!formulario &&
      !!habilitarFormularioVoucher &&
      !!usuarioConfirmacao?.sim &&
      !!inicio &&
      +lerMomentoDaClinica(inicio) < Date.now()
    );
  }

  protected abrirVoucher({ id }: Evento): void {
    void this.navegacaoService.avancar('/professional/voucher-evento', {
      queryParams: { eventoId: id },
    });
  }

  protected async navegar(endereco: string): Promise<void> {
    try {
      await this.rotaNoMapaService.navegar(endereco);
    } catch {
      // Whatever the reason for the failure, the doctor sees this one message and the page stays
      // usable.
      await this.modalService.showModalError(
        'Tivemos problemas ao tentar localizar o endereço deste evento.',
      );
    }
  }
}
