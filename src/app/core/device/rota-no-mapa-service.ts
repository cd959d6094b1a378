import { Injector, Service, inject } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { Platform } from '@ionic/angular/platform';

import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { perguntarNoAparelho } from '#core/overlays/perguntar';
import { umaVez } from '#core/state/uma-vez';
import { comPrazo } from '#core/storage/com-prazo';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import {
  APLICATIVOS_DE_ROTA,
  type AplicativoDeRota,
  GOOGLE_MAPS,
  type PontoNoMapa,
} from './aplicativos-de-rota';
import { AplicativosExternosService } from './aplicativos-externos-service';
import { GeoLocalizacaoService } from './geo-localizacao-service';

const CHAVE_ESCOLHA = 'APLICATIVO_DE_ROTA';

export interface OpcoesDoCaminho {
  origem?: PontoNoMapa;
  /** The name or street address of the destination. Without it, ride apps show no destination. */
  lugar?: string;
  /** The texts of the question whether to use the chosen app from now on. */
  lembrar?: { titulo: string; texto: string };
}

/** Shows the way to a place in the map or ride app that the member chooses; a browser opens a map. */
@Service()
export class RotaNoMapaService {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly actionSheetController = inject(ActionSheetController);
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);

  readonly navegar = umaVez(
    async (destino: PontoNoMapa, { origem, lugar, lembrar }: OpcoesDoCaminho = {}) => {
      const aplicativo = ehDispositivo() ? await this.escolher(lembrar) : GOOGLE_MAPS;
      if (!aplicativo) return;
      if (aplicativo.exigeOrigem && typeof destino === 'object') origem ??= await this.aqui();
      await this.aplicativos.abrir(aplicativo.rota(destino, origem, lugar));
    },
  );

  /** The member's position, if the app already has permission and the phone answers quickly. */
  private async aqui(): Promise<PontoNoMapa | undefined> {
    const ponto = await comPrazo(this.geoLocalizacaoService.obterCoordenadaAtual(false)).catch(
      () => null,
    );
    return ponto?.latitude && ponto.longitude ? [ponto.latitude, ponto.longitude] : undefined;
  }

  /** Undefined when the member cancels. */
  private async escolher(
    lembrar: OpcoesDoCaminho['lembrar'],
  ): Promise<AplicativoDeRota | undefined> {
    const instalados = await this.instalados();
    const anterior = instalados.find(({ nome }) => nome === lerLocal(CHAVE_ESCOLHA));
    if (anterior) return anterior;
    // Google Maps opens in a browser too.
    if (!instalados.length) return GOOGLE_MAPS;
    const lista = await this.actionSheetController.create({
      header: 'Selecione seu App de navegação',
      buttons: [
        ...instalados.map((aplicativo) => ({ text: aplicativo.nome, data: aplicativo })),
        { text: 'Cancelar', role: 'cancel' },
      ],
    });
    fecharComVoltar(this.platform, lista);
    await lista.present();
    const { data } = await lista.onDidDismiss<AplicativoDeRota>();
    if (data && (await this.perguntarSeLembra(lembrar))) gravarLocal(CHAVE_ESCOLHA, data.nome);
    return data;
  }

  private async instalados(): Promise<AplicativoDeRota[]> {
    const presentes = await Promise.all(
      APLICATIVOS_DE_ROTA.map(async ({ android, ios }) => {
        const aplicativo = ehAndroid() ? android : ios;
        return !!aplicativo && this.aplicativos.podeAbrir(aplicativo).catch(() => false);
      }),
    );
    return APLICATIVOS_DE_ROTA.filter((_, indice) => presentes[indice]);
  }

  private perguntarSeLembra({
    titulo = 'Lembrar sua escolha?',
    texto = 'Usar o mesmo app de navegação na próxima vez?',
  } = {}): Promise<boolean> {
    return perguntarNoAparelho(this.injector, titulo, texto);
  }
}
