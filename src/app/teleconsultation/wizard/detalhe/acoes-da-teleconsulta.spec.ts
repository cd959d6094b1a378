/*
 * Checks which actions nine pairs of consultation and rules allow. The actions are compared as one
 * joined string, so a wrong order fails too.
 */
import { acoesDaTeleconsulta } from './acoes-da-teleconsulta';

it.each([
  [{ situacao: '0' }, {}, 'reagendar confirmar cancelar'],
  [{ situacao: 'a' }, {}, 'renovar reagendar cancelar'],
  [{ situacao: '996' }, { online: false }, 'reagendar cancelar'],
  [{ situacao: '999', tipoDescricao: 'Imediato' }, {}, 'questionario cancelar'],
  [{ situacao: '6' }, {}, 'reagendar iniciar cancelar'],
  [{ situacao: '6' }, { integracaoSimples: true }, 'cancelar'],
  [{ situacao: '5', tipo: 'NaoPresencial' }, { integracaoSimples: true }, 'iniciar'],
  [{ situacao: '997', direcionarAtendimentoExterno: true }, {}, 'externo'],
  [{ situacao: '2' }, {}, ''],
])('%j under %j allows "%s"', (atendimento, regras, acoes) => {
  // Each case names only the rules it changes; they are spread last to replace these defaults.
  const todas = {
    online: true,
    integracaoSimples: false,
    habilitarReagendarAtendimento: true,
    ...regras,
  };
  expect(acoesDaTeleconsulta(atendimento, todas).join(' ')).toBe(acoes);
});
