import { TitleCasePipe as PalavrasEmTitulo } from '@angular/common';
import { Pipe, type PipeTransform } from '@angular/core';

const DEPOIS_DO_APOSTROFO = /(?<!\p{L})(\p{L}['’])(\p{L})/gu;

/** "MARINA D'ÁVILA" reads "Marina D'Ávila". */
@Pipe({ name: 'titlecase' })
export class TitleCasePipe implements PipeTransform {
  private readonly palavras = new PalavrasEmTitulo();

  transform(texto: string): string;
  transform(texto: string | null | undefined): string | null;
  transform(texto: string | null | undefined): string | null {
    const titulo = this.palavras.transform(texto);
    return (
      titulo?.replace(
        DEPOIS_DO_APOSTROFO,
        (_, antes: string, letra: string) => antes + letra.toUpperCase(),
      ) ?? null
    );
  }
}
