import { ehSeguradora, environment } from '#core/config/environment';

/** The features that links from outside the app name to the home. */
export function destinoDoLink(rota: string): string | undefined {
  switch (rota) {
    case 'guiaMedicoDezeviz':
      return ehSeguradora() ? '/guia-medico-seguros/home' : '/guia-medico/home';
    case 'guiaOdonto':
      return '/guia-odonto/home';
    case 'telemedicina':
      // The home itself offers that of the member's plan.
      if (environment.tenant === 'odonto') return undefined;
      return ehSeguradora()
        ? '/produtos/saude-seguradora-atendimento-medico'
        : '/produtos/saude-singular-teleconsulta';
    default:
      return undefined;
  }
}
