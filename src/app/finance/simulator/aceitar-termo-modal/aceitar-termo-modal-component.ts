import { Component, DestroyRef, inject, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { firstValueFrom, map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita, motivoDaFalha } from '#core/http/desfecho';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { TermoCopart } from '../simulacao';
import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';
import { TipoTermo } from '../tipo-termo';

/** The simulator's terms of use. Closes with true once the back end has taken the acceptance. */
@Component({
  selector: 'aceitar-termo-modal',
  imports: [AvisoDeFalhaComponent, EsperaComponent, FolhaComponent, TextoRicoComponent],
  template: `
    <app-folha titulo="Simulador de Coparticipação" (fechar)="onClose()">
      @if (termos.hasValue()) {
        @let termo = termos.value()[0];
        <app-texto-rico class="rolavel" tabindex="0" [html]="termo.templateContentHeader" />
        <label class="ui-notice" [class]="invalidCheck() ? 'is-danger' : 'is-info'">
          <input
            #caixa
            type="checkbox"
            class="ui-mark"
            [attr.aria-invalid]="invalidCheck()"
            (change)="aceite.set(caixa.checked); invalidCheck.set(false)"
          />
          <app-texto-rico [html]="termo.clauses[0].templateContent" />
        </label>
        @if (invalidCheck()) {
          <aviso-de-falha>Você precisa estar de acordo com os Termos de Uso</aviso-de-falha>
        } @else if (falha()) {
          <aviso-de-falha>{{ falha() }}</aviso-de-falha>
        }
        <button
          type="button"
          class="ui-button"
          [class.button-disabled-clickable]="!aceite()"
          [attr.aria-busy]="submit.emCurso()"
          (click)="submit(termos.value(), caixa)"
        >
          Estou de acordo
        </button>
      } @else {
        <app-espera compacta [recurso]="termos" />
      }
    </app-folha>
  `,
  styles: '.ui-notice, .ui-button { flex: none }',
})
export class AceitarTermoModalComponent {
  private readonly janela = inject(IonModalToken);
  private readonly simulador = inject(SimuladorCoparticipacaoService);

  protected readonly aceite = signal(false);
  protected readonly invalidCheck = signal(false);
  protected readonly falha = signal('');
  private aceito = false;

  protected readonly termos = recurso({
    stream: () =>
      soDados(this.simulador.GetTermoTemplate(TipoTermo.SimuladorCopart)).pipe(
        map((termos) => {
          // The terms came without their text: a member can't agree to what they can't read.
          if (!termos[0]?.templateContentHeader || !termos[0].clauses?.[0]?.templateContent) {
            throw new Error('Termo sem texto');
          }
          return termos;
        }),
      ),
  });

  constructor() {
    const eventLogger = inject(EventLoggerService);
    inject(DestroyRef).onDestroy(() => {
      if (!this.aceito) eventLogger.log('saude_opt_contr_simulador_copart_n_concordo');
    });
  }

  protected readonly submit = umaVez(async (termos: TermoCopart[], caixa: HTMLInputElement) => {
    if (!this.aceite()) {
      this.invalidCheck.set(true);
      caixa.focus();
      return;
    }
    const terms = structuredClone(termos);
    terms[0].clauses[0].accepted = true;
    // Accepting twice changes nothing: whatever went wrong, the member may try again.
    this.falha.set('');
    try {
      const pedido = this.simulador.postAceiteTermoUso({ terms, origin: 'ONDARA_APP' });
      await aindaAqui(firstValueFrom(pedido.pipe(exigirEscritaAceita())));
      this.aceito = true;
      this.onClose();
    } catch (erro) {
      deixarPassar(erro);
      this.falha.set(
        motivoDaFalha(erro) || 'Não foi possível registrar o seu aceite. Tente novamente.',
      );
    }
  });

  protected onClose(): void {
    void this.janela.dismiss(this.aceito);
  }
}
