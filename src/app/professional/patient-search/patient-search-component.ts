/*
 * Searches for a patient while the number is being typed, without a button. The text is reduced to
 * digits, and a complete number is sent to PatientService; the answer sets patientGto and
 * searchError together, so a failed search also removes the patient shown before.
 */
import { UpperCasePipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { debounceTime, distinctUntilChanged, filter, map, switchMap, tap } from 'rxjs';

import { digitos } from '#core/text/digitos';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { mascarar } from '#ui/controls/mascara/mascara';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { type Patient, PatientService } from './patient-service';

const mascaraCpf = '999.999.999-99';
const mascaraCarteirinha = '9 999 999999999999 9';

@Component({
  selector: 'app-patient-search',
  imports: [AvisoDeFalhaComponent, CustomInputComponent, ReactiveFormsModule, UpperCasePipe],
  templateUrl: './patient-search-component.html',
  host: { class: 'ui-section' },
})
export class PatientSearchComponent {
  private readonly patientService = inject(PatientService);

  protected readonly identity = new FormControl('', { nonNullable: true });
  /**
   * The mask follows the number of digits: up to 11 it is the CPF mask, and the twelfth digit
   * switches to the longer one, which holds 1 + 3 + 12 + 1 = 17.
   */
  protected readonly mascara = (texto: string) =>
    mascarar(texto, digitos(texto).length > 11 ? mascaraCarteirinha : mascaraCpf);
  protected readonly patientGto = signal<Patient | undefined>(undefined);
  protected readonly searchError = signal(false);

  constructor() {
    // Lengths 11 and 17 are complete numbers. Length 0 is let through so that emptying the field
    // clears the error, and filter(Boolean) then stops it before the search. switchMap drops an
    // older answer when a newer number follows.
    this.identity.valueChanges
      .pipe(
        map((texto) => digitos(texto)),
        filter(({ length }) => [0, 11, 17].includes(length)),
        debounceTime(500),
        distinctUntilChanged(),
        tap(() => this.searchError.set(false)),
        filter(Boolean),
        switchMap((numero) => this.patientService.getPatient(numero)),
        takeUntilDestroyed(),
      )
      .subscribe((paciente) => {
        this.patientGto.set(paciente);
        this.searchError.set(!paciente);
        // Without emitEvent: false, this reset would run through the pipe above again.
        if (paciente) this.identity.setValue('', { emitEvent: false });
      });
  }
}
