export type EtapaDePermissoes =
  | 'gerenciarPermissoes'
  | 'permissoesRecebidas'
  | 'detalharPermissoes'
  | 'editarPermissoes'
  | 'retorno'
  | 'regrasUtilizacao';
