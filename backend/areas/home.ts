/*
 * Supplies the home screen's service channels, shortcuts, segments and banner, and remembers which
 * members have posted to acessoBemEstar. The channels are put together once at set-up, from the
 * tenant; the shortcuts are worked out per request, since they depend on the idTenant of the query
 * and the member's contracts. Section lists from the content modules pass through shortcuts, which
 * gives them ids, an order and the initial selection.
 */
import { caminhos } from '#core/config/caminhos';
import type { CanalAtendimento } from '#core/models/canal-atendimento';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoProduto } from '#core/models/tipo-produto';
import type { Tenant } from '../../tenants/tenants.ts';
import type { Area } from '../api.ts';
import { college } from '../content/sections/college.ts';
import { cooperative, professional } from '../content/sections/cooperative.ts';
import { dental, health } from '../content/sections/insurer.ts';
import { type Section, section } from '../content/sections/section.ts';
import { type Member, contractsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { picture } from '../pictures.ts';
import { isCollege, isInsurer } from '../tenant.ts';

/** What the home shows besides the sections: the service channels, the shortcuts, the welcome banner. */
const home: Area = ({ tenant, open, get, post }) => {
  const insurer = isInsurer(tenant);

  // The route travels as JSON text, so the array is serialised here. Just its second segment
  // depends on whether the tenant is an insurer.
  const teleorientation: CanalAtendimento = {
    nome: 'Teleorientação Médica',
    tipo: TipoProduto.DezeviZaude,
    idFuncionalidade: 1,
    rotaApp: JSON.stringify([
      '/produtos',
      insurer ? 'saude-seguradora-atendimento-medico' : 'saude-singular-teleconsulta',
    ]),
    // These slides explain the service before it opens for the first time.
    idOnboardingDinamico: 11,
    frequenciaExibicao: 'visualizacaoUnica',
  };
  // Built when the area is set up, not per request. videoVisits is a const further down the
  // module, so home may run only after the module has been evaluated; a call during loading would
  // throw a ReferenceError.
  const channels: CanalAtendimento[] = [
    {
      nome: 'Guia Médico',
      tipo: TipoProduto.DezeviZaude,
      idFuncionalidade: 7,
      rotaApp: JSON.stringify([insurer ? '/guia-medico-seguros' : '/guia-medico', 'home']),
      queryRotaApp: JSON.stringify({ defaultHref: '/orbel/home' }),
      frequenciaExibicao: null,
    },
    ...(tenant === 'faculdadevestra' ? [] : [teleorientation]),
    ...(tenant === 'singular' ? [videoVisits] : []),
    {
      nome: 'Banco de leite',
      tipo: TipoProduto.DezeviZaude,
      linkExterno: `${partnerPage('banco-de-leite')}?nome=[NOME_USUARIO]`,
      abrirEmWebView: true,
      frequenciaExibicao: null,
    },
  ];
  get('Cms/atendimentos', () => channels);

  get('Comum/acesso-rapido', ({ member, query }) => {
    // This return must come before the lookup in services, which has no entry for
    // 'faculdadevestra'. It also covers other tenants when isCollege accepts the idTenant of the
    // query.
    if (tenant === 'faculdadevestra' || isCollege(tenant, query.idTenant)) {
      return {
        faculdadevestra: shortcuts(college, ['Meus cursos', 'Certificados', 'Rematrícula']),
        bemestar: shortcuts(wellness, []),
      };
    }
    const [sections, chosen] = services[tenant];
    // Only dezeviz combines health and dental sections in services, so only there are the lines
    // that the member lacks taken out.
    return {
      vestra: shortcuts(tenant === 'dezeviz' ? ofOwnLines(member, sections) : sections, chosen),
      bemestar: shortcuts(wellness, ['Atividades']),
      profissional: shortcuts(professional.slice(0, 2), []),
    };
  });

  open.get('Cms/home-app/obter-segmentos', () =>
    insurer
      ? [
          { categoria: 'saude', nome: 'Saúde', ordem: 1 },
          { categoria: 'odonto', nome: 'Odonto', ordem: 2 },
          { categoria: 'previdencia', nome: 'Previdência', ordem: 3 },
          { categoria: 'vida', nome: 'Vida', ordem: 4 },
          { categoria: 'residencial', nome: 'Residencial', ordem: 5 },
        ]
      : [
          { categoria: 'saude', nome: 'Saúde', ordem: 1 },
          { categoria: 'bemestar', nome: 'Bem-estar', ordem: 2 },
        ],
  );
  get('Cms/home-app/banner-boas-vindas', () => picture('familia'));
  get('Cms/parametros/singular', () => ({
    telefone: '0800 555 0100',
    codigoAns: '304701',
    codigo: '304701',
    nome: 'Vestra Cooperativa de Trabalho Médico',
    endereco: 'Rua das Acácias, 100',
    municipioUf: 'São Paulo/SP',
    cnpj: '11222333000181',
  }));

  // Holds Member objects, compared by identity. The get answers false until the member has posted
  // once; posting again changes nothing, and no route removes the mark.
  const visits = new Set<Member>();
  get(caminhos.acessoBemEstar, ({ member }) => visits.has(member));
  post(caminhos.acessoBemEstar, ({ member }) => {
    visits.add(member);
    return true;
  });
};
export default home;

/** A service channel that opens a page with several links. */
const videoVisits: CanalAtendimento = {
  nome: 'Consulta por vídeo',
  tipo: TipoProduto.DezeviZaude,
  linkExterno: partnerPage('telemedicina'),
  abrirEmWebView: true,
  abrirWebViewComInAppBrowser: true,
  solicitarPermissaoCamera: true,
  solicitarPermissaoMicrofone: true,
  configuracoes: JSON.stringify({
    habilitarSubLinkExterno: true,
    tituloSublink: 'Antes de entrar',
    descricaoSublink:
      '<p>Teste a câmera e o microfone, e tenha em mãos a lista dos remédios que você toma.</p>',
  }),
  frequenciaExibicao: null,
};

/** What each app offers as shortcuts, and which of them are chosen at first. */
const services: Record<Exclude<Tenant, 'faculdadevestra'>, [Section[], string[]]> = {
  dezeviz: [
    [
      ...health
        .slice(1, 8)
        .map((s) => (s.nome === 'Reembolso' ? { ...s, nome: 'Reembolso Seg. Saúde' } : s)),
      ...dental.slice(1, 4),
      section(504, 'Consultoria de Previdência', 'fal fa-piggy-bank', {
        tipo: TipoAcaoSecao.Link,
        abriEmWebView: true,
      }),
    ],
    ['Reembolso Seg. Saúde', 'Guia Médico', 'Rede Credenciada'],
  ],
  odonto: [dental, ['Cartão Virtual', 'Rede Credenciada', 'Reembolso']],
  singular: [
    cooperative.filter(({ id }) =>
      [601, 602, 603, 604, 606, 607, 610, 611, 616, 617, 621].includes(id),
    ),
    ['Cartão Virtual', 'Segunda via de boleto', 'Autorizações'],
  ],
};

/** Leaves out the sections of a line that the member doesn't have: its services would refuse. */
function ofOwnLines(member: Member, sections: Section[]): Section[] {
  // Collects the sections of each line without a contract. For a member with contracts in both
  // lines it is empty, and nothing is removed.
  const foreign = [
    ...(contractsOf(member, 'saude').length ? [] : health),
    ...(contractsOf(member, 'odonto').length ? [] : dental),
  ];
  // Compared by id because services holds a renamed copy of the Reembolso section, which is no
  // longer the same object as the one in health. A comparison of objects would let it through.
  return sections.filter(({ id }) => !foreign.some((section) => section.id === id));
}

/**
 * rota is JSON text, hence the double quotes inside the single ones.
 */
const wellness = [
  section(801, 'Atividades', 'fal fa-running', { rota: '["/zad-iziro", "atividade"]' }),
  section(802, 'Sono', 'fal fa-moon', { rota: '["/zad-iziro", "lifestyle-sono"]' }),
  section(803, 'Coach', 'fal fa-comment-dots', { rota: '["/zad-iziro", "coach", "chat"]' }),
  section(804, 'Amigos', 'fal fa-user-friends', { rota: '["/zad-iziro", "friendlist"]' }),
];

/**
 * Turns sections into shortcuts. chosen is matched by nome, letter for letter, so a renamed
 * section needs its new name in both halves of services, as 'Reembolso Seg. Saúde' has. A name
 * that no section bears selects nothing.
 */
function shortcuts(sections: Section[], chosen: string[]) {
  // id is taken out and comes back twice: section 504 gets idSecao 504 and idAcessoRapido 1504.
  // ordem counts from 0 over the list as passed in, after foreign sections are gone, so it has no
  // gaps. A section without tipo counts as Funcionalidade.
  return sections.map(({ id, ...section }, index) => ({
    ...section,
    tipo: section.tipo ?? TipoAcaoSecao.Funcionalidade,
    idAcessoRapido: id + 1000,
    idSecao: id,
    ordem: index,
    selecionado: chosen.includes(section.nome),
  }));
}
