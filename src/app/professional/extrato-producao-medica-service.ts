import { Service, inject } from '@angular/core';
import { EMPTY, type Observable, firstValueFrom, of, switchMap } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosDe } from '#core/http/dados-da-resposta';
import { jaContada, motivoDaFalha } from '#core/http/desfecho';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { TENTE_NOVAMENTE } from '#core/navigation/consulta-ao-toque';
import { ModalService } from '#core/overlays/modal-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { lerData } from '#core/text/dayjs';
import type { ExtratoDaProducao, GuiaProduzida, ServicoProduzido } from './producao/producao';
import { periodoAnterior } from './shared/competencia';
import { TipoExibicaoRelatorio } from './tipo-exibicao-relatorio';

export const CONFIG_EMITE_EXTRATO = {
  sucesso: {
    titulo: 'Extrato emitido',
    descricao: 'Emitimos o seu extrato de produção médica com sucesso.',
  },
  vazio: {
    titulo: 'Extrato não encontrado',
    descricao: 'Você não possui extrato no período selecionado. Tente uma nova pesquisa.',
  },
};

const ANOS_OFERECIDOS = 5;

/** The statement of what a cooperated doctor has produced in a month. Periods are written "YYYYMM". */
@Service()
export class ExtratoProducaoMedicaService {
  private readonly api = inject(ApiService);
  private readonly archiveService = inject(ArchiveService);
  private readonly modalService = inject(ModalService);

  get(periodo: string): Resposta<ExtratoDaProducao> {
    return this.api.lerDoCache(`Profissional/producao-medica/${segmentos(periodo)}`, {
      headers: semAvisos(false),
      temConteudo: ({ relatorioSintetico }) => relatorioSintetico,
    });
  }

  getServicos(codigoEvento: string): Resposta<ServicoProduzido[]> {
    return this.api.lerDoCache(`Profissional/producao-medica/servicos/${segmentos(codigoEvento)}`);
  }

  getGuias(codigoEvento: string, idServico: string): Resposta<GuiaProduzida[]> {
    return this.api.lerDoCache(
      `Profissional/producao-medica/guias/${segmentos(codigoEvento, idServico)}`,
    );
  }

  /** The answer's `data` is the URL of the PDF or its content. */
  emitirExtratoPdf(periodo: string): Resposta<string> {
    return this.api.lerDoCache(`profissional/producao-medica-pdf/${segmentos(periodo)}`);
  }

  async emitirExtratoPdfEApresentar(periodo: string): Promise<void> {
    const aqui = marcarLugar();
    try {
      const data = await dadosDe(this.emitirExtratoPdf(periodo));
      if (!aqui()) return;
      const nome = `Extrato-producao-medica-${periodo}`;
      await this.archiveService.abreLinkArquivo(data, nome, CONFIG_EMITE_EXTRATO);
    } catch (erro) {
      if (aqui() && !jaContada(erro))
        await this.modalService.showModalError(motivoDaFalha(erro) || TENTE_NOVAMENTE);
    }
  }

  /**
   * Lets the doctor choose a month, and opens its PDF. `ultimo` is the last month on offer: normally the one
   * before this, because the current month has no statement yet.
   */
  async escolherPeriodoEApresentar(ultimo = periodoAnterior(), inicial = ultimo): Promise<void> {
    const fim = lerData(ultimo, 'YYYYMM');
    const modal = await this.modalService.showModalDateScrollPicker({
      title: 'Selecione o período',
      showDay: false,
      minValueYear: fim.year() - ANOS_OFERECIDOS,
      maxValue: fim.toDate(),
      initialValue: lerData(inicial, 'YYYYMM').toDate(),
    });
    const { data } = await modal.onDidDismiss<string>();
    if (!data) return;
    await this.emitirExtratoPdfEApresentar(lerData(data, 'MM/YYYY').format('YYYYMM'));
  }

  /** Whether the tenant has only the PDF and no page for the statement. False if that can't be found out. */
  async soEmPdf(): Promise<boolean> {
    try {
      const exibicao = await firstValueFrom(this.obterParametrizacao(), { defaultValue: null });
      return exibicao === TipoExibicaoRelatorio.Pdf;
    } catch {
      return false;
    }
  }

  /** How the tenant shows the statement. Completes without a value if the configuration doesn't say. */
  obterParametrizacao(): Observable<TipoExibicaoRelatorio> {
    const secoes = this.api.lerDoCache<Secao[] | null>(
      `cms/secoes?area=${AreaInternaApp.PROFISSIONAL}`,
      { headers: semAvisos(true, false) },
    );
    return secoes.pipe(
      switchMap(({ data }) => {
        const { exibicaoDados } = configuracaoDaSecao<{ exibicaoDados: TipoExibicaoRelatorio }>(
          data ?? undefined,
          TipoFuncionalidade.ExtratoProducaoMedica,
        );
        return exibicaoDados === undefined ? EMPTY : of(exibicaoDados);
      }),
    );
  }
}
