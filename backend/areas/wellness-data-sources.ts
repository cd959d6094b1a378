/*
 * Offers a catalogue of trackers and keeps each member's connections to them. A connection is
 * created first with a status of created; withStart gives it a start link, and calling the restart
 * route with that link as recurso marks it connected. The chave of a source ties the parts
 * together: it is the servico of a connection and the name of the logo. The time of the phone's
 * last health update is held separately per member.
 */
import { Refusal, perMember } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import { partnerPage } from '../pages.ts';
import { engineArea, type Resource, collection, relation, selfLink } from '../wellness/engine.ts';

/**
 * The default is the text 'true', while the choices saved in a connection are booleans.
 */
const setting = (chave: string, nome: string, restricoes: string[] = []) => ({
  tipo: 'boolean',
  chave,
  nome,
  restricoes,
  valorPadrao: 'true',
  opcoes: [],
});

/**
 * Settings follow as extra arguments and may be left out, in which case parametros is an empty
 * list, as for trilhaviva.
 */
const source = (chave: string, nome: string, descricao: string, ...parametros: object[]) => ({
  id: chave,
  chave,
  nome,
  descricao,
  categoria: 'tracker',
  parametros,
});

const sources = [
  source(
    'pulsario',
    'Pulsário',
    'Relógios e pulseiras que contam passos e acompanham o sono.',
    setting('atividades', 'Atividades', ['mandatory']),
    setting('passos', 'Passos'),
    setting('sono', 'Sono'),
  ),
  source('trilhaviva', 'Trilha Viva', 'Corridas e pedaladas com percurso.'),
  source('pesoleve', 'Peso Leve', 'Balanças conectadas.', setting('gordura', 'Gordura corporal')),
];

/** The background colour of each logo, and the path of its drawing. */
const logos: Record<string, [string, string]> = {
  pulsario: ['#8438c4', 'M12 33h10l6-14 8 26 6-12h10'],
  trilhaviva: ['#0a8654', 'M12 44l14-24 10 16 6-8 10 16z'],
  pesoleve: ['#004ecc', 'M16 42a17 17 0 1 1 32 0M32 38l7-12'],
};
/**
 * Stands in for the logo when the requested name isn't in logos.
 */
const heart = ['#ed1551', 'M32 47C8 32 20 13 32 25c12-12 24 7 0 22z'];

interface Connection {
  servico: string;
  configuracaoConexao: Record<string, boolean>;
  status: number;
  valido: boolean;
  dataModificacao?: string;
}

/**
 * Values of status, in the order a connection goes through them.
 */
const [created, connected] = [1, 3];
const connections = collection<Connection>('connections', () => []);

/**
 * Adds the start link to a copy on the way out. The stored connection keeps its own links, so
 * repeated reads don't pile up start links.
 */
const withStart = (connection: Connection & Resource) => ({
  ...connection,
  links: [
    ...connection.links,
    { rel: relation('#initiate'), href: `${selfLink(connection)}/start` },
  ],
});

/** Trackers, watches and health apps that feed the wellness engine. */
const wellnessDataSources = engineArea(({ get, post, open }) => {
  get('zad-iziro/catalogo/servicos', () => sources);
  get('zad-iziro/servicos/conexao', ({ member }) => connections.of(member).map(withStart));

  post<Connection>('zad-iziro/servicos/conexao', ({ member, body }) => {
    const { servico, configuracaoConexao = {} } = body;
    if (!sources.some(({ chave }) => chave === servico)) throw new Refusal('Serviço desconhecido.');
    // A member has one connection per service. Asking again keeps its status and links and
    // replaces the whole configuration, with an empty one if none was sent.
    const held = connections.of(member).find((connection) => connection.servico === servico);
    return withStart(
      held
        ? Object.assign(held, { configuracaoConexao })
        : connections.add(member, { servico, configuracaoConexao, status: created, valido: true }),
    );
  });

  // Connects at once: the page of the stand-in partner doesn't ask for the member's agreement.
  get('zad-iziro/servicos/conexao/reiniciar', ({ member, query }) => {
    // Undoes what withStart appended: without /start, the address is the connection's self link
    // again.
    const connection = connections.find(member, query.recurso?.replace(/\/start$/, ''));
    if (!connection) throw new Refusal('Conexão não encontrada.');
    Object.assign(connection, { status: connected, dataModificacao: brazilian(day()) });
    return partnerPage('dispositivo');
  });

  // The empty text is what the phone reads until it has sent a first date.
  const phone = perMember(() => ({ lastUpdate: '' }));
  const lastUpdate = 'Configuracao/ultima-atualizacao-apple-healthkit';
  get(lastUpdate, ({ member }) => phone(member).lastUpdate);
  post<{ data: string }>(lastUpdate, ({ member, body }) => (phone(member).lastUpdate = body.data));

  open.get('img-app/bemestar/gadgets/:file', ({ params }) => {
    // For pulsario.png the key is pulsario. The answer is a drawing in SVG despite the .png in the
    // address, so the content type has to say so.
    const [ground, stroke] = logos[params.file?.replace('.png', '') ?? ''] ?? heart;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" rx="18" fill="${ground}"/><path d="${stroke}" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/></svg>`;
    return new Response(svg, { headers: { 'content-type': 'image/svg+xml' } });
  });
});
export default wellnessDataSources;
