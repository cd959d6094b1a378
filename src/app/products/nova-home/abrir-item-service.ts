import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade as F } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { umaVez } from '#core/state/uma-vez';
import { TermoCopartService } from '../../finance/simulator/termo-copart-service';
import { pessoaDoCartao } from '../../lines/health/familia';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { SecoesDaLinhaService } from '../line-home/secoes-da-linha-service';
import type { ItemDaHome } from './secao-home';

/** Features that begin on the selected contract. */
const COM_CONTRATO: readonly unknown[] = [F.CarenciaDoContrato, F.GestaoFinanceira, F.GuiaMedicoV2];

interface Contexto {
  /** The card of the selected contract. */
  contrato: string;
  idSegmento: number;
}

/** What a tap on a shortcut or a highlight of a line's home does. */
@Service()
export class AbrirItemService {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly atendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly authService = inject(AuthService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  private readonly termoCopartService = inject(TermoCopartService);
  private readonly toastDezevizService = inject(ToastDezevizService);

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
      ...(await this.secoesDaLinhaService.semApresentacaoInutil(original)),
      numeroCarteirinha: contexto.contrato,
    };

    if (funcionalidade === F.ProntoAtendimento) {
      await this.atendimentoRemotoService.acessoProntoAtendimento();
    } else if (funcionalidade === F.ProntoAtendimentoOdonto) {
      this.eventLoggerService.log('clique_botao_pa_odonto');
      await this.escolherBeneficiario({
        ...item,
        possuiDependenteOdonto: false,
        isProntoAtendimentoOdonto: true,
      });
    } else if (!item.rota && /omni/i.test(item.linkExterno ?? '')) {
      await this.openOmniMedicamentos(item, contexto.contrato);
    } else {
      const queryParams = {
        ...(COM_CONTRATO.includes(funcionalidade) && contexto),
        defaultHref: '/orbel/home',
      };
      const state = { ...item.rotaOpcoes?.state, secao: item };
      this.areaSecaoAcoesService.onAcaoSecao({ ...item, rotaOpcoes: { state, queryParams } });
    }
  }

  /** The pharmacy benefit belongs to a card; a family first says who of them wants it. */
  private async openOmniMedicamentos(item: ItemDaHome, numero: string): Promise<void> {
    this.eventLoggerService.log('clique_botao_beneficioOmni');
    const familias = await dadosOuNada(
      this.saudeSeguradoraService.GetCarteirasFamilia(...SEM_AVISOS),
    );
    const familia = familias?.find((uma) => pessoaDoCartao(uma, numero));
    if (familia?.dependentes?.length) {
      await this.escolherBeneficiario(item);
      return;
    }
    const { resultado } = await firstValueFrom(
      this.saudeSeguradoraService.getAcessoOmin(numero),
    ).catch(() => ({ resultado: null }));
    if (resultado) {
      this.areaSecaoAcoesService.onAcaoSecao({ ...item, linkExterno: resultado });
      return;
    }
    this.toastDezevizService.showToast({
      title: 'Lamentamos o imprevisto',
      description: 'Não foi possível acessar essa informação no momento',
      color: 'danger',
      showIcon: true,
      toastPosition: 'bottom',
    });
  }

  private async escolherBeneficiario(secao: object): Promise<void> {
    const cpf = this.authService.currentUserValue?.usuario.cpf;
    await this.navegacaoService.avancar(
      '/produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios',
      { queryParams: { defaultHrefHome: '/orbel/home' }, state: { secao: { ...secao, cpf } } },
    );
  }
}
