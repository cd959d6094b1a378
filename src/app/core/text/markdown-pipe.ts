import { Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { marked } from 'marked';

import { sanitizarHtml } from './sanitizar-html';
import { type Texto, textoDe } from './texto';

/**
 * Formats markdown from outside: `[innerHTML]="texto | markdown"`. With "semLinks", links become plain text,
 * for rows that are a button or link as a whole.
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
