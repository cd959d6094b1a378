import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'carteira' })
export class CarteiraPipe implements PipeTransform {
  transform(numero: string | number | null | undefined): string {
    const texto = String(numero || '');
    return (
      texto && [[0, 1], [1, 4], [4, 16], [16]].map(([de, ate]) => texto.slice(de, ate)).join(' ')
    );
  }
}
