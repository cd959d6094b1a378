import { DestroyRef, computed, inject, signal } from '@angular/core';

const ESPERA = 60;

/**
 * The seconds until a code may be sent again. It goes by the clock: timers stand still while the member looks
 * for the code in another app.
 */
export class ContagemDeReenvio {
  readonly reenvioSegundos = signal(ESPERA);
  readonly habilitarReenvio = computed(() => this.reenvioSegundos() === 0);
  readonly texto = computed(() => {
    const segundos = this.reenvioSegundos();
    return `${Math.floor(segundos / 60)}:${String(segundos % 60).padStart(2, '0')}`;
  });

  private fim = 0;
  private intervalo?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.intervalo));
    this.recomecar();
  }

  recomecar(): void {
    this.fim = Date.now() + ESPERA * 1000;
    this.reenvioSegundos.set(ESPERA);
    clearInterval(this.intervalo);
    this.intervalo = setInterval(() => this.contar(), 1000);
  }

  private contar(): void {
    const restam = Math.max(0, Math.round((this.fim - Date.now()) / 1000));
    this.reenvioSegundos.set(restam);
    if (!restam) clearInterval(this.intervalo);
  }
}
