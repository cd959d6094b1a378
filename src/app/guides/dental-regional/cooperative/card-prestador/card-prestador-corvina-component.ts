import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { catchError, of } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { juntar } from '#core/text/juntar';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { pertoDaTela } from '#ui/display/perto-da-tela';
import type { EnderecoPrestadorCorvina, PrestadorCorvina } from '../guia-corvina-models';
import { GuiaMedicoCorvinaService } from '../guia-medico-corvina-service';

const SELOS: Record<string, string | undefined> = {
  NOTIVISA: 'comunicacao_eventos_adversos',
  R: 'profissional_com_residencia',
  E: 'titulo_de_especialista',
  10: 'qualidade_monitorada',
  A: 'acreditacao',
  D: 'profissional_com_doutorado',
  M: 'profissional_com_mestrado',
  P: 'profissional_com_especializacao',
};

/** A provider's photo, name, specialties, registration and badges. */
@Component({
  selector: 'card-prestador',
  imports: [SemQuebraPipe],
  templateUrl: './card-prestador-corvina-component.html',
  styleUrl: '../../../shared/prestador.scss',
})
export class CardPrestadorCorvinaComponent {
  private readonly guiaMedicoService = inject(GuiaMedicoCorvinaService);
  private readonly navegacao = inject(NavegacaoService);

  readonly prestador = input.required<PrestadorCorvina>();
  readonly endereco = input<EnderecoPrestadorCorvina>();
  /** Whether a tap opens the provider's page. */
  readonly abre = input(false, { transform: booleanAttribute });

  private readonly perto = pertoDaTela();
  protected readonly fotoPrestador = recurso({
    params: () => (this.perto() ? this.prestador().codigo : undefined),
    stream: ({ params }) =>
      this.guiaMedicoService
        .ObterPrestadorFotoGuiaMedicoCorvina(params)
        .pipe(catchError(() => of(null))),
  });
  protected readonly isMedico = computed(() => this.prestador().tipoPfPj === 'F');

  protected readonly linhas = computed(() => {
    const { especialidades, siglaConselho, crm, publicoEspecifico, razaoSocial, tipoEstab } =
      this.prestador();
    const linhas = this.isMedico()
      ? [
          juntar(', ', ...(especialidades ?? []).map(({ descricao }) => descricao)),
          crm && crm !== '0' && juntar(' - ', siglaConselho, crm),
          publicoEspecifico,
        ]
      : [razaoSocial, tipoEstab];
    return linhas.filter(Boolean);
  });

  protected readonly selos = computed(() =>
    ((this.isMedico() && this.prestador().qualificacoes) || [])
      .filter(({ codigo }) => SELOS[codigo])
      .map(({ codigo, descricao }) => ({
        descricao,
        imagem: `assets/img/guia-medico-corvina/${SELOS[codigo]}.png`,
      })),
  );

  protected onDetalhe(): void {
    void this.navegacao.avancar('/guia-medico-corvina/detalhe', {
      state: { detalheSelecionado: this.prestador() },
    });
  }
}
