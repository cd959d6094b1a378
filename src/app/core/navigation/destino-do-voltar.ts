import type { OpcoesDeNavegacao } from './navegacao-service';

export interface Situacao {
  /** The shell shows its navigation bar, by which the member moves between its pages. */
  usaNav: boolean;
  /** The page was told where its back leads. */
  temDefaultHref: boolean;
  beneficiariosDeAutorizacao: number;
}

export type Destino = { rota: string; opcoes?: OpcoesDeNavegacao } | 'anterior' | 'nenhum';

const HOME = '/orbel/home';
const PRODUTOS = '/orbel/product';
const AUTORIZACOES = '/produtos/saude-seguradora-autorizacoes';
const ATENDIMENTO = '/produtos/saude-seguradora-atendimento-medico';
const REEMBOLSOS = '/produtos/saude-seguradora-reembolsos';

const fixos: Readonly<Record<string, string>> = {
  '/produtos/saude-seguradora': PRODUTOS,
  '/produtos/odonto': PRODUTOS,
  '/produtos/vida': PRODUTOS,
  '/produtos/ramos-elementares': PRODUTOS,
  '/produtos/previdencia': PRODUTOS,
  [`${REEMBOLSOS}/historico`]: REEMBOLSOS,
  '/produtos/saude-seguradora-agendamentos/buscar': ATENDIMENTO,
};

/** Opened from the home, which takes their place. */
const daHome: readonly string[] = [
  ATENDIMENTO,
  REEMBOLSOS,
  '/guia-medico-dezeviz/home',
  '/guia-medico-seguros/home',
  '/guia-odonto/home',
  '/orbel/ofertas/loja/descontos',
  '/produtos/avaliacao-saude-bucal',
  '/produtos/demonstrativo-reembolso',
  '/produtos/financeiro',
  '/produtos/odonto-cobertura-plano',
  '/produtos/relatorio-informe-quitacao/odonto',
  '/produtos/relatorio-informe-quitacao/ramoselementares',
  '/produtos/relatorio-informe-quitacao/saude',
  '/produtos/relatorio-informe-quitacao/vida',
  '/produtos/relatorio-informe-rendimento/previdencia',
  '/produtos/relatorio-informe-valores/saude',
  '/produtos/relatorio-utilizacao-coparticipacao/odonto',
  '/produtos/relatorio-utilizacao-coparticipacao/saude',
  '/produtos/resumo-saude',
  '/produtos/saude-seguradora-programas',
  '/produtos/selecao-exames',
];

const abas: readonly string[] = [
  PRODUTOS,
  '/orbel/news',
  '/orbel/ofertas/loja',
  '/orbel/ofertas/loja/clube',
  '/orbel/ofertas/loja/exclusivocooperados',
  '/orbel/ofertas/loja/parceiros',
  '/orbel/ofertas/loja/programas',
];

/**
 * Where the phone's back button leads in the insurer's builds, whose pages are often opened without
 * the one beneath that the member expects.
 */
export function destinoDoVoltar(caminho: string, situacao: Situacao): Destino {
  const { usaNav, temDefaultHref, beneficiariosDeAutorizacao } = situacao;
  const ouHome = (produto: string) => ({ rota: usaNav ? produto : HOME });

  if (Object.hasOwn(fixos, caminho)) return { rota: fixos[caminho] };
  if (daHome.includes(caminho)) return { rota: HOME, opcoes: { replaceUrl: true } };
  if (abas.includes(caminho)) return usaNav ? 'nenhum' : { rota: HOME };
  switch (caminho) {
    case '/':
    case HOME:
      return 'nenhum';
    case '/produtos/saude-seguradora-agendamentos':
      return { rota: temDefaultHref ? ATENDIMENTO : HOME };
    case '/produtos/autorizacao-odonto':
      return { rota: temDefaultHref ? HOME : PRODUTOS };
    case `${AUTORIZACOES}/lista`:
      if (beneficiariosDeAutorizacao > 1) return { rota: AUTORIZACOES };
      return ouHome('/produtos/saude-seguradora');
    case AUTORIZACOES:
      return ouHome('/produtos/saude-seguradora');
  }
  if (caminho.includes('/produtos/previdencia-detalhes')) return ouHome('/produtos/previdencia');
  if (/\/produtos\/previdencia-(simulador-resgate|extrato)/.test(caminho)) {
    return { rota: '/produtos/previdencia-detalhes', opcoes: { queryParams: { id: 0 } } };
  }
  return 'anterior';
}
