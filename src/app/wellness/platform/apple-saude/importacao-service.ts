import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { exigirEscritaAceita } from '#core/http/escrita-aceita';
import { AvisoService } from '#core/overlays/aviso-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DetalhesBodyService, type ValoresDoCorpo } from '../../shared/body/detalhes-body-service';
import { DetalhesBodyStoreService } from '../../shared/body/detalhes-body-store-service';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { AtividadeService } from '../../tracking/atividade/atividade-service';
import { HabitosVidaService } from '../../tracking/sono/habitos-vida-service';
import { DadosDeSaudeService } from './dados-de-saude-service';
import { type GrupoDeMedidas, MEDIDAS, PESO_E_ALTURA } from './medidas';

const ID_ORIGEM = 'apple-saude';

/** A read that fails leaves only its own value out. */
const semFalha = <T>(leitura: Promise<T>) => leitura.catch(() => undefined);

/** Copies an iPhone's health data into the wellness engine. */
@Service()
export class ImportacaoService {
  private readonly atividadeService = inject(AtividadeService);
  private readonly avisoService = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly bodyService = inject(DetalhesBodyService);
  private readonly bodyStore = inject(DetalhesBodyStoreService);
  private readonly habitosVidaService = inject(HabitosVidaService);
  private readonly saude = inject(DadosDeSaudeService);

  async importarRegistros(desde: Dayjs): Promise<void> {
    const atividades = ((await semFalha(this.saude.findWorkouts(desde))) ?? [])
      .filter(({ startDate }) => dayjs(startDate).isAfter(desde))
      .map((treino) => this.atividadeService.getAtividadePorWorkout(treino))
      .filter(({ duracaoAtividade }) => duracaoAtividade)
      .map((atividade) => this.bemEstarApi.inserirAtividades(atividade));
    await this.enviarEAvisar('de atividades', atividades);

    const sonos = ((await semFalha(this.saude.findSono(desde))) ?? []).map((amostra) =>
      this.bemEstarApi.inserirSono(this.habitosVidaService.getSonoPorSample(amostra)),
    );
    await this.enviarEAvisar('de sono', sonos);

    for (const grupo of MEDIDAS) {
      await this.enviarEAvisar(grupo.nome, await this.escritasDe(grupo, desde));
    }
  }

  /** Sends the latest weight and height that the phone has, however old. */
  async importarPesoEAltura(): Promise<void> {
    const escritas = await Promise.all(PESO_E_ALTURA.map((grupo) => this.escritasDe(grupo)));
    const nomes = (comValor: boolean) =>
      PESO_E_ALTURA.filter((_, i) => !!escritas[i].length === comValor)
        .map(({ nome }) => nome)
        .join(' e ');
    if (nomes(false)) {
      void this.avisoService.mostrar(
        `Não há dados de ${nomes(false)} disponíveis no aplicativo Apple Health. Recomendamos que você os insira manualmente.`,
        8000,
      );
    }
    await this.enviarEAvisar(`de ${nomes(true)}`, escritas.flat());
  }

  /** Sends the steps of whole days only: today is not over. */
  async importarPassos(desde: Dayjs): Promise<void> {
    const dias = Math.round(dayjs().startOf('day').diff(desde.startOf('day'), 'day', true));
    const lidas = await Promise.all(
      Array.from({ length: Math.max(0, dias) }, async (_, i) => {
        const [dataInicial, dataFinal] = [i, i + 1].map((n) =>
          desde.add(n, 'day').format('YYYY-MM-DD'),
        );
        const janela = { dataInicial, horaInicial: '00:00:00', dataFinal, horaFinal: '00:00:00' };
        const amostra = await semFalha(this.saude.readPassos(janela));
        return amostra ? [{ ...janela, ...amostra }] : [];
      }),
    );
    const amostras = lidas
      .flat()
      .map((amostra, i) => ({ ...amostra, IdOrigem: `${ID_ORIGEM}-${Date.now()}-${i}` }));
    if (amostras.length)
      await this.enviar('de passos', [this.bemEstarApi.inserirPassos({ amostras })]);
  }

  /** What is to be sent of a group; empty when the phone has no value. */
  private async escritasDe(
    { campos, salvar }: GrupoDeMedidas,
    desde?: Dayjs,
  ): Promise<Observable<ApiResponse>[]> {
    const lidos = await Promise.all(
      campos.map(async (campo) => [campo, await semFalha(this.saude.medir(campo, desde))] as const),
    );
    const valores: ValoresDoCorpo = Object.fromEntries(lidos.filter(([, valor]) => valor));
    if (!Object.keys(valores).length) return [];
    this.bodyStore.setState(valores);
    return [this.bodyService[salvar](valores)];
  }

  private async enviarEAvisar(nome: string, escritas: Observable<ApiResponse>[]): Promise<void> {
    if (!escritas.length || !(await this.enviar(nome, escritas))) return;
    const aviso = `Dados ${nome} agora estão sincronizados com o aplicativo Apple Saúde.`;
    void this.avisoService.mostrar(aviso, 3000);
  }

  private async enviar(nome: string, escritas: Observable<ApiResponse>[]): Promise<boolean> {
    try {
      await Promise.all(
        escritas.map((escrita) => firstValueFrom(escrita.pipe(exigirEscritaAceita()))),
      );
      return true;
    } catch (erro) {
      console.warn(`[Healthkit] Error ao atualizar dados ${nome}`, erro);
      return false;
    }
  }
}
