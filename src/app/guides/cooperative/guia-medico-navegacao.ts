import { NavegacaoService } from '#core/navigation/navegacao-service';

export interface ProcedimentoParaBusca {
  nomeProcedimento: string;
  codigoServico: string | number;
}

/**
 * Opens the guide's search from another feature, which first puts the procedures to search for into
 * `procedimentos`.
 */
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

  /** The search page calls this when it closes. */
  FinalizarNavegacao(): void {
    this.navegacaoIniciada = false;
    this.procedimentos = [];
  },
};
