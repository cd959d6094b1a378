/*
 * Serves the sections that make up the app's homes, profiles and menus, along with their
 * maintenance status, their configuration and the sending of documents through them. The list is
 * built once per tenant, when the area is set up: each section gets its area's number and,
 * depending on its type, the saved manual or the wellness tips. The routes then only filter or
 * search that list, so a request changes nothing in it.
 */
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { TipoFuncionalidadeSecaoOdontoEnum as Odonto } from '#core/models/tipo-funcionalidade-secao-odonto-enum';
import { type Area, Refusal } from '../api.ts';
import { firstHealthId, newsItem } from '../content/news-item.ts';
import { healthNews } from '../content/news.ts';
import { college } from '../content/sections/college.ts';
import { cooperative, professional } from '../content/sections/cooperative.ts';
import { dental, health, life, pension, property } from '../content/sections/insurer.ts';
import type { Section } from '../content/sections/section.ts';
import { day } from '../dates.ts';
import { pdf } from '../pdf.ts';

const areas: Record<number, Section[]> = {
  [AreaInternaApp.SEGURO_SAUDE]: health,
  [AreaInternaApp.ODONTO]: dental,
  [AreaInternaApp.VIDA]: life,
  [AreaInternaApp.RAMOS_ELEMENTARES]: property,
  [AreaInternaApp.PREVIDENCIA]: pension,
  [AreaInternaApp.PLANO_SAUDE]: cooperative,
  [AreaInternaApp.PROFISSIONAL]: professional,
  [AreaInternaApp.SERVICOS_FACULDADE_VESTRA]: college,
};

/**
 * The cooperative shows the dental line without the pages that only the insurer has. Its invoices have a page
 * of their own.
 */
const cooperativeDental = dental
  .filter(
    ({ idFuncionalidade, rota }) =>
      idFuncionalidade !== Odonto.AvaliacaoSaudeBucal &&
      idFuncionalidade !== Odonto.InformeRendimentos &&
      rota !== '/produtos/relatorios/odonto',
  )
  .map((section) =>
    section.idFuncionalidade === Odonto.GestaoFinanceira
      ? { ...section, rota: JSON.stringify(['/produtos', 'odonto-gestao-financeira']) }
      : section,
  );

/** The id of a section that is in maintenance: the quick access shows what happens then. */
const inMaintenance = 621;

/** The entries of homes, profiles and menus. */
const sections: Area = ({ tenant, people, files, open, post }) => {
  const manual = files.save(
    'Manual do beneficiário.pdf',
    pdf('Manual do beneficiário', [
      'Use o cartão virtual em toda a rede.',
      'Consultas e exames simples não precisam de autorização.',
      'Em uma emergência, procure o hospital mais próximo ou ligue para o 192.',
    ]),
    'application/pdf',
  );
  // Ids and positions are assigned before the filter, so a tip keeps the id of its place in the
  // whole news list: the article at index 4 gets firstHealthId + 4 even if earlier ones are
  // dropped.
  const tips = healthNews
    .map((article, index) => newsItem(article, firstHealthId + index, index))
    .filter(({ categoria }) => categoria === 'Bem-estar')
    .map((item) => ({ ...item, categorias: [{ nome: item.categoria }] }));
  // Spreading false adds no keys, so a section of another type keeps its own linkExterno and
  // configuracao.
  const complete = (section: Section, areaApp: number) => ({
    ...section,
    areaApp,
    ...(section.tipo === TipoAcaoSecao.Arquivo && { linkExterno: manual }),
    ...(section.tipo === TipoAcaoSecao.Novidades && { configuracao: JSON.stringify(tips) }),
  });
  // For other tenants this is false and the spread below adds nothing. For singular it replaces
  // the dental entry of areas, because it is spread last.
  const own = tenant === 'singular' && { [AreaInternaApp.ODONTO]: cooperativeDental };
  // Object.entries turns the numeric keys into strings, so Number restores them for the strict
  // comparison with areaApp below.
  const all = Object.entries<Section[]>({ ...areas, ...own }).flatMap(([area, list]) =>
    list.map((section) => complete(section, Number(area))),
  );

  /** Hides one section from each card: the co-payment exemption from holders, and the bills from dependants. */
  function isFor(numeroCarteira: string | undefined, idFuncionalidade?: number): boolean {
    const card = people
      .flatMap(({ contracts }) => contracts.flatMap(({ cards }) => cards))
      .find(({ numero }) => numero === numeroCarteira);
    // An absent or unknown card number hides nothing.
    if (!card) return true;
    const missing =
      card.parentesco === 'Titular'
        ? TipoFuncionalidade.IsencaoCoparticipacao
        : TipoFuncionalidade.GestaoFinanceira;
    // A section without an idFuncionalidade passes, since undefined never equals either value.
    return idFuncionalidade !== missing;
  }

  open.get('cms/secoes', ({ query }) =>
    all
      .filter(
        ({ areaApp }) =>
          areaApp === Number(query.area) || Number(query.area) === AreaInternaApp.TODOS,
      )
      .filter(({ idFuncionalidade }) => isFor(query.numeroCarteira, idFuncionalidade)),
  );

  open.get('cms/secoes/status-secao', ({ query }) =>
    Number(query.idSecao) === inMaintenance
      ? {
          status: false,
          mensagem:
            'Este serviço está em manutenção e volta amanhã. Quer retirá-lo do acesso rápido?',
        }
      : { status: true, mensagem: '' },
  );

  // Takes the first match across all areas. The fallback is the text of an empty object, so the
  // app can still parse it as JSON.
  open.get('cms/secoes/configuracao', ({ query }) => ({
    configuracao:
      all.find(({ idFuncionalidade }) => idFuncionalidade === Number(query.idFuncionalidade))
        ?.configuracao ?? '{}',
  }));

  post<{ url: string; nome: string }[]>('cms/secoes/:id/envio-arquivo', ({ params, body }) => {
    const section = all.find(({ id }) => String(id) === params.id);
    // An unknown section, or one without upload settings, has a limit of 0, which makes the check
    // below refuse every request.
    const limit = section?.configuracaoEnvioArquivos?.quantidadeMaxima ?? 0;
    if (!body.length || body.length > limit || !body.every(({ url }) => url)) {
      throw new Refusal(`Envie de um a ${limit} documentos.`);
    }
    // The protocol is the day without hyphens followed by the section id: 2024-03-05 and section
    // 40 give 2024030540.
    return `${day().replaceAll('-', '')}${params.id}`;
  });
};
export default sections;
