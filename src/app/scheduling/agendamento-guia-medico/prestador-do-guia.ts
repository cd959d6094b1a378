import { formatarCep } from '#core/text/cep';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type { ElegibilidadeAOL } from '../agendamento';
import type { DadosAgendamentoGuia, PrestadorDoGuia } from '../dados-agendamento-store';

/**
 * The specialties that the member may book with the provider, and the one that the member searched for in the
 * guide.
 */
export function especialidadesAtendidas(
  elegibilidades: readonly ElegibilidadeAOL[],
  { prestador, especialidadeSelecionada }: DadosAgendamentoGuia,
): { opcoes: ElegibilidadeAOL[]; sugerida?: ElegibilidadeAOL } {
  const opcoes = elegibilidades.filter(({ eligible }) => eligible);
  if (opcoes.length === 1) return { opcoes, sugerida: opcoes[0] };
  const doProfissional = prestador?.clinicalStaff?.specialties ?? [];
  const unica = doProfissional.length === 1;
  const buscada = unica
    ? doProfissional[0]
    : doProfissional.find(({ name }) => name === especialidadeSelecionada);
  const sugerida = opcoes.find(({ codeAol }) => mesmoCodigo(codeAol, buscada?.codeAol));
  return { opcoes: unica && sugerida ? [sugerida] : opcoes, sugerida };
}

export function formatarEndereco(endereco: PrestadorDoGuia['endereco']): string {
  const { logradouro, numero, complemento, bairro, cidade, estadoSigla, cep } = endereco ?? {};
  return juntar(
    ' - ',
    juntar(', ', logradouro, numero),
    complemento,
    bairro,
    juntar(', ', cidade, estadoSigla),
    formatarCep(cep),
  );
}
