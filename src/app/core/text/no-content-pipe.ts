import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'noContent' })
export class NoContentPipe implements PipeTransform {
  transform<T>(valor: T, semValor = '--'): T | string {
    return String(valor ?? '').trim() ? valor : semValor;
  }
}
