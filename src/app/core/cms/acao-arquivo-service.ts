/*
 * Passes a section's external link to `ArchiveService`, with the section's name as file name;
 * without a link, nothing happens.
 */
import { Service, inject } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { ArchiveService } from './archive-service';

/** Opens the document of a section. */
@Service()
export class AcaoArquivoService {
  private readonly archiveService = inject(ArchiveService);

  onAcao({ nome, linkExterno }: Secao): void {
    if (linkExterno) void this.archiveService.downloadOpenFile(linkExterno, nome);
  }
}
