import type { Credenciado } from './guia-medico-models';

/** The way to a provider's detail page, which takes the record itself as `state: { credenciado }`. */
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
