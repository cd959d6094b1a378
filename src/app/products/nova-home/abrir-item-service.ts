import { Service, inject } from '@angular/core';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade as F } from '#core/models/tipo-funcionalidade';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { TermoCopartService } from '../../finance/simulator/termo-copart-service';
import { SecoesDaLinhaService } from '../../lines/home/secoes-da-linha-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { SecoesEspeciaisService } from '../secoes-especiais-service';
import type { ItemDaHome } from './secao-home';

/** Features that several lines have. They open with the line of the selected contract. */
const COM_SEGMENTO: readonly unknown[] = [F.CarenciaDoContrato, F.GestaoFinanceira, F.GuiaMedicoV2];

interface Contexto {
  /** The card of the selected contract. */
  contrato: string;
  /** The name of the contract's line, for pages that serve several lines. */
  ramo?: string;
  idSegmento: number;
}

/** Opens the shortcuts and the highlights of a line's home. */
@Service()
export class AbrirItemService {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly atendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  private readonly secoesEspeciaisService = inject(SecoesEspeciaisService);
  private readonly termoCopartService = inject(TermoCopartService);

  readonly onClickBotao = umaVez(async (item: ItemDaHome, contexto: Contexto) => {
    await this.openRota(item, contexto);
  });

  private async openRota(original: ItemDaHome, contexto: Contexto): Promise<void> {
    const funcionalidade =
      original.tipo === TipoAcaoSecao.Funcionalidade && original.idFuncionalidade;
    if (funcionalidade === F.SimuladorCoopart) {
      this.eventLoggerService.log('click_acesso_rapido_simulador');
      if (!(await this.termoCopartService.garantirAceite())) return;
    }
    const item = {
      ...(await aindaAqui(this.secoesDaLinhaService.semApresentacaoInutil(original))),
      numeroCarteirinha: contexto.contrato,
    };

    if (funcionalidade === F.ProntoAtendimento) {
      await this.atendimentoRemotoService.acessoProntoAtendimento();
    } else if (funcionalidade === F.ProntoAtendimentoOdonto) {
      await this.secoesEspeciaisService.abrirTeleorientacao(item);
    } else {
      // The page that opens has to show the selected contract, not the member's first one.
      const { contrato, idSegmento, ramo } = contexto;
      const queryParams = {
        contrato,
        ramo,
        ...(COM_SEGMENTO.includes(funcionalidade) && { idSegmento }),
        defaultHref: '/orbel/home',
      };
      const state = { ...item.rotaOpcoes?.state, secao: item };
      await this.areaSecaoAcoesService.onAcaoSecao({ ...item, rotaOpcoes: { state, queryParams } });
    }
  }
}
