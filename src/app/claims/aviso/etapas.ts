import { FormArray, FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';

import {
  cepValidator,
  dataValidator,
  emailValidator,
  minimoMarcadosValidator,
} from '../../core/text/validators';
import { campoDeTexto } from '../campos';

/** A field as the page draws it. */
export interface Campo {
  nome: string;
  rotulo: string;
  /** Of `custom-input`. */
  tipo: string;
  controle: FormControl<string>;
  dinheiro?: true;
  /** Opens the list that the value comes from, in place of typing. */
  escolher?: () => unknown;
}

export interface Etapa {
  nome: string;
  titulo: string;
  campos: readonly Campo[];
  form: FormGroup;
  primeiro?: boolean;
  ultimo?: boolean;
  /** Runs with the step's value when the member moves past it. */
  aoConcluir?: (valor: Record<string, unknown>) => void;
}

export function campo(
  nome: string,
  rotulo: string,
  tipo = 'text',
  ...regras: ValidatorFn[]
): Campo {
  return { nome, rotulo, tipo, controle: campoDeTexto(...regras) };
}

export function opcional(nome: string, rotulo: string, tipo = 'text'): Campo {
  return { nome, rotulo, tipo, controle: new FormControl('', { nonNullable: true }) };
}

export function data(nome: string, rotulo: string): Campo {
  return campo(nome, rotulo, 'data', dataValidator);
}

export function dinheiro(nome: string, rotulo: string): Campo {
  return { ...campo(nome, rotulo), dinheiro: true };
}

/** `outros` are the controls that the page draws in its own way. */
export function etapa(
  nome: string,
  titulo: string,
  campos: readonly Campo[],
  { outros, ...marcas }: Partial<Etapa> & { outros?: FormGroup['controls'] } = {},
): Etapa {
  const controles = Object.fromEntries(campos.map((um) => [um.nome, um.controle]));
  return { nome, titulo, campos, form: new FormGroup({ ...controles, ...outros }), ...marcas };
}

export const email = () => campo('emailSegurado', 'E-mail', 'email', emailValidator);

export const telefones = () => [
  opcional('telefoneSegurado', 'Telefone', 'tel'),
  opcional('celularSegurado', 'Celular', 'tel'),
];

export const permissaoDeSms = () => ({
  permitirEnvioSmsSegurado: new FormControl(true, { nonNullable: true }),
});

/** The policy, and one mark for each of its coverages. */
export const apoliceECoberturas = () => ({
  produto: new FormControl<unknown>(null, Validators.required),
  coberturas: new FormArray<FormControl<boolean>>([], minimoMarcadosValidator(1)),
});

export function endereco(
  outros: readonly Campo[],
  escolher: { estado?: () => unknown; cidade?: () => unknown } = {},
): Etapa {
  return etapa('endereco', 'Endereço da ocorrência', [
    campo('cepOcorrencia', 'CEP', 'cep', cepValidator),
    ...outros,
    campo('enderecoOcorrencia', 'Endereço'),
    campo('numeroOcorrencia', 'Número'),
    opcional('complementoOcorrencia', 'Complemento'),
    campo('bairroOcorrencia', 'Bairro'),
    { ...campo('estadoOcorrencia', 'Estado'), escolher: escolher.estado },
    { ...campo('cidadeOcorrencia', 'Cidade'), escolher: escolher.cidade },
  ]);
}
