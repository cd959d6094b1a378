import { ErroDispositivo, type MotivoErro } from './erro-dispositivo';

describe('ErroDispositivo', () => {
  it.each<[unknown, MotivoErro]>([
    [
      { code: 'UNIMPLEMENTED', message: '"Keyboard" plugin is not implemented on web' },
      'indisponivel',
    ],
    [new Error('Share canceled'), 'cancelado'],
    [new Error("Can't share while sharing is in progress"), 'cancelado'],
    [new DOMException('The user aborted a request.', 'AbortError'), 'cancelado'],
    [new DOMException('An earlier share has not yet completed.', 'InvalidStateError'), 'cancelado'],
    [{ code: 'OS-PLUG-GLOC-0003', message: 'Location permission request was denied.' }, 'recusado'],
    [new DOMException('Permission dismissed', 'NotAllowedError'), 'recusado'],
    ['disk full', 'falha'],
    [undefined, 'falha'],
  ])('tells from %o that it is %s', (erro, motivo) => {
    expect(ErroDispositivo.de(erro)).toMatchObject({ motivo });
  });
});
