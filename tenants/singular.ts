import type { Ambiente } from '#core/config/ambiente';
import { configuracao } from './configuracao.ts';
import { dezeviz } from './dezeviz.ts';

export const singular: Ambiente = {
  ...dezeviz,
  numero_liberacao: 1,
  tenant: 'singular',
  nomeTenant: 'Vestra Singular',
  nome_extenso: 'Portal do Cliente Vestra Singular',
  theme: 'singular',
  rn_login: 'singulares',
  app_id: configuracao('APP_ID', 'br.com.vestra.singular'),
  app_name: 'Vestra Singular',
  app_description: 'Aplicativo da Vestra Singular.',
  bundle_id_ios: configuracao('BUNDLE_ID_IOS', 'br.com.vestra.singular'),
  idTenant: Number(configuracao('ID_TENANT', '3')),
  assetImgUri: 'singular',
  mensagemOrientacaoLogin:
    'Se você já tem acesso à <strong>Vestra Singular,</strong> utilize a mesma senha.',
};
