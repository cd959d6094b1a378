/*
 * Renders the virtual card component four times: with health, dental and life data together under
 * `newLayout`, with life policies alone, while loading, and after an error. The data are constant
 * fields that the template binds, and the last two states get no lists at all.
 */
import { Component } from '@angular/core';

import type { ApoliceCartaoVirtual, FamiliaOdonto, SeguradoSaude } from './cartoes-virtuais';
import { OrbelHomeCartaoVirtualComponent } from './orbel-home-cartao-virtual-component';

/**
 * The health entry takes just the name and sets its own `tipo`, while the dental entry spreads the
 * whole object, so a change here shows in both.
 */
const maria = { nome: 'MARIA APARECIDA DOS SANTOS ALBUQUERQUE FIGUEIREDO', tipo: 'Titular' };

@Component({
  selector: 'orbel-home-cartao-virtual-examples',
  imports: [OrbelHomeCartaoVirtualComponent],
  host: { class: 'ui-stack' },
  template: `
    <orbel-home-cartao-virtual
      newLayout
      [seguradosSaude]="saude"
      [seguradosOdonto]="odonto"
      [apolicesVida]="vida"
    />
    <orbel-home-cartao-virtual [apolicesVida]="vida" />
    <orbel-home-cartao-virtual isLoading />
    <orbel-home-cartao-virtual hasError />
  `,
})
export default class OrbelHomeCartaoVirtualExamples {
  protected readonly saude: SeguradoSaude[] = [
    {
      segurado: {
        codigo: '8650001234567890',
        tipo: 'TITULAR',
        nomePlano: 'PLANO NACIONAL APARTAMENTO',
        pessoa: { cpf: '1', nome: maria.nome },
      },
    },
  ];
  protected readonly odonto: FamiliaOdonto[] = [
    { titular: { ...maria, numero: '03120007730021000', cpf: '1' } },
  ];
  protected readonly vida: ApoliceCartaoVirtual[] = [
    {
      numeroApolice: '93120045',
      nomeProduto: 'Vida Individual Mais',
      numeroProposta: '1',
      numeroCertificado: '2',
    },
  ];
}
