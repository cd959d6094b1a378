import type { AbstractControl } from '@angular/forms';

import { emFoco } from './em-foco';

type Valores<Nome extends string> = Partial<Record<Nome, unknown>>;

/**
 * How answers fill in a form: only what is empty, or was filled in this way. What the member has typed or
 * chosen stands, and nothing is written into the field that they are in.
 *
 *     private readonly preenchimento = new Preenchimento(() => this.form.controls);
 *
 *     this.preenchimento.esquecer();                      // another document is typed
 *     this.preenchimento.preencher({ nome, conselho });   // its answer
 */
export class Preenchimento<Nome extends string> {
  private readonly campos: () => Record<Nome, AbstractControl>;
  /** What the form holds without the member having typed it. */
  private trazidos: Valores<Nome> = {};

  constructor(campos: () => Record<Nome, AbstractControl>) {
    this.campos = campos;
  }

  /** What the form begins with, as it is on record. */
  registrar(valores: Valores<Nome>): void {
    this.trazidos = { ...valores };
  }

  /** What was brought belongs to something that no longer holds, and goes. */
  esquecer(): void {
    for (const [nome, valor] of Object.entries(this.trazidos)) {
      // A record holds more than the form.
      const campo = this.campos()[nome as Nome] as AbstractControl | undefined;
      if (valor && campo?.value === valor) campo.setValue('');
    }
    this.trazidos = {};
  }

  /** With `impor` it also takes the place of what was typed, once the member has left the field. */
  preencher(achado: Valores<Nome>, impor = false): void {
    for (const [nome, valor] of Object.entries(achado)) {
      if (valor && nome in this.campos()) this.escrever(nome as Nome, valor, impor, this.trazidos);
    }
  }

  private escrever(nome: Nome, valor: unknown, impor: boolean, trazidos: Valores<Nome>): void {
    const campo = this.campos()[nome];
    const livre = impor || !campo.value || [trazidos[nome], valor].includes(campo.value);
    // Another answer may be due by the time that the member leaves the field.
    if (!livre || trazidos !== this.trazidos) return;
    const foco = emFoco(campo);
    if (foco) {
      const depois = () => this.escrever(nome, valor, impor, trazidos);
      foco.addEventListener('blur', depois, { once: true });
      return;
    }
    trazidos[nome] = valor;
    if (campo.value !== valor) campo.setValue(valor);
  }
}
