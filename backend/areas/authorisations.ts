import { type Area, Refusal } from '../api.ts';
import { moment } from '../dates.ts';
import { type Member, cardsOf, contractsOf } from '../members.ts';

/** The insurer's authorisations: the newest waits for the member's face. */
const authorisations: Area = ({ get, post }) => {
  post<{ cpf?: string; page?: number }>('Produto/dezeviz/saude/autorizacoes', ({ member, body }) =>
    (body.page ?? 1) > 1
      ? []
      : list(member).filter(({ segurado }) => !body.cpf || segurado.cpf === body.cpf),
  );

  get('Produto/dezeviz/saude/autorizacoes/detalhe/:numero', ({ member, params }) => {
    const authorisation = list(member).find(({ numero }) => numero === params.numero);
    if (!authorisation) throw new Refusal('Autorização não encontrada.', null, 404);
    return { ...authorisation, substatus: Number(authorisation.subStatus) };
  });
};
export default authorisations;

function list(member: Member) {
  return contractsOf(member, 'saude')
    .flatMap((contract) => cardsOf(member, contract))
    .slice(0, 2)
    .map(({ numero, person }, index) => ({
      numero: String(88210437 + index),
      status: index ? 'Autorizado' : 'Em análise',
      subStatus: index ? '1' : '7',
      descricao: index ? 'Exames de sangue' : 'Ressonância magnética do joelho',
      dataAtualizacao: moment(-1 - index, '16:20'),
      segurado: { nome: person.nome, cpf: person.cpf, codigo: numero },
    }));
}
