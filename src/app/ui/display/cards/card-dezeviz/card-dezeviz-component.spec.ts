/*
 * Draws the card with many combinations of props and states, then compares its visible text and
 * the events its buttons send. `criar` does the work for all cases: it listens to the three
 * outputs, sets the inputs, renders once and hands back what can be checked.
 */
import { TestBed } from '@angular/core/testing';

import { CardDezevizComponent } from './card-dezeviz-component';
import type { CardDezevizProps } from './card-dezeviz-props';

/**
 * All outputs write to the same list, so a case checks the order of events as well as their
 * values.
 */
function criar(props: CardDezevizProps, entradas: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(CardDezevizComponent);
  const ouvidos: unknown[] = [];
  const card = fixture.componentInstance;
  card.onClickButton.subscribe(() => ouvidos.push('botao'));
  card.onClickRefresh.subscribe(() => ouvidos.push('atualizar'));
  card.onClickBotaoNotification.subscribe((valor) => ouvidos.push(valor));
  for (const [nome, valor] of Object.entries({ props, ...entradas })) {
    fixture.componentRef.setInput(nome, valor);
  }
  fixture.detectChanges();
  // Each tag becomes a space, which keeps the words of neighbouring elements apart; `textContent`
  // would join them.
  const texto = fixture.nativeElement.innerHTML
    .replace(/<[^>]*>|\s+/g, ' ')
    .replace(/ +/g, ' ')
    .trim();
  const botoes: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  // Clicks every button in the order of the document, which is why "card" comes before the buttons
  // inside a notice.
  return { texto, ouvidos, botoes, clicar: () => botoes.forEach((botao) => botao.click()) };
}

const [carregando, falhou, comLista] = [{ isLoading: true }, { hasError: true }, { hasList: true }];

// Each row holds a name, the props, further inputs, the expected text and the expected events.
// Cards that load must not send anything when clicked. The text "true" in `clickPermission` must
// not bring up the buttons to authorise, and the video consultation sends its `item`, here 7.
it.each<[string, CardDezevizProps, Record<string, unknown>, string, unknown[]]>([
  ['a card of no type', { title: 'Clube', buttonText: 'Acessar' }, {}, 'Clube Acessar', ['botao']],
  ['a pill that loads', { cardType: 'Pill', title: 'Cartão' }, carregando, 'Carregando', []],
  ['a tagged pill that loads', { cardType: 'PillTag', title: 'Senha' }, carregando, 'Senha', []],
  [
    'no notice',
    { cardType: 'Notification' },
    {},
    'Autorização de atendimento Atualizar',
    ['atualizar'],
  ],
  [
    'a failed notice',
    { cardType: 'Notification' },
    falhou,
    'Lamentamos Não conseguimos atualizar atualizar',
    ['atualizar'],
  ],
  [
    'a failed pill',
    { cardType: 'Pill' },
    falhou,
    'Não foi possível carregar essa informação no momento Tentar novamente',
    ['atualizar'],
  ],
  [
    'nothing, when loading and failed',
    { cardType: 'Notification' },
    { ...carregando, ...falhou },
    '',
    [],
  ],
  [
    'a notice to authorise',
    {
      cardType: 'Notification',
      title: 'Pedido',
      orderNumber: '',
      paciente: 'Ana',
      clickPermission: true,
    },
    comLista,
    'Pedido Ana Não autorizar Autorizar',
    ['card', 'naoAutorizar', 'autorizar'],
  ],
  [
    'a notice with the word "true"',
    { cardType: 'Notification', title: 'Pedido', clickPermission: 'true' as never },
    comLista,
    'Pedido',
    ['card'],
  ],
  [
    'a consultation by video',
    { cardType: 'Notification', id: 'agendamentoTelemedicina', title: 'Cardiologia', item: 7 },
    comLista,
    'Cardiologia Entrar na consulta',
    ['card', 7],
  ],
])('draws %s', (_, props, entradas, texto, eventos) => {
  const card = criar(props, entradas);
  expect(card.texto).toBe(texto);
  card.clicar();
  expect(card.ouvidos).toEqual(eventos);
});

it('writes the colour of a title as one, and leaves the record of the page as it was', () => {
  const props: CardDezevizProps = { cardType: 'PillTag', title: 'Carteira', titleColor: '29313D' };
  // The same object is drawn twice, so a card that wrote the changed colour back into it would
  // show up in the second round or in the check below.
  for (const vez of [1, 2]) {
    // Hexadecimal 29, 31 and 3D are 41, 49 and 61. The "#" missing from the props has to be added
    // on the way.
    expect(criar(props).botoes[0].style.color, `time ${vez}`).toBe('rgb(41, 49, 61)');
  }
  expect(props.titleColor).toBe('29313D');
});
