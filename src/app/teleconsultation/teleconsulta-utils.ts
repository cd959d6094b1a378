import { environment } from '../core/config/environment';
import { idade, lerDia } from '../core/text/dia';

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
    return imagemDoTema('assets/img/success-generic');
  },

  get atencaoImgUrl(): string {
    return imagemDoTema('assets/img/produtos/exclamacao-circle');
  },

  get vazioImgUrl(): string {
    return imagemDoTema('assets/img/produtos/exclamacao-documento');
  },
};

function imagemDoTema(caminho: string): string {
  return `${caminho}${environment.theme === 'dezeviz' ? '-dezeviz' : ''}.svg`;
}
