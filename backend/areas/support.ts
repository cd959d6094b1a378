/*
 * Answers the help pages: phone numbers, questions and answers, contact channels and the states of
 * the country. It also takes what members write, as attachments, contact e-mails and messages to
 * the ombudsman. The tenant decides which question categories and channels appear. Only the
 * ombudsman route looks for a beneficiary among the member's cards and opens a protocol; the
 * contact e-mail is merely checked.
 */
import { ESTADOS } from '#core/models/estados';
import { cpfValido } from '#core/text/cpf';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  AnexoFeedbackEnvio,
  ContatoEmailEnvio,
  ManifestacaoOuvidoriaEnvio,
} from '../../src/app/support/atendimento.ts';
import { type Area, Refusal } from '../api.ts';
import { faq } from '../content/faq.ts';
import { channelsOf, contactSubjects } from '../content/service-channels.ts';
import { cardsOf } from '../members.ts';
import { openProtocol } from '../registration/protocols.ts';

/** The questions and answers, the contacts of the service desk, and the messages that members write to it. */
const support: Area = ({ tenant, files, open, post }) => {
  const hasInsurance = tenant === 'dezeviz' || tenant === 'odonto';

  open.get('Cms/sac', () => ({
    telefones: [{ telefone: '08005550101' }],
    telefonesDezeviz: [{ telefone: '08005550201' }],
  }));

  // The numbers are keys of faq, where the first item of each entry is the category's description
  // and the rest are its questions.
  open.get('Cms/faq/categorias', () =>
    (hasInsurance ? [3, 4, 5, 6, 7, 8, 11] : [1, 2, 7, 8, 11]).map((number) => ({
      tipoCategoriaFaq: number,
      descricao: faq[number]?.[0],
      possuiRegistros: true,
    })),
  );

  // Both paths give the same answer: the key is not read, so the whole category comes back.
  for (const path of ['Cms/faq/categoria/:id', 'Cms/faq/categoria/:id/:key']) {
    open.get(path, ({ params }) => {
      // Skips the description. An unknown category falls back to a description alone, which leaves
      // an empty list of questions.
      const [, ...questions] = faq[Number(params.id)] ?? [''];
      return questions.map(([pergunta, resposta]) => ({ pergunta, resposta }));
    });
  }

  open.get('Cms/faleconosco/tipos-atendimento', () => ({
    faculdadeVestra: channelsOf(400, 'faculdade.exemplo.com.br'),
    singular: tenant === 'singular' ? channelsOf(100, 'exemplo.com.br', true) : null,
    dezeviz: channelsOf(200, 'exemplo.com.br'),
    odonto: channelsOf(300, 'odonto.exemplo.com.br'),
  }));

  open.get('Cms/faleconosco/tipos-atendimento-cooperados', () => ({
    cooperados: hasInsurance ? [] : channelsOf(500, 'cooperado.exemplo.com.br').slice(0, 2),
  }));

  open.get('cms/faleconosco/contatos/:id/assuntos', () => contactSubjects);

  open.post<AnexoFeedbackEnvio>('cms/feedback/anexos', ({ body: { name, base64 } }) => {
    // The text must be bare base64. An empty string fails, and so does a data URL, because of the
    // colon, semicolon and comma in its prefix.
    if (!/^[\w+/=]+$/.test(base64)) throw new Refusal(`Não foi possível ler o arquivo ${name}.`);
    return {
      nome: name,
      url: files.save(name, Buffer.from(base64, 'base64'), 'application/octet-stream'),
    };
  });

  // Bad input gives false rather than a Refusal: the subject must exist, the message must hold
  // more than spaces and the CPF must be valid.
  open.post<ContatoEmailEnvio>('cms/faleconosco/contatos/enviar-email', ({ body }) => {
    const subject = contactSubjects.find(({ id }) => mesmoCodigo(id, body.idAssunto));
    return !!subject && !!body.mensagem.trim() && cpfValido(body.cpf);
  });

  open.get('Produto/faleconosco/estados', () =>
    Object.entries(ESTADOS).map(([sigla, nome]) => ({ sigla, nome })),
  );

  post<ManifestacaoOuvidoriaEnvio>('Produto/faleconosco/enviarmanifestacao', ({ member, body }) => {
    // Besides the cards of their own contracts, members may write about the cards they pay for on
    // behalf of others.
    const card = [
      ...member.contracts.flatMap((contract) => cardsOf(member, contract)),
      ...member.paidForOthers.flatMap(({ cards }) => cards),
    ].find(({ numero }) => numero === body.carteira);
    if (!card) throw new Refusal('Beneficiário não encontrado.');
    if (!body.mensagem.trim())
      throw new Refusal('Escreva a sua mensagem.', { mensagem: 'Campo obrigatório' });
    // The protocol is opened for the person on the chosen card, who may be somebody other than the
    // member writing.
    return openProtocol(
      card.person,
      body.tipoFormulario === 'reanalise' ? 'Pedido de reanálise' : 'Mensagem à ouvidoria',
    );
  });
};
export default support;
