/*
 * Turns the criteria and the chosen order into the text expressions that the search index
 * understands. expressaoDoFiltro joins one condition per criterion with "and", and the small
 * functions below it build the conditions on lists, specialties and favourites. expressaoDaOrdem
 * puts the chosen order first and the distance after it.
 */
import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { juntar } from '#core/text/juntar';
import type { FiltroResultado } from './filtro-resultado';

/**
 * These labels are also the keys of the table in expressaoDaOrdem, so the two must change
 * together.
 */
export type Ordenacao =
  | 'Favorito'
  | 'Agendamento'
  | 'Menor distância'
  | 'A a Z (alfabeticamente)'
  | 'Z a A (alfabeticamente)';

/** The criteria of a search, in the filter language of the search index. */
export function expressaoDoFiltro(filtro: FiltroResultado, idTenant: number): string {
  const { qualificacao, procedimento, facilidade, codigoCredenciado } = filtro;
  // A missing or empty list gives a falsy value and so no condition. An empty list therefore
  // doesn't restrict the search, and callers that mean "none of them" must stop before searching.
  const entre = (campo: string, valores?: readonly (string | number)[] | null, antes = '') =>
    valores?.length && antes + estaEm(campo, valores);
  return juntar(
    ' and ',
    `idTenant eq ${idTenant} and (situacao eq 'ativo' or situacao eq null)`,
    porEspecialidade(filtro),
    qualificacao && `qualificacoes/any(q: q eq ${literal(qualificacao)})`,
    procedimento?.length && `procedimentos/any(p: ${estaEm('p/codigo', codigos(procedimento))})`,
    facilidade?.length && `facilidades/any(f: ${estaEm('f/codigo', codigos(facilidade))})`,
    entre('tipo', filtro.areasMedicas),
    codigoCredenciado && `codigoCredenciado eq ${literal(codigoCredenciado)}`,
    entre('codigoCredenciado', filtro.listaCodigoCredenciado),
    entre('codigoCredenciado', filtro.listaCodigoCredenciadoDesconsiderar, 'not '),
    entre('codigoEndereco', filtro.listaCodigoEndereco),
    porFavoritos(filtro),
  );
}

/** How the index orders providers: among equals the nearest comes first. */
export function expressaoDaOrdem(
  ordem: Ordenacao,
  endereco: EnderecoGps | undefined,
  online: boolean,
): string {
  // An empty entry leaves the distance as the first criterion. "Favorito" sorts by that field only
  // for the online source.
  const primeiro = {
    Favorito: online ? 'favorito' : '',
    Agendamento: 'permiteAgendamentoOnline desc',
    'Menor distância': '',
    'A a Z (alfabeticamente)': 'nome asc',
    'Z a A (alfabeticamente)': 'nome desc',
  }[ordem];
  const { latitude, longitude } = endereco ?? {};
  // Without a location there is no distance term, and "A a Z" gives just "nome asc".
  const distancia =
    latitude &&
    longitude &&
    `geo.distance(localizacao, geography'POINT(${latitude} ${longitude})') asc`;
  return juntar(', ', primeiro, distancia);
}

function porEspecialidade({ especialidade, urgenciaEmergencia }: FiltroResultado): string {
  const urgencia = urgenciaEmergencia ? 't/urgenciaEmergencia eq true ' : '';
  // Without a specialty, urgent care alone still asks for a provider with at least one urgent
  // specialty.
  if (!especialidade) return urgencia && `especialidades/any(t: ${urgencia})`;
  const escolhidas = estaEm('t/codigoEspecialidade', codigos([especialidade]));
  // Both conditions stand in the same any(), so one and the same specialty must have the code and
  // offer urgent care.
  return `especialidades/any(t: ${urgencia && `${urgencia}and `}${escolhidas})`;
}

function porFavoritos(filtro: FiltroResultado): string {
  const { removeFavorito, credenciadoFavorito, codigoEnderecoFavorito = [] } = filtro;
  // Needs both a decision and a list: null, undefined or no favourites adds no condition.
  if (typeof removeFavorito !== 'boolean' || !credenciadoFavorito?.length) return '';
  const credenciados = estaEm('codigoCredenciado', credenciadoFavorito);
  const enderecos = estaEm('codigoEndereco', codigoEnderecoFavorito);
  // Removing drops an entry if either its provider code or its address code is listed. Keeping
  // requires both to be listed.
  return removeFavorito
    ? `not ${credenciados}  and not ${enderecos}`
    : `${credenciados} and ${enderecos}`;
}

/** The codes in these entries. One entry may hold several, separated by commas. */
function codigos(entradas: readonly string[]): string[] {
  return entradas.flatMap((entrada) => String(entrada).split(',')).map((codigo) => codigo.trim());
}

function estaEm(campo: string, valores: readonly (string | number)[]): string {
  // Codes "12, 15" and "20" arrive here as three values and become '12|15|20'. Naming the bar as
  // separator replaces the default ones, space and comma, so a value may contain those.
  return `search.in(${campo},${literal(valores.join('|'))},'|')`;
}

/** A quote in a procedure's name must not end the text. */
function literal(texto: string): string {
  return `'${String(texto).replaceAll("'", "''")}'`;
}
