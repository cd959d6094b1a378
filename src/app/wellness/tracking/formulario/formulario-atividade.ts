import { FormControl, FormGroup, Validators } from '@angular/forms';

import { type Dayjs, dayjs, lerData } from '../../../core/text/dayjs';
import { formatarDia, hoje, lerDia } from '../../../core/text/dia';
import { Atividade, lerMedida } from '../../shared/gateway/modelos';
import { numeroEntre } from '../comum/numero-entre';

export function criarFormularioAtividade() {
  return new FormGroup({
    comentario: new FormControl('', Validators.maxLength(10_000)),
    data_atividade: new FormControl(formatarDia(hoje()), Validators.required),
    hora: new FormControl<Dayjs | null>(dayjs(), Validators.required),
    /** Minutes. */
    duracao: new FormControl<number | null>(null, Validators.required),
    /** Kilometres, as typed. */
    distancia: new FormControl('', numeroEntre(0, 1000)),
    subida: new FormControl('', numeroEntre(0, 1000)),
    frequencia_cardiaca: new FormControl('', numeroEntre(40, 195)),
  });
}

type Valores = ReturnType<ReturnType<typeof criarFormularioAtividade>['getRawValue']>;

export function valoresDaAtividade(atividade: Atividade): Valores {
  const km = (metros?: number) => (metros ? String(metros / 1000).replace('.', ',') : '');
  return {
    comentario: atividade.comentario ?? '',
    data_atividade: formatarDia(atividade.dataAtividade),
    hora: lerData(atividade.horarioAtividade, 'HH:mm:ss'),
    duracao: Math.trunc((atividade.duracaoAtividade ?? 0) / 60),
    distancia: km(atividade.distancia),
    subida: km(atividade.subida),
    frequencia_cardiaca: String(atividade.mediaFrequenciaCardiaca || ''),
  };
}

/** What was left empty goes as null, which also clears a stored value. */
export function camposDaAtividade(valores: Valores): object {
  const metros = (km: string | null) => Math.round(lerMedida(km) * 1000) || null;
  return {
    comentario: valores.comentario,
    dataAtividade: lerDia(valores.data_atividade),
    horarioAtividade: valores.hora?.format('HH:mm:00'),
    duracaoAtividade: (valores.duracao ?? 0) * 60,
    distancia: metros(valores.distancia),
    subida: metros(valores.subida),
    mediaFrequenciaCardiaca: Math.round(lerMedida(valores.frequencia_cardiaca)) || null,
  };
}
