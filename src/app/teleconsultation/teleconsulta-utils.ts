import { environment } from '#core/config/environment';
import { idade, lerDia } from '#core/text/dia';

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
    return `assets/img/success-generic${doTema()}.svg`;
  },

  get atencaoImgUrl(): string {
    return `assets/img/produtos/exclamacao-circle${doTema()}.svg`;
  },

  get vazioImgUrl(): string {
    return `assets/img/produtos/exclamacao-documento${doTema()}.svg`;
  },
};

function doTema(): string {
  return environment.theme === 'dezeviz' ? '-dezeviz' : '';
}
