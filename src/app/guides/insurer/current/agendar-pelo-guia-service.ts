import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { formatarTelefone } from '#core/text/telefone';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { SelectOption } from '#ui/controls/opcoes/select-option';
import type { ContatoPrestador, PrestadorGuia } from '../../../lines/health/prestador-guia';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { AgendamentoService } from '../../../scheduling/agendamento-service';
import { DadosAgendamentoStore } from '../../../scheduling/dados-agendamento-store';
import { modalIndisponivel } from '../../../scheduling/modal-indisponivel';
import { ContatarService } from '../contatar-service';
import { contatosDe } from './prestador';

/** The two ways from a provider's card to an appointment: online, or by phone. */
@Service()
export class AgendarPeloGuiaService {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly agendamentoStore = inject(DadosAgendamentoStore);
  private readonly avisoService = inject(AvisoService);
  private readonly contatarService = inject(ContatarService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  /**
   * If only one person is insured, checks here whether they may book. In a family, the member first chooses the
   * patient on the next page.
   */
  readonly agendar = umaVez(
    async (prestador: PrestadorGuia, especialidadeSelecionada: string | null) => {
      const segurados = await aindaAqui(
        dadosOuNada(this.saudeSeguradoraService.getDadosSegurados(true)),
      );
      const unico = segurados?.length === 1 ? segurados[0] : undefined;
      const elegiveis = unico && (await aindaAqui(this.elegibilidades(unico.segurado, prestador)));
      if (segurados === undefined) {
        await this.avisoService.mostrar('Não foi possível abrir o agendamento. Tente novamente.');
      } else if (!segurados?.length || (unico && !elegiveis?.some(({ eligible }) => eligible))) {
        await modalIndisponivel(this.modalService, this.linkExternoService, (acao) => {
          if (acao === 'fechar')
            this.eventLoggerService.log('guia_medico_agendarNovo_Indisp_fechar');
        });
      } else {
        this.agendamentoStore.setDadosAgendamentoState('agendamento', {
          prestador,
          especialidadeSelecionada,
          ...(unico && { beneficiarioSelecionado: unico, especialidadesElegiveis: elegiveis }),
        });
        await this.navegacaoService.avancar(
          '/produtos/saude-seguradora-agendamentos/agendamento-guia-medico',
        );
      }
    },
  );

  async ligarParaAgendar(prestador: PrestadorGuia, especialidade?: string | null): Promise<void> {
    const contatos = contatosDe(prestador);
    if (contatos.length === 1) return this.contatarService.ligar(contatos[0].value);

    const escolha = await this.listaDeOpcoes.escolherVarias<SelectOption<ContatoPrestador>>({
      modalTitle: 'Ligar para agendar',
      items: contatos.map((item) => ({
        label: formatarTelefone(item.value) + (item.whatsapp ? ' (fale pelo WhatsApp)' : ''),
        iconTitle: item.whatsapp ? 'fab fa-whatsapp' : 'fal fa-phone-alt',
        value: item.value,
        item,
      })),
      iconBeforeTitle: true,
      chevronOption: true,
      infoPrestadorGuiaMedico: { ...prestador, especialidadeFormatada: especialidade },
    });
    const contato = escolha?.item;
    if (!contato) return this.eventLoggerService.log('guia_medico_ligarParaAgendar_fechar');
    if (!contato.whatsapp) this.eventLoggerService.log('guia_medico_ligarParaAgendar_discar');
    this.contatarService.falar(contato);
  }

  ligarParaCentral(): void {
    this.contatarService.ligar(environment.telefoneCentral);
  }

  private async elegibilidades(
    { pessoa, codigo }: { pessoa: { cpf: string }; codigo: string },
    { codigoBusca }: PrestadorGuia,
  ) {
    const pedido = this.agendamentoService.getAutenticacaoAOL(pessoa.cpf, codigo, codigoBusca);
    return (await dadosOuNada(pedido))?.elegibilidades ?? [];
  }
}
