import type { Ambiente } from '#core/config/ambiente';
import { configuracao } from './configuracao.ts';
import { dezeviz } from './dezeviz.ts';

export const odonto: Ambiente = {
  ...dezeviz,
  numero_liberacao: 1,
  tenant: 'odonto',
  nomeTenant: 'Vestra Odonto',
  nome_extenso: 'Portal do Cliente Vestra Odonto',
  theme: 'odonto',
  rn_login: 'odonto',
  app_id: configuracao('APP_ID', 'br.com.vestra.odonto'),
  app_name: 'Vestra Odonto',
  app_description: 'Aplicativo da Vestra Odonto.',
  bundle_id_ios: configuracao('BUNDLE_ID_IOS', 'br.com.vestra.odonto'),
  idTenant: Number(configuracao('ID_TENANT', '2')),
  assetImgUri: 'odonto',
  mensagemOrientacaoLogin:
    'Se você já tem acesso à <strong>Vestra Odonto,</strong> utilize a mesma senha.',
};
