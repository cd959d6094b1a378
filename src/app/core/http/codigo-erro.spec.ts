/*
 * Pins the exact text of the error codes for some products, features and statuses.
 */
import { CodigoErro, FuncionalidadeCodigoErro, ProdutoCodigoErro } from './codigo-erro';

// Status 406 has no entry in `codigos` and undefined is no number, so both end in `0000`.
it.each([
  [ProdutoCodigoErro.saude, FuncionalidadeCodigoErro.gestaoPermissao, 404, '[OA.S.4.1004]'],
  [
    ProdutoCodigoErro.previdencia,
    FuncionalidadeCodigoErro.resgatePrevidencia,
    503,
    '[OA.P.7.2004]',
  ],
  [ProdutoCodigoErro.saude, FuncionalidadeCodigoErro.autorizacao, 406, '[OA.S.5.0000]'],
  [ProdutoCodigoErro.vida, FuncionalidadeCodigoErro.biometria, undefined, '[OA.V.6.0000]'],
])('names product %s, feature %i and status %s', (produto, funcionalidade, status, codigo) => {
  expect(CodigoErro.getMessage(produto, funcionalidade, status)).toBe(codigo);
});
