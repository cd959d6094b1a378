import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { environment } from '#core/config/environment';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { emNomeDe } from '#core/http/em-nome-de';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano } from '#core/models/plano';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { CartaoVestraService } from '../../../cards/cartao-vestra-service';
import { lerLista } from '../carregar-bloco';

/** The key under which the phone keeps the server's time, in seconds, when cards were first stored. */
const CHAVE = 'cacheCartaoOffline';

interface Opcoes {
  versaoApp: string;
  sistemaOperacional: string;
  /** Renews the cards only when they are older than the tenant's setting allows. */
  porTempo: boolean;
  /** Sends the member's position with the request for tokens, if the app may know it. */
  comPosicao: boolean;
  /** Whether a newer renewal has started or the member has logged out: then this one stops. */
  passou: () => boolean;
}

/** `em dia`: the stored cards are still valid and were not renewed. */
type Resultado = 'guardados' | 'em dia' | 'faltam cartões' | 'sem planos';

/** Keeps the cards of everybody on the member's plans on the phone. */
@Service()
export class GuardarCartoesService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly cateiraBrasilService = inject(CartaoVestraService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly geolocalizacaoService = inject(GeoLocalizacaoService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly saudeSingularService = inject(SaudeSingularService);
  private readonly selecaoBeneficiarioStoreService = inject(SelecaoBeneficiarioStoreService);

  async atualizarCacheDoCartaoVirtual(opcoes: Opcoes): Promise<Resultado> {
    const { versaoApp, sistemaOperacional, porTempo, passou } = opcoes;
    const minutos = porTempo ? await this.obterTimer() : 0;
    // The service keeps its answer for the time without a network.
    await this.saudeSingularService
      .getCarteirasPlano(true, true, versaoApp, sistemaOperacional)
      .catch(() => null);
    const recentes = await this.saudeSingularService.getPlanosRecentes();
    const planos = recentes ?? (await this.obterPlanos(opcoes));
    if (!planos || passou()) return 'sem planos';

    const { planoSelecionado } = this.selecaoBeneficiarioStoreService.getSnapshot();
    if (!recentes || !planoSelecionado)
      await this.selecaoBeneficiarioStoreService.preencherPlanos(planos, true);
    if (!planos.length) await this.refreshTokenService.refreshToken().catch(() => null);
    if (minutos > 0 && !(await this.venceu(minutos))) return 'em dia';
    const todos = await this.setarCartaoVirtual(planos, minutos || undefined, opcoes);
    return todos ? 'guardados' : 'faltam cartões';
  }

  private async obterPlanos({ versaoApp, sistemaOperacional }: Opcoes): Promise<Plano[] | null> {
    const resposta = await this.saudeSingularService
      .getPlanos(false, versaoApp, sistemaOperacional)
      .catch(() => null);
    return resposta?.data && !resposta.hasNotifications ? lerLista(resposta) : null;
  }

  private async obterTimer(): Promise<number> {
    const pedido = this.configuracaoService.getTimerCacheCartaoOff(environment.idTenant);
    const resposta = await firstValueFrom(pedido).catch(() => null);
    return resposta?.data?.timer ?? 0;
  }

  private async venceu(minutos: number): Promise<boolean> {
    const agora = await firstValueFrom(this.configuracaoService.getTimestamp()).catch(() => null);
    const guardado = lerLocal<number>(CHAVE);
    if (agora === null) return !guardado;
    if (guardado) return agora - guardado >= minutos * 60;
    gravarLocal(CHAVE, agora);
    return true;
  }

  /** Renews the cards one after the other: the member may be using the app at the same time. */
  private async setarCartaoVirtual(
    planos: readonly Plano[],
    minutos: number | undefined,
    opcoes: Opcoes,
  ): Promise<boolean> {
    const { comPosicao, passou } = opcoes;
    const posicao = comPosicao ? await this.obterPosicao() : [];
    let todos = true;
    for (const { identificadorPlano } of planos) {
      const familia =
        (await this.saudeSingularService.getBeneficiariosRecentes(identificadorPlano)) ??
        (await this.obterFamilia(identificadorPlano, opcoes));
      if (passou()) return todos;
      todos &&= !!familia;
      for (const pessoa of familia ?? []) {
        const permitido = await this.podeMostrar(pessoa.numeroCarteira);
        if (passou()) return todos;
        if (!permitido) {
          await this.cateiraBrasilService.esquecerCopia(pessoa.numeroCarteira);
          continue;
        }
        const guardou = await this.guardar(pessoa, identificadorPlano, minutos, passou);
        if (passou()) return todos;
        todos &&= guardou;
        await this.prepararToken(pessoa, identificadorPlano, posicao);
      }
    }
    return todos;
  }

  private async obterFamilia(
    identificadorPlano: string,
    { versaoApp, sistemaOperacional, passou }: Opcoes,
  ): Promise<Beneficiario[] | null> {
    const familia = await firstValueFrom(
      this.saudeSingularService.getBeneficiariosSomenteApi(
        identificadorPlano,
        versaoApp,
        sistemaOperacional,
      ),
    ).catch(() => null);
    if (familia?.length && !passou())
      void this.saudeSingularService.setBeneficiariosCache(identificadorPlano, familia);
    return familia;
  }

  private async guardar(
    { numeroCarteira, cpf }: Beneficiario,
    identificadorPlano: string,
    minutos: number | undefined,
    passou: () => boolean,
  ): Promise<boolean> {
    const cartao = await firstValueFrom(
      this.cateiraBrasilService.recuperarDadosDoCartaoSomenteDaApi(
        numeroCarteira,
        cpf,
        identificadorPlano,
        false,
        false,
      ),
    ).catch(() => null);
    if (!cartao?.data?.nomeBeneficiario || passou()) return false;
    await this.cateiraBrasilService.setarCache(numeroCarteira, cartao, minutos);
    return true;
  }

  /**
   * Whether the card may be shown. The sections that decide this are stored for offline use too. If they can't
   * be loaded, the card may be shown.
   */
  private async podeMostrar(carteira: string): Promise<boolean> {
    const secoes = await this.areaSecaoService
      .obterSecaoBloquearComponente(true, AreaInternaApp.PLANO_SAUDE, carteira, false, false)
      .catch(() => null);
    return (
      !secoes?.data ||
      secoes.data.some(
        ({ idFuncionalidade }) => idFuncionalidade === TipoFuncionalidade.CartaoVirtual,
      )
    );
  }

  /** Makes the back end create the card's token. */
  private async prepararToken(
    { numeroCarteira, cpf }: Beneficiario,
    planoSelecionado: string,
    [latitude, longitude]: string[],
  ): Promise<void> {
    const token = emNomeDe({ cpfSelecionado: cpf ?? '', planoSelecionado }, () =>
      this.cateiraBrasilService.gerarToken(numeroCarteira, latitude, longitude, ...SEM_AVISOS),
    );
    await firstValueFrom(token).catch(() => null);
  }

  /** The phone's position, only if the member has already allowed it: the renewal must not open a question. */
  private async obterPosicao(): Promise<string[]> {
    const ponto = await this.geolocalizacaoService
      .obterCoordenadaAtualComGPS(false)
      .catch(() => null);
    return ponto ? [String(ponto.latitude), String(ponto.longitude)] : [];
  }
}
