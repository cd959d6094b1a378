/*
 * Holds the fixed texts, icons, CMS keys and log names for each insurer line, so that the pages
 * and the notice service can look them up by line instead of branching. `as const` keeps the exact
 * values as types, and the keys become the type of a line.
 */
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidadeSecaoDezeviZaudeEnum } from '#core/models/tipo-funcionalidade-secao-dezevi-zaude-enum';
import { TipoFuncionalidadeSecaoOdontoEnum } from '#core/models/tipo-funcionalidade-secao-odonto-enum';
import { TipoFuncionalidadeSecaoVidaEnum } from '#core/models/tipo-funcionalidade-secao-vida-enum';

/** What is different on the card pages of the insurer's lines. */
export const LINHAS_DE_CARTAO = {
  saude: {
    titulo: 'Saúde',
    emblema: 'fa-heart-pulse',
    pagina: 'saude-seguradora-carteira',
    area: AreaInternaApp.SEGURO_SAUDE,
    secao: TipoFuncionalidadeSecaoDezeviZaudeEnum.CartaoVirtual,
    avisos: 'cartaoVirtualSaude',
    evento: 'compartilhar_carteira_S_',
    mensagem: 'Este é o meu cartão virtual de saúde da',
  },
  odonto: {
    titulo: 'Odonto',
    emblema: 'fa-tooth',
    pagina: 'odonto-carteira',
    area: AreaInternaApp.ODONTO,
    secao: TipoFuncionalidadeSecaoOdontoEnum.CartaoVirtual,
    avisos: 'cartaoVirtualOdonto',
    evento: 'compartilhar_carteira_O_',
    mensagem: 'Este é o meu cartão virtual de odonto da',
  },
  vida: {
    titulo: 'Vida',
    emblema: 'fa-hand-holding-heart',
    pagina: 'vida-carteira',
    area: AreaInternaApp.VIDA,
    secao: TipoFuncionalidadeSecaoVidaEnum.CartaoVirtual,
    avisos: 'cartaoVirtualVida',
    evento: 'compartilhar_carteira_O_',
    mensagem: 'Este é o meu cartão virtual do Vida da',
  },
} as const;

/**
 * A new key here also needs a method of the same name in `FacesDoCartaoService`, because the card
 * page calls it by that name.
 */
export type LinhaDeCartao = keyof typeof LINHAS_DE_CARTAO;
