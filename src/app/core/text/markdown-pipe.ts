import { Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { marked } from 'marked';

import { sanitizarHtml } from './sanitizar-html';
import { type Texto, textoDe } from './texto';

/**
 * Markdown from outside, formatted: `[innerHTML]="texto | markdown"`. With "semLinks" only the words
 * of links are left, for rows that are tapped as a whole.
 */
@Pipe({ name: 'markdown' })
export class MarkdownPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(texto: Texto, links?: 'semLinks'): SafeHtml {
    const html = marked.parse(textoDe(texto), { async: false, breaks: true });
    return this.sanitizer.bypassSecurityTrustHtml(
      sanitizarHtml(links ? html.replace(/<\/?a\b[^>]*>/gi, '') : html),
    );
  }
}
