/*
 * Builds the health plan's view of a member from the card, its contract and the person's
 * registration. `healthRecord` gives the full record and embeds the short form from `healthCard`,
 * whose status depends on `isBlocked`. Nothing is stored here, so each call shows the registration
 * as it stands.
 */
import type {
  CartaoDadosCadastrais,
  DadosCadastraisDezeviZaude,
  TelefoneCadastral,
} from '../../src/app/lines/health/dados-cadastrais-saude.ts';
import type { Card, Contract } from '../people/records.ts';
import { maritalStatuses, mobileOf, registrationOf } from './records.ts';

/**
 * The contract's flag alone doesn't block: as soon as the person's registration is marked as
 * updated, the card is free again.
 */
export function isBlocked({ person }: Card, contract: Contract): boolean {
  return !!contract.desatualizado && !registrationOf(person).updated;
}

/**
 * A block hides every other status. Otherwise the card's own status goes before the contract's.
 */
export function healthCard(card: Card, contract: Contract): CartaoDadosCadastrais {
  return {
    associado: card.numero,
    codigo: card.numero.slice(-9),
    numero: card.numero,
    produto: contract.plan.nome.toUpperCase(),
    status: isBlocked(card, contract) ? 'Bloqueado' : (card.situacao ?? contract.situacao),
  };
}

export function healthRecord(card: Card, contract: Contract): DadosCadastraisDezeviZaude {
  const { person } = card;
  // `phone` gives a list, so that an empty number adds no entry when it is spread. The home number
  // '1132567410' becomes ddd '11' and numero '32567410'. The postcode passes through `Number`,
  // which drops leading zeros: '01304001' becomes '1304001'.
  const { address, ddiCelular, estadoCivil, nomeMae, residencial } = registrationOf(person);
  // Only Brazilian numbers have an area code of their own.
  const phone = (tipo: TelefoneCadastral['tipo'], ddi: string, number: string) =>
    !number
      ? []
      : ddi === '55'
        ? [{ tipo, ddi, ddd: number.slice(0, 2), numero: number.slice(2) }]
        : [{ tipo, ddi, ddd: null, numero: number }];
  return {
    associado: card.numero,
    codigo: card.numero.slice(-8),
    cpf: person.cpf,
    nome: person.nome.toUpperCase(),
    dataNascimento: `${person.dataNascimento}T00:00:00`,
    sexo: person.sexo,
    tipo: card.parentesco === 'Titular' ? 'T' : 'D',
    grupoFamiliar: contract.numero.slice(-4),
    estadoCivil: maritalStatuses.find(({ codigo }) => codigo === estadoCivil),
    nomeMae: nomeMae?.toUpperCase() ?? null,
    cartaoNacionalSaude: person.cartaoNacionalSaude,
    email: { codigo: '1', email: person.email },
    telefones: [
      ...phone('Celular', ddiCelular, mobileOf(person)),
      ...phone('Residencial', '55', residencial),
    ],
    endereco: {
      cep: String(Number(address.cep)),
      logradouro: address.logradouro,
      numero: address.numero,
      complemento: address.complemento,
      bairro: { codigo: '26', nome: address.bairro },
      cidade: { codigo: '9668', nome: address.cidade },
      uf: { sigla: address.estado },
    },
    produtos: { saude: { cartoes: [healthCard(card, contract)] } },
  };
}
