/**
 * Turns the key of a validation error, with the field's label and the error's value, into the text
 * that the member reads. An entry of the table is either a fixed text or a function that builds
 * one; `mensagemDeErro` picks the entry by key and calls it if it is a function. A key without an
 * entry gets a general text, so a new validator needs an entry here to say more.
 */
type Mensagem = string | ((rotulo: string, valor: unknown) => string);

/**
 * Reads one limit out of an error: `{ max: 10, actual: 12 }` with 'max' gives 10. If the value is
 * missing, or is just `true`, the result is an empty text instead of 'undefined' in the message.
 */
const limite = (valor: unknown, chave: string) =>
  (valor as Record<string, number> | undefined)?.[chave] ?? '';

const SEQUENCIA = 'Não utilize caracteres sequenciais ou repetidos ex.: 123, ababab, hhh, ***';

/** The messages, by the key of the error in the form control. */
const mensagens: Record<string, Mensagem> = {
  templateValidator: (rotulo, valor) => String(valor ?? '').replaceAll('{fieldLabel}', rotulo),
  customValidator: (_, valor) => String(valor ?? ''),
  required: 'Campo obrigatório',
  email: 'E-mail inválido',
  emailInvalido: 'E-mail inválido',
  invalidEmail: 'E-mail inválido',
  min: (rotulo, valor) => `${rotulo} precisa ter no mínimo ${limite(valor, 'min')}.`,
  max: (rotulo, valor) => `${rotulo} precisa ter no máximo ${limite(valor, 'max')}.`,
  // `||` rather than `??`, because `limite` returns an empty text for a missing number. `{
  // requiredLength: 10 }` says 10, while `true` says 8.
  minlength: (rotulo, valor) =>
    `${rotulo} precisa ter no mínimo ${limite(valor, 'requiredLength') || 8} caracteres.`,
  maxlength: (rotulo, valor) =>
    `${rotulo} precisa ter no máximo ${limite(valor, 'requiredLength')} caracteres.`,
  pattern: 'Campo inválido.',
  faltaNomeSobrenome: 'Informe nome e sobrenome',
  palavraCurta: 'Informe o nome sem abreviações',
  whitespace: (rotulo) => `${rotulo} não pode ficar em branco.`,
  apenasNumerosInvalido: 'Apenas números',
  cpfInvalid: 'Informe um CPF válido',
  cnpjInvalid: 'Informe um CNPJ válido',
  cepInvalido: 'CEP inválido.',
  telefoneInvalido: 'Telefone inválido',
  numeroCelularInvalido: 'Número de celular inválido',
  dataInvalida: 'Data inválida',
  dataMaiorQueCemEDezAnosAtrasInvalida: 'Data não permitida.',
  menorIdade: 'Deve ser maior de idade.',
  passordInvalid:
    'Mín. 8 caracteres, sendo pelo menos um número, uma letra maiúscula e um caractere especial',
  passwordMinimo8Validator: 'Mínimo 8 caracteres',
  passwordMinimo10Validator: 'De 10 a 24 caracteres',
  password1MaiusculoValidator: 'Ao menos uma letra maiúscula',
  password1MinusculoValidator: 'Ao menos uma letra minúscula',
  password1NumeroValidator: 'Ao menos um número (0-9)',
  password1CaracterEspecialValidator: 'Ao menos um caractere especial, como ! @ # $ % &',
  passwordNoSequentialValidator: SEQUENCIA,
  passwordNoRepeatValidator: SEQUENCIA,
  confirmacaoDeSenha: 'As senhas não conferem.',
};

/** `valor` is what the validator has written into the control's errors. */
export function mensagemDeErro(rotulo: string, chave: string, valor?: unknown): string {
  // A plain lookup would also find inherited members: for the key 'constructor' it would return a
  // function, which the next step would call as if it were a message.
  const mensagem = Object.hasOwn(mensagens, chave) ? mensagens[chave] : 'Campo inválido';
  // The list of rules asks for its texts without a `valor`, so the functions in the table have to
  // cope with undefined.
  return typeof mensagem === 'string' ? mensagem : mensagem(rotulo, valor);
}
