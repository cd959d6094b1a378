import type { AbstractControl } from '@angular/forms';

import { emFoco } from './em-foco';

type Valores<Nome extends string> = Partial<Record<Nome, unknown>>;

/**
 * Fills answers of the back end into a form. Fills only fields that are empty or were filled in by this class:
 * what the member has typed or chosen stays. A field that has the focus waits until the member leaves it.
 *
 *     private readonly preenchimento = new Preenchimento(() => this.form.controls);
 *
 *     this.preenchimento.esquecer();                      // another document is typed
 *     this.preenchimento.preencher({ nome, conselho });   // its answer
 */
export class Preenchimento<Nome extends string> {
  private readonly campos: () => Record<Nome, AbstractControl>;
  /** The values that this class has filled in, not the member. */
  private trazidos: Valores<Nome> = {};

  constructor(campos: () => Record<Nome, AbstractControl>) {
    this.campos = campos;
  }

  /** Call this with the values on record that the form begins with. */
  registrar(valores: Valores<Nome>): void {
    this.trazidos = { ...valores };
  }

  /**
   * Empties the fields that were filled in, unless the member has changed them. For when the number that they
   * belong to changes.
   */
  esquecer(): void {
    for (const [nome, valor] of Object.entries(this.trazidos)) {
      // The values on record may include some that the form has no field for.
      const campo = this.campos()[nome as Nome] as AbstractControl | undefined;
      if (valor && campo?.value === valor) campo.setValue('');
    }
    this.trazidos = {};
  }

  /** With `impor` the values also replace what the member has typed. */
  preencher(achado: Valores<Nome>, impor = false): void {
    for (const [nome, valor] of Object.entries(achado)) {
      if (valor && nome in this.campos()) this.escrever(nome as Nome, valor, impor, this.trazidos);
    }
  }

  private escrever(nome: Nome, valor: unknown, impor: boolean, trazidos: Valores<Nome>): void {
    const campo = this.campos()[nome];
    const livre = impor || !campo.value || [trazidos[nome], valor].includes(campo.value);
    // Stop if `esquecer` was called while the member was in the field: another answer will follow.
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
