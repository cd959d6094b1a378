/** What the college's pages in other apps tell of the college's own app. */
export type AmbienteDaFaculdade = Pick<
  Ambiente,
  'idTenant' | 'app_name' | 'app_url_applestore' | 'app_url_googleplay'
>;

/** What one build of the app is: written into its start page by the packaging. */
export interface Ambiente {
  apiUrl: string;
  apiUrlGuiaOdonto: string;
  apiUrlGuiaMedicoDezeviz: string;
  urlAutenticacaoFacial: string;
  /** The operator's code and the provider's name by which that page knows the group. */
  operadoraAutenticacaoFacial: string;
  prestadorAutenticacaoFacial: string;
  /** Where the map provider's script and pictures come from, up to "maps/api/". */
  urlMapas: string;
  /** The hosted search service, up to "/indexes/", and the key that may only query it. */
  urlIndiceBusca: string;
  chaveIndiceBusca: string;
  /** "latitude,longitude" of the cooperative's city, where the map of its own guide begins. */
  centroDaCidade: string;
  /** Where the public video service plays a video inside other pages, up to its id. */
  urlVideos: string;
  /** The postal service's site, up to its path. */
  urlBuscaCep: string;
  /** The conference server, and the room for consultations without one: whoever knows it can enter. */
  urlVideoconferencia: string;
  salaVideoconferencia: string;
  production: boolean;
  numero_liberacao: number;
  tenant: string;
  nomeTenant: string;
  nome_extenso: string;
  theme: string;
  rn_login: 'dezeviz' | 'odonto' | 'singulares';
  rn_tembemestar: 'true' | 'false';
  rn_cadastro: string;
  rn_usatokencartao?: 'true' | 'false';
  senderID: string;
  app_id: string;
  app_name: string;
  app_description: string;
  app_url_applestore: string;
  app_url_googleplay: string;
  author_name: string;
  author_email: string;
  author_webSite: string;
  politicaPrivacidade: string;
  /** Where members ask about joining the Lumio Bem programme. */
  telefoneLumioBem: string;
  versao: number;
  bundle_id_ios: string;
  app_id_ios: string;
  tipoCarteiraSingular: string;
  idTenant: number;
  assetImgUri: string;
  faculdade: AmbienteDaFaculdade;
  mensagemOrientacaoLogin: string;
  mensagemRecuperacaoSenhaOFFPrimeiroAcesso: string;
  DDapplicationId: string;
  DDclientToken: string;
  DDsite: string;
  DDservice: string;
  DDenv: string;
  habilitarAnalyticsHomolog: boolean;
  habilitarUiBackgroundBemEstar: 'true' | 'false';
  /** What the relations in the wellness engine's links begin with. */
  namespaceRelacoesBemEstar: string;
  /** The host of the data sources' logos. This address and the next one end in "/". */
  hostImagensGadgets: string;
  /** Ends in "/" too: the host of the pictures that go along with an invitation. */
  hostImagensConvite: string;
  urlBaseDeeplink: string;
  habilitarBluetoothGlicosimetro: 'true' | 'false';
  habilitarOAuth2: boolean;
  api_url_keycloak: string;
  api_key_solucx: string;
  /** The survey widget's script; without one there is no survey. */
  url_script_solucx: string;
  basic: string;
  /** The insurer's public web site, without a closing slash. */
  urlSiteSeguradora: string;
  /** The insurer's benefits club, which its members enter with a token of the back end. */
  urlClubeVantagensDezeviz: string;
  /** The partner who advises members on pensions, and the key by which it knows who sends them. */
  urlConsultoriaPrevidencia: string;
  hashConsultoriaPrevidencia: string;
  /** Where members get help by phone, and the line for those who cannot hear. */
  telefoneCentral: string;
  telefoneDeficientesAuditivos: string;
}
