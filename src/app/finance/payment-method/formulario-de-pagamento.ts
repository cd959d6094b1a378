import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import { hoje } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { cepValidator, cpfValidator, whitespaceValidator } from '#core/text/validators';

const obrigatorio = (...regras: ValidatorFn[]) =>
  new FormControl<string | null>('', [Validators.required, whitespaceValidator, ...regras]);
const opcional = () => new FormControl<string | null>('');

export function criarFormularioDePagamento() {
  return new FormGroup({
    credito: new FormGroup({
      numeroCartao: obrigatorio(numeroDeCartaoValidator),
      validade: obrigatorio(validadeValidator),
      cvv: obrigatorio(Validators.minLength(3)),
      cpf: obrigatorio(cpfValidator),
      nome: obrigatorio(),
    }),
    debito: new FormGroup({
      banco: obrigatorio(),
      agencia: obrigatorio(),
      agenciaDigito: opcional(),
      conta: obrigatorio(),
      contaDigito: obrigatorio(),
      cpf: obrigatorio(cpfValidator),
      nome: obrigatorio(),
    }),
    cep: obrigatorio(cepValidator),
    endereco: obrigatorio(),
    numero: obrigatorio(),
    complemento: opcional(),
    bairro: obrigatorio(),
    municipio: obrigatorio(),
    estado: obrigatorio(),
    tipoLogradouro: opcional(),
  });
}

/**
 * The last digit of a card number is computed from the others: a typing mistake shows before anything is sent.
 */
function numeroDeCartaoValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  const numero = digitos(value);
  const soma = [...numero].reverse().reduce((total, digito, lugar) => {
    const parcela = Number(digito) * (lugar % 2 ? 2 : 1);
    return total + (parcela > 9 ? parcela - 9 : parcela);
  }, 0);
  const valido = numero.length >= 13 && soma % 10 === 0;
  return !value || valido ? null : { customValidator: 'Número do cartão inválido' };
}

/** Gives "12/2028" for "12/2028" and for "12/28", which is how cards show it. */
export function lerValidade(valor: string | null | undefined): string | null {
  const [, mes, ano] = /^(0[1-9]|1[0-2])\/((?:20)?\d{2})$/.exec(valor ?? '') ?? [];
  return mes ? `${mes}/20${ano.slice(-2)}` : null;
}

/** A card is valid until the end of the month that it shows. */
function validadeValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const validade = lerValidade(value);
  if (!validade) return { customValidator: 'Digite mês e ano, como 08/2029' };
  const [mes, ano] = validade.split('/');
  return `${ano}-${mes}` < hoje().slice(0, 7) ? { customValidator: 'Cartão vencido' } : null;
}
