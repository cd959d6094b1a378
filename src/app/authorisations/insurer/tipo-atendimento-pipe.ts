/*
 * Turns a service type code with underscores into title case, handling 'REMOCAO' apart because
 * changing case can't add its missing accents.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { StringUtils } from '#core/text/string-utils';

/** Shows "EXAME_AMBULATORIAL" as "Exame Ambulatorial". */
@Pipe({ name: 'tipoAtendimento' })
export class TipoAtendimentoPipe implements PipeTransform {
  transform(tipo: string | null | undefined): string {
    return tipo === 'REMOCAO'
      ? 'Remoção'
      : StringUtils.toTitleCase(StringUtils.semSublinhados(tipo));
  }
}
