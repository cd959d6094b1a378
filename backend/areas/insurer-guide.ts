/*
 * Answers the searches of the insurer's provider guide and keeps each member's favourites. The
 * provider search, the PDF and the list of favourites share one path: search keeps the providers
 * that fits accepts, adds the favourite mark and the distance, applies the distance limit and
 * sorts. Plans, specialties and types of establishment come from fixed lists, some of them paged
 * by pageOf.
 */
import type { PrestadorGuia } from '../../src/app/lines/health/prestador-guia.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import {
  type Provider,
  careTypes,
  contains,
  establishmentTypes,
  kilometres,
  pageOf,
  providers,
  qualifications,
  specialties,
} from '../content/insurer-network.ts';
import { type Member, contractsOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import { plans } from '../people/plans.ts';

type Query = Partial<Record<string, string>>;

/**
 * The function makes a new Set whenever it runs, so members don't share one. The entries are
 * codigoBusca values, not codigoPrestador.
 */
const favourites = perMember(() => new Set(['70101', '70104']));

/**
 * planoRede holds the first four characters of rede; this short form is what the networks of a
 * provider are compared with.
 */
const catalogue = [plans.nacional, plans.essencial, plans.pleno, plans.empresa].map((plan) => ({
  planoNome: plan.nome,
  planoCodigo: plan.codigoRegistroAns,
  planoRede: plan.rede.slice(0, 4),
}));

/** The insurer's provider guide. */
const insurerGuide: Area = ({ get, post, delete: remove, files }) => {
  get('guiamedicoseguros/planos', ({ query }) => pageOf(catalogue, query.pagina));

  get('guiamedicoseguros/planos-atendidos', ({ query }) => {
    const provider = providers.find(
      ({ codigoPrestador }) => codigoPrestador === query.codPrestador,
    );
    // An unknown codPrestador leaves provider undefined; the condition is then falsy for each plan
    // and the answer is an empty list.
    return catalogue
      .filter(({ planoRede }) => provider?.networks.includes(planoRede))
      .map(({ planoCodigo, planoNome }) => ({ codRegistroAns: planoCodigo, nmplano: planoNome }));
  });

  get('guiamedicoseguros/tipo-atendimento-labels-novo', () => careTypes);
  get('guiamedicoseguros/qualificacoes', () => qualifications);
  get('guiamedicoseguros/configuracao-widget', () => 0);

  // Urgent care takes the first two types by position, so the order of establishmentTypes counts;
  // undefined as the end keeps them all.
  get('guiamedicoseguros/tipos-prestadores', ({ query }) =>
    pageOf(establishmentTypes.slice(0, query.urgencia === 'true' ? 2 : undefined), query.pagina),
  );

  get('guiamedicoseguros/novo-guia-medico-especialidades-procedimentos', ({ query }) => {
    // emergencia has three states: 'true' keeps careType '1', 'false' keeps the rest, and a
    // missing value keeps both.
    const found = specialties.filter(
      ({ name, careType }) =>
        contains(name, query.nome) &&
        (!query.emergencia || query.emergencia === String(careType === '1')),
    );
    return pageOf(found, query.pagina, 15);
  });

  get('guiamedicoseguros/novo-guia-medico-especialidades-procedimentos-atualizado', ({ query }) =>
    specialties.filter(({ careType }) => careType === query.codAtendimento),
  );

  get('guiamedicoseguros/novo-guia-medico-busca-prestadores', ({ member, query }) => {
    const found = search(query, member);
    const data = pageOf(found, query.pagina || '1');
    // mensagem carries the number of all matches as text, not of those on this page.
    return Response.json({ data, hasNotifications: false, mensagem: String(found.length) });
  });

  post<Query>('guiamedicoseguros/rede-credenciada/pdf', ({ member, body }) => {
    // The body names the coordinates differently from what search reads, so they are copied to its
    // names; without them there is no distance and the limit has no effect. The PDF lists all
    // matches, not one page.
    const start = { latitudePontoPartida: body.latitude, longitudePontoPartida: body.longitude };
    const lines = search({ ...body, ...start }, member).map(
      ({ nomePrestador, endereco }) =>
        `${nomePrestador} - ${endereco.logradouro}, ${endereco.numero}`,
    );
    const content = pdf(`Rede credenciada - ${body.nomePlano}`, lines);
    return { url: files.save('rede-credenciada.pdf', content, 'application/pdf') };
  });

  get('guiamedicoseguros/prestadores/favoritos', ({ member }) =>
    search({}, member).filter(({ favorito }) => favorito),
  );
  post('guiamedicoseguros/prestadores/favoritos/:code', ({ member, params }) => {
    if (!providers.some(({ codigoBusca }) => codigoBusca === params.code)) {
      throw new Refusal('Prestador não encontrado.');
    }
    favourites(member).add(params.code);
    return true;
  });
  remove('guiamedicoseguros/prestadores/favoritos/:code', ({ member, params }) => {
    // Deleting a code that isn't in the set is no error: the answer is true as well.
    favourites(member).delete(params.code);
    return true;
  });

  /** Members whose employer pays the plan share the costs. */
  get('produto/dezeviz/saude/coparticipacao/sempre', ({ member, query }) => {
    const contract = contractsOf(member, 'saude').find((c) => c.numero === query.numeroContrato);
    return { indCondicao: contract?.plan.tipoContratacao === 'Coletivo Empresarial' ? '1' : '0' };
  });
  // The remainder by 5 picks one of five amounts: the code 70103 leaves 3, so the value is 24.9 +
  // 3 * 6 = 42.9.
  post<Query>('produto/dezeviz/saude/coparticipacao', ({ body }) => [
    { valCopart: 24.9 + (Number(body.codigoPrestador) % 5) * 6 },
  ]);
};
export default insurerGuide;

/** The providers that fit the query, the nearest first. */
function search(query: Query, member: Member): PrestadorGuia[] {
  const { latitudePontoPartida: latitude, longitudePontoPartida: longitude } = query;
  // A missing, non-numeric or zero limit turns into Infinity, which excludes nothing.
  const limit = Number(query.distanciaMaxima) || Infinity;
  // The distance has to be there before the limit and the sort use it. Without both coordinates it
  // is null and counts as 0, so a positive limit removes nobody and the stable sort keeps the
  // order of providers.
  return providers
    .filter((provider) => fits(provider, query))
    .map((provider) => ({
      ...provider,
      // Leave out the fields that only the stand-in back end needs.
      ...{ specialties: undefined, networks: undefined },
      favorito: favourites(member).has(provider.codigoBusca),
      distancia: latitude && longitude ? kilometres(provider, +latitude, +longitude) : null,
    }))
    .filter(({ distancia }) => (distancia ?? 0) <= limit)
    .sort((a, b) => (a.distancia ?? 0) - (b.distancia ?? 0));
}

/**
 * A provider must meet all the conditions, but a filter missing from the query lets it pass.
 * codigoProcedimento counts only when codigoEspecialidade is missing or empty.
 */
function fits(provider: Provider, query: Query): boolean {
  // Codes come as a comma-separated list and one match is enough: '3,8' accepts a provider with 8.
  // own defaults to an empty list, so a provider without detalhes fails once a qualification is
  // asked for.
  const hasOneOf = (codes: string | undefined, own: { codigo: string }[] = []) =>
    !codes || own.some(({ codigo }) => String(codes).split(',').includes(codigo));
  return (
    contains(provider.nomePrestador, query.nomePrestador) &&
    hasOneOf(query.codigoEspecialidade || query.codigoProcedimento, provider.specialties) &&
    hasOneOf(query.qualificacao, provider.detalhes?.qualificacoes) &&
    hasOneOf(query.codigoTipoPrestador, [{ codigo: provider.establishmentType }]) &&
    (!query.codRede || provider.networks.includes(query.codRede)) &&
    (!query.documentoPrestador ||
      provider.detalhes?.documentoPrestador === query.documentoPrestador) &&
    (query.urgencia !== 'true' || provider.specialties.some(({ careType }) => careType === '1')) &&
    (query.modalidade !== '1' || provider.telemedicine) &&
    (query.agendamentoOnline !== 'true' || !!provider.providerIntegratedAol)
  );
}
