import { ehSeguradora, environment } from './environment';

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
  });
  datadogRum.setGlobalContextProperty('team', environment.author_name);
  datadogRum.setGlobalContextProperty('application', environment.app_name);
}
