import { Component, inject } from '@angular/core';
import { map, of, switchMap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { type DependenteLegal, SaudeSingularService } from '#core/member/saude-singular-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { idade, lerDia } from '#core/text/dia';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { ConfigVisibilidadeFamiliaService } from '../../lines/family/config-visibilidade-familia-service';
import { envioDeOpcao } from '../shared/envio-de-cadastro';

/** Lets guardians block the app for their minors, if the cooperative offers that. */
@Component({
  selector: 'acesso-de-menores',
  imports: [EsperaComponent, NumeroCartaoPipe, TitleCasePipe],
  template: `
    @if (menores.hasValue() && menores.value().length) {
      <h2>Acesso de menores ao aplicativo</h2>
      <div class="ui-list">
        @for (menor of menores.value(); track menor.numeroCarteira) {
          <button
            type="button"
            class="ui-row"
            role="switch"
            [attr.aria-checked]="!menor.bloquearAcesso"
            (click)="alternar(menor)"
          >
            <span class="ui-row-text">
              <span class="ui-row-title">{{ menor.nome | titlecase }}</span>
              <span class="ui-row-note">{{ menor.nomePlano | titlecase }}</span>
              <span class="ui-row-note ui-number">{{
                menor.numeroCarteira | numerocartao: 'singular'
              }}</span>
            </span>
            <span class="ui-mark"></span>
          </button>
        }
      </div>
    } @else if (menores.status() === 'error') {
      <app-espera
        compacta
        texto="Não foi possível carregar os dependentes menores de idade"
        [recurso]="menores"
      />
    }
  `,
  host: { class: 'ui-section' },
})
export class AcessoDeMenoresComponent {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly familiaService = inject(ConfigVisibilidadeFamiliaService);
  private readonly modalService = inject(ModalService);
  private readonly saudeSingularService = inject(SaudeSingularService);
  private readonly envio = envioDeOpcao();

  protected readonly menores = recurso({
    stream: () =>
      this.configuracaoService.chaveLigada('verificacaoMenores18', false).pipe(
        switchMap((ligada) =>
          ligada ? this.saudeSingularService.obterDependentesLegais() : of([]),
        ),
        map((dependentes) =>
          dependentes.filter(({ dataNascimento }) => {
            const nascimento = lerDia(dataNascimento);
            return !nascimento || idade(nascimento) < 18;
          }),
        ),
      ),
  });

  constructor() {
    aoVoltar(() => this.menores.reload());
  }

  protected alternar(menor: DependenteLegal): void {
    if (menor.bloquearAcesso) {
      void this.salvar({ ...menor, bloquearAcesso: false });
      return;
    }
    void this.modalService.presentModal({
      title: 'Bloqueio de acesso',
      description: 'Tem certeza que deseja bloquear esse acesso?',
      actions: [
        {
          label: 'Continuar',
          type: 'callback',
          color: 'primary',
          expand: 'block',
          callback: () => void this.salvar({ ...menor, bloquearAcesso: true }),
        },
      ],
    });
  }

  private async salvar(menor: DependenteLegal): Promise<void> {
    const pedido = this.familiaService.bloquearAcessoDependenteMenor(menor);
    if (!(await this.envio.gravar(pedido))) return;
    this.menores.update((todos) =>
      todos?.map((um) => (um.numeroCarteira === menor.numeroCarteira ? menor : um)),
    );
  }
}
