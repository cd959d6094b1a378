import { Component, DestroyRef, computed, inject, input, output } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import type { Evento } from '#core/models/evento';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { valorOuZero } from '#core/text/dinheiro';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { mostrarAtencao } from './evento-da-pagina';
import { ParticipacaoEmEventoService, type Presenca } from './participacao-em-evento-service';

const OPCOES = [
  { valor: 'sim', nome: 'Sim', total: 'totalSim' },
  { valor: 'talvez', nome: 'Talvez', total: 'totalTalvez' },
  { valor: 'nao', nome: 'Não', total: 'totalNao' },
] as const;

/** Asks whether the doctor will attend, and shows how the others have answered. */
@Component({
  selector: 'app-presenca-no-evento',
  imports: [AvisoDeFalhaComponent, ListaDeDadosComponent],
  templateUrl: './presenca-no-evento-component.html',
  host: { class: 'ui-section' },
})
export class PresencaNoEventoComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly participacaoEmEventoService = inject(ParticipacaoEmEventoService);

  readonly evento = input.required<Evento>();
  readonly salvou = output();

  protected readonly opcoes = OPCOES;
  protected readonly envio = new EnvioUnico('Abra o evento outra vez');
  protected readonly percentuais = computed(() => {
    const totais = OPCOES.map(({ total }) =>
      valorOuZero(this.evento().resultadoEventoConfirmacao?.[total]),
    );
    const soma = totais.reduce((a, b) => a + b) || 1;
    return OPCOES.map(({ nome }, i) => ({
      rotulo: nome,
      valor: `${((100 * totais[i]) / soma).toFixed(2).replace('.', ',')}%`,
    }));
  });

  protected readonly selecionarOpcao = umaVez(async (presenca: Presenca) => {
    if (this.envio.enviando()) return;
    const { formulario, usuarioConfirmacao, isPeriodoFormulario } = this.evento();
    if (presenca === 'sim' && formulario && usuarioConfirmacao?.sim)
      return this.abrir('voucher-evento');
    if (presenca !== 'sim' && !(await this.podeDesistir())) return;
    if (formulario && !isPeriodoFormulario)
      return mostrarAtencao(
        this.modalService,
        'O formulário não pode ser preenchido. Período inválido!',
      );
    await (presenca === 'sim' ? this.confirmar() : this.salvar(presenca));
  });

  private async podeDesistir(): Promise<boolean> {
    try {
      const utilizado = await firstValueFrom(
        this.participacaoEmEventoService.voucherUtilizado(this.evento()),
      );
      if (utilizado) mostrarAtencao(this.modalService, 'Voucher utilizado!');
      return !utilizado;
    } catch {
      this.envio.falha.set('Não foi possível conferir seu voucher. Tente novamente.');
      return false;
    }
  }

  private async confirmar(): Promise<void> {
    const { formulario, habilitarFormularioVoucher } = this.evento();
    const comVoucher = formulario && habilitarFormularioVoucher;
    await this.modalService.presentModal(
      {
        title: 'Confirmar presença?',
        description: `Confirme sua presença${comVoucher ? ' para resgatar seu voucher' : ''}`,
        showCloseButton: true,
        imagerUrl: 'assets/img/profissional/checked.svg',
        actions: [
          {
            label: 'Confirmar presença',
            type: 'callback',
            callback: () =>
              comVoucher ? this.abrir('formulario-evento') : void this.salvar('sim'),
          },
        ],
      },
      'alert',
      false,
    );
  }

  private async salvar(presenca: Presenca): Promise<void> {
    const resposta = await this.envio.fazer(
      this.participacaoEmEventoService.confimarPresenca(this.evento(), presenca),
    );
    if (!resposta) return;
    void this.avisoService.mostrar('Resposta salva com sucesso.', 6000);
    if (this.destroyRef.destroyed) return;
    this.salvou.emit();
    if (resposta.data.sim && this.evento().formulario) this.abrir('voucher-evento');
  }

  private abrir(pagina: string): void {
    void this.navegacaoService.avancar(['/professional', pagina], {
      queryParams: { eventoId: this.evento().id },
    });
  }
}
