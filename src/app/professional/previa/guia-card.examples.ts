/*
 * Shows the card in its two states, once with the optional values filled in, so that the password
 * link appears too, and once as the loading placeholder.
 */
import { Component } from '@angular/core';

import { GuiaCardComponent } from './guia-card-component';

@Component({
  selector: 'guia-card-examples',
  imports: [GuiaCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <guia-card
      guia="70012345"
      validade="12/03/2026 14:30:00"
      titulo="Consulta"
      prestador="Clínica Vestra Consolação"
      paciente="Marcelo Antunes Rocha"
      valorGuia="186,50"
      senha="48213"
      avisoSenha="A senha vale para um atendimento."
    />
    <guia-card skeleton />
  `,
})
export default class GuiaCardExamples {}
