/*
 * Decides which sections and shortcuts of the content management a contract gets. Small rules
 * recognise shortcuts by id, name, link or route; the situation selects the groups of rules that
 * apply, and a shortcut that matches any of them is left out. What remains is ordered, given its
 * own assessment link and named for the event log. The input isn't changed.
 */
import { TipoFuncionalidade as F } from '#core/models/tipo-funcionalidade';
import { TipoFuncionalidadeSecaoOdontoEnum as Odonto } from '#core/models/tipo-funcionalidade-secao-odonto-enum';
import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { AccentFold } from '#core/text/accent-fold';
import { type ContratoHome, isDanger } from './contrato-home';
import type { ItemDaHome, SecaoHome } from './secao-home';

/** What decides which features a contract is offered. */
export interface Situacao {
  contrato: ContratoHome;
  usuario?: Usuario;
  somenteHospitalar: boolean;
  temReembolsoOdonto: boolean;
  temTeleorientacao: boolean;
  /** The URL of the health assessment, if the member hasn't finished it yet. */
  linkDaAvaliacao?: string;
}

type Regra = (item: ItemDaHome) => boolean;

/**
 * `Number` lets ids that come as text match too. A shortcut without an id gives NaN, which is in
 * none of the lists.
 */
const id =
  (...ids: number[]): Regra =>
  (item) =>
    ids.includes(Number(item.idFuncionalidade));
/**
 * The patterns must not have the `g` flag: `test` would then remember its position from one
 * shortcut to the next.
 */
const nome =
  (padrao: RegExp): Regra =>
  (item) =>
    padrao.test(item.nome);
const avaliacao: Regra = ({ linkExterno }) => !!linkExterno?.includes('acao=avaliacaoSaude');

/**
 * `String` joins a route's parts with commas: `['/produtos', 'odonto-dados-cadastrais']` becomes
 * "/produtos,odonto-dados-cadastrais" and matches. A missing route becomes "undefined" and
 * doesn't.
 */
const cadastro: Regra = ({ rota }) => String(rota).includes('dados-cadastrais');

const CHECK_UP = [
  id(F.CheckUpOdonto, F.CheckUpOdontoV2),
  nome(/^Checkup Odonto$/),
  ({ rota }: ItemDaHome) => String(rota).includes('odonto-check-up'),
];
const FORA_DO_HOSPITAL = [
  id(F.AgendamentoOnline, F.MeusAgendamentos),
  nome(/^(Agendar atendimento|Meus agendamentos)$/),
  avaliacao,
];
const COBRANCA = [id(F.CarenciaDoContrato), nome(/Pagamentos/)];
/**
 * Includes the assessment, so a stopped health contract loses it even when there is a link.
 */
const USO_DA_SAUDE = [
  id(F.AgendamentoOnline, F.MeusAgendamentos, F.ProntoAtendimento, F.AtencaoPrimariaASaude),
  id(F.ProgramasDeSaude, F.ResumoSaude, F.ColetaExames, F.SimuladorCoopart, F.Autorizacoes),
  id(F.CartaoVirtual, F.CartaoVirtualV2, F.ClubeVantagens, F.DescontosMedicamentos),
  avaliacao,
];
const USO_DO_ODONTO = [
  id(F.GuiaOdonto, Odonto.GuiaOdonto, F.CheckUpOdonto, F.CheckUpOdontoV2),
  id(F.AutorizacaoOdonto, F.AutorizacoesOdonto, F.Autorizacoes, F.CoberturaCarenciaOdonto),
  id(F.CartaoVirtual, F.CartaoVirtualV2, Odonto.CartaoVirtual, F.ProntoAtendimentoOdonto),
  id(F.ClubeVantagensOdonto, F.DescontosMedicamentosOdonto),
  nome(/Teleorientação|Coberturas|Autorizações|Check-up/),
];

/** The sections in their order, each with the features that the contract may use. */
export function filtrarSecoes(secoes: readonly SecaoHome[], situacao: Situacao): SecaoHome[] {
  const { contrato, linkDaAvaliacao } = situacao;
  const odonto = contrato.option === 'odonto';
  // A contract without a type counts as not individual, so a dental one loses the shortcuts in
  // `COBRANCA`.
  const individual = contrato.contrato.tipoContrato?.toLowerCase() === 'individual';
  // Paying isn't enough: a member who pays for a contract and also holds it keeps full use of it.
  const alheio =
    !!contrato.responsavelFinanceiro && !ehOMembro({ cpf: contrato.cpfTitular }, situacao.usuario);
  const se = (condicao: boolean, regras: Regra[]) => (condicao ? regras : []);
  // The groups add up. A company dental plan, active and the member's own, with reimbursement and
  // video but no assessment link, loses the check-up, the `COBRANCA` shortcuts and the assessment.
  const fora = [
    ...(contrato.description.includes('plumo 4.0') ? [nome(/^FAQ$/)] : CHECK_UP),
    ...se(situacao.somenteHospitalar, FORA_DO_HOSPITAL),
    ...se(!situacao.temReembolsoOdonto, [id(F.ReembolsoOdonto)]),
    ...se(odonto && !individual, COBRANCA),
    ...se(!linkDaAvaliacao, [avaliacao]),
    ...se(!situacao.temTeleorientacao, [id(F.ProntoAtendimentoOdonto)]),
    // A contract that has stopped, or that is somebody else's, can be managed but not used.
    ...se(isDanger(contrato) || alheio, odonto ? USO_DO_ODONTO : USO_DA_SAUDE),
    ...se(alheio, [cadastro]),
  ];
  // Sections without a layout go first, as `ItensDaSecaoComponent` reads it unguarded. `toSorted`
  // copies the read-only list, while the inner `sort` works on the new array from `filter`. The
  // assessment is recognised by its original link, so it must be moved to the end before the link
  // is replaced.
  return secoes
    .filter(({ tipoVisualizacao }) => tipoVisualizacao)
    .toSorted((uma, outra) => uma.ordemExibicao - outra.ordemExibicao)
    .map((secao) => ({
      ...secao,
      nomeSecao: secao.nomeSecao || secao.nome,
      funcionalidades: (secao.funcionalidades ?? [])
        .filter((item) => !fora.some((regra) => regra(item)))
        .sort((um, outro) => Number(avaliacao(um)) - Number(avaliacao(outro)))
        .map((item) => ({
          ...item,
          ...(avaliacao(item) && { linkExterno: linkDaAvaliacao }),
          eventLoggerClick: formatEventLoggerClick(item, contrato.option),
        })),
    }));
}

/** "click_Guia_Medico_saude_SV" */
function formatEventLoggerClick({ nome, eventLoggerClick }: ItemDaHome, linha: string): string {
  // Without a name there is no event, even if the shortcut brings its own. Otherwise its own event
  // name wins over the one built here.
  if (!nome) return '';
  // Apostrophes and hyphens are removed without leaving a gap, and spaces become underscores last.
  // "Avaliação" in health gives "click_Avaliacao_saude_SV".
  const palavras = new AccentFold()
    .tiraCaracterEspecial(nome.replace(/['-]/g, ''))
    .replace(/\s+/g, '_');
  return eventLoggerClick || `click_${palavras}_${linha}_SV`;
}
