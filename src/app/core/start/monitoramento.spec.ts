/*
 * Checks that semOMembro strips an event of personal data before it is sent, and keeps what is
 * useful for measuring. Each row gives an event and what should be left of it, or undefined where
 * the whole event is dropped.
 */
import type { RumEvent } from '@datadog/browser-rum-slim';

import { semOMembro } from './monitoramento';

/**
 * Begins with a line break, so that a message can stand before it as the first line of a stack.
 * Only the line of the call is kept, with its position.
 */
const pilha = '\n  at abrir @ https://app.example/main.js:1:20345';

// The error rows differ in source and type. A TypeError from the code keeps its message, a
// SyntaxError is reduced to its type, and a console error without a type to its source.
it.each<[what: string, event: object, sent: object | undefined]>([
  [
    'an address with a code',
    { view: { url: 'https://app.example/insere-nova-senha-dezeviz/123456' } },
    { view: { url: 'https://app.example/insere-nova-senha-dezeviz/?' } },
  ],
  [
    'a search',
    { type: 'resource', resource: { url: 'https://api.example/pessoas?termo=Clara%20Lima' } },
    { type: 'resource', resource: { url: 'https://api.example/pessoas' } },
  ],
  [
    'the largest picture',
    {
      type: 'view',
      view: { url: '', performance: { lcp: { resource_url: '/foto/52998224725' } } },
    },
    { type: 'view', view: { url: '', performance: { lcp: { resource_url: '/foto/?' } } } },
  ],
  [
    'a tap',
    { type: 'action', action: { target: { name: 'Filha: Clara Lima Souza 09940004410027030' } } },
    { type: 'action', action: { target: { name: '?' } } },
  ],
  [
    'a fault in the code',
    {
      type: 'error',
      error: { source: 'source', type: 'TypeError', message: 'x is null', stack: `x${pilha}` },
    },
    {
      type: 'error',
      error: { source: 'source', type: 'TypeError', message: 'x is null', stack: pilha.slice(1) },
    },
  ],
  [
    'an error that quotes the back end',
    {
      type: 'error',
      error: {
        source: 'source',
        type: 'SyntaxError',
        message: '"Clara" is no JSON',
        stack: 'Clara',
      },
    },
    {
      type: 'error',
      error: { source: 'source', type: 'SyntaxError', message: 'SyntaxError', stack: '' },
    },
  ],
  [
    'what the console was told',
    { type: 'error', error: { source: 'console', message: 'console error: {"nome":"Clara"}' } },
    { type: 'error', error: { source: 'console', message: 'console' } },
  ],
  [
    'an error with causes',
    { type: 'error', error: { source: 'source', message: 'a', causes: [{ message: 'Clara' }] } },
    undefined,
  ],
])('measures %s without what is personal in it', (_, event, sent) => {
  // semOMembro changes the event in place, so it gets a copy and the table stays as written. It
  // reads view.url of every event, hence the empty default, which a row with its own view
  // replaces.
  const measured = { view: { url: '' }, ...structuredClone(event) } as RumEvent;
  const kept = semOMembro(measured, {} as never);
  expect(kept ? measured : undefined).toEqual(sent && { view: { url: '' }, ...sent });
});
