import { Service, inject } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { StatusConexao } from '../../shared/gateway/modelos';
import { GadgetsService } from '../data-sources/gadgets-service';
import { GadgetsStore, type ServicoGadget } from '../data-sources/gadgets-store';
import { DadosDeSaudeService } from './dados-de-saude-service';
import { ImportacaoService } from './importacao-service';

const FORMATO_DATA_MODIFICACAO = 'DD/MM/YYYY HH:mm:ss';
const TEMPO_MINIMO_PARA_ATUALIZAR_EM_HORAS = 4;
const DIAS_NA_PRIMEIRA_CONEXAO = { registros: 2, passos: 30 };

/** Connects an iPhone's health data, and decides when it is sent to the wellness engine. */
@Service()
export class GadgetsHealthKitService {
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly gadgetsService = inject(GadgetsService);
  private readonly gadgetsStore = inject(GadgetsStore);
  private readonly importacao = inject(ImportacaoService);
  private readonly saude = inject(DadosDeSaudeService);
  private emCurso?: Promise<void>;
  /** The first transfer, which `conectar` starts. A synchronisation waits for it. */
  private aoConectar: Promise<unknown> = Promise.resolve();

  constructor() {
    // After a log-out these promises never settle (see `nestaSessao`), and the next member's synchronisation
    // would wait for them forever.
    this.fimDeSessao.registrar(() => {
      this.emCurso = undefined;
      this.aoConectar = Promise.resolve();
    });
  }

  get servicoApple(): ServicoGadget {
    return this.gadgetsStore.getSnapshot().servicoApple;
  }

  /** One run at a time: a second would send the same records again. */
  verificarAtualizacao(): Promise<void> {
    return (this.emCurso ??= this.nestaSessao(this.aoConectar)
      .then(() => this.sincronizar())
      .finally(() => (this.emCurso = undefined)));
  }

  /** Starts at the last synchronisation if the back end knows its date, otherwise some days back. */
  async conectar(dataUltimaModificacao?: string | null): Promise<boolean> {
    if (!(await this.nestaSessao(this.saude.requestAuthorization()))) return false;
    const inicio = dataUltimaModificacao
      ? lerData(dataUltimaModificacao, FORMATO_DATA_MODIFICACAO)
      : dayjs().subtract(DIAS_NA_PRIMEIRA_CONEXAO.registros, 'day');
    const dataModificacao = await this.informarData(inicio);
    if (!dataModificacao) return false;
    const inicioDosPassos = dataUltimaModificacao
      ? inicio
      : dayjs().subtract(DIAS_NA_PRIMEIRA_CONEXAO.passos, 'day');
    // After an earlier connection, the steps of the days before `passosDesde` have already been sent.
    const anterior = this.servicoApple.passosDesde;
    const enviadosAte = anterior ? lerData(anterior, FORMATO_DATA_MODIFICACAO) : inicioDosPassos;
    const passosDesde = enviadosAte.isAfter(inicioDosPassos) ? enviadosAte : inicioDosPassos;
    this.alterar({
      passosDesde: passosDesde.format(FORMATO_DATA_MODIFICACAO),
      conexao: {
        servico: 'apple',
        status: StatusConexao.Conectado,
        valido: true,
        configuracaoConexao: {},
        dataModificacao,
      },
    });
    this.aoConectar = Promise.allSettled([
      podeAtualizar(inicio) && this.importacao.importarPesoEAltura(),
      this.enviarPassos(inicio),
    ]);
    return true;
  }

  desconectar(): void {
    this.alterar({ conexao: null });
  }

  private async sincronizar(): Promise<void> {
    await this.nestaSessao(this.gadgetsStore.restaurar());
    if (!this.conectado) return;
    const ultima = await this.nestaSessao(
      dadosOuNada(this.gadgetsService.getDataUltimaAtualizacaoAppleHealthkit()),
    );
    if (!ultima || !this.conectado) return;
    this.anotarData(ultima);

    const desde = lerData(ultima, FORMATO_DATA_MODIFICACAO);
    if (!this.servicoApple.iniciado) this.alterar({ iniciado: true });
    else if (!podeAtualizar(desde) || !(await this.nestaSessao(this.saude.requestAuthorization())))
      return;

    const agora = dayjs();
    const completo = await this.importacao.importarRegistros(desde);
    await this.enviarPassos(desde);
    // Keep the old date if something is still to be sent: the next run then reads the same days again.
    if (!completo || !this.conectado) return;
    this.anotarData(await this.informarData(agora));
  }

  /** Sends the steps of whole days. `passosDesde` makes sure that no day is sent twice. */
  private async enviarPassos(desde: Dayjs): Promise<void> {
    const { passosDesde } = this.servicoApple;
    const inicio = passosDesde ? lerData(passosDesde, FORMATO_DATA_MODIFICACAO) : desde;
    const hoje = dayjs().startOf('day');
    if (await this.importacao.importarPassos(inicio))
      this.alterar({ passosDesde: hoje.format(FORMATO_DATA_MODIFICACAO) });
  }

  private nestaSessao<T>(espera: Promise<T>): Promise<T> {
    return this.fimDeSessao.nestaSessao(espera);
  }

  private get conectado(): boolean {
    return this.gadgetsService.servicoEstaConectado(this.servicoApple);
  }

  /**
   * Sends the date of the last synchronisation, and gives the date that the back end now holds. A back end that
   * accepts the date without sending it back holds the one that was sent.
   */
  private async informarData(data: Dayjs): Promise<string | undefined> {
    const texto = data.format(FORMATO_DATA_MODIFICACAO);
    const guardada = await this.nestaSessao(
      dadosOuNada(this.gadgetsService.postDataUltimaAtualizacaoAppleHealthkit(texto)),
    );
    return guardada === undefined ? undefined : guardada || texto;
  }

  private anotarData(dataModificacao?: string): void {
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
