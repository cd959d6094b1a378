/**
 * Holds the privacy texts: the policy, the consents and the longer consent term. The policy's
 * topics are written once, as pairs of title and HTML detail, and rendered twice: policyTemplate
 * wraps them in collapse tags between an introduction and a closing line, and policyHtml puts them
 * under plain headings without those two. Both keep the order of the array, and both insert the
 * strings without escaping, so a topic must already be valid markup, as with the &gt; in the last
 * one. The consents carry a numeric id, but the purposes do not, and as two of them share a title,
 * a title cannot serve as their key.
 */
const topics: [titulo: string, detalhe: string][] = [
  [
    'Quais dados usamos',
    '<p>Seu nome, CPF, data de nascimento e contatos; os dados dos seus contratos; e o que você envia pelo aplicativo, como recibos, pedidos médicos e fotos.</p>',
  ],
  [
    'Para que usamos',
    '<ul><li>Mostrar seus cartões, autorizações, reembolsos e boletos.</li><li>Confirmar que é você antes de liberar informações de saúde.</li><li>Cumprir as regras da Agência Nacional de Saúde Suplementar.</li></ul>',
  ],
  [
    'Com quem compartilhamos',
    '<p>Com médicos, clínicas e hospitais que atendem você, e com autoridades quando a lei exige. Não vendemos os seus dados.</p>',
  ],
  [
    'Por quanto tempo guardamos',
    '<p>Enquanto o contrato estiver ativo e, depois disso, pelo prazo que a lei determina. Dados de saúde são guardados por 20 anos.</p>',
  ],
  [
    'Seus direitos',
    '<p>Você pode pedir acesso, correção ou exclusão dos seus dados e mudar de ideia sobre cada consentimento em <strong>Perfil &gt; Privacidade</strong>.</p>',
  ],
];

/** The policy for the app, which folds its topics by the `<collapse>` tags. */
export const policyTemplate =
  '<h2>Seus dados, em linguagem simples</h2><p>Cuidar de você também é cuidar dos seus dados. Veja aqui o que fazemos com eles.</p>' +
  `<collapses>${topics
    .map(
      ([titulo, detalhe]) =>
        `<collapse><titulo>${titulo}</titulo><detalhe>${detalhe}</detalhe></collapse>`,
    )
    .join('')}</collapses>` +
  '<p>Dúvidas? Escreva para o nosso encarregado de dados: privacidade@exemplo.com.br.</p>';

/** The policy as plain HTML, for a page of its own. */
export const policyHtml = topics
  .map(([titulo, detalhe]) => `<h2>${titulo}</h2>${detalhe}`)
  .join('');

/** The consents that cooperatives and the college ask for. */
export const consents = [
  {
    idConsentimento: 1,
    titulo: 'Comunicações da <NOME_TENANT>',
    descricao:
      'Quero receber novidades, campanhas de prevenção e lembretes da <NOME_TENANT> por e-\u2060mail, SMS e notificação.',
  },
  {
    idConsentimento: 2,
    titulo: 'Programas de saúde',
    descricao:
      'Autorizo o uso do meu histórico de consultas e exames para receber convites a programas de cuidado que façam sentido para mim.',
  },
];

/**
 * The purposes for which the insurer asks for consent one by one. The first two have the same title, as they
 * belong together.
 */
export const purposes = [
  {
    titulo: 'Ofertas e novidades',
    texto: '<p>Receber por e-\u2060mail ofertas de seguros que combinam com o meu momento.</p>',
  },
  {
    titulo: 'Ofertas e novidades',
    texto: '<p>Receber convites de empresas parceiras do clube de vantagens.</p>',
  },
  {
    titulo: 'Cuidado com a saúde',
    texto:
      '<p>Usar meu histórico de consultas e exames para me convidar a programas de prevenção.</p>',
  },
];

/**
 * The sections of the consent term, in reading order. Only the second one has segmentos, so code
 * that walks the list must treat that field as optional. The nesting is one level deep: the inner
 * entries have just a title and a text. The wording sets contract data apart as not depending on
 * consent, which agrees with the purposes above, none of which asks about them. A new purpose that
 * touches such data would make the two disagree.
 */
export const termSegments = [
  {
    titulo: 'Sobre este termo',
    texto:
      '<p>Este termo explica para que tratamos os seus dados pessoais. Você responde a cada finalidade separadamente e pode mudar as respostas quando quiser.</p>',
  },
  {
    titulo: 'Seus dados no dia a dia',
    texto: '',
    segmentos: [
      {
        titulo: 'Dados de contrato',
        texto:
          '<p>Nome, CPF, endereço e contatos são necessários para manter o seu seguro e não dependem de consentimento.</p>',
      },
      {
        titulo: 'Dados de saúde',
        texto:
          '<p>Informações de consultas, exames e procedimentos ficam protegidas e só são vistas por quem precisa delas para atender você.</p>',
      },
    ],
  },
];
