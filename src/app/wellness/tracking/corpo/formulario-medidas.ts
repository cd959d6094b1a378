import { FormControl, FormRecord, type ValidatorFn, Validators } from '@angular/forms';

import { type Medida, lerMedida } from '../../shared/gateway/modelos';
import { diaDeBusca } from '../shared/formatos';
import { numeroEntre } from '../shared/numero-entre';

const campo = (nome: string, label: string, unidade: string, min: number, max: number) => ({
  nome,
  label,
  unidade,
  min,
  max,
});

export const GRUPOS_DE_MEDIDAS = [
  {
    value: 'fisico',
    label: 'Físico',
    titulo: 'Valores gerais do corpo',
    campos: [
      campo('peso', 'Peso', 'kg', 28, 318),
      campo('circunferenciaCintura', 'Circunferência da cintura', 'cm', 75, 130),
      campo('percentualGordura', 'Percentual de gordura', '%', 0, 50),
    ],
  },
  {
    value: 'frequencia',
    label: 'Frequência',
    titulo: 'Frequência cardíaca & pressão sanguínea',
    campos: [
      campo('bpm', 'Frequência em repouso', 'bpm', 28, 143),
      campo('pressaoSistolica', 'Pressão sistólica', 'mmHg', 80, 210),
      campo('pressaoDiastolica', 'Pressão diastólica', 'mmHg', 50, 120),
    ],
  },
  {
    value: 'sangue',
    label: 'Sangue',
    titulo: 'Valores do sangue',
    campos: [
      campo('colesterolTotal', 'Colesterol total', 'mg/dL', 58.005, 696.06),
      campo('hdl', 'HDL - Colesterol bom', 'mg/dL', 7.734, 197.217),
      campo('ldl', 'LDL - Colesterol ruim', 'mg/dL', 19.335, 386.7),
      campo('triglicerideos', 'Triglicerídeos', 'mg/dL', 17.714, 3587.085),
      campo('glicose', 'Glicose', 'mg/dL', 72, 180),
    ],
  },
];

/** Zero stands for "not measured". */
const gorduraMinima: ValidatorFn = ({ value }) => {
  const percentual = lerMedida(value as Medida);
  return percentual > 0 && percentual < 5
    ? { customValidator: 'Percentual de gordura precisa ter no mínimo 5.' }
    : null;
};

/** A date for each group, today at first, and a field for each measure. */
export function criarFormularioMedidas() {
  const form = new FormRecord<FormControl<string | null>>({});
  for (const { value, campos } of GRUPOS_DE_MEDIDAS) {
    form.addControl(`data_${value}`, new FormControl(diaDeBusca(0), Validators.required));
    for (const { nome, min, max } of campos)
      form.addControl(nome, new FormControl('', numeroEntre(min, max)));
  }
  form.controls['percentualGordura'].addValidators(gorduraMinima);
  return form;
}
