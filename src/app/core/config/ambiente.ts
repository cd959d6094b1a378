/** The settings of the college's own app that the college's pages in other apps need. */
export type AmbienteDaFaculdade = Pick<
  Ambiente,
  'idTenant' | 'app_name' | 'app_url_applestore' | 'app_url_googleplay'
>;

/** The settings of one build of the app. Packaging writes them into the build's start page. */
export interface Ambiente {
  apiUrl: string;
  apiUrlGuiaOdonto: string;
  apiUrlGuiaMedicoDezeviz: string;
  urlAutenticacaoFacial: string;
  /** The operator's code and the provider's name. By these, the page for face recognition knows the group. */
  operadoraAutenticacaoFacial: string;
  prestadorAutenticacaoFacial: string;
  /** The URL of the map provider's script and pictures, up to "maps/api/". */
  urlMapas: string;
  /** The URL of the hosted search service, up to "/indexes/", and a key that only allows queries. */
  urlIndiceBusca: string;
  chaveIndiceBusca: string;
  /** "latitude,longitude" of the cooperative's city, where the map of its own guide begins. */
  centroDaCidade: string;
  /** The URL at which the public video service plays a video inside other pages, up to the video's id. */
  urlVideos: string;
  /** The URL of the postal service's site, without a path. */
  urlBuscaCep: string;
  /**
   * The URL of the conference server, and the room for consultations that name none. Anybody who knows this
   * room can enter it.
   */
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
  /** The phone number where members ask about joining the Lumio Bem programme. */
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
  /** The beginning of the names of relations in the wellness engine's links. */
  namespaceRelacoesBemEstar: string;
  /** The URL of the host of the data sources' logos. This URL and the next one end in "/". */
  hostImagensGadgets: string;
  /** The URL of the host of the pictures in invitations. It ends in "/" too. */
  hostImagensConvite: string;
  urlBaseDeeplink: string;
  habilitarBluetoothGlicosimetro: 'true' | 'false';
  habilitarOAuth2: boolean;
  api_url_keycloak: string;
  api_key_solucx: string;
  /** The URL of the survey widget's script. Without it there is no survey. */
  url_script_solucx: string;
  basic: string;
  /** The URL of the insurer's public web site, without a slash at its end. */
  urlSiteSeguradora: string;
  /** The URL of the insurer's benefits club, which members enter with a token from the back end. */
  urlClubeVantagensDezeviz: string;
  /**
   * The URL of the partner who advises members on pensions, and the key that tells the partner who sends them.
   */
  urlConsultoriaPrevidencia: string;
  hashConsultoriaPrevidencia: string;
  /** The phone number where members get help, and the one for members who can't hear. */
  telefoneCentral: string;
  telefoneDeficientesAuditivos: string;
}
