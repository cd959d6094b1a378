import { NavegacaoService } from '#core/navigation/navegacao-service';

export interface ProcedimentoParaBusca {
  nomeProcedimento: string;
  codigoServico: string | number;
}

/** How another feature opens the guide's search, for the `procedimentos` that it puts here first. */
export const GuiaMedicoNavegacao = {
  navegacaoIniciada: false,
  procedimentos: [] as ProcedimentoParaBusca[],

  IniciarNavegacao(navegacao: NavegacaoService): Promise<boolean> {
    this.navegacaoIniciada = true;
    return navegacao.avancar('/guia-medico/buscar-medicos');
  },

  NavegacaoIniciada(): boolean {
    return this.navegacaoIniciada;
  },

  /** The search page calls it when it closes. */
  FinalizarNavegacao(): void {
    this.navegacaoIniciada = false;
    this.procedimentos = [];
  },
};
