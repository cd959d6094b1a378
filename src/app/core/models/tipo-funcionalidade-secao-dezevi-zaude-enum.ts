/** The features of the insurer's health line; a number may name another feature in another line. */
export const TipoFuncionalidadeSecaoDezeviZaudeEnum = {
  CartaoVirtual: 24,
  ReembolsoDezeviZaude: 25,
  Autorizacoes: 26,
  DadosCadastrais: 27,
  GuiaMedico: 28,
  AtendimentoCovid19: 29,
  Telemedicina: 30,
  InformeRendimentos: 31,
  UtilizacaoCoparticipacao: 32,
  InformeQuitacao: 40,
  GestaoFinanceira: 48,
} as const;

export type TipoFuncionalidadeSecaoDezeviZaudeEnum =
  (typeof TipoFuncionalidadeSecaoDezeviZaudeEnum)[keyof typeof TipoFuncionalidadeSecaoDezeviZaudeEnum];
