import { Component, computed, inject, input, output, signal } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { GaleriaService } from '#core/device/galeria-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { dayjs } from '#core/text/dayjs';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro, lerValor, somar, valorOuZero } from '#core/text/dinheiro';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { StringUtils } from '#core/text/string-utils';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import type { CalculoPreviaReembolso } from '../reembolso';
import { desenharComprovante } from './desenhar-comprovante';

const TITULO = 'Valor da prévia de reembolso';

/** Shows what would be paid back for a consultation. The member can save it as a picture. */
@Component({
  selector: 'previa-calculo-modal',
  imports: [FichaComponent, FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina [titulo]="cabecalho" [aberta]="show()" (abertaChange)="aoMudar($event)">
      <p class="ui-amount">{{ valor() }}</p>
      <app-ficha [linhas]="linhas()" />
      <p class="ui-small ui-muted">{{ nota() }}</p>
      <footer class="ui-actions">
        <button type="button" class="ui-button is-quiet" (click)="print()">
          Salvar como imagem
        </button>
      </footer>
    </app-folha-da-pagina>
  `,
})
export class ResultadoPreviaReembolsoComponent extends ScreenViewPage {
  private readonly galeriaService = inject(GaleriaService);
  private readonly modalService = inject(ModalService);

  readonly previa = input.required<CalculoPreviaReembolso>();
  readonly fechar = output();

  protected readonly cabecalho = TITULO;
  protected readonly show = signal(true);
  protected readonly valor = computed(() => {
    const { valorCalculado, valorCoparticipacao } = this.previa();
    // If the price of the service is missing, show "--": there is nothing to subtract the member's share from.
    if (lerValor(valorCalculado) === null) return formatarDinheiro(null);
    const resto = somar([valorOuZero(valorCalculado), -valorOuZero(valorCoparticipacao)]);
    // The share can be a fixed amount, above the price. Nothing is paid back then.
    return formatarDinheiro(Math.max(0, resto));
  });
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const { segurado, dataPedido, valorCalculado, valorCoparticipacao } = this.previa();
    return [
      ['Paciente', StringUtils.toTitleCase(segurado?.pessoa.nome)],
      ['Data prevista', formatarDia(dataPedido)],
      ['Plano', StringUtils.toTitleCase(segurado?.nomePlano)],
      ['Valor do serviço:', formatarDinheiro(valorCalculado)],
      ['Valor da participação:', formatarDinheiro(valorCoparticipacao)],
      ['Valor do reembolso:', this.valor()],
    ];
  });
  protected readonly nota = computed(
    () =>
      `O valor de uma prévia não garante o valor do reembolso e é válido na data da prévia: ${formatarDia(this.previa().dataCriacao)}`,
  );

  constructor() {
    super();
    this.registrerScreenView('calculo_previa_reembolso_saude_SV');
  }

  protected aoMudar(show: boolean): void {
    if (!show && this.show()) this.fechar.emit();
    this.show.set(show);
  }

  protected readonly print = umaVez(async () => {
    const nome = `${ehSeguradora() ? 'dezeviz_vestra_' : ''}previa_reembolso_${dayjs().format('YYYY-MM-DDTHH-mm-ss')}.jpg`;
    try {
      await this.galeriaService.salvar(
        desenharComprovante(TITULO, this.valor(), this.linhas(), this.nota()),
        nome,
      );
    } catch (erro) {
      console.warn('A imagem não foi salva:', erro);
      await this.modalService.showModalError(
        ErroDispositivo.de(erro).motivo === 'recusado'
          ? 'Não foi possível salvar a imagem. Permita o acesso às fotos nos ajustes do telefone.'
          : 'Não foi possível salvar a imagem. Por favor, tente novamente.',
      );
      return;
    }
    await this.modalService.presentModal({
      imagerUrl: imagemDoTema('success-generic'),
      title: 'Imagem salva',
      description:
        'A imagem desta prévia realizada foi salva com sucesso na galeria do seu dispositivo.',
    });
  });
}
