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
  evento.view.url = semNumeros(evento.view.url);
  evento.view.referrer &&= semNumeros(evento.view.referrer);
  if (evento.type === 'resource') evento.resource.url = semNumeros(evento.resource.url);
  if (evento.type === 'action' && evento.action.target) evento.action.target.name = '?';
  if (evento.type === 'error') {
    const { error } = evento;
    error.message = doCodigo(error) ? semNumeros(error.message) : (error.type ?? error.source);
    error.stack &&= soAsChamadas(error.stack);
    if (error.resource) error.resource.url = semNumeros(error.resource.url);
    // Their words can't be changed.
    return !error.causes?.length;
  }
  return true;
};

/** The browser's own words for a fault in the code, such as a property of nothing. */
function doCodigo({ source, type = '' }: { source: string; type?: string }): boolean {
  return source !== 'console' && /^(Type|Reference|Range)Error$/.test(type);
}

function soAsChamadas(pilha: string): string {
  const linhas = pilha.split('\n');
  return linhas.filter((linha) => /^\s+at /.test(linha)).join('\n');
}
