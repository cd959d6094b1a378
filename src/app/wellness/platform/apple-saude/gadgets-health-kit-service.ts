import { Service, inject } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { StatusConexao } from '../../shared/gateway/modelos';
import { GadgetsService } from '../data-sources/gadgets-service';
import { GadgetsStore, type ServicoGadget } from '../data-sources/gadgets-store';
import { DadosDeSaudeService } from './dados-de-saude-service';
import { ImportacaoService } from './importacao-service';

const FORMATO_DATA_MODIFICACAO = 'DD/MM/YYYY HH:mm:ss';
const TEMPO_MINIMO_PARA_ATUALIZAR_EM_HORAS = 4;
const DIAS_NA_PRIMEIRA_CONEXAO = { registros: 2, passos: 30 };

/** Connects an iPhone's health data, and decides when they are sent. */
@Service()
export class GadgetsHealthKitService {
  private readonly gadgetsService = inject(GadgetsService);
  private readonly gadgetsStore = inject(GadgetsStore);
  private readonly importacao = inject(ImportacaoService);
  private readonly saude = inject(DadosDeSaudeService);
  private emCurso?: Promise<void>;

  get servicoApple(): ServicoGadget {
    return this.gadgetsStore.getSnapshot().servicoApple;
  }

  /** One run at a time: a second would send the same records again. */
  verificarAtualizacao(): Promise<void> {
    return (this.emCurso ??= this.sincronizar().finally(() => (this.emCurso = undefined)));
  }

  /** Goes on from the last synchronisation, when the back end knows of one. */
  async conectar(dataUltimaModificacao?: string | null): Promise<boolean> {
    if (!(await this.saude.requestAuthorization())) return false;
    const inicio = dataUltimaModificacao
      ? lerData(dataUltimaModificacao, FORMATO_DATA_MODIFICACAO)
      : dayjs().subtract(DIAS_NA_PRIMEIRA_CONEXAO.registros, 'day');
    const dataModificacao = await this.informarData(inicio);
    if (!dataModificacao) return false;
    this.alterar({
      conexao: {
        servico: 'apple',
        status: StatusConexao.Conectado,
        valido: true,
        configuracaoConexao: {},
        dataModificacao,
      },
    });
    if (podeAtualizar(inicio)) void this.importacao.importarPesoEAltura();
    void this.importacao.importarPassos(
      dataUltimaModificacao ? inicio : dayjs().subtract(DIAS_NA_PRIMEIRA_CONEXAO.passos, 'day'),
    );
    return true;
  }

  desconectar(): void {
    this.alterar({ conexao: null });
  }

  private async sincronizar(): Promise<void> {
    await this.gadgetsStore.restaurado;
    if (!this.conectado) return;
    const ultima = await dadosOuNada(this.gadgetsService.getDataUltimaAtualizacaoAppleHealthkit());
    if (!ultima || !this.conectado) return;
    this.anotarData(ultima);

    const desde = lerData(ultima, FORMATO_DATA_MODIFICACAO);
    if (!this.servicoApple.iniciado) this.alterar({ iniciado: true });
    else if (!podeAtualizar(desde) || !(await this.saude.requestAuthorization())) return;

    const agora = dayjs();
    await this.importacao.importarRegistros(desde);
    await this.importacao.importarPassos(desde);
    if (this.conectado) this.anotarData(await this.informarData(agora));
  }

  private get conectado(): boolean {
    return this.gadgetsService.servicoEstaConectado(this.servicoApple);
  }

  /** Gives the date that the back end now holds. */
  private informarData(data: Dayjs): Promise<string | null | undefined> {
    const texto = data.format(FORMATO_DATA_MODIFICACAO);
    return dadosOuNada(this.gadgetsService.postDataUltimaAtualizacaoAppleHealthkit(texto));
  }

  private anotarData(dataModificacao?: string | null): void {
    const { conexao } = this.servicoApple;
    if (conexao && dataModificacao) this.alterar({ conexao: { ...conexao, dataModificacao } });
  }

  private alterar(mudanca: Partial<ServicoGadget>): void {
    this.gadgetsStore.setState({ servicoApple: { ...this.servicoApple, ...mudanca } });
    this.gadgetsStore.manter();
  }
}

function podeAtualizar(ultima: Dayjs): boolean {
  return Math.abs(dayjs().diff(ultima, 'hour', true)) > TEMPO_MINIMO_PARA_ATUALIZAR_EM_HORAS;
}
