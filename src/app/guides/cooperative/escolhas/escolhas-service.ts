/*
 * Prepares a search function and the settings for each kind of choice, then opens the same sheet
 * with them. Specialties and qualifications are read as whole lists and matched by name here,
 * while procedures and facilities are searched by the service for each term. Nothing is returned
 * to the caller, because the choices arrive in its signal.
 */
import { Service, type WritableSignal, inject } from '@angular/core';
import { from, map } from 'rxjs';

import { acharCoisas } from '#core/text/acha';
import { type Entradas, FolhaService } from '#ui/overlays/folha/folha-service';
import { itensDe } from '../../shared/itens-de';
import { GuiaMedicoBuscaAvancadaService } from '../guia-medico-busca-avancada-service';
import type { ItemDoGuia } from '../guia-medico-models';
import { GuiaMedicoService } from '../guia-medico-service';
import { EscolhaSheetComponent } from './escolha-sheet-component';

type Escolhidos = WritableSignal<readonly ItemDoGuia[]>;

/** Opens the guide's pickers. Each writes the member's choices into the signal that it is given. */
@Service()
export class EscolhasService {
  private readonly buscaAvancada = inject(GuiaMedicoBuscaAvancadaService);
  private readonly folhaService = inject(FolhaService);
  private readonly guiaMedicoService = inject(GuiaMedicoService);

  /**
   * No modo is given, so the sheet's default "um" applies: a tap replaces the choice and closes
   * the sheet.
   */
  especialidade(escolhidos: Escolhidos, soUrgencia: boolean): void {
    // A specialty without providers stays in the list with the reason why it can't be chosen. A
    // count of 0 gives that text, a count of 3 gives an empty one.
    const buscar = async () =>
      (await this.guiaMedicoService.getEspecialidades(soUrgencia)).map((especialidade) => ({
        ...especialidade,
        indisponivel: especialidade.quantidadeCredenciados > 0 ? '' : 'Sem médicos disponíveis',
      }));
    this.abrir({
      titulo: 'Especialidade',
      escolhidos,
      soUrgencia,
      buscar: (termo) =>
        from(buscar()).pipe(
          map((itens) => acharCoisas(termo, itens, ({ nome }) => [nome]).achadas),
        ),
    });
  }

  qualificacao(escolhidos: Escolhidos): void {
    const buscar = (termo: string) =>
      from(this.guiaMedicoService.obterQualificacoes()).pipe(
        map((itens) => acharCoisas(termo, itens, ({ nome }) => [nome]).achadas),
      );
    // With this mode a second tap on the chosen qualification removes it.
    this.abrir({ titulo: 'Qualificação', modo: 'um-ou-nenhum', escolhidos, buscar });
  }

  procedimentos(escolhidos: Escolhidos): void {
    // Because of the convite, the list sends no query until something is typed.
    this.abrir({
      titulo: 'Procedimento',
      modo: 'varios',
      convite: 'Digite o nome do exame ou procedimento.',
      escolhidos,
      buscar: (termo) => itensDe(this.buscaAvancada.getProcedimentos(termo)),
    });
  }

  facilidades(escolhidos: Escolhidos): void {
    // Without a convite, the list searches with an empty term as soon as it opens.
    this.abrir({
      titulo: 'Facilidades do Prestador',
      modo: 'varios',
      escolhidos,
      buscar: (termo) => itensDe(this.buscaAvancada.getFacilidadesPrestadorFiltro(termo)),
    });
  }

  private abrir(entradas: Entradas<EscolhaSheetComponent>): void {
    void this.folhaService.abrir(() => Promise.resolve(EscolhaSheetComponent), entradas);
  }
}
