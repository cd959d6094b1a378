import { Injector, Service, inject, isSignal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { environment } from '#core/config/environment';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import type { DateScrollPickerConfig } from '#core/models/date-scroll-picker-config';
import type { ModalProps } from '#core/models/modal-props';
import type { ScrollPickerConfig } from '#core/models/scroll-picker-config';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { textoDeHtml } from '#core/text/texto-de-html';
import { CONTEUDOS_MODAL, type PropsDoModal, type TipoModal } from './conteudo-modal';
import { fecharComVoltar } from './fechar-com-voltar';
import { DO_APLICATIVO } from './janelas';
import { ModalController } from './modal-controller';
import { ignorarToqueDuplo } from './toque-duplo';

/** Opens every dialog of the app, by its type. */
@Service()
export class ModalService {
  private readonly conteudos = inject(CONTEUDOS_MODAL);
  private readonly falhasAContar = inject(FalhasAContar);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);

  /**
   * Gives the modal once it is on screen. Its `onDidDismiss()` gives the result. `onDismiss` runs however the
   * modal is closed, and before the handlers that the caller adds to it.
   */
  async presentModal<T extends TipoModal = 'alert'>(
    props: PropsDoModal[T],
    type = 'alert' as T,
    backdropDismiss = true,
    onDismiss?: () => void,
  ): Promise<HTMLIonModalElement> {
    const conteudo = this.conteudos.find(({ tipo }) => tipo === type);
    if (!conteudo) throw new Error(`Não há conteúdo para o modal "${type}"`);
    const mesmaSessao = this.fimDeSessao.marcar();
    const carga = conteudo.carregar();
    ignorarToqueDuplo(carga);

    const opcoes = {
      component: await carga,
      componentProps: { props },
      cssClass: conteudo.classe,
      backdropDismiss,
      htmlAttributes: {
        'aria-label': nomeFalado(props as ModalProps) || conteudo.nome || 'Aviso',
        ...((props as ModalProps).doAplicativo && { [DO_APLICATIVO]: '' }),
      },
    };
    const modais = this.getModalController();
    const modal = await (conteudo.folha ? modais.criarFolha(opcoes) : modais.create(opcoes));
    void modal.onDidDismiss().then(() => onDismiss?.());
    const podeFechar = backdropDismiss || (type === 'alert' && temSaida(props as ModalProps));
    fecharComVoltar(this.platform, modal, podeFechar);
    // The session has ended while the code was loading: the next member must not read this. Callers go on as if
    // the member had closed the modal.
    const tarde = !mesmaSessao() && !(props as ModalProps).doAplicativo;
    if (tarde) modal.style.visibility = 'hidden';
    await modal.present();
    if (tarde) void modal.dismiss();
    return modal;
  }

  /**
   * Loads the code of a type of modal early. Questions and alerts are then available even without a network.
   */
  async preparar(type: TipoModal = 'alert'): Promise<void> {
    await Promise.all([
      this.getModalController().carregar(),
      this.conteudos.find(({ tipo }) => tipo === type)?.carregar(),
    ]);
  }

  /** Whether this build has the area to which this type of modal belongs. */
  tem(type: TipoModal): boolean {
    return this.conteudos.some(({ tipo }) => tipo === type);
  }

  /** For the callback of an action that closes the top modal with a result of its own. */
  getModalController(): ModalController {
    return this.injector.get(ModalController);
  }

  showModalError(description: string, title = 'Algo deu errado'): Promise<HTMLIonModalElement> {
    this.falhasAContar.assumir(`${title} ${description}`);
    const imagem = environment.theme !== 'dezeviz' && comImagem('assets/img/exclamacao-circle.svg');
    return this.presentModal({ title, description, ...imagem });
  }

  async showModalErrorRelatorioAusente(
    title = 'Relatório não encontrado',
    description = 'Você não possui relatórios para o plano e período selecionados. Tente uma nova pesquisa.',
  ): Promise<void> {
    const imagem = comImagem(imagemDoTema('produtos/exclamacao-documento'));
    await this.presentModal({ title, description, ...imagem });
  }

  showModalProtocolo(protocolo: string, carteira: string): Promise<HTMLIonModalElement> {
    return this.presentModal({ protocolo, carteira }, 'protocolo_gerado');
  }

  showModalScrollPicker(props: ScrollPickerConfig): Promise<HTMLIonModalElement> {
    return this.presentModal(props, 'scroll-picker');
  }

  showModalDateScrollPicker(props: DateScrollPickerConfig): Promise<HTMLIonModalElement> {
    return this.presentModal(props, 'date-scroll-picker');
  }

  /** Fails, and opens nothing, when the latest day comes before the earliest one. */
  async showModalCalendarioPicker(props: CalendarioPickerConfig): Promise<HTMLIonModalElement> {
    const { limitesDoCalendario } = await import('./limites-do-calendario');
    limitesDoCalendario(props);
    return this.presentModal(props, 'calendario-picker');
  }
}

function comImagem(imagerUrl: string): ModalProps {
  return { imagerUrl, imageClasses: ['mt-24', 'mb-16'] };
}

/**
 * Whether the member can close the alert without an answer: it has a close button, or an action that only
 * closes it.
 */
function temSaida({ actions, showCloseButton }: ModalProps): boolean {
  return showCloseButton !== false || !!actions?.some(({ type }) => type === 'dismiss');
}

/** What screen readers say when an alert opens: title and text. Of a long text, they read the beginning. */
function nomeFalado({ title, description }: ModalProps): string {
  const texto = isSignal(description) ? description() : description;
  return [title, texto].map(textoDeHtml).filter(Boolean).join('. ').slice(0, 250);
}
