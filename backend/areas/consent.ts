/*
 * Keeps each member's answers on privacy: the policy acceptance, a signed list of consents, and a
 * separate term with purposes. All three live in one per-member object that the GET routes read
 * and the POST and PUT routes change in place. The signed list is stored only after its signature
 * has been checked against the body.
 */
import { createPublicKey, verify } from 'node:crypto';

import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { type Area, Refusal, perMember } from '../api.ts';
import {
  consents,
  policyHtml,
  policyTemplate,
  purposes,
  termSegments,
} from '../content/privacy.ts';
import { page } from '../pages.ts';

/**
 * Members marked semConsentimento start with nothing answered, everyone else with everything
 * accepted. Consents and purposes are copied for each member, so that one member's answer does not
 * change the shared content.
 */
const answers = perMember(({ semConsentimento }) => {
  const isAnswered = !semConsentimento;
  // Null means not answered yet, which differs from false, a refusal.
  const status = (isAnswered || null) as boolean | null;
  return {
    policyAccepted: isAnswered,
    consents: consents.map((consent) => ({ ...consent, resposta: status })),
    term: {
      id: isAnswered ? 1 : null,
      termoAssinado: isAnswered,
      finalidadesTratamento: purposes.map((purpose) => ({ ...purpose, status })),
      segmentos: termSegments,
    },
  };
});

interface SignedAnswers {
  idTermo: number;
  respostas: { idConsentimento: number; resposta: boolean }[];
  chavePublica: string;
  assinatura: string;
}

/** The insurer's consent term, that of the other tenants, and the privacy policy. */
const consent: Area = ({ open, get, post, put }) => {
  get('cms/termo-consentimento', ({ member }) => {
    const { consents } = answers(member);
    // A refusal counts as an answer: respondido is false only while some consent is still null.
    return {
      idTermo: 7,
      respondido: consents.every(({ resposta }) => resposta !== null),
      consentimentos: consents,
    };
  });

  post<SignedAnswers>('cms/termo-consentimento', ({ member, body }) => {
    if (!isSigned(body)) throw new Refusal('A assinatura do termo não confere.');
    // Goes through the known consents, so unknown ids in the body have no effect. A consent the
    // body leaves out returns to null, and the term then counts as unanswered again.
    for (const consent of answers(member).consents) {
      const given = body.respostas.find((r) =>
        mesmoCodigo(r.idConsentimento, consent.idConsentimento),
      );
      consent.resposta = given?.resposta ?? null;
    }
    return true;
  });

  get('cms/aceite-politica-privacidade', ({ member }) => answers(member).policyAccepted);
  post('cms/aceite-politica-privacidade', ({ member }) => {
    answers(member).policyAccepted = true;
    return true;
  });

  // The policy comes without the envelope that nearly everything else has.
  open.get('cms/politica-privacidade', () =>
    Response.json({
      usaTemplateCustomizado: true,
      tipoPoliticaPrivacidade: 1,
      templateHtml: policyTemplate,
      linkPoliticaPrivacidade: null,
      exibirNoCadastroRapido: true,
      descricaoCadastroRapido: 'Ao continuar, você concorda com os nossos',
    }),
  );
  open.get('Comum/politica-privacidade', () => page('Política de Privacidade', policyHtml));

  get('lgpd/dezeviz', ({ member }) => answers(member).term);
  post<object>('lgpd/dezeviz', ({ member, body }) => {
    // The id comes last to win over one in the body; a set id marks the term as existing.
    Object.assign(answers(member).term, body, { id: 1 });
    return true;
  });
  put<object>('lgpd/dezeviz', ({ member, body }) => {
    Object.assign(answers(member).term, body);
    return true;
  });
};
export default consent;

/** The phone signs the whole body without the signature, which comes last. */
function isSigned({ assinatura, ...signed }: SignedAnswers): boolean {
  // Node reads an Ed25519 key only with this prefix.
  const der = Buffer.from(`302a300506032b6570032100${signed.chavePublica}`, 'hex');
  const key = createPublicKey({ key: der, format: 'der', type: 'spki' });
  // The text must match what was signed byte for byte, so the key order of the received body has
  // to survive; taking the signature out keeps it. The algorithm is null because Ed25519 brings
  // its own hashing.
  return verify(null, Buffer.from(JSON.stringify(signed)), key, Buffer.from(assinatura, 'hex'));
}
