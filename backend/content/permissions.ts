/** The services that relatives can share. */
export const permissionKinds = [
  {
    permissionName: 'CARTAO_SAUDE',
    title: 'Cartão do plano',
    action: 'ver e usar o cartão do plano',
    business: ['Ver os dados do cartão', 'Copiar e compartilhar o número'],
    information: 'O titular sempre vê os cartões de toda a família.',
  },
  {
    permissionName: 'AUTORIZAR_PEDIDO_SAUDE',
    title: 'Autorizações',
    action: 'cuidar dos pedidos de autorização',
    business: ['Acompanhar pedidos de exames e procedimentos', 'Enviar documentos pendentes'],
  },
  {
    permissionName: 'SOLICITACAO_REEMBOLSO',
    title: 'Reembolso',
    action: 'solicitar e acompanhar reembolsos',
    business: ['Solicitar reembolso', 'Consultar o histórico e os valores pagos'],
  },
  {
    permissionName: 'PREVIA_REEMBOLSO',
    title: 'Prévia de reembolso',
    action: 'pedir prévias de reembolso',
    business: ['Saber o valor do reembolso antes do atendimento'],
  },
  {
    permissionName: 'EXTRATO_UTILIZACAO',
    title: 'Extrato de utilização',
    action: 'consultar o extrato de utilização',
    business: ['Ver consultas e exames realizados', 'Ver os valores de coparticipação'],
  },
];

/**
 * The two sides of a shared permission: the first term is for the person who grants it, the second
 * for the person who receives it, and termType tells them apart. The wording speaks of permissions
 * in general and names none of the kinds above, so a new kind needs no change here as long as it
 * is also a service used on the grantor's behalf. templateContent is HTML, so an added paragraph
 * needs its own tags, and a literal angle bracket or ampersand must be written as an entity.
 */
export const permissionTerms = [
  {
    termName: 'TERMO_CONCEDENTE',
    termType: 'PERMISSION_GRANTOR',
    clauseName: 'CONCESSAO',
    templateContent:
      '<p>Ao compartilhar uma permissão, você autoriza outro participante do seu contrato a usar esse serviço em seu nome e a ver os <b>dados de saúde</b> necessários para isso.</p><p>Você pode retirar a permissão a qualquer momento, neste aplicativo.</p>',
  },
  {
    termName: 'TERMO_FAVORECIDO',
    termType: 'PERMISSION_RECEIVER',
    clauseName: 'RECEBIMENTO',
    templateContent:
      '<p>Ao aceitar uma permissão, você se compromete a usá-la apenas no interesse de quem a concedeu e a manter <b>sigilo</b> sobre os dados a que tiver acesso.</p><p>Cada ação fica registrada em seu nome.</p>',
  },
];
