import type { Credenciado } from './guia-medico-models';

/** The route to a provider's page. The caller also passes the record itself, as `state: { credenciado }`. */
export function rotaDoCredenciado(credenciado: Credenciado): string[] {
  return [
    '/guia-medico',
    'detalhe-credenciado',
    credenciado.codigoCredenciado,
    'endereco',
    credenciado.codigoEndereco,
    'agendamento',
    String(credenciado.aceitaSolicitacaoAgendamento ?? false),
  ];
}
