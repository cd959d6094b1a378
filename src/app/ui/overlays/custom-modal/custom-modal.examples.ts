/*
 * Draws a button for each entry of a fixed list, and a tap opens that entry's modal through
 * `ModalService`. The entries cover questions, a picture, an error, a form, a value with a phone
 * button and the kinds that have a content of their own. What a modal is closed with is not used.
 */
import { Component, inject } from '@angular/core';
import { Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';

import type { PropsDoModal, TipoModal } from '#core/overlays/conteudo-modal';
import { ModalService } from '#core/overlays/modal-service';

/**
 * `T` ties `props` to the kind in `tipo`. With the default, `props` may be those of any kind, so
 * in a plain `Exemplo[]` the compiler doesn't compare the two: whoever adds an entry has to match
 * them.
 */
interface Exemplo<T extends TipoModal = TipoModal> {
  /**
   * The text of the button and also the `track` key of the loop, so no two entries may share it.
   */
  nome: string;
  /**
   * Goes to `presentModal` as its second argument and selects the kind of modal.
   */
  tipo: T;
  props: PropsDoModal[T];
}

/**
 * The buttons appear in this order. Actions of the type "callback" carry no function here, and
 * `executar` in `CustomModalComponent` then just closes the modal. The form starts with an empty
 * required field, so its submit gives a result such as { nomeLocal: 'Casa' } only after something
 * is typed.
 */
const exemplos: Exemplo[] = [
  {
    nome: 'Pergunta',
    tipo: 'alert',
    props: {
      title: 'Cancelar solicitação',
      description:
        'Você realmente deseja cancelar a solicitação? Esta ação não poderá ser desfeita',
      actions: [
        { label: 'Cancelar solicitação', type: 'callback', color: 'danger' },
        { label: 'Voltar', type: 'dismiss', fill: 'clear' },
      ],
    },
  },
  {
    nome: 'Pergunta curta',
    tipo: 'alert',
    props: {
      title: 'Sair da página?',
      description: 'Os dados preenchidos serão desfeitos.',
      showCloseButton: false,
      actions: [
        { label: 'Voltar', type: 'dismiss', fill: 'outline', expand: 'none' },
        { label: 'Sair', type: 'callback', expand: 'none' },
      ],
    },
  },
  {
    nome: 'Com figura',
    tipo: 'alert',
    props: {
      title: 'Algo deu errado',
      imagerUrl: 'assets/img/exclamacao-circle.svg',
      imageClasses: ['mt-24', 'mb-16'],
      description: 'Tente novamente em alguns instantes. <b>Nada foi enviado.</b>',
    },
  },
  {
    nome: 'Erro',
    tipo: 'error',
    props: { title: 'Algo deu errado', description: 'Não foi possível carregar os seus planos.' },
  },
  {
    nome: 'Formulário',
    tipo: 'alert',
    props: {
      title: 'Salvar local',
      description: 'Dê um nome a este endereço.',
      inputs: [{ name: 'nomeLocal', label: 'Nome do local', validators: [Validators.required] }],
      actions: [
        { label: 'Confirmar', type: 'submit' },
        { label: 'Cancelar', type: 'dismiss', fill: 'outline' },
      ],
    },
  },
  {
    nome: 'Código e telefone',
    tipo: 'alert',
    props: {
      icon: 'fal fa-barcode',
      title: 'Boleto de dezembro',
      mensagem: {
        labelContainer: 'Código de barras',
        container: '34191.79001 01043.510047 91020.150008 8 97650000124890',
        iconContainer: 'fal fa-copy',
      },
      actions: [{ label: '0800 123 4567', type: 'href-tel' }],
    },
  },
  {
    nome: 'Tela inteira',
    tipo: 'alert-column',
    props: {
      icon: 'fal fa-check-circle',
      title: 'Solicitação enviada',
      description: 'Você pode acompanhar a análise no Histórico.',
      actions: [{ label: 'Ver no Histórico', type: 'dismiss' }],
    },
  },
  {
    nome: 'Protocolo',
    tipo: 'protocolo_gerado',
    props: { protocolo: '20261114083527', carteira: '12345678901234567' },
  },
  { nome: 'Sem conexão', tipo: 'conexao-off', props: {} },
];

@Component({
  selector: 'custom-modal-examples',
  imports: [IonButton],
  host: { class: 'ui-stack' },
  template: `
    @for (exemplo of exemplos; track exemplo.nome) {
      <ion-button color="light" (click)="abrir(exemplo)">{{ exemplo.nome }}</ion-button>
    }
  `,
})
export default class CustomModalExamples {
  private readonly modalService = inject(ModalService);
  /**
   * Templates reach only members of the class, so the constant of the module is passed on here.
   */
  protected readonly exemplos = exemplos;

  /**
   * The promise is dropped on purpose with `void`: nothing here waits for the modal to open or to
   * close.
   */
  protected abrir({ props, tipo }: Exemplo): void {
    void this.modalService.presentModal(props, tipo);
  }
}
