import { Pipe, type PipeTransform } from '@angular/core';

import { type Texto, textoDe } from './texto';

const SAUDE = /(.)(...)(....)(.{8})(.)/;

/** The number of a member card or policy in the groups of its product. */
@Pipe({ name: 'numerocartao' })
export class NumeroCartaoPipe implements PipeTransform {
  transform(valor: Texto, produto?: string | null): string {
    let numero = textoDe(valor);
    if (!numero) return '';
    if (produto === 'saude') numero = numero.padStart(17, '0');
    if (numero.length !== 17) return numero;
    switch (produto) {
      case 'odonto':
        return numero.replace(/(...)(.{7})(.{6})(.)/, '$1 $2 $3 $4');
      case 'vida':
        return numero.replace(/(....)(....)(....)(.{5})/, '$1 $2 $3 $4');
      case 'singular':
        return numero.replace(/(.)(...)(.{12})(.)/, '$1 $2 $3 $4');
      default:
        return numero.replace(SAUDE, '$1 $2 $3 $4-$5');
    }
  }
}
