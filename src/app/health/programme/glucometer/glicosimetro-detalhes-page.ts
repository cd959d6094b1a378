/*
 * Runs one transfer from start to end without any input from the member. On opening, it subscribes
 * to `TransferenciaService.receber`, which fills a `LeiturasDoGlicosimetro` object and reports
 * progress to two signals. Completion sends that object's readings to the back end; an error sends
 * nothing. Both ways lead back to the glucometer list, where the outcome is shown.
 */
import { Component, DestroyRef, type OnInit, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Subscription } from 'rxjs';

import type { AparelhoBluetooth } from '#core/device/bluetooth-service';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { LeiturasDoGlicosimetro } from './leituras-do-glicosimetro';
import { modeloSalvo } from './modelo-salvo';
import { TransferenciaService } from './transferencia-service';

/** Shows the transfer of readings from a glucometer. Leaving the page ends the transfer. */
@Component({
  selector: 'glicosimetro-detalhe',
  imports: [GenericHeaderComponent, IonContent, ParaQuemComponent, VazioComponent],
  template: `
    <generic-header type="transparent" title="Dispositivo" />
    <ion-content>
      <app-vazio
        titulo="Atenção"
        texto="Processamento em andamento, aguarde a sua conclusão."
        [imagem]="imagem"
      />
      <div class="ui-section">
        <app-para-quem class="ui-muted" />
        <progress max="100" aria-label="Transferência" [value]="count()"></progress>
        <p class="ui-section-head">
          <span role="status">{{ statusMessage() }}</span>
          <strong class="ui-number">{{ count() }}%</strong>
        </p>
      </div>
    </ion-content>
  `,
  styles: `
    progress {
      width: 100%;
      height: 8px;
      border-radius: var(--radius-round);
      overflow: hidden;
      appearance: none;
    }
    ::-webkit-progress-bar {
      background: var(--brand-soft);
    }
    ::-webkit-progress-value {
      background: var(--brand);
    }
  `,
})
export class GlicosimetroDetalhesPage implements OnInit {
  private readonly avisoService = inject(AvisoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly transferenciaService = inject(TransferenciaService);
  private readonly para = new PessoaDoPedido();
  private transferencia?: Subscription;

  /** The glucometer. */
  readonly special = input.required<AparelhoBluetooth>();
  readonly paciente = input.required<number>();

  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  protected readonly statusMessage = signal('');
  protected readonly count = signal(0);

  constructor() {
    // Unsubscribing also cancels the timed steps that haven't run yet, so a page left early can't
    // go on to send partial readings.
    inject(DestroyRef).onDestroy(() => this.transferencia?.unsubscribe());
  }

  /**
   * Starts here and not in the constructor, because required inputs can't be read before Angular
   * has set them.
   */
  ngOnInit(): void {
    const { id, name = '' } = this.special();
    const leituras = new LeiturasDoGlicosimetro(modeloSalvo());
    this.statusMessage.set(`Conectando a ${name}`);
    this.transferencia = this.transferenciaService.receber(id, leituras).subscribe({
      next: ({ status, count }) => {
        // An event may carry only a status or only a count, so a missing or empty value leaves the
        // previous one on the page.
        if (status) this.statusMessage.set(status);
        if (count) this.count.set(count);
      },
      error: () => void this.sair('Algo deu errado ao conectar o dispositivo.'),
      // `criaAtendimento` is called as an argument, so sending begins before `sair` navigates. It
      // is a promise apart from the subscription, so destroying the page doesn't cancel it.
      complete: () =>
        void this.sair(
          this.transferenciaService.criaAtendimento(this.paciente(), this.para.pessoa(), leituras),
        ),
    });
  }

  private async sair(mensagem: string | Promise<string>): Promise<void> {
    // Goes back first and waits for the message afterwards, so the member doesn't stay on a
    // finished progress bar while the back end answers.
    await this.navegacaoService.voltarPara('/produtos/glicosimetro');
    await this.avisoService.mostrar(await mensagem);
  }
}
