import type { RumBeforeSend } from '@datadog/browser-rum-slim';

import { ehSeguradora, environment } from '#core/config/environment';
import { semNumeros } from '#core/text/sem-numeros';

/** Measures how the insurer's app behaves on the members' phones, and learns nothing about them. */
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
    // On iPhones the app has no cookies, and without a place for its session this sends nothing.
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

/** What was tapped is named by what stands there: relatives, cards, exams. Errors may quote it. */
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
    // Their words can't be changed.
    return !error.causes?.length;
  }
  return true;
};

/** What follows the path is what the member searches for: a friend, a doctor, a place. */
function semPergunta(endereco: string): string {
  return semNumeros(endereco.split(/[?#]/)[0]);
}

/** The browser's own words for a fault in the code, such as a property of nothing. */
function doCodigo({ source, type = '' }: { source: string; type?: string }): boolean {
  return source !== 'console' && /^(Type|Reference|Range)Error$/.test(type);
}

function soAsChamadas(pilha: string): string {
  const linhas = pilha.split('\n');
  return linhas.filter((linha) => /^\s+at /.test(linha)).join('\n');
}
