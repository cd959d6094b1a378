import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { dadosDe } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita, recusaDe } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { DetalhesBodyService, type ValoresDoCorpo } from '../../shared/body/detalhes-body-service';
import { DetalhesBodyStoreService } from '../../shared/body/detalhes-body-store-service';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import type { Atividade } from '../../shared/gateway/modelos';
import type { Leitura } from '../../shared/gateway/recursos-bem-estar';
import { GadgetsStore } from '../data-sources/gadgets-store';
import { AtividadeService } from '../../tracking/atividade/atividade-service';
import { HabitosVidaService } from '../../tracking/sono/habitos-vida-service';
import type { RegistroSono } from '../../tracking/sono/registro-sono';
import { DadosDeSaudeService } from './dados-de-saude-service';
import { type GrupoDeMedidas, MEDIDAS, PESO_E_ALTURA } from './medidas';

const ID_ORIGEM = 'apple-saude';

/** A write, and the names by which its records are known as sent. */
interface Envio {
  chaves: string[];
  escrita: Observable<ApiResponse>;
}

/** What is `pendente` is sent again by the next run. */
type Desfecho = 'aceito' | 'recusado' | 'pendente';

/** Copies an iPhone's health data into the wellness engine. What was accepted isn't sent again. */
@Service()
export class ImportacaoService {
  private readonly atividadeService = inject(AtividadeService);
  private readonly avisoService = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly bodyService = inject(DetalhesBodyService);
  private readonly bodyStore = inject(DetalhesBodyStoreService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly gadgetsStore = inject(GadgetsStore);
  private readonly habitosVidaService = inject(HabitosVidaService);
  private readonly saude = inject(DadosDeSaudeService);

  /** True when nothing is left to send: then the next run may begin after this one. */
  async importarRegistros(desde: Dayjs): Promise<boolean> {
    const treinos = ((await this.ler(this.saude.findWorkouts(desde))) ?? []).filter(
      ({ startDate }) => dayjs(startDate).isAfter(desde),
    );
    const privacidade = treinos.length ? await this.lerPrivacidade() : 0;
    const [de, ate] = [desde, dayjs().add(1, 'day')].map((dia) => dia.format('DD/MM/YYYY'));
    const feitas = treinos.length
      ? await this.jaNoMotor(this.bemEstarApi.getAtividades(de, ate), ({ resultados }) =>
          resultados?.map(quandoFoi),
        )
      : [];
    const atividades = treinos
      .map((treino) => ({
        chaves: [`treino ${treino.startDate}`],
        atividade: this.atividadeService.getAtividadePorWorkout(treino, privacidade),
      }))
      .filter(
        ({ atividade }) => atividade.duracaoAtividade && !feitas.includes(quandoFoi(atividade)),
      )
      .map(({ chaves, atividade }) => ({
        chaves,
        escrita: this.bemEstarApi.inserirAtividades(atividade),
      }));
    const aceitos = [await this.enviarEAvisar('de atividades', atividades)];

    const noites = ((await this.ler(this.saude.findSono(desde))) ?? []).map((amostra) => ({
      chaves: [`sono ${amostra.startDate} ${amostra.sourceName}`],
      sono: this.habitosVidaService.getSonoPorSample(amostra),
    }));
    const dormidas = noites.length
      ? await this.jaNoMotor(this.habitosVidaService.obterSonos(de, ate), ({ data }) =>
          data?.map(noiteDe),
        )
      : [];
    const sonos = noites
      .filter(({ sono }) => !dormidas.includes(noiteDe(sono)))
      .map(({ chaves, sono }) => ({ chaves, escrita: this.bemEstarApi.inserirSono(sono) }));
    aceitos.push(await this.enviarEAvisar('de sono', sonos));

    for (const grupo of MEDIDAS) {
      const { envios } = await this.medidasDe(grupo, desde);
      aceitos.push(await this.enviarEAvisar(grupo.nome, envios));
    }
    return aceitos.every(Boolean);
  }

  /** Sends the latest weight and height that the phone has, however old. */
  async importarPesoEAltura(): Promise<void> {
    const medidas = await Promise.all(PESO_E_ALTURA.map((grupo) => this.medidasDe(grupo)));
    const nomes = (comValor: boolean) =>
      PESO_E_ALTURA.filter((_, i) => medidas[i].temValor === comValor)
        .map(({ nome }) => nome)
        .join(' e ');
    if (nomes(false)) {
      void this.avisoService.mostrar(
        `Não há dados de ${nomes(false)} disponíveis no aplicativo Apple Health. Recomendamos que você os insira manualmente.`,
        8000,
      );
    }
    await this.enviarEAvisar(
      `de ${nomes(true)}`,
      medidas.flatMap(({ envios }) => envios),
    );
  }

  /** Sends the steps of whole days only: today is not over. */
  async importarPassos(desde: Dayjs): Promise<boolean> {
    const dias = Math.round(dayjs().startOf('day').diff(desde.startOf('day'), 'day', true));
    const lidas = await Promise.all(
      Array.from({ length: Math.max(0, dias) }, async (_, i) => {
        const [dataInicial, dataFinal] = [i, i + 1].map((n) =>
          desde.add(n, 'day').format('YYYY-MM-DD'),
        );
        const janela = { dataInicial, horaInicial: '00:00:00', dataFinal, horaFinal: '00:00:00' };
        const amostra = await this.ler(this.saude.readPassos(janela));
        return amostra ? [{ ...janela, ...amostra }] : [];
      }),
    );
    const amostras = lidas
      .flat()
      .map((amostra, i) => ({ ...amostra, IdOrigem: `${ID_ORIGEM}-${Date.now()}-${i}` }));
    if (!amostras.length) return true;
    const escrita = this.bemEstarApi.inserirPassos({ amostras });
    return !(await this.enviar('de passos', [{ chaves: [], escrita }])).includes('pendente');
  }

  /** What is still to be sent of a group, each value with the day on which it was measured. */
  private async medidasDe(
    { campos, salvar }: GrupoDeMedidas,
    desde?: Dayjs,
  ): Promise<{ temValor: boolean; envios: Envio[] }> {
    const lidas = await Promise.all(
      campos.map(async (campo) => {
        const medicao = await this.ler(this.saude.medir(campo, desde));
        return medicao
          ? [{ campo, dia: dayjs(medicao.quando).format('DD/MM/YYYY'), ...medicao }]
          : [];
      }),
    );
    const medicoes = lidas.flat();
    const valoresDe = (escolhidas: typeof medicoes): ValoresDoCorpo =>
      Object.fromEntries(escolhidas.map(({ campo, valor }) => [campo, valor]));
    if (medicoes.length) this.bodyStore.setState(valoresDe(medicoes));
    const chaveDe = ({ campo, quando }: (typeof medicoes)[number]) => `${campo} ${quando}`;
    const novas = medicoes.filter((uma) => !this.enviados.includes(chaveDe(uma)));
    const dias = new Set(novas.map(({ dia }) => dia));
    return {
      temValor: medicoes.length > 0,
      envios: [...dias].map((dia) => {
        const doDia = novas.filter((uma) => uma.dia === dia);
        return {
          chaves: doDia.map(chaveDe),
          escrita: this.bodyService[salvar](valoresDe(doDia), dia),
        };
      }),
    };
  }

  private async enviarEAvisar(nome: string, envios: Envio[]): Promise<boolean> {
    const novos = envios.filter(
      ({ chaves }) => !chaves.every((chave) => this.enviados.includes(chave)),
    );
    if (!novos.length) return true;
    const desfechos = await this.enviar(nome, novos);
    if (desfechos.every((desfecho) => desfecho === 'aceito')) {
      const aviso = `Dados ${nome} agora estão sincronizados com o aplicativo Apple Saúde.`;
      void this.avisoService.mostrar(aviso, 3000);
    }
    return !desfechos.includes('pendente');
  }

  private enviar(nome: string, envios: Envio[]): Promise<Desfecho[]> {
    return Promise.all(
      envios.map(async ({ chaves, escrita }): Promise<Desfecho> => {
        let desfecho: Desfecho = 'aceito';
        try {
          await this.fimDeSessao.nestaSessao(firstValueFrom(escrita.pipe(exigirEscritaAceita())));
        } catch (erro) {
          console.warn(`[Healthkit] Error ao atualizar dados ${nome}`, erro);
          if (!foiJulgado(erro)) return 'pendente';
          desfecho = 'recusado';
        }
        this.anotar(chaves);
        return desfecho;
      }),
    );
  }

  /** Whom the member lets see their activities now: nobody, unless the settings say so. */
  private async lerPrivacidade(): Promise<number> {
    const escolha = await this.ler(dadosDe(this.configuracaoService.getConfiguracaoUsuario()));
    return Number(escolha?.privacidadeAtividade ?? 0);
  }

  /** An earlier run may have sent it, and only the answer got lost: it would be there twice. */
  private async jaNoMotor<T>(
    leitura: Leitura<T>,
    quando: (lida: T) => string[] | undefined,
  ): Promise<string[]> {
    const resposta = await this.ler(firstValueFrom(leitura));
    return (resposta?.data && quando(resposta.data)) || [];
  }

  /** A read that fails leaves only its own value out. */
  private ler<T>(leitura: Promise<T>): Promise<T | undefined> {
    return this.fimDeSessao.nestaSessao(leitura.catch(() => undefined));
  }

  private get enviados(): string[] {
    return this.gadgetsStore.getSnapshot().servicoApple.enviados ?? [];
  }

  private anotar(chaves: string[]): void {
    const { servicoApple } = this.gadgetsStore.getSnapshot();
    this.gadgetsStore.setState({
      servicoApple: { ...servicoApple, enviados: [...this.enviados, ...chaves] },
    });
    this.gadgetsStore.manter();
  }
}

/** The engine found fault with the record itself: another try would hold up all others for nothing. */
function foiJulgado(erro: unknown): boolean {
  return Object.keys(recusaDe(erro)?.notifications ?? {}).length > 0;
}

function quandoFoi({ dataAtividade, horarioAtividade, duracaoAtividade }: Atividade): string {
  return `${lerDia(dataAtividade)} ${horarioAtividade} ${duracaoAtividade}`;
}

function noiteDe({ data, hora, dataFim, horaFim }: RegistroSono): string {
  return `${data} ${hora} ${dataFim} ${horaFim}`;
}
