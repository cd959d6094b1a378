import { ehSeguradora, ehSingular } from '#core/config/environment';
import type { Ramo } from '../../shared/ramos';

export interface TipoDeRelatorio {
  nome: string;
  descricao: string;
  icone: string;
  /** The path below "/produtos". The name of the product line comes after it. */
  rota: string;
  ramos: readonly string[];
  /** What the member chooses before the report opens. */
  escolha?: 'contrato' | 'beneficiario';
}

const RELATORIOS: readonly TipoDeRelatorio[] = [
  {
    nome: 'Informe de rendimentos',
    descricao: 'Previdência, para o imposto de renda',
    icone: 'fa-piggy-bank',
    rota: 'relatorio-informe-rendimento',
    ramos: ['previdencia'],
  },
  {
    nome: 'Informe de rendimentos',
    descricao: 'Valores pagos, para o imposto de renda',
    icone: 'fa-file-alt',
    rota: 'relatorio-informe-valores',
    ramos: ['saude', 'odonto'],
    escolha: 'contrato',
  },
  {
    nome: 'Utilização e coparticipação',
    descricao: 'Por período ou por semestre',
    icone: 'fa-coins',
    rota: 'relatorio-utilizacao-coparticipacao',
    ramos: ['saude', 'odonto'],
  },
  {
    nome: 'Extrato de coparticipação',
    descricao: 'O que foi cobrado em cada mês',
    icone: 'fa-coins',
    rota: 'relatorio-extrato-coparticipacao',
    ramos: ['saudeSingular'],
    escolha: 'beneficiario',
  },
  {
    nome: 'Histórico de Utilização',
    descricao: 'Consultas, exames e internações',
    icone: 'fa-history',
    rota: 'relatorio-historico-utilizacao',
    ramos: ['saudeSingular'],
    escolha: 'beneficiario',
  },
  {
    nome: 'Consulta de autorizações',
    descricao: 'Acompanhe os seus pedidos',
    icone: 'fa-clipboard-check',
    rota: 'autorizacoes',
    ramos: ['saudeSingular'],
  },
  {
    nome: 'Informe de rendimentos',
    descricao: 'Valores pagos, para o imposto de renda',
    icone: 'fa-file-alt',
    rota: 'relatorio-extrato-IRPF',
    ramos: ['saudeSingular'],
  },
  {
    nome: 'Informe de quitação',
    descricao: 'Comprova os pagamentos do ano',
    icone: 'fa-file-certificate',
    rota: 'relatorio-informe-quitacao',
    ramos: ['saude', 'odonto', 'vida', 'ramoselementares'],
  },
];

/** The reports of a line. Without a line, all reports that this build has pages for. */
export function obterRelatoriosPorRamo(ramo: Ramo | undefined): TipoDeRelatorio[] {
  const existe = (palavra: string) => (palavra === 'saudeSingular' ? ehSingular() : ehSeguradora());
  return RELATORIOS.filter(({ ramos }) =>
    ramos.some((palavra) => existe(palavra) && (!ramo || palavra === ramo.value)),
  );
}
