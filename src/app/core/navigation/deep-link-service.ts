import { Service, inject } from '@angular/core';
import type { Subscription } from 'rxjs';

import { environment } from '#core/config/environment';
import { AplicativoService } from '#core/device/aplicativo-service';
import type { RotaDeDestino } from './ler-rota';
import type { Registros } from './navegacao-service';
import { PaginaPedida } from './pagina-pedida';

interface Abertura {
  rota: RotaDeDestino;
  /** By tenant, for the builds that have a page of their own for this link. */
  rotaEm?: Record<string, RotaDeDestino>;
  tenants?: readonly string[];
  queryParams?: (link: { rota: string; callback?: string }) => Registros;
}

const naHome: Abertura = { rota: '/orbel/home', queryParams: ({ rota }) => ({ rota }) };
const previdencia: Abertura = { rota: '/produtos/previdencia' };
const seguradoras = ['dezeviz', 'odonto'];

/** The pages by the names that links from outside the app use for them. */
const aberturas = new Map<string, Abertura>(
  Object.entries<Abertura>({
    produtos: { rota: '/orbel/product' },
    vantagens: { rota: '/orbel/ofertas' },
    novidades: { rota: '/orbel/news' },
    bemEstar: { rota: '/zad-iziro/home' },
    guiaMedicoDezeviz: naHome,
    guiaOdonto: naHome,
    telemedicina: naHome,
    biometriaFacial: { rota: '/biometria-facial-dezeviz/onboarding', tenants: seguradoras },
    autenticacaoBiometriaFacialDezeviz: {
      rota: '/biometria-facial-seguros/instrucao',
      tenants: seguradoras,
      queryParams: ({ callback }) => ({ callback }),
    },
    feedbackHubdoctor: {
      rota: '/produtos/avaliacao-saude-bucal',
      tenants: seguradoras,
      queryParams: ({ callback }) => ({ callback, linkExterno: true }),
    },
    reembolsoSaude: { rota: '/produtos/saude-seguradora-reembolsos', tenants: ['dezeviz'] },
    reembolsoOdonto: { rota: '/produtos/odonto-reembolsos', tenants: ['odonto'] },
    programas: {
      rota: '/produtos/saude-seguradora-programas',
      tenants: ['dezeviz'],
      queryParams: ({ callback }) => ({ callback }),
    },
    agendamentoOnline: { rota: '/produtos/saude-seguradora-agendamentos' },
    home: { rota: '/orbel/home', rotaEm: { faculdadevestra: '/faculdadevestra/home' } },
    autorizacoes: {
      rota: '/produtos/saude-seguradora-autorizacoes',
      rotaEm: {
        odonto: '/produtos/autorizacao-odonto',
        singular: '/produtos/autorizacoes/saudeSingular',
      },
    },
    informeRendimentoGeral: previdencia,
    aportePrevidencia: previdencia,
    consultoriaPrevidencia: previdencia,
    rentabilidadeFundos: previdencia,
    gestaoFinanceiraOdonto: { rota: '/produtos/odonto-gestao-financeira' },
    transcricaoExamesVx: { rota: '/produtos/novo-transcricao-exames' },
    gestaoFinanceira: { rota: '/produtos/gestao-financeira/plano' },
    guiaMedicoVx: { rota: '/produtos/guia-medico-a2' },
    teleconsulta: { rota: '/produtos/saude-singular-teleconsulta' },
    faturaDigital: { rota: '/produtos/fatura-digital' },
    protocolos: { rota: '/orbel/protocolos-selecao-produto' },
    historicoUtilizacao: { rota: '/produtos/relatorio-historico-utilizacao/saudeSingular' },
    extratoCoparticipacao: { rota: '/produtos/relatorio-extrato-coparticipacao/saudeSingular' },
  }),
);

/** Opens the pages that links from outside the app ask for. */
@Service()
export class DeepLinkService {
  private readonly aplicativoService = inject(AplicativoService);
  private readonly paginaPedida = inject(PaginaPedida);
  private links?: Subscription;

  /**
   * Follows links until the app ends. A link without `rota` only brings the app to the front. With such a link,
   * an activity tracker leads back to the page from which the member connects it.
   */
  verificarRotasDeeplink(): void {
    // With two subscriptions, each link would open its page twice.
    this.links ??= this.aplicativoService.links.subscribe((link) => this.abrir(link));
  }

  navegarNovaRota(rota: string, callback?: string): void {
    const abertura = aberturas.get(rota);
    const { tenant } = environment;
    if (!abertura || !(abertura.tenants ?? [tenant]).includes(tenant)) return;
    const queryParams = abertura.queryParams?.({ rota, callback });
    this.paginaPedida.abrir(abertura.rotaEm?.[tenant] ?? abertura.rota, { queryParams });
  }

  private abrir(link: string): void {
    const [endereco, query] = link.split(/[?#]/);
    // URL scheme and host differ between builds. Only the last part of the path names the tenant.
    if (endereco.split('/').findLast(Boolean) !== environment.tenant) {
      console.error('erro ao capturar rota');
      return;
    }
    const { rota, callback } = Object.fromEntries(new URLSearchParams(query));
    if (rota) this.navegarNovaRota(rota, callback);
  }
}
