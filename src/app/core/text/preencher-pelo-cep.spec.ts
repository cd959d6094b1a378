import { FormControl } from '@angular/forms';

import { type EnderecoTrazido, preencherPeloCep } from './preencher-pelo-cep';

const registro = { cep: '01304-001', rua: 'Rua Augusta', numero: '1200', cidade: 'São Paulo' };
const aldeia = { cep: '35460000', rua: undefined, numero: undefined, cidade: 'Brumadinho' };
const praia = { cep: '22010000', rua: 'Avenida Atlântica', numero: undefined, cidade: 'Rio' };

it.each([
  ["a town's one postcode", {}, [aldeia], ['', '', 'Brumadinho']],
  ['another street', {}, [praia], ['Avenida Atlântica', '', 'Rio']],
  ['a town after another street', {}, [praia, aldeia], ['', '', 'Brumadinho']],
  ['what was typed', { rua: 'Rua A', numero: '7' }, [aldeia], ['Rua A', '7', 'Brumadinho']],
  [
    'the same postcode',
    {},
    [{ ...aldeia, cep: '01304001', cidade: 'São Paulo' }],
    ['Rua Augusta', '1200', 'São Paulo'],
  ],
])('fills an address in for %s', (_, digitado, achados, resultado) => {
  const valores = { ...registro, ...digitado };
  const campos = {
    cep: new FormControl(''),
    rua: new FormControl(valores.rua),
    numero: new FormControl(valores.numero),
    cidade: new FormControl(valores.cidade),
  };
  let trazido: EnderecoTrazido = registro;
  for (const achado of achados) trazido = preencherPeloCep(campos, achado, trazido);
  expect([campos.rua, campos.numero, campos.cidade].map(({ value }) => value)).toEqual(resultado);
});
