import { Component, booleanAttribute, computed, inject, input } from '@angular/core';

import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { FavoritoComponent } from '../../shared/favorito-component';
import { avisoDaQualificacao } from '../avisos';
import { qualificacoesDoCredenciado } from '../dados-do-credenciado';
import { GuiaMedicoFavoritosService } from '../guia-medico-favoritos-service';
import type { Credenciado, QualificacaoGuiaMedico } from '../guia-medico-models';
import { rotaDoCredenciado } from '../rota-do-credenciado';
import { aparenciaDoTipo } from '../tipo-area-medica';

/** The card of one provider at one address, in a list. A tap opens the provider's page. */
@Component({
  selector: 'guia-medico-credenciado-card',
  imports: [FavoritoComponent, SemQuebraPipe, SumirSeFalharDirective],
  templateUrl: './guia-medico-credenciado-card-component.html',
  styleUrl: '../../shared/prestador.scss',
})
export class GuiaMedicoCredenciadoCardComponent {
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  protected readonly favoritosService = inject(GuiaMedicoFavoritosService);

  readonly credenciado = input.required<Credenciado>();
  readonly descricaoRemoverFavorito = input<string>();
  /** Undefined while the qualifications are loading. */
  readonly todasQualificacoes = input<readonly QualificacaoGuiaMedico[] | undefined>([]);
  readonly habilitarDadosBrasil = input(false);
  /** Adds the button "Ver mais", for the map: there members don't see that the card can be tapped. */
  readonly verMais = input(false, { transform: booleanAttribute });

  protected readonly tipo = computed(() =>
    aparenciaDoTipo(this.credenciado().tipo, this.habilitarDadosBrasil()),
  );
  protected readonly endereco = computed(() =>
    Endereco.toString(this.credenciado().endereco ?? {}),
  );
  protected readonly exibirQualificacoes = computed(() =>
    qualificacoesDoCredenciado(this.credenciado(), this.todasQualificacoes()),
  );

  protected abrir(): void {
    const credenciado = this.credenciado();
    void this.navegacao.avancar(rotaDoCredenciado(credenciado), { state: { credenciado } });
  }

  protected explicar(qualificacao: QualificacaoGuiaMedico): void {
    void this.modalService.presentModal(avisoDaQualificacao(qualificacao));
  }
}
