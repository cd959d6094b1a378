import { Service } from '@angular/core';

import { Store } from '#core/state/store';

export type EnderecoEmEdicao = Record<
  'cep' | 'estado' | 'cidade' | 'bairro' | 'logradouro' | 'numero' | 'complemento',
  string
>;

/** Carries the edited address from its own page back to the registration form. */
@Service()
export class DadosCadastraisDezeviZaudeEnderecoStore extends Store<{
  endereco: EnderecoEmEdicao | null;
}> {
  constructor() {
    super({ endereco: null });
  }

  setProp(key: 'endereco', value: EnderecoEmEdicao): void {
    this.setState({ [key]: value });
  }

  clear(): void {
    this.setState({ endereco: null });
  }
}
