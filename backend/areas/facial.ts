/*
 * Enrols a member's face, checks it again later and removes it, keeping three facts per member:
 * whether a face is known, when it was last checked and when it was removed. Enrolment and checks
 * both pass through `recognise`, and on success record the time and release the order named in the
 * query. `hasRecentFaceCheck` reads that time, here and for other areas.
 */
import { randomUUID } from 'node:crypto';

import { type Area, Refusal, perMember } from '../api.ts';
import { seconds } from '../dates.ts';
import type { Member } from '../members.ts';
import { age } from '../members.ts';
import { releaseOrder } from './authorisations.ts';

/**
 * Times are in seconds, and 0 stands for never. As that lies far in the past, a new member can
 * enrol at once and has no recent check.
 */
const face = perMember(() => ({ isKnown: false, removedAt: 0, checkedAt: 0 }));

const day = 24 * 60 * 60;
/** How long a recognised face counts, in seconds: until then the app need not check it again. */
const checkLasts = 10 * 60;

interface Capture {
  imagens: string[];
}

/** Enrolment of the face, and the checks that other areas ask for. */
const facial: Area = ({ get, post }) => {
  get('biometriaFacial/status', ({ member }) => face(member).isKnown);

  get('biometriaFacial/v3/status', ({ member }) => ({
    status: face(member).isKnown,
    fullfaceAvailable: true,
    phoneList: [],
  }));

  // Tells the app beforehand what the enrolment route enforces: a day must pass after a removal.
  // The two conditions should change together.
  get('biometriaFacial/pode-cadastrar-biometria', ({ member }) => ({
    podeRealizarCadastroBiometrico: seconds() - face(member).removedAt > day,
    restringirPorContrato: age(member.person) >= 18,
    fullfaceAvailable: true,
    phoneList: [],
  }));

  get('biometriaFacial/check-hash', ({ member }) => ({
    response: hasRecentFaceCheck(member),
  }));

  get('biometriaFacial/termo-consentimento', () => ({
    titulo: 'Termo de consentimento para uso da biometria facial',
    descricao:
      '<p>Vamos guardar uma representação matemática do seu rosto para confirmar que é você quando ' +
      'pedir um reembolso, aprovar uma autorização ou consultar o seu saldo.</p>' +
      '<p>As fotos não são compartilhadas, e você pode excluir o cadastro quando quiser, em ' +
      'Segurança da conta.</p>',
    textoLink: 'Ler o termo completo',
    link: 'https://www.exemplo.com.br/termo-biometria-facial',
  }));

  get('biometriaFacial/instrucao', () => ({
    titulo: 'Como fazer o cadastro',
    instrucoes: [
      'Procure um lugar bem iluminado, sem luz forte atrás de você.',
      'Tire óculos, boné, máscara e fones de ouvido.',
      'Segure o celular na altura dos olhos, a um palmo e meio do rosto.',
      'Mova lentamente a cabeça enquanto as seis fotos são tiradas.',
    ].map((texto, ordem) => ({ ordem, texto })),
  }));

  post<Capture>('biometriaFacial/v2/cadastro', ({ member, body, query }) => {
    const state = face(member);
    // Checked before the pictures: a face removed at second 1000000 cannot be enrolled again
    // before 1086400.
    if (seconds() - state.removedAt < day) {
      throw new Refusal('Aguarde 24 horas após a exclusão para cadastrar o rosto de novo.');
    }
    const result = recognise(body);
    // Poor pictures are returned as a normal result with a null id, and change nothing, so the
    // member can try again. The check further down refuses them with an error instead.
    if (!result.id) return result;
    // Enrolment also counts as a check, so the member need not show the face again straight away.
    Object.assign(state, { isKnown: true, checkedAt: seconds() });
    releaseOrder(member, query.numeroPedido);
    return result;
  });

  post<Capture>('biometriaFacial/v2/autenticacao', ({ member, body, query }) => {
    const state = face(member);
    const result = recognise(body);
    // A member without an enrolled face and one with poor pictures get the same refusal, and the
    // time of the last check stays as it was.
    if (!state.isKnown || !result.id) throw new Refusal('Rosto não reconhecido.');
    state.checkedAt = seconds();
    releaseOrder(member, query.numeroPedido);
    return result;
  });

  post<{ senha: string }>('biometriaFacial/v2/cadastro/deletar', ({ member, body }) => {
    if (body.senha !== member.password) throw new Refusal('Senha incorreta');
    // Clearing `checkedAt` ends a check that would still count, and `removedAt` starts the day of
    // waiting.
    Object.assign(face(member), { isKnown: false, checkedAt: 0, removedAt: seconds() });
    return true;
  });
};
export default facial;

export function hasRecentFaceCheck(member: Member): boolean {
  // A check made at second 1000 counts up to 1599 and no longer at 1600.
  return seconds() - face(member).checkedAt < checkLasts;
}

/** A face needs six pictures. */
function recognise({ imagens = [] }: Capture) {
  // Five pictures, or six with an empty one among them, are not enough, and a missing list counts
  // as none. Callers tell failure by the null id.
  const isGood = imagens.length === 6 && imagens.every((imagem) => imagem.length > 0);
  return isGood
    ? { id: randomUUID(), keys: [randomUUID()], similarity: 0.97, status: 'OK' }
    : { id: null, keys: [], similarity: 0, status: 'LOW_QUALITY' };
}
