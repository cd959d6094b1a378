import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';

import { oQueMudou } from '#core/http/sobre-o-atual';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { formatarDia, hoje, lerDia } from '#core/text/dia';
import { Atividade, lerMedida } from '../../shared/gateway/modelos';
import { segundosParaHora } from '../shared/formatos';
import { numeroEntre } from '../shared/numero-entre';

/** The form field holds a time of day as the time since the beginning of 1970 (UTC). */
function horaDoCampo(momento: Dayjs): Dayjs {
  return dayjs((momento.hour() * 60 + momento.minute()) * 60_000);
}

/** Refuses a time later today: the activity can't have begun yet. */
const ateAgora: ValidatorFn = ({ value, parent }) => {
  const eHoje = lerDia(parent?.get('data_atividade')?.value as string) === hoje();
  return eHoje && value && (value as Dayjs).isAfter(horaDoCampo(dayjs()))
    ? { customValidator: 'Informe um horário até agora' }
    : null;
};

export function criarFormularioAtividade() {
  const form = new FormGroup({
    comentario: new FormControl('', Validators.maxLength(10_000)),
    data_atividade: new FormControl(formatarDia(hoje()), Validators.required),
    hora: new FormControl<Dayjs | null>(horaDoCampo(dayjs()), [Validators.required, ateAgora]),
    /** Minutes. */
    duracao: new FormControl<number | null>(null, Validators.required),
    /** Kilometres, as typed. */
    distancia: new FormControl('', numeroEntre(0, 1000)),
    /** Metres. */
    subida: new FormControl('', numeroEntre(0, 10_000)),
    frequencia_cardiaca: new FormControl('', numeroEntre(40, 195)),
  });
  const { data_atividade, hora } = form.controls;
  data_atividade.valueChanges.subscribe(() => hora.updateValueAndValidity());
  return form;
}

type Valores = ReturnType<ReturnType<typeof criarFormularioAtividade>['getRawValue']>;

export function valoresDaAtividade(atividade: Atividade): Valores {
  const km = (metros?: number) => (metros ? String(metros / 1000).replace('.', ',') : '');
  return {
    comentario: atividade.comentario ?? '',
    data_atividade: formatarDia(atividade.dataAtividade),
    hora: atividade.horarioAtividade
      ? horaDoCampo(lerData(atividade.horarioAtividade, 'HH:mm:ss'))
      : null,
    duracao: Math.trunc((atividade.duracaoAtividade ?? 0) / 60),
    distancia: km(atividade.distancia),
    subida: String(atividade.subida || '').replace('.', ','),
    frequencia_cardiaca: String(atividade.mediaFrequenciaCardiaca || ''),
  };
}

/** What was left empty goes as null, which also clears a stored value. */
export function camposDaAtividade(valores: Valores): object {
  const metros = (km: string | null) => Math.round(lerMedida(km) * 1000) || null;
  return {
    comentario: valores.comentario,
    dataAtividade: lerDia(valores.data_atividade),
    horarioAtividade: `${segundosParaHora(valores.hora?.unix())}:00`,
    duracaoAtividade: (valores.duracao ?? 0) * 60,
    distancia: metros(valores.distancia),
    subida: Math.round(lerMedida(valores.subida, 10_000)) || null,
    mediaFrequenciaCardiaca: Math.round(lerMedida(valores.frequencia_cardiaca)) || null,
  };
}

/**
 * Only the values that the member has changed replace the stored ones: the form fields don't hold the seconds.
 */
export function atividadeAlterada(atividade: Atividade, valores: Valores): Atividade {
  const mostrados = camposDaAtividade(valoresDaAtividade(atividade));
  return {
    ...atividade,
    dataAtividade: lerDia(valores.data_atividade) ?? undefined,
    ...oQueMudou(camposDaAtividade(valores), mostrados),
  };
}
