import { lerChaves } from '#core/cms/ler-chaves';
import { ehFaculdade } from '#core/config/environment';

const PADRAO = {
  /**
   * Providers and specialties come from our back end, not from the search index, and a search needs a
   * criterion.
   */
  habilitarDadosOnline: false,
  habilitarDadosBrasil: false,
  mensagemTelaPrincipal: 'Encontre atendimento para consultas e exames!',
  imagemTelaPrincipal: {} as { url?: string },
  icone: {} as { identificador?: string },
  habilitarAgendamentoGuiaMedico: false,
  RecuperarUltimoEnderecoSelecionadoGM: false,
  habilitarSessionTokenGooglePlaces: false,
  habilitarSalvarListaDeEnderecos: false,
  numeroMaxDeEnderecosSalvos: 0,
  habilitarFiltroEspecialidade: false,
  habilitarFiltroPorQualificacao: false,
  habilitarFiltroAreaMedica: false,
  habilitarDistanciaEmMetros: false,
  habilitarReportarProblema: false,
  habilitarMapaPreVisualizacaoDetalheCredenciado: false,
  mensagemTipoAtendimentoComum: '',
  mensagemTipoAtendimentoUrgenciaEmergencia: '',
  habilitarProcedimento: false,
  mensagemProcedimentoModal: '',
  habilitarFacilidadePrestador: false,
  mensagemFacilidadePrestadorModal: '',
  habilitarAcessoTeleMedicina: false,
  /** The id of the section that the telemedicine card opens. */
  componenteNavegacao: 0,
  habilitarIconeModalPesquisa: false,
  tituloModalPesquisa: 'Qual a diferença entre um atendimento de urgência e de emergência? ',
  descricaoModalPesquisa:
    '<p>Casos de <b>Emergência</b> são aqueles em que há risco imediato de morte ou de lesões irreparáveis ao paciente.</p>' +
    '<p>Casos de <b>Urgência</b> são aqueles resultantes de acidentes pessoais ou de complicações na gravidez.</p>',
  /** Switches on the bookings in the Corvina cooperative's own guide. */
  habilitarAgendamento: false,
};

/** Settings that only `true` or 1 switches on. The others take any truthy value. */
const ESTRITAS = [
  'habilitarDadosOnline',
  'habilitarProcedimento',
  'habilitarFacilidadePrestador',
  'habilitarIconeModalPesquisa',
];

export type ConfiguracaoGuiaMedico = typeof PADRAO & {
  /** The guide has data of the whole country, in which the numbers of `TipoAreaMedica` have other meanings. */
  nacional: boolean;
};

/**
 * The settings of the guide's CMS section, with defaults for the missing ones. All are defaults if the text is
 * broken.
 */
export function lerConfiguracaoDoGuia(texto?: string | null): ConfiguracaoGuiaMedico {
  const dadas = Object.entries(lerChaves<object>(texto)).filter(([chave, valor]) =>
    ESTRITAS.includes(chave) ? valor === true || valor === 1 : !!valor,
  );
  const lida = { ...PADRAO, ...Object.fromEntries(dadas) };
  return {
    ...lida,
    // The college has the guide, but no page for its bookings or for video consultations.
    habilitarAgendamentoGuiaMedico: lida.habilitarAgendamentoGuiaMedico && !ehFaculdade(),
    habilitarAcessoTeleMedicina: lida.habilitarAcessoTeleMedicina && !ehFaculdade(),
    nacional: !!(lida.habilitarDadosOnline && lida.habilitarDadosBrasil),
  };
}
