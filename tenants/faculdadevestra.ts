import type { Ambiente } from '#core/config/ambiente';
import { configuracao } from './configuracao.ts';
import { dezeviz } from './dezeviz.ts';

export const faculdadevestra: Ambiente = {
  ...dezeviz,
  numero_liberacao: 1,
  tenant: 'faculdadevestra',
  nomeTenant: 'Faculdade Vestra',
  nome_extenso: 'APP Faculdade Vestra',
  theme: 'faculdadevestra',
  rn_login: 'odonto',
  rn_usatokencartao: 'false',
  app_id: configuracao('APP_ID', 'br.com.vestra.faculdade'),
  app_name: 'Faculdade Vestra',
  app_description: 'Aplicativo da Faculdade Vestra.',
  bundle_id_ios: configuracao('BUNDLE_ID_IOS', 'br.com.vestra.faculdade'),
  idTenant: 23,
  assetImgUri: 'faculdadevestra',
  mensagemOrientacaoLogin:
    'Se você já tem acesso à <strong>Faculdade Vestra,</strong> utilize a mesma senha.',
};
