/** The part of a result that says which dentist the member should look for. */
export interface IndicacaoDeDentista {
  dentistSpecialist?: string | null;
  dentistSpecialistCode?: string | null;
  especialistas?: unknown;
  localizacao?: string | null;
}

export interface ResultadoAvaliacaoBucal extends IndicacaoDeDentista {
  statusAvaliacao?: string | null;
  recommendation?: string | null;
  indicarBuscarAtendimento?: boolean;
}

export type HistoricoBucal = Partial<
  Record<'carie' | 'doencaGengiva' | 'erosaoDental', ResultadoAvaliacaoBucal | null>
>;

export interface AvaliacaoBucal {
  /** The URL of the chat with Lisel. */
  url?: string | null;
  historico?: HistoricoBucal | null;
  exibirCheckUpOdonto?: boolean;
}

export interface UltimaAvaliacaoBucal extends IndicacaoDeDentista {
  ultimaAvaliacao?: string | null;
}

export interface ResultadoCheckUpOdonto {
  nomArqAnexo: string;
  /** A PDF document. */
  base64: string;
  dataAnexo: string;
}

/** What Lisel says about the member's results for tooth decay and gum disease. Erosion isn't mentioned. */
export function falaDaLisel(historico?: HistoricoBucal | null): string {
  const situacoes = [historico?.carie, historico?.doencaGengiva].flatMap(
    (resultado) => resultado?.statusAvaliacao || [],
  );
  if (!situacoes.length) {
    return 'Verifiquei que ainda não respondeu aos questionários para avaliação do risco de cárie e doença da gengiva. Acesse agora mesmo e descubra como está sua saúde bucal';
  }
  return situacoes.every((situacao) => /^(ausente|baixo)$/i.test(situacao))
    ? 'Verifiquei que você respondeu os questionários e está tudo certo com seu sorriso. Parabéns pelo resultado da sua avaliação! Continue cuidando da sua saúde bucal'
    : 'Olá! Identifiquei que seu sorriso necessita de cuidados. Consulte nossa rede credenciada através do Ondara Vestra Odonto, no site, WhatsApp ou Central de Relacionamento e agende sua consulta.';
}
