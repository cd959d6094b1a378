/*
 * Serves a provider guide: searches over providers and specialties, lookup lists, problem reports
 * and a member's favourites. The searchable documents are built once, when the area is set up, and
 * stamped with the tenant's number; the hosted indexes and the POST searches then read the same
 * arrays. Problem reports and new favourites both pass through `find`, which refuses a pair of
 * provider and address codes that the network content doesn't hold. Favourites are kept per member
 * and, within a member, per card number.
 */
import { caminhosGuiaMedico } from '#core/config/caminhos';
import { ESTADOS } from '#core/models/estados';
import type {
  FavoritoGuiaMedico,
  ItemDoGuia,
  RequisicaoProblema,
} from '../../src/app/guides/cooperative/guia-medico-models.ts';
import { type Api, type Area, type MemberCall, Refusal, perMember } from '../api.ts';
import { cities, states } from '../content/cities.ts';
import {
  facilities,
  procedures,
  providers,
  qualifications,
  specialties,
} from '../content/network.ts';
import { type Query, search, serveIndex } from '../search-index.ts';
import { tenantNumber } from '../tenant.ts';
import { plain } from '../text.ts';

/**
 * `codigo` is text because a report sends it back in its body and the handler compares it with
 * `===`.
 */
const problems = [
  { codigo: '1', nome: 'Endereço incorreto' },
  { codigo: '2', nome: 'Telefone não atende ou não existe' },
  { codigo: '3', nome: 'Especialidade não é atendida neste local' },
  {
    codigo: '4',
    nome: 'Prestador não aceita mais o plano',
    mensagemPersonalizada: 'Obrigado por avisar. Vamos falar com o prestador em até 2 dias úteis.',
  },
  { codigo: '5', nome: 'Localização errada no mapa' },
];

/**
 * The member's favourite providers: under '' those of the common guide, and under each card's number those of
 * the online guide.
 */
const favourites = perMember(() => new Map<string, FavoritoGuiaMedico[]>());

/** The provider guide of the cooperatives, with its two indexes of the hosted search. */
const cooperativeGuide: Area = (api) => {
  const { get, post } = api;
  const idTenant = tenantNumber(api.tenant);
  const documents = providers.map((provider) => ({ ...provider, idTenant }));
  const specialtyDocuments = countedSpecialties().map((specialty) => ({ ...specialty, idTenant }));

  // Both names of an index lead to the same array, so a change to the documents shows under either
  // name.
  serveIndex(api, ['guiamedico-index', 'guiamedicohom-index'], () => documents);
  serveIndex(
    api,
    ['guiamedico-especialidades-index', 'guiamedicohom-especialidades-index'],
    () => specialtyDocuments,
  );
  // With `habilitarDadosBrasil` the kinds of provider have other numbers.
  const nationalKinds: Record<string, number> = { 1: 1, 2: 3, 3: 2, 4: 5 };
  // Copies, so that both numberings stay available side by side. Kind 2 becomes 3 and kind 3
  // becomes 2; a provider without `tipo` counts as 4 and so gets 5. A kind missing from the table
  // would come out undefined.
  const national = documents.map((one) => ({ ...one, tipo: nationalKinds[one.tipo ?? 4] }));
  // The flag arrives as query text, so only the exact value 'true' selects the national numbering.
  post<Query>('GuiaMedico/credenciados-online', ({ body, query }) =>
    search(query.habilitarDadosBrasil === 'true' ? national : documents, body),
  );
  post<Query>('GuiaMedico/especialidades-online', ({ body }) => search(specialtyDocuments, body));

  for (const path of ['cms/qualificacoes', 'GuiaMedico/qualificacoes-online']) {
    get(path, () =>
      qualifications.map(({ picture, ...qualification }) => ({
        ...qualification,
        imagem: `assets/img/guia-medico-corvina/${picture}.png`,
      })),
    );
  }

  get('GuiaMedico/estados', () => states.map((codigo) => ({ codigo, nome: ESTADOS[codigo] })));
  // A state code that no city carries gives an empty list, not a refusal.
  get('GuiaMedico/estados/:uf/cidades', ({ params }) =>
    cities.filter(({ uf }) => uf === params.uf),
  );
  get('GuiaMedico/procedimentos/:termo', ({ params }) => named(procedures, params.termo));
  get('GuiaMedico/facilidades', () => facilities);
  get('GuiaMedico/facilidades/:termo', ({ params }) => named(facilities, params.termo));

  get('guiamedico/problemas', ({ query }) => named(problems, query.nome));
  post<RequisicaoProblema>('guiamedico/problemas', ({ body }) => {
    // Called for its refusal alone, so an unknown provider is reported before an unknown problem
    // code.
    find({ codigoCredenciado: body.codigoPrestador, codigoEndereco: body.codigoMunicipio });
    if (problems.some(({ codigo }) => codigo === body.codigoProblema)) return true;
    throw new Refusal('Escolha um dos problemas da lista.');
  });

  serveFavourites(api);
};
export default cooperativeGuide;

function serveFavourites({ get, post, delete: remove }: Api): void {
  // One counter for all members and both kinds of list, so an id isn't repeated between them.
  let lastId = 0;
  // A request without `carteira` falls back to the list under ''. A list that doesn't exist yet
  // reads as empty and isn't stored until `keep` runs.
  const listOf = ({ member, query }: MemberCall<unknown>) =>
    favourites(member).get(query.carteira ?? '') ?? [];
  const keep = ({ member, query }: MemberCall<unknown>, list: FavoritoGuiaMedico[]) =>
    void favourites(member).set(query.carteira ?? '', list);

  get(caminhosGuiaMedico.favoritos, listOf);
  // Adds the provider's details to each favourite. `kept` is spread last, so its own codes and
  // `idFavorito` win over fields of the same name.
  get(caminhosGuiaMedico.favoritosOnline, (call) =>
    Response.json({ value: listOf(call).map((kept) => ({ ...find(kept), ...kept })) }),
  );
  // Each path in `caminhosGuiaMedico` gets a POST and a DELETE, so a path added to that object
  // becomes writable here too.
  for (const path of Object.values(caminhosGuiaMedico)) {
    post<FavoritoGuiaMedico>(path, (call) => {
      const { codigoCredenciado, codigoEndereco } = find(call.body);
      // Drops an earlier entry for the same address, so saving twice makes no duplicate. The
      // favourite moves to the end with a new id, and its old id no longer removes anything.
      const others = listOf(call).filter((kept) => kept.codigoEndereco !== codigoEndereco);
      keep(call, [...others, { codigoCredenciado, codigoEndereco, idFavorito: ++lastId }]);
      return true;
    });
    remove(`${path}/:id`, (call) => {
      // The id in the path is text, hence the conversion. An unknown id leaves the list as it was
      // and still answers true.
      keep(
        call,
        listOf(call).filter(({ idFavorito }) => String(idFavorito) !== call.params.id),
      );
      return true;
    });
  }
}

/**
 * Both codes must match strictly, value and type, because the address code is part of what
 * identifies an entry.
 */
function find({ codigoCredenciado, codigoEndereco }: FavoritoGuiaMedico) {
  const provider = providers.find(
    (one) => one.codigoCredenciado === codigoCredenciado && one.codigoEndereco === codigoEndereco,
  );
  if (!provider) throw new Refusal('Prestador não encontrado.');
  return provider;
}

/**
 * Each specialty with the number of its providers: once for common care, and again for urgent care if a
 * provider offers that.
 */
function countedSpecialties() {
  const offers = providers.flatMap(({ especialidades = [] }) => especialidades);
  // A specialty with three common offers and one urgent offer gives two entries, counted 3 and 1.
  // Without urgent offers the second entry is filtered out, while the common one stays even when
  // its count is 0.
  return specialties
    .flatMap((specialty) =>
      [0, 1].map((urgenciaEmergencia) => ({
        ...specialty,
        urgenciaEmergencia,
        quantidadeCredenciados: offers.filter(
          (offer) =>
            offer.codigoEspecialidade === specialty.codigo &&
            Number(offer.urgenciaEmergencia) === urgenciaEmergencia,
        ).length,
      })),
    )
    .filter((specialty) => !specialty.urgenciaEmergencia || specialty.quantidadeCredenciados);
}

/**
 * Keeps the items whose name contains each word of the term, in any order and also inside longer
 * words: 'mapa errada' finds 'Localização errada no mapa'. A missing term becomes one empty word,
 * which each name contains, so the whole list comes back.
 */
function named(items: ItemDoGuia[], term = ''): ItemDoGuia[] {
  const words = plain(term).split(/\s+/);
  return items.filter(({ nome }) => words.every((word) => plain(nome).includes(word)));
}
