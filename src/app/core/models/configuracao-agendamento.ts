/** Which kinds of appointments the tenant offers. */
export interface ConfiguracaoAgendamento {
  ativo: boolean;
  ativoOnline: boolean;
  ativoPresencial: boolean;
  idAgendamentoApiConfiguracao: number;
  idTenant?: number;
}
