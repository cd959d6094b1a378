import type { RumBeforeSend } from '@datadog/browser-rum-slim';

import { ehSeguradora, environment } from '#core/config/environment';
import { semNumeros } from '#core/text/sem-numeros';

/** Measures how well the insurer's app works on the members' phones. It learns nothing about the members. */
export async function iniciarDataDogRUM(): Promise<void> {
  const { DDapplicationId, DDclientToken, DDsite, DDservice, DDenv } = environment;
  if (!ehSeguradora() || !DDapplicationId || !DDclientToken) return;
  const { datadogRum } = await import('@datadog/browser-rum-slim');
  datadogRum.init({
    applicationId: DDapplicationId,
    clientToken: DDclientToken,
    site: DDsite as 'datadoghq.com',
    service: DDservice,
    env: DDenv,
    sessionSampleRate: 20,
    // On iPhones the app has no cookies: the session is kept in local storage there. Without a stored session
    // nothing is sent.
    sessionPersistence: ['cookie', 'local-storage'],
    trackUserInteractions: true,
    trackResources: true,
    trackLongTasks: true,
    defaultPrivacyLevel: 'mask-user-input',
    beforeSend: semOMembro,
  });
  datadogRum.setGlobalContextProperty('team', environment.author_name);
  datadogRum.setGlobalContextProperty('application', environment.app_name);
}

/**
 * Takes out what could tell about the member. The monitoring names a tapped element by its text, which may be a
 * relative, a card or an exam, and errors may quote such texts.
 */
export const semOMembro: RumBeforeSend = (evento) => {
  evento.view.url = semPergunta(evento.view.url);
  evento.view.referrer &&= semPergunta(evento.view.referrer);
  if (evento.type === 'view') {
    const maior = evento.view.performance?.lcp;
    if (maior?.resource_url) maior.resource_url = semPergunta(maior.resource_url);
  }
  if (evento.type === 'resource') evento.resource.url = semPergunta(evento.resource.url);
  if (evento.type === 'action' && evento.action.target) evento.action.target.name = '?';
  if (evento.type === 'error') {
    const { error } = evento;
    error.message = doCodigo(error) ? semNumeros(error.message) : (error.type ?? error.source);
    error.stack &&= soAsChamadas(error.stack);
    if (error.resource) error.resource.url = semPergunta(error.resource.url);
    // Drop errors with causes: the texts of those can't be changed here.
    return !error.causes?.length;
  }
  return true;
};

/**
 * The URL without its query and without numbers. The query holds what the member searches for: a friend, a
 * doctor, a place.
 */
function semPergunta(endereco: string): string {
  return semNumeros(endereco.split(/[?#]/)[0]);
}

/**
 * Whether the message is the browser's own text about a fault in the code, such as reading a property of
 * undefined.
 */
function doCodigo({ source, type = '' }: { source: string; type?: string }): boolean {
  return source !== 'console' && /^(Type|Reference|Range)Error$/.test(type);
}

function soAsChamadas(pilha: string): string {
  const linhas = pilha.split('\n');
  return linhas.filter((linha) => /^\s+at /.test(linha)).join('\n');
}
