/*
 * Shows the button by itself, as it takes no inputs.
 */
import { Component } from '@angular/core';

import { InstrucaoSenhaComponent } from './instrucao-senha-component';

@Component({
  selector: 'instrucao-senha-examples',
  imports: [InstrucaoSenhaComponent],
  template: `<instrucao-senha />`,
})
export default class InstrucaoSenhaExamples {}
