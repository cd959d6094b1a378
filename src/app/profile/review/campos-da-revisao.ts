/*
 * Describes, for each kind of personal data under review, how to ask for it, check it and convert
 * it. The review form looks the entries up by type, shows the value through `mostrar` and turns
 * the typed text back through `ler`. Kinds without these functions are shown as recorded and sent
 * trimmed.
 */
import type { ValidatorFn } from '@angular/forms';

import { formatarCpf } from '#core/text/cpf';
import { formatarDia, lerDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { formatarTelefone } from '#core/text/telefone';
import { cpfValidator, dataNascimentoValidator } from '#core/text/validators';
import type { TipoDeDado } from '../../lines/health/dados-cadastrais-saude';
import { regraDeEmail, regraDeNome, regraDeTelefone } from '../shared/regras';

interface CampoDaRevisao {
  pergunta: string;
  rotulo: string;
  /** The `type` of its `custom-input`. */
  type: string;
  regra: ValidatorFn;
  /** `mostrar` formats the value on record for the page, `ler` the typed one for the request. */
  mostrar?: (valor: string) => string;
  ler?: (texto: string) => string;
}

/**
 * The `Record` type makes the compiler demand an entry here for each new `TipoDeDado`.
 */
export const CAMPOS_DA_REVISAO: Record<TipoDeDado, CampoDaRevisao> = {
  name: {
    pergunta: 'Seu nome completo é',
    rotulo: 'Nome completo sem abreviações',
    type: 'text',
    regra: regraDeNome,
  },
  birthdate: {
    pergunta: 'Sua data de nascimento é',
    rotulo: 'Data de nascimento',
    type: 'data',
    regra: dataNascimentoValidator,
    mostrar: formatarDia,
    // A text that can't be read as a day is passed on as typed, so `ler` returns a string in every
    // case.
    ler: (texto) => lerDia(texto) ?? texto,
  },
  cpf: {
    pergunta: 'Seu CPF é',
    rotulo: 'CPF',
    type: 'cpf',
    regra: cpfValidator,
    mostrar: formatarCpf,
    ler: digitos,
  },
  motherName: {
    pergunta: 'O nome da sua mãe é',
    rotulo: 'Nome da mãe',
    type: 'text',
    regra: regraDeNome,
  },
  phone: {
    pergunta: 'Seu telefone é',
    rotulo: 'DDD + Telefone',
    type: 'tel',
    regra: regraDeTelefone(),
    mostrar: formatarTelefone,
    ler: digitos,
  },
  email: { pergunta: 'Seu e-mail é', rotulo: 'E-mail', type: 'email', regra: regraDeEmail },
};
