import { ehSeguradora, environment } from '#core/config/environment';

/** The page for a feature that a link from outside the app names. */
export function destinoDoLink(rota: string): string | undefined {
  switch (rota) {
    case 'guiaMedicoDezeviz':
      return ehSeguradora() ? '/guia-medico-seguros/home' : '/guia-medico/home';
    case 'guiaOdonto':
      return '/guia-odonto/home';
    case 'telemedicina':
      // No redirect: the home itself offers the video consultation of the member's plan.
      if (environment.tenant === 'odonto') return undefined;
      return ehSeguradora()
        ? '/produtos/saude-seguradora-atendimento-medico'
        : '/produtos/saude-singular-teleconsulta';
    default:
      return undefined;
  }
}
