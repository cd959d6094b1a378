import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { TipoResumoExtrato } from '../professional-service';

/** The texts and the page of each kind of summary. */
export const TIPOS_DE_RESUMO = {
  [TipoResumoExtrato.analitico]: {
    funcionalidade: TipoFuncionalidade.ExtratoProducaoMedica,
    titulo: 'Produção médica',
    botao: 'Ver Tudo',
    pagina: 'extrato-producao-medica',
  },
  [TipoResumoExtrato.inss]: {
    funcionalidade: TipoFuncionalidade.ExtratoINSS,
    titulo: 'Contribuição ao INSS',
    botao: 'Ver detalhes',
    pagina: 'extrato-inss',
  },
  [TipoResumoExtrato.irpf]: {
    funcionalidade: TipoFuncionalidade.ExtratoIRPF,
    titulo: 'Imposto de renda retido',
    botao: 'Visualizar',
    pagina: 'extrato-irpf',
  },
  [TipoResumoExtrato.cotaCapital]: {
    funcionalidade: TipoFuncionalidade.ExtratoCotaCapital,
    titulo: 'Cota capital',
    botao: 'Visualizar',
    pagina: 'extrato-cota-capital',
  },
};
