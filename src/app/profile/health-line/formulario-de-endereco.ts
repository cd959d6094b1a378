import { FormGroup } from '@angular/forms';

import { juntar } from '#core/text/juntar';
import { camposDeEndereco } from '../addresses/campos-de-endereco-component';
import { campo } from '../shared/regras';
import { emTitulo } from '../shared/textos';
import type { EnderecoEmEdicao } from './dados-cadastrais-dezevi-zaude-endereco-store';

export function formularioDeEndereco() {
  return new FormGroup({ ...camposDeEndereco(), complemento: campo() });
}

/** In two lines, of the parts that there are. */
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
    juntar(', ', emTitulo(logradouro), numero, complemento),
    juntar(', ', emTitulo(bairro), juntar(' - ', emTitulo(cidade), estado)),
  );
}
