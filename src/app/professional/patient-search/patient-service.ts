/*
 * Looks up a patient by number in a fixed map and returns the result as an observable, so callers
 * can treat it like a request.
 */
import { Service } from '@angular/core';
import { type Observable, of } from 'rxjs';

export interface Patient {
  id: string;
  name: string;
  status: string;
  type: string;
  isElegible: boolean;
  dependets?: Patient[];
}

/**
 * The id also sets the type: 0 is the holder, any other number a dependant.
 */
function paciente(id: number, name: string, isElegible: boolean, dependets?: Patient[]): Patient {
  return {
    id: String(id),
    name,
    status: isElegible ? 'Elegível' : 'Inelegível',
    type: id ? 'Dependente' : 'Titular',
    isElegible,
    dependets,
  };
}

const EXEMPLOS = new Map([
  [
    '98765432190',
    paciente(0, 'Helena Duarte', true, [
      paciente(1, 'Caio Duarte', false),
      paciente(2, 'Lia Duarte', true),
    ]),
  ],
  ['12345678909', paciente(0, 'Renato Vilela', false, [paciente(1, 'Davi Vilela', false)])],
]);

/** Answers from two sample patients: the back end has no such lookup. */
@Service()
export class PatientService {
  /**
   * The key must be bare digits, without a mask. An unknown number emits undefined and is not an
   * error.
   */
  getPatient(identificador: string): Observable<Patient | undefined> {
    return of(EXEMPLOS.get(identificador));
  }
}
