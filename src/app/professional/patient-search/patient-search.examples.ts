/*
 * Renders the patient search alone, without inputs, as an example to try out.
 */
import { Component } from '@angular/core';

import { PatientSearchComponent } from './patient-search-component';

@Component({
  selector: 'patient-search-examples',
  imports: [PatientSearchComponent],
  template: '<app-patient-search />',
})
export default class PatientSearchExamples {}
