import { randomUUID } from 'node:crypto';

import { caminhosBemEstar } from '#core/config/caminhos';
import { type Area, Refusal } from '../api.ts';
import { seconds } from '../dates.ts';
import { memberAddress, removeResource, tokensOf, wellnessId } from '../wellness/engine.ts';

/** Gives out the wellness engine's token, and deletes records of all its kinds. */
const wellness: Area = ({ post, delete: remove }) => {
  post(caminhosBemEstar.token, ({ member }) => {
    const claims = {
      id: wellnessId(member),
      token: randomUUID(),
      self: memberAddress(member),
      exp: seconds() + 3600,
    };
    const parts = [{ alg: 'none', typ: 'JWT' }, claims].map((part) =>
      Buffer.from(JSON.stringify(part)).toString('base64url'),
    );
    const token = `${parts.join('.')}.`;
    tokensOf(member).add(token);
    return { token };
  });

  remove(caminhosBemEstar.recursos, ({ member, query }) => {
    if (removeResource(member, query.recurso ?? '')) return true;
    throw new Refusal('Registro não encontrado.');
  });
};
export default wellness;
