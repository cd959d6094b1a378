import type { OpcoesDeNavegacao } from './navegacao-service';

interface Situacao {
  /** Whether the app shows its navigation bar, with which the member can change between its main pages. */
  usaNav: boolean;
  /** Whether the page was opened with a `defaultHref`, the page to which "back" leads. */
  temDefaultHref: boolean;
  beneficiariosDeAutorizacao: number;
}

type Destino = { rota: string; opcoes?: OpcoesDeNavegacao } | 'anterior' | 'nenhum';

const fixos: Readonly<Record<string, string>> = {
  '/produtos/saude-seguradora': '/orbel/product',
  '/produtos/odonto': '/orbel/product',
  '/produtos/vida': '/orbel/product',
  '/produtos/ramos-elementares': '/orbel/product',
  '/produtos/previdencia': '/orbel/product',
  '/produtos/saude-seguradora-reembolsos/historico': '/produtos/saude-seguradora-reembolsos',
  '/produtos/saude-seguradora-agendamentos/buscar': '/produtos/saude-seguradora-atendimento-medico',
};

/** Pages that are opened from the home. "Back" returns to it. */
const daHome: readonly string[] = [
  '/produtos/saude-seguradora-atendimento-medico',
  '/produtos/saude-seguradora-reembolsos',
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
  '/orbel/product',
  '/orbel/news',
  '/orbel/ofertas/loja',
  '/orbel/ofertas/loja/clube',
  '/orbel/ofertas/loja/exclusivocooperados',
  '/orbel/ofertas/loja/parceiros',
  '/orbel/ofertas/loja/programas',
];

/**
 * Where the phone's back button leads in the insurer's builds, whatever page is open below. Their pages are
 * often opened without the page that the member expects below them.
 */
export function destinoDoVoltar(caminho: string, situacao: Situacao): Destino {
  const { usaNav, temDefaultHref, beneficiariosDeAutorizacao } = situacao;
  const ouHome = (produto: string) => ({ rota: usaNav ? produto : '/orbel/home' });

  if (Object.hasOwn(fixos, caminho)) return { rota: fixos[caminho] };
  if (daHome.includes(caminho)) return { rota: '/orbel/home', opcoes: { replaceUrl: true } };
  if (abas.includes(caminho)) return usaNav ? 'nenhum' : { rota: '/orbel/home' };
  switch (caminho) {
    case '/':
    case '/orbel/home':
      return 'nenhum';
    case '/produtos/saude-seguradora-agendamentos':
      return {
        rota: temDefaultHref ? '/produtos/saude-seguradora-atendimento-medico' : '/orbel/home',
      };
    case '/produtos/autorizacao-odonto':
      return { rota: temDefaultHref ? '/orbel/home' : '/orbel/product' };
    case '/produtos/saude-seguradora-autorizacoes/lista':
      if (beneficiariosDeAutorizacao > 1)
        return { rota: '/produtos/saude-seguradora-autorizacoes' };
      return ouHome('/produtos/saude-seguradora');
    case '/produtos/saude-seguradora-autorizacoes':
      return ouHome('/produtos/saude-seguradora');
  }
  if (caminho.includes('/produtos/previdencia-detalhes')) return ouHome('/produtos/previdencia');
  if (/\/produtos\/previdencia-(simulador-resgate|extrato)/.test(caminho)) {
    return { rota: '/produtos/previdencia-detalhes', opcoes: { queryParams: { id: 0 } } };
  }
  return 'anterior';
}
