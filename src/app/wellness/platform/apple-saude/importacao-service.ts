import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom, of, switchMap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { dadosDe } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita, recusaDe } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DetalhesBodyService, type ValoresDoCorpo } from '../../shared/body/detalhes-body-service';
import { DetalhesBodyStoreService } from '../../shared/body/detalhes-body-store-service';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { medidaQueVeio } from '../../shared/gateway/modelos';
import { GadgetsStore } from '../data-sources/gadgets-store';
import { AtividadeService } from '../../tracking/atividade/atividade-service';
import { HabitosVidaService } from '../../tracking/sono/habitos-vida-service';
import { diaDeBusca } from '../../tracking/shared/formatos';
import { DadosDeSaudeService } from './dados-de-saude-service';
import { type GrupoDeMedidas, MEDIDAS, PESO_E_ALTURA } from './medidas';
import { seCruzam, trechoDaAtividade, trechoDaNoite } from './trecho';

const ID_ORIGEM = 'apple-saude';
/**
 * In days. Each run also reads the days before the last synchronisation: watches and scales may hand over their
 * data late.
 */
const ATRASO = 2;
/**
 * How many records are remembered as sent: more than two days bring. So a record that the member has corrected
 * or deleted in the app is not sent again.
 */
const LEMBRADOS = 500;

/** A write, and the keys under which its records are remembered as sent. */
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
  private readonly store = inject(BemEstarStore);

  /** Says whether everything was sent. If not, the next run has to read the same days again. */
  async importarRegistros(desde: Dayjs): Promise<boolean> {
    const inicio = desde.subtract(ATRASO, 'day');
    const aceitos = [await this.importarTreinos(inicio), await this.importarNoites(inicio)];
    for (const grupo of MEDIDAS) {
      const { envios } = await this.medidasDe(grupo, inicio);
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

  /**
   * Leaves out each workout that overlaps a stored activity: it was also typed, recorded in the app or sent by
   * another device.
   */
  private async importarTreinos(desde: Dayjs): Promise<boolean> {
    const treinos = ((await this.ler(this.saude.findWorkouts(desde))) ?? []).filter(
      ({ startDate, duration }) => dayjs(startDate).isAfter(desde) && Math.round(duration ?? 0),
    );
    if (!treinos.length) return true;
    const guardadas = await this.ler(
      firstValueFrom(this.atividadeService.lerAtividades(...diasDesde(desde))),
    );
    if (!guardadas) return false;
    const privacidade = await this.lerPrivacidade();
    const ocupados = guardadas.map(trechoDaAtividade);
    const envios = treinos.flatMap((treino): Envio[] => {
      const atividade = this.atividadeService.getAtividadePorWorkout(treino, privacidade);
      const trecho = trechoDaAtividade(atividade);
      if (ocupados.some((ocupado) => seCruzam(ocupado, trecho))) return [];
      ocupados.push(trecho);
      const escrita = this.bemEstarApi.inserirAtividades(atividade);
      return [{ chaves: [`treino ${+treino.startDate}`], escrita }];
    });
    return this.enviarEAvisar('de atividades', envios);
  }

  private async importarNoites(desde: Dayjs): Promise<boolean> {
    const noites = (await this.ler(this.saude.findSono(desde))) ?? [];
    if (!noites.length) return true;
    const [de, ate] = diasDesde(desde);
    const guardadas = await this.ler(
      firstValueFrom(exigirLeitura(this.habitosVidaService.obterSonos(de, ate))),
    );
    if (!guardadas) return false;
    const envios = noites.flatMap((noite): Envio[] => {
      const sono = this.habitosVidaService.getSonoPorSample(noite);
      const trecho = trechoDaNoite(sono);
      const chaves = [['sono', ...trecho, sono.tempoAdormecido].join(' ')];
      const guardada = guardadas.data?.find((outra) => seCruzam(trechoDaNoite(outra), trecho));
      if (!guardada) return [{ chaves, escrita: this.habitosVidaService.inserirSono(sono) }];
      // The stored night is incomplete: it was sent before the member finally got up, or before the watch had
      // handed over the sleep.
      const dormidos = medidaQueVeio(guardada.tempoAdormecido) ?? NaN;
      const completou =
        (guardada.origem === sono.origem || dormidos === 0) &&
        (trechoDaNoite(guardada)[1] < trecho[1] || dormidos < sono.tempoAdormecido);
      const { id, links } = guardada;
      return completou
        ? [{ chaves, escrita: this.habitosVidaService.editarSono({ ...sono, id, links }) }]
        : [];
    });
    return this.enviarEAvisar('de sono', envios);
  }

  /** The values of a group that are still to be sent, one write for each day on which they were measured. */
  private async medidasDe(
    { campos, tipo, salvar }: GrupoDeMedidas,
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
    const chaveDe = ({ campo, quando, valor }: (typeof medicoes)[number]) =>
      `${campo} ${+quando} ${valor}`;
    const novas = medicoes.filter((uma) => !this.enviados.includes(chaveDe(uma)));
    const dias = new Set(novas.map(({ dia }) => dia));
    return {
      temValor: medicoes.length > 0,
      envios: [...dias].map((dia) => {
        const doDia = novas.filter((uma) => uma.dia === dia);
        return {
          chaves: doDia.map(chaveDe),
          escrita: this.bodyService
            .temNoDia(tipo, valoresDe(doDia), dia)
            .pipe(
              switchMap((tem) =>
                tem ? of({ data: null }) : this.bodyService[salvar](valoresDe(doDia), dia),
              ),
            ),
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

  private async enviar(nome: string, envios: Envio[]): Promise<Desfecho[]> {
    const desfechos = await Promise.all(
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
    if (desfechos.includes('aceito')) this.store.setState({ lastUpdatedDate: new Date() });
    return desfechos;
  }

  /**
   * The audience that the member's settings give to new activities. Without a setting it is 0, the member
   * alone.
   */
  private async lerPrivacidade(): Promise<number> {
    const escolha = await this.ler(dadosDe(this.configuracaoService.getConfiguracaoUsuario()));
    return Number(escolha?.privacidadeAtividade ?? 0);
  }

  /** Gives `undefined` if the read fails, so that the other values are still sent. */
  private ler<T>(leitura: Promise<T>): Promise<T | undefined> {
    return this.fimDeSessao.nestaSessao(leitura.catch(() => undefined));
  }

  private get enviados(): string[] {
    return this.gadgetsStore.getSnapshot().servicoApple.enviados ?? [];
  }

  private anotar(chaves: string[]): void {
    const { servicoApple } = this.gadgetsStore.getSnapshot();
    this.gadgetsStore.setState({
      servicoApple: { ...servicoApple, enviados: [...this.enviados, ...chaves].slice(-LEMBRADOS) },
    });
    this.gadgetsStore.manter();
  }
}

/**
 * The engine found fault with the record itself. Count it as sent: another try would fail too, and hold up all
 * other records.
 */
function foiJulgado(erro: unknown): boolean {
  return Object.keys(recusaDe(erro)?.notifications ?? {}).length > 0;
}

/**
 * The days to search, as "DD/MM/YYYY" and up to today. The day before `dia` is included: an activity or a night
 * may have begun on it.
 */
function diasDesde(dia: Dayjs): [de: string, ate: string] {
  return [dia.subtract(1, 'day').format('DD/MM/YYYY'), diaDeBusca(1)];
}
