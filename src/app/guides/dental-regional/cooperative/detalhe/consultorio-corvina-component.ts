import { Component, computed, inject, input, resource } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { juntar } from '#core/text/juntar';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { ContatoDoPrestadorService, lerPonto } from '../../../shared/contato-do-prestador-service';
import { DetalhesAgendamentoCorvinaStoreService } from '../detalhes-agendamento-corvina-store-service';
import type {
  CodigoCorvina,
  EnderecoPrestadorCorvina,
  PrestadorCorvina,
} from '../guia-corvina-models';
import { GuiaMedicoCorvinaService } from '../guia-medico-corvina-service';

/** One place where a provider works: how to reach it and, if it takes online bookings, the way to book. */
@Component({
  selector: 'consultorio-corvina',
  imports: [ExpandCardComponent, IonButton, SemQuebraPipe],
  templateUrl: './consultorio-corvina-component.html',
  styleUrl: '../../../shared/prestador.scss',
})
export class ConsultorioCorvinaComponent {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly avisoService = inject(AvisoService);
  private readonly guia = inject(GuiaMedicoCorvinaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly store = inject(DetalhesAgendamentoCorvinaStoreService);
  protected readonly contato = inject(ContatoDoPrestadorService);
  protected readonly linkExternoService = inject(LinkExternoService);

  readonly prestador = input.required<PrestadorCorvina>();
  readonly endereco = input.required<EnderecoPrestadorCorvina>();
  readonly agendamentoAtivo = input(false);

  protected readonly titulo = computed(
    () => juntar(' - ', this.endereco().complemento, this.endereco().bairro) || 'Endereço',
  );
  protected readonly ponto = computed(() =>
    lerPonto(this.endereco().latitude, this.endereco().longitude),
  );

  protected readonly temAgenda = resource({
    params: () => (this.agendamentoAtivo() ? this.prestador().especialidades?.at(0) : undefined),
    loader: ({ params }) => this.procurarAgenda(params.codigo).catch(() => false),
  });

  protected async compartilharEnderecoTelefone(): Promise<void> {
    const { enderecoCompleto, fones } = this.endereco();
    const endereco = enderecoCompleto && `Endereço: ${enderecoCompleto}`;
    const telefone = fones?.length && `Telefone: ${fones.join(' / ')}`;
    if (!(await this.contato.compartilhar(juntar('\n', endereco, telefone)))) return;
    const feito =
      endereco && telefone
        ? 'Endereço e telefone compartilhados'
        : `${endereco ? 'Endereço' : 'Telefone'} compartilhado`;
    await this.avisoService.mostrar(feito, 6000, 'success');
  }

  protected async enviarEmail(email: string): Promise<void> {
    try {
      if (!(await this.aplicativos.temEmail())) throw new Error('Sem aplicativo de e-mail');
      await this.aplicativos.escreverEmail({ para: [email] });
    } catch {
      const description =
        'Não encontramos um aplicativo de e-\u2060mail instalado neste dispositivo.';
      await this.modalService.presentModal({ description }, 'error');
    }
  }

  protected abrirSite(site: string): void {
    this.linkExternoService.abrirNavegadorExterno(
      /^https?:/i.test(site) ? site : `https://${site}`,
    );
  }

  protected navegarParaAgendamento(): void {
    this.store.setDetalhes({ prestador: this.prestador(), escolha: undefined });
    void this.navegacao.avancar('/guia-medico-corvina/agendamento-corvina', {
      queryParams: { enderecoId: this.endereco().enderecoId },
    });
  }

  private async procurarAgenda(especialidadeId: CodigoCorvina): Promise<boolean> {
    const local = await firstValueFrom(
      this.guia.ObterLocalAtendimentoCorvina(this.endereco().enderecoId),
    );
    if (!local || local.id <= 0) return false;
    const filtro = {
      prestadorId: this.prestador().codigo,
      especialidadeId,
      localAtendimentoId: local.id,
    };
    return !!(await firstValueFrom(this.guia.ObterAgendaCorvina(filtro)))?.tiposAtendimentos
      ?.length;
  }
}
