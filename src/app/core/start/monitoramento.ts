import { ehSeguradora, environment } from '#core/config/environment';
import { semNumeros } from '#core/text/sem-numeros';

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
