import { Service, inject } from '@angular/core';

import { dayjs } from '#core/text/dayjs';
import { firstValueFrom } from 'rxjs';

import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { md5 } from '#core/text/md5';
import { TokensDoCartaoService } from './tokens-do-cartao-service';

type Valor = string | null | undefined;

const BLOCO_MD5 = /\[MD5\](.*?)\[\/MD5\]/s;

/**
 * Fills the placeholders in links of the back end, such as "[CPF]". By these values partners know the member.
 */
@Service()
export class PreencherLinkService {
  private readonly authService = inject(AuthService);
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);
  private readonly tokens = inject(TokensDoCartaoService);

  private readonly valores: Record<string, () => Valor | Promise<Valor>> = {
    NOME_USUARIO: () => this.usuario?.nome,
    EMAIL: () => this.usuario?.email,
    TELEFONE: () => this.usuario?.telefone,
    CRM: () => this.usuario?.crm,
    MATRICULA: () => this.usuario?.matricula,
    TOKEN_USUARIO: () => this.refreshTokenService.tokenValido(),
    TOKEN_SINGULAR: () => firstValueFrom(this.tokens.gerarTokenSingular()),
    NOME_BENEFICIARIO: () => this.beneficiario.nome,
    BENEFICIARIO: () => this.beneficiario.numeroCarteira,
    CPF: () => this.beneficiario.cpf,
    TOKEN_CARTEIRA: () => {
      const { numeroCarteira } = this.beneficiario;
      return numeroCarteira ? firstValueFrom(this.tokens.gerarToken(numeroCarteira)) : null;
    },
    DATA: () => dayjs().format('YYYYMMDD'),
    HORA: () => dayjs().format('HHmm'),
    DATAHORA: () => dayjs().format('YYYY-MM-DDTHH:mm:ssZ'),
    GEOLOCALIZACAO: async () => {
      const ponto = await this.geoLocalizacaoService.obterCoordenadaAtual();
      return ponto && `@${ponto.latitude},${ponto.longitude}`;
    },
  };

  /**
   * The link with the first occurrence of each placeholder filled in. A placeholder without a value stays as it
   * is.
   */
  async preencher(link: string): Promise<string> {
    const nomes = Object.keys(this.valores).filter((nome) => link.includes(`[${nome}]`));
    const valores = await Promise.all(nomes.map((nome) => this.obter(nome)));
    // Hash the text as the back end has it, before any placeholder in it is filled.
    const resumido = link.replace(BLOCO_MD5, (_, texto: string) => md5(texto));
    return nomes.reduce((preenchido, nome, indice) => {
      const valor = valores[indice];
      return valor ? preenchido.replace(`[${nome}]`, () => encodeURIComponent(valor)) : preenchido;
    }, resumido);
  }

  /** Without a card, the placeholders for its number and its token are not filled. */
  temCartao(): boolean {
    return !!this.beneficiario.numeroCarteira;
  }

  private async obter(nome: string): Promise<Valor> {
    try {
      return await this.valores[nome]();
    } catch (erro) {
      console.warn(`Erro ao invocar função que lida com o parâmetro: ${nome}`, erro);
      return null;
    }
  }

  private get usuario(): Usuario | undefined {
    return this.authService.currentUserValue?.usuario;
  }

  /** The selected person, or the logged-in member if nobody is selected. */
  private get beneficiario(): Partial<Pick<Beneficiario, 'nome' | 'cpf' | 'numeroCarteira'>> {
    const { beneficiarioSelecionado } = this.selecao.getSnapshot();
    if (beneficiarioSelecionado) return beneficiarioSelecionado;
    const { nome, cpf, carteira } = this.usuario ?? {};
    return { nome, cpf, numeroCarteira: carteira ?? undefined };
  }
}
