import { Injector, Service, type Type, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { ToastController } from '@ionic/angular/toast-controller';

import { confirmarSaidaDuranteEnvio } from '#core/navigation/confirmar-saida';
import type { EnvioUnico } from '#core/navigation/envio-unico';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { ModalController } from '#core/overlays/modal-controller';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/** The windows, questions and notices that the pages for records and questionnaires have in common. */
@Service()
export class JanelasService {
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly injector = inject(Injector);
  private readonly modalController = inject(ModalController);
  private readonly modalService = inject(ModalService);
  private readonly platform = inject(Platform);
  private readonly toastController = inject(ToastController);
  private readonly abertas = new Set<Type<unknown>>();
  /** The open notices that have an action. */
  private readonly avisos = new Set<HTMLIonToastElement>();

  constructor() {
    // A notice may name health data, and would stay on screen for the next member.
    aoEncerrarSessao(() => {
      for (const aviso of this.avisos) void aviso.dismiss();
    });
  }

  /**
   * Opens a window, and gives the value with which it closes. A second tap doesn't open the same window again.
   */
  async abrir<T>(
    component: Type<unknown>,
    componentProps?: Record<string, unknown>,
    backdropDismiss = true,
  ): Promise<T | undefined> {
    if (this.abertas.has(component)) return undefined;
    this.abertas.add(component);
    try {
      const modal = await this.modalController.create({
        component,
        componentProps,
        backdropDismiss,
        htmlAttributes: { line: 'bemestar' },
      });
      fecharComVoltar(this.platform, modal);
      await modal.present();
      return (await modal.onWillDismiss<T>()).data;
    } finally {
      this.abertas.delete(component);
    }
  }

  async confirmarExclusaoDaAtividade(excluir: () => unknown): Promise<void> {
    await confirmar(
      this.modalService,
      {
        title: 'Deletar atividade',
        description: 'Tem certeza que deseja deletar o registro dessa atividade?',
        nao: 'Cancelar',
        sim: { label: 'Deletar', color: 'danger' },
        curtos: true,
      },
      excluir,
    );
  }

  /** Answers that are already being sent aren't lost by closing: ask another question. */
  async confirmarFecharQuestionario(fechar: () => unknown, envio: EnvioUnico): Promise<void> {
    if (envio.enviando()) return confirmarSaidaDuranteEnvio(this.injector, fechar, envio);
    await confirmar(
      this.modalService,
      {
        title: 'Tem certeza que deseja fechar o questionário?',
        description: 'Se você fechar, você não salvará as respostas que já foram preenchidas',
        nao: 'Cancelar',
        sim: { label: 'Fechar', color: 'danger' },
        curtos: true,
      },
      fechar,
    );
  }

  /** The notice closes when the session ends. Its action does nothing any more from then on. */
  async avisarComAcao(
    message: string,
    text: string,
    acao: () => unknown,
    duration = 4000,
  ): Promise<void> {
    const mesmaSessao = this.fimDeSessao.marcar();
    const aviso = await this.toastController.create({
      message,
      duration,
      color: 'tertiary',
      buttons: [{ text, handler: () => void (mesmaSessao() && acao()) }],
      // Don't cover the button of an earlier notice: the member may still need it.
      position: this.avisos.size ? 'top' : 'bottom',
    });
    this.avisos.add(aviso);
    void aviso.onWillDismiss().then(() => this.avisos.delete(aviso));
    await aviso.present();
  }
}
