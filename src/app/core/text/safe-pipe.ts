import { Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeValue } from '@angular/platform-browser';

import { sanitizarHtml } from './sanitizar-html';

export type TipoSeguro = 'html' | 'style' | 'script' | 'url' | 'resourceUrl';

/**
 * Shows content from outside that Angular would remove: `[innerHTML]="texto | safe: 'html'"`. Scripts are taken
 * out first.
 */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value: string | null | undefined, type: TipoSeguro): SafeValue {
    const texto = value ?? '';
    switch (type) {
      case 'html':
        return this.sanitizer.bypassSecurityTrustHtml(sanitizarHtml(texto));
      case 'style':
        return this.sanitizer.bypassSecurityTrustStyle(texto);
      case 'script':
        return this.sanitizer.bypassSecurityTrustScript(texto);
      case 'url':
        return this.sanitizer.bypassSecurityTrustUrl(semScript(texto));
      case 'resourceUrl':
        return this.sanitizer.bypassSecurityTrustResourceUrl(semScript(texto));
      default:
        throw new Error(`Invalid safe type specified: ${String(type)}`);
    }
  }
}

/** When browsers read the scheme of a URL, they skip blanks and control characters. So skip them here too. */
function semScript(endereco: string): string {
  // eslint-disable-next-line no-control-regex
  const esquema = endereco.replace(/[\u0000-\u0020\u00a0]/g, '');
  return /^(java|vb)script:/i.test(esquema) ? 'about:blank' : endereco;
}
