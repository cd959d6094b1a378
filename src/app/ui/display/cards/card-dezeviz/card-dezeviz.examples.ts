/*
 * Renders one sample card after another so that the looks can be compared on a single page. The
 * loop hands each entry of `cards` over whole as `props`; the fixed cards after it cover what the
 * array leaves out: a notice without any text, a card that is loading and two that have failed.
 * All data is static and the template binds no events, so nothing on this page reacts when a card
 * emits.
 */
import { Component } from '@angular/core';

import { CardDezevizComponent } from './card-dezeviz-component';
import type { CardDezevizProps } from './card-dezeviz-props';

/**
 * Starts with a slash, so the browser resolves it from the root of the site, whatever route shows
 * the examples.
 */
const imagem = '/imagens/caminhada.svg';

/**
 * Tracking by `$index` is enough because the array never changes; the entries have no field in
 * common that could serve as a key, since `id` is set on one of them only.
 */
@Component({
  selector: 'card-dezeviz-examples',
  imports: [CardDezevizComponent],
  host: { class: 'ui-stack' },
  template: `
    @for (props of cards; track $index) {
      <app-card-dezeviz hasList [props]="props" />
    }
    <app-card-dezeviz [props]="{ cardType: 'Notification' }" />
    <h2>Carregando e falhas</h2>
    <app-card-dezeviz isLoading [props]="{ cardType: 'Pill' }" />
    <app-card-dezeviz hasError [props]="{ cardType: 'Pill' }" />
    <app-card-dezeviz hasError [props]="{ cardType: 'Notification' }" />
  `,
})
export default class CardDezevizExamples {
  /**
   * Every entry sets just the fields its layout needs. The one titled "Clube de Vantagens" leaves
   * out `cardType` and so shows what the component does without it. Very long names and several
   * tags are there to test wrapping.
   */
  protected readonly cards: CardDezevizProps[] = [
    {
      cardType: 'Pill',
      title: 'Cartão virtual',
      description: 'Veja os cartões da sua família',
      iconAfter: 'fal fa-id-card',
    },
    {
      cardType: 'Pill',
      isOutline: true,
      title: 'Pedir acesso',
      description: 'Ver os dados de outra pessoa',
      spacingGap: '4px',
    },
    {
      cardType: 'PillTag',
      isOutline: true,
      iconTitle: 'far fa-key',
      title: 'Senha de acesso',
      description: 'Última troca em 12/10/2026',
      buttonText: 'Alterar',
    },
    {
      cardType: 'PillTag',
      title: 'Maria Aparecida dos Santos Albuquerque Figueiredo',
      titleColor: '29313D',
      description: 'Dependente',
      tagPosition: 'bottom',
      tagList: [
        { tagLabel: 'Ativo', tagColor: 'success' },
        { tagLabel: 'Principal', tagColor: 'light' },
        { tagLabel: 'Inativo', tagColor: 'disabled' },
      ],
    },
    {
      cardType: 'Notification',
      title: 'Autorização de atendimento',
      orderNumber: 'Pedido 123456',
      prestador: 'Clínica Boa Vista',
      description: 'Você autoriza <b>este atendimento</b>?',
      clickPermission: true,
    },
    {
      cardType: 'Notification',
      cardColor: 'warning',
      title: 'Documentação pendente',
      description:
        'Clique aqui para consultar os documentos pendentes e regularizar a situação do pedido.',
    },
    {
      cardType: 'Notification',
      id: 'agendamentoTelemedicina',
      title: 'Cardiologia',
      description: 'Dra. Ana Lima<br> Começa em 12 minutos',
      statusBadges: [
        { text: 'Teleconsulta', icon: 'fal fa-video', dezevizType: 'telemedicina', size: 'sm' },
      ],
    },
    {
      cardType: 'NotificationSingle',
      cardColor: 'danger',
      title: 'Solicitação suspensa',
      description: 'Falta a assinatura do titular.',
    },
    {
      title: 'Clube de Vantagens',
      description: 'Descontos em mais de 300 lojas.',
      buttonText: 'Acessar',
      imageSrc: imagem,
    },
    {
      cardType: 'ImageLeft',
      title: 'Seguro Residencial',
      description: 'Proteção para a sua casa.',
      buttonText: 'Contratar',
      imageSrc: imagem,
    },
  ];
}
