/*
 * Checks the shared health text from the card number to the final string: pessoaDoPlano picks the
 * person out of the family, and modelToText writes the text.
 */
import type { CarteiraSaudeSeguradora } from '../../lines/health/familia-saude';
import { pessoaDoPlano } from './pessoa-do-plano';
import { planoDeSaude } from './saude-seguradora-detalhes/plano-de-saude';

/**
 * One waiting period has a date, so the others show the 'Sem Carência' fallback.
 */
const listaPlano = { plano: [{ nome: 'Nacional', dataCarenciaPartoTermo: '2027-03-05T00:00:00' }] };
const titular = { numero: '1', nome: 'Ana', tipo: 'Titular', situacao: 'Excluído', listaPlano };
const familias = [{ titular, dependentes: [{ numero: '2', nome: 'Bia', listaPlano }] }];
/**
 * pessoaDoPlano can return null; falling back to `titular` gives modelToText a card in every case.
 */
const texto = (numero: string) =>
  planoDeSaude.modelToText(pessoaDoPlano<CarteiraSaudeSeguradora>(familias, numero) ?? titular);

// The excerpts include their line breaks, so the order and nesting of neighbouring lines are
// checked as well.
it("shares a holder's plan with the dependants and everybody's waiting periods", () => {
  for (const trecho of [
    '\n> Dados do titular\n> > Nome: Ana\n> > Nº do cartão: 1\n> > Situação: Excluído\n',
    '> > Cartão nacional de saúde (CNS): --\n> > Plano: Nacional\n',
    '> Carências e CPT\n> > Titular: Ana\n> > > Cobertura Parcial Temporária: Sem Carência\n',
    '> > > Parto a Termo: 05/03/2027\n> > > Internações Clínicas: Sem Carência\n\n> > Dependente: Bia',
  ]) {
    expect(texto('1')).toContain(trecho);
  }
});

it("never takes the name of a dependant from the holder's company", () => {
  // The dependant's name is empty on purpose: the company is inherited, the name must stay ''.
  const daEmpresa = [
    { titular: { ...titular, nomeEmpresa: 'Padaria' }, dependentes: [{ numero: '2', nome: '' }] },
  ];
  expect(pessoaDoPlano(daEmpresa, '2')).toMatchObject({ nome: '', nomeEmpresa: 'Padaria' });
});

it("shares nothing of the family with a dependant's plan", () => {
  // `[^]*` also matches line breaks, which a plain dot would not.
  expect(texto('2')).toMatch(/> Dados do beneficiário\n> > Nome: Bia[^]*> > Beneficiário: Bia/);
  expect(texto('2')).not.toMatch(/Ana|undefined/);
});
