/*
 * Builds the path of an SVG from a folder, a name and a size, such as "root/foto-large.svg" for
 * "foto" in "lg".
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { environment } from '#core/config/environment';

const TAMANHOS = { lg: 'large', md: 'medium', sm: 'small' };

/** The path of an illustration in the colours of this build's look, or of `theme`. */
@Pipe({ name: 'illustrationSymbol' })
export class IllustrationSymbolPipe implements PipeTransform {
  transform(
    nome: string | null | undefined,
    tamanho: keyof typeof TAMANHOS = 'md',
    theme?: string,
  ): string {
    // An empty `theme` also falls back to the folder of the build.
    const pasta = theme || (environment.theme === 'dezeviz' ? 'dezeviz' : 'root');
    // An unknown folder is only logged, and its path is still returned.
    if (!['root', 'dezeviz', 'faculdadevestra'].includes(pasta)) {
      console.error(`Illustration Symbol Pipe - Illustration theme '${pasta}' not found`);
    }
    return `/assets/svgs/illustration-symbols/${pasta}/${nome ?? ''}-${TAMANHOS[tamanho]}.svg`;
  }
}
