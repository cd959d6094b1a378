/*
 * Keeps small marks about notifications in storage: one for the bar, one for its icon, and a time
 * for each notification id. A write and its matching read share one key, and the reads hand back
 * the stored text or null, not a boolean.
 */
import { Service, inject } from '@angular/core';

import { horaDaNotificacao } from '#core/member/notificacao-store';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const CHAVE = 'NOTIFICATION_BAR_CHAVE';
/**
 * The id is appended, so the number 12 and the text '12' share one entry.
 */
const CHAVE_DATA_HORA = 'NOTIFICATION_BAR_DATA_HORA_CHAVE_';
const CHAVE_ICONE = 'ACESSO_ICON_NOTIFICATION_BAR_CHAVE';
const VISTO = 'jaAcessou';

/** What the member has seen of the notifications, on this phone. */
@Service()
export class NotificationBarService {
  private readonly armazenamento = inject(ArmazenamentoService);

  async acessou(): Promise<void> {
    await this.armazenamento.set(CHAVE, VISTO);
  }

  jaAcessou(): Promise<string | null> {
    return this.armazenamento.get(CHAVE);
  }

  async cadastrarDataHora(id: string | number): Promise<void> {
    await this.armazenamento.set(CHAVE_DATA_HORA + id, horaDaNotificacao());
  }

  jaCadastrouDataHora(id: string | number): Promise<string | null> {
    return this.armazenamento.get(CHAVE_DATA_HORA + id);
  }

  async acessouIconNotificationBar(): Promise<void> {
    await this.armazenamento.set(CHAVE_ICONE, VISTO);
  }

  jaAcessouIconNotificationBar(): Promise<string | null> {
    return this.armazenamento.get(CHAVE_ICONE);
  }
}
