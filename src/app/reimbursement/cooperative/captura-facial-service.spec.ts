import { enderecoDaCaptura, enderecoDoWebhook } from './captura-facial-service';

describe('the address of the face capture', () => {
  it('carries any name without letting it change another field', () => {
    const endereco = enderecoDaCaptura(
      { cpf: '1', nome: 'Ana Lúcia &url=x', nomeSocial: '' },
      '0865',
      '7',
    );
    const { searchParams } = new URL(endereco, document.baseURI);
    expect(searchParams.get('nome')).toBe('Ana Lúcia &url=x');
    expect(searchParams.get('nomeOperador')).toBe('Ana_Lúcia_&url=x');
    expect(endereco.endsWith(`&url=${enderecoDoWebhook()}`)).toBe(true);
    expect(searchParams.getAll('url')).toHaveLength(1);
  });
});
