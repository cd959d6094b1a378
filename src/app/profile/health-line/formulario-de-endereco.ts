import { FormGroup } from '@angular/forms';

import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import { camposDeEndereco } from '../addresses/campos-de-endereco-component';
import { campo } from '../shared/regras';
import type { EnderecoEmEdicao } from './dados-cadastrais-dezevi-zaude-endereco-store';

export function formularioDeEndereco() {
  return new FormGroup({ ...camposDeEndereco(), complemento: campo() });
}

/** The address on two lines. Missing parts are left out. */
export function resumirEndereco({
  logradouro,
  numero,
  complemento,
  bairro,
  cidade,
  estado,
}: Partial<Record<keyof EnderecoEmEdicao, string | null>>): string {
  return juntar(
    '\n',
    juntar(', ', StringUtils.toTitleCase(logradouro), numero, complemento),
    juntar(
      ', ',
      StringUtils.toTitleCase(bairro),
      juntar(' - ', StringUtils.toTitleCase(cidade), estado),
    ),
  );
}
