import { caminhos } from '#core/config/caminhos';
import { formatarCep } from '#core/text/cep';
import { type Area, Refusal, perMember } from '../api.ts';
import { addressOf } from '../content/geography.ts';
import type { Member } from '../members.ts';
import type { Address } from '../people/records.ts';
import { openProtocol } from '../registration/protocols.ts';
import { home } from '../registration/records.ts';

interface Entry extends Address {
  id: number | '';
  tiposEndereco: number[];
  tiposCorrespondencia: number[];
}

const base = 'Configuracao/enderecos/v2';
const kinds: Record<number, string> = { 1: 'Residencial', 2: 'Comercial', 3: 'Cobrança' };
const letters: Record<number, string> = { 1: 'Boletos', 2: 'Cartões', 3: 'Informativos' };

const entries = perMember((): Entry[] => [
  {
    ...home,
    cep: formatarCep(home.cep),
    id: 1,
    tiposEndereco: [1, 3],
    tiposCorrespondencia: [1, 2],
  },
]);

/** The street address that bills go to. */
function billing(member: Member): Entry | undefined {
  const all = entries(member);
  return all.find(({ tiposEndereco }) => tiposEndereco.includes(3)) ?? all[0];
}

/** The member's street addresses, and which letters go to each. */
const addresses: Area = ({ get, post, put }) => {
  get(caminhos.enderecoCobranca, ({ member }) => {
    const { cep, logradouro, numero, bairro, cidade, estado } = billing(member) ?? {};
    return { cep, logradouro, numero, bairro, cidade, estado };
  });
  put<Address>(caminhos.enderecoCobranca, ({ member, body }) => {
    if (!/^\d{5}-?\d{3}$/.test(body.cep))
      throw new Refusal('CEP inválido.', { cep: 'CEP inválido.' });
    Object.assign(billing(member) ?? {}, body);
    return 'Seu endereço foi atualizado e vale a partir do próximo boleto.';
  });

  get(base, ({ member }) =>
    entries(member).map((entry) => ({
      ...entry,
      titulo: entry.tiposEndereco.map((kind) => kinds[kind]).join(' e '),
      correspondencia: entry.tiposCorrespondencia.map((kind) => letters[kind]),
    })),
  );
  get(`${base}/tipos-endereco`, () => kinds);
  get(`${base}/tipos-correspondencia`, () => letters);
  get(`${base}/busca/:cep`, ({ params }) => {
    const found = addressOf(params.cep);
    return (
      found && {
        cep: formatarCep(found.cep),
        logradouro: found.logradouro,
        bairro: found.bairro,
        cidade: found.municipio,
        estado: found.uf,
      }
    );
  });
  post<Entry>(base, ({ member, body }) => {
    if (!body.logradouro || !body.numero || !body.tiposEndereco.length)
      throw new Refusal('Endereço incompleto.');
    const all = entries(member);
    const index = body.id === '' ? all.length : all.findIndex(({ id }) => id === body.id);
    if (index < 0) throw new Refusal('Endereço não encontrado.', null, 404);
    all[index] = { ...body, id: index + 1 };
    return { numeroProtocolo: openProtocol(member.person, 'Alteração de endereço') };
  });
};
export default addresses;
