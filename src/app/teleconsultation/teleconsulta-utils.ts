import { idade, lerDia } from '#core/text/dia';
import { imagemDoTema } from '#core/text/imagem-do-tema';

export const TeleconsultaUtils = {
  /** Whole years since "YYYY-MM-DD…" or "DD/MM/YYYY"; -1 without a date. */
  idadePorDataNascimento(data: string | null | undefined): number {
    const nascimento = lerDia(data?.slice(0, 10));
    return nascimento ? idade(nascimento) : -1;
  },

  ehMaiorIdade(data: string | null | undefined): boolean {
    return TeleconsultaUtils.idadePorDataNascimento(data) >= 18;
  },

  get successImgUrl(): string {
    return imagemDoTema('success-generic');
  },

  get atencaoImgUrl(): string {
    return imagemDoTema('produtos/exclamacao-circle');
  },

  get vazioImgUrl(): string {
    return imagemDoTema('produtos/exclamacao-documento');
  },
};
