import { ehSeguradora, environment } from '#core/config/environment';

/** Measures how the insurer's app behaves on the members' phones, without what they type. */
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
    beforeSend: (evento) => {
      evento.view.url = semNumeros(evento.view.url);
      evento.view.referrer &&= semNumeros(evento.view.referrer);
      if (evento.type === 'resource') evento.resource.url = semNumeros(evento.resource.url);
      return true;
    },
  });
  datadogRum.setGlobalContextProperty('team', environment.author_name);
  datadogRum.setGlobalContextProperty('application', environment.app_name);
}

/** Some addresses hold a CPF, a card or a code that was sent to the member. */
export function semNumeros(endereco: string): string {
  return endereco.replace(/\d[\d.-]{3,}/g, '?');
}
