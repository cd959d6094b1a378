/*
 * A sheet in which the holder picks a person, and the function that opens it and returns the
 * choice. The family is loaded when the sheet opens, and the photos follow in a second request
 * that depends on the first. The list doesn't wait for the photos. The choice travels back as the
 * data of `dismiss`, under the key `usuarioSelecionado` that `escolherGerenciado` reads.
 */
import { Component, inject, input, resource } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosOuNada, dadosSeHouver } from '#core/http/dados-da-resposta';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { juntar } from '#core/text/juntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type { MembroDaFamilia, PlanoDasPermissoes } from '../../../lines/family/permissoes';
import { PessoaComponent } from '../../shared/pessoa-component';
import { descreverMembro, ehMenor, ehTitular } from '../familia';

/** The holder chooses whose permissions to share: their own, or those of a minor in the family. */
@Component({
  selector: 'selecionar-beneficiario-modal',
  imports: [EsperaComponent, FolhaComponent, PessoaComponent],
  template: `
    <app-folha
      titulo="Selecione abaixo qual beneficiário você irá gerenciar:"
      (fechar)="janela.dismiss()"
    >
      <p class="ui-muted">
        Compartilhe permissões do seu plano ou de dependentes menores de 18 anos
      </p>
      @if (usuarios.hasValue()) {
        <div class="ui-list">
          @for (usuario of usuarios.value(); track $index) {
            <button
              type="button"
              class="ui-row"
              (click)="janela.dismiss({ usuarioSelecionado: usuario })"
            >
              <app-pessoa
                [nome]="usuario.username"
                [tipo]="descrever(usuario)"
                [foto]="foto(usuario)"
              />
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </button>
          }
        </div>
      } @else {
        <app-espera compacta [recurso]="usuarios" [quantidade]="2" />
      }
    </app-folha>
  `,
})
export class SelecionarBeneficiarioModalComponent {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly service = inject(GestaoPermissoesService);
  protected readonly janela = inject(IonModalToken);

  readonly plano = input.required<PlanoDasPermissoes>();

  protected readonly usuarios = recurso({
    params: this.plano,
    // Keeps the holder and the minors, sorted by `type` in descending order: for 'D' against 'T'
    // the comparison gives 1 - 0 = 1, so 'T' goes first. Equal types keep the order of the
    // response. `filter` has already made a new array, so the sort doesn't touch the loaded one.
    stream: ({ params }) =>
      dadosSeHouver(this.service.GetPermissoes(params.contrato, params.codigoFamilia)).pipe(
        map((membros) =>
          (membros ?? [])
            .filter((membro) => ehTitular(membro) || ehMenor(membro))
            .sort((a, b) => Number(a.type < b.type) - Number(a.type > b.type)),
        ),
      ),
  });
  private readonly avatares = resource({
    // Joins the documents so that one request fetches every photo. Until the people have loaded
    // this is `undefined`, which keeps the resource idle.
    params: () =>
      (this.usuarios.hasValue() &&
        juntar('-', ...this.usuarios.value().map(({ document }) => document))) ||
      undefined,
    loader: ({ params }) => dadosOuNada(this.configuracaoService.getAvatares(params)),
  });
  protected readonly descrever = descreverMembro;

  /**
   * The default picture covers photos still loading, a person without an entry and an empty
   * `avatar`, which is why this uses `||`.
   */
  protected foto({ document }: MembroDaFamilia): string {
    return (
      this.avatares.value()?.find(({ cpf }) => cpf === document)?.avatar || 'assets/icon/user.svg'
    );
  }
}

/**
 * Resolves with the chosen person, or with `undefined` if the sheet closes without a choice, as
 * its close button does. Callers must treat that as a cancelled action.
 */
export async function escolherGerenciado(
  folhaService: FolhaService,
  plano: PlanoDasPermissoes,
): Promise<MembroDaFamilia | undefined> {
  // `abrir` takes a function that returns a promise of the component, hence the wrapper around a
  // class that is already at hand. `plano` fills the required input of the same name.
  const escolha = await folhaService.abrir<
    SelecionarBeneficiarioModalComponent,
    { usuarioSelecionado: MembroDaFamilia }
  >(() => Promise.resolve(SelecionarBeneficiarioModalComponent), { plano });
  return escolha?.usuarioSelecionado;
}
