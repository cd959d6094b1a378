import { type RelacaoSocial, UsuarioSocial } from './usuario-social';

const membro = (relacao: RelacaoSocial | null) =>
  new UsuarioSocial({
    id: 7,
    nome: 'Ana',
    midias: [{ tipo: 'cover' }, { tipo: 'profile', href: 'ana.jpg' }],
    relacao,
  });

describe('UsuarioSocial', () => {
  it.each([
    [null, 0],
    [{ status: 'Amigo' }, 1],
    [{ status: 'Solicitação Recebida' }, 2],
    [{ status: 'Solicitação Enviada' }, 4],
    [{ status: 'Pendente' }, 3],
  ])('shows the relation %j as %i', (relacao, status) => {
    const usuario = membro(relacao);
    usuario.setStatus(100);
    expect(usuario.statusRelacionamentoView).toBe(status);
    expect(usuario.midia?.['href']).toBe('ana.jpg');
  });

  it('names the relation as a resource that can be deleted', () => {
    const href = 'relacoes/3';
    expect(membro({ links: [{ href: 'x', rel: 'next' }] }).criaRelacionamento()).toBeUndefined();
    expect(membro({ links: [{ href, rel: '#relation' }] }).criaRelacionamento()).toEqual({
      recursoRelacao: href,
      links: [{ href, rel: 'self' }],
    });
  });
});
