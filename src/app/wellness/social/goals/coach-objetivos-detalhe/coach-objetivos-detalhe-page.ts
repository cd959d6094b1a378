/*
 * Shows one goal and lets the member take it up or give it up. The goal comes in as an input, and
 * a local writable copy follows the changes made here. Two readings complete it: the member's own
 * message supplies the progress when the input lacks it, and the catalogue corrects status and
 * availability. Goals in cooldown are left out of that correction, since the catalogue may still
 * hold their old state. Changes go through `ObjetivosService`, which also publishes them in the
 * store for the lists and cards.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { catchError, of } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { MarkdownPipe } from '#core/text/markdown-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CoachStore } from '../../coach-store';
import type { Escrita } from '../../../shared/gateway/recursos-bem-estar';
import { type MensagemObjetivo, type ObjetivoVM, estaAssinado, toVM } from '../../objetivo-vm';
import { ObjetivosService } from '../../objetivos-service';
import { ProgressoComponent } from '../../shared/progresso-component';
import { ImagemDoObjetivoComponent } from '../shared/imagem-do-objetivo-component';

/** One goal, with the button to take it up or to give it up. */
@Component({
  selector: 'app-coach-objetivos-detalhe',
  imports: [
    AvisoDeFalhaComponent,
    GenericHeaderComponent,
    ImagemDoObjetivoComponent,
    IonContent,
    IonFooter,
    MarkdownPipe,
    ProgressoComponent,
  ],
  templateUrl: './coach-objetivos-detalhe-page.html',
  styles: `
    bemestar-objetivo-imagem,
    section .ui-row {
      border-radius: var(--radius-card);
    }

    .ui-row.completo {
      background: var(--success-soft);
    }
    ion-footer {
      padding: var(--space-3) var(--gutter) calc(var(--space-3) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class CoachObjetivosDetalhePage {
  private readonly coachStore = inject(CoachStore);
  private readonly modalService = inject(ModalService);
  private readonly objetivosService = inject(ObjetivosService);

  readonly objetivoDetalhe = input.required<ObjetivoVM>();

  protected readonly envio = new EnvioUnico('Confira seus objetivos');
  /**
   * A writable copy: the page can set it after a change, and a new input value replaces whatever
   * was set.
   */
  protected readonly objetivo = linkedSignal(this.objetivoDetalhe);
  /**
   * The member's own message of the goal. The catalogue says that the member has taken up the goal, but not how
   * far they are.
   */
  private readonly doMembro = recurso({
    params: () => {
      const { chave, status } = this.objetivoDetalhe();
      // Only a goal that arrives as 'assinadosemID' needs the lookup. One with status 'assinado'
      // was built from the member's message and has its values already.
      return status === 'assinadosemID' ? chave : undefined;
    },
    stream: ({ params }) => this.objetivosService.getObjetivoDoUsuario(params),
  });
  protected readonly progresso = computed(() => {
    const { objetivos, valor, valorAlvo } = this.objetivo();
    // Tests the input and not the local copy, the same condition that `doMembro` uses, so the
    // choice of source doesn't shift when the copy's status changes.
    if (this.objetivoDetalhe().status !== 'assinadosemID') return { objetivos, valor, valorAlvo };
    const mensagem = valorDe(this.doMembro);
    if (mensagem) return toVM(mensagem);
    // Until the message is there, the values are blanked, not shown as zero. `toVM` counts a
    // missing value as 0, so two steps with targets 5 and 10 and no values would read 0 of 15, as
    // if the member had made no progress.
    const semValor = objetivos.map((etapa) => ({ ...etapa, valor: undefined }));
    return { objetivos: semValor, valor: undefined, valorAlvo };
  });
  protected readonly assinado = computed(() => estaAssinado(this.objetivo()));
  /**
   * A goal that was just given up has status 'naoassinado' but availability 'cooldown', so it
   * doesn't count as available.
   */
  protected readonly disponivel = computed(
    () =>
      this.objetivo().status === 'naoassinado' && this.objetivo().disponibilidade === 'available',
  );

  constructor() {
    aoVoltar(() => this.doMembro.reload());
    // Only the input is tracked. The store and the service are used inside `untracked`, so signals
    // that they read can't run the effect again.
    effect((aoMudar) => {
      const { chave } = this.objetivoDetalhe();
      if (untracked(() => this.coachStore.emCooldown(chave))) return;
      // This check is optional: a failure becomes null, `conferir` then receives undefined, and
      // the goal stays as it is.
      const leitura = untracked(() =>
        this.objetivosService
          .getCatalogoObjetivosPorChave(chave)
          .pipe(catchError(() => of(null)))
          .subscribe((resposta) => this.conferir(resposta?.data?.resultados?.at(0))),
      );
      // Drops the reading when another goal comes in or the page is destroyed. Otherwise a late
      // answer could put the old goal's status on the new one.
      aoMudar(() => leitura.unsubscribe());
    });
  }

  /**
   * Taking up a goal is sent at once. Giving it up is sent only from the confirmation's callback,
   * because the progress is lost with it.
   */
  protected alternar(): Promise<unknown> {
    if (!this.assinado())
      return this.mudar(this.objetivosService.inscreverObjetivo(this.objetivo()));
    return confirmar(
      this.modalService,
      {
        title: 'Remover objetivo?',
        description: 'Você perderá o progresso que já fez nele.',
        nao: 'Cancelar',
        sim: { label: 'Remover', color: 'danger' },
        curtos: true,
      },
      () => void this.mudar(this.objetivosService.removerObjetivo(this.objetivo())),
    );
  }

  private async mudar(pedido: Escrita<ObjetivoVM | null>): Promise<void> {
    const resposta = await this.envio.fazer(pedido);
    // A refused change comes back with null data, and the goal on the page then stays as it was.
    if (resposta?.data) this.objetivo.set(resposta.data);
  }

  /**
   * Takes over the goal's state from the catalogue, unless the member has changed the goal since: the catalogue
   * learns of that late.
   */
  private conferir(doCatalogo?: MensagemObjetivo): void {
    const atual = this.objetivo();
    // The cooldown is checked again here because the member may have pressed the button while the
    // catalogue was being read.
    if (!doCatalogo || this.coachStore.emCooldown(atual.chave)) return;
    // The `false` marks the entry as one of the catalogue, so an active one becomes
    // 'assinadosemID'. For example, a goal shown as 'naoassinado' and 'available' turns into
    // 'assinadosemID' and 'active', and the button then offers to give it up.
    const { status, disponibilidade } = toVM(doCatalogo, false);
    if (status === atual.status && disponibilidade === atual.disponibilidade) return;
    // Keeps the rest of the current goal, since the catalogue doesn't know the member's values.
    this.objetivo.set({ ...atual, status, disponibilidade });
    // Publishes the corrected goal, so the cards and the list that listen to `alterouObjetivo`
    // follow. The comparison above keeps an unchanged goal from being announced.
    this.coachStore.setState({ objetivoDetalhe: this.objetivo() });
  }
}
