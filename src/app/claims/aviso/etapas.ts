import { FormArray, FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';

import {
  cepValidator,
  dataNascimentoValidator,
  emailValidator,
  minimoMarcadosValidator,
  telefoneComDddValidator,
} from '#core/text/validators';
import { campoDeTexto } from '../campos';

/** A field of a step, with what the page needs to show it. */
export interface Campo {
  nome: string;
  rotulo: string;
  /** The `type` of its `custom-input`. */
  tipo: string;
  controle: FormControl<string>;
  dinheiro?: true;
  /** Opens a list of values. The member chooses one instead of typing. */
  escolher?: () => unknown;
}

export interface Etapa {
  nome: string;
  titulo: string;
  campos: readonly Campo[];
  form: FormGroup;
  primeiro?: boolean;
  ultimo?: boolean;
  /** Called with the step's value when the member completes the step. */
  aoConcluir?: (valor: Record<string, unknown>) => void;
}

export function campoComRotulo(
  nome: string,
  rotulo: string,
  tipo = 'text',
  ...regras: ValidatorFn[]
): Campo {
  return { nome, rotulo, tipo, controle: campoDeTexto(...regras) };
}

export function campoOpcional(
  nome: string,
  rotulo: string,
  tipo = 'text',
  ...regras: ValidatorFn[]
): Campo {
  const controle = new FormControl('', { nonNullable: true, validators: regras });
  return { nome, rotulo, tipo, controle };
}

/** A birth date or the date of an occurrence: it can't be in the future. */
export function campoDeDia(nome: string, rotulo: string): Campo {
  return campoComRotulo(nome, rotulo, 'data', dataNascimentoValidator);
}

export function dinheiro(nome: string, rotulo: string): Campo {
  return { ...campoComRotulo(nome, rotulo), dinheiro: true };
}

/** `outros` are controls that have no field in `campos`: the template shows them in its own way. */
export function etapa(
  nome: string,
  titulo: string,
  campos: readonly Campo[],
  { outros, ...marcas }: Partial<Etapa> & { outros?: FormGroup['controls'] } = {},
): Etapa {
  const controles = Object.fromEntries(campos.map((um) => [um.nome, um.controle]));
  return { nome, titulo, campos, form: new FormGroup({ ...controles, ...outros }), ...marcas };
}

export const email = () => campoComRotulo('emailSegurado', 'E-mail', 'email', emailValidator);

export const telefones = () => [
  campoOpcional('telefoneSegurado', 'Telefone', 'tel', telefoneComDddValidator),
  campoOpcional('celularSegurado', 'Celular', 'tel', telefoneComDddValidator),
];

export const permissaoDeSms = () => ({
  permitirEnvioSmsSegurado: new FormControl(true, { nonNullable: true }),
});

/** The controls for the policy and for each of its coverages. */
export const apoliceECoberturas = () => ({
  produto: new FormControl<unknown>(null, Validators.required),
  coberturas: new FormArray<FormControl<boolean>>([], minimoMarcadosValidator(1)),
});

export function endereco(
  outros: readonly Campo[],
  escolher: { estado?: () => unknown; cidade?: () => unknown } = {},
): Etapa {
  return etapa('endereco', 'Endereço da ocorrência', [
    campoComRotulo('cepOcorrencia', 'CEP', 'cep', cepValidator),
    ...outros,
    campoComRotulo('enderecoOcorrencia', 'Endereço'),
    campoComRotulo('numeroOcorrencia', 'Número'),
    campoOpcional('complementoOcorrencia', 'Complemento'),
    campoComRotulo('bairroOcorrencia', 'Bairro'),
    { ...campoComRotulo('estadoOcorrencia', 'Estado'), escolher: escolher.estado },
    { ...campoComRotulo('cidadeOcorrencia', 'Cidade'), escolher: escolher.cidade },
  ]);
}
