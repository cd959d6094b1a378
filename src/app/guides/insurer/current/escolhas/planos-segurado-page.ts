/*
 * Greets the signed-in member and lets them choose the insured person, and so the plan, with which
 * to search the guide. The cards come from the list of insured persons, but the search needs a
 * plan in the guide's own form. So the button asks the guide for the plans of the chosen person's
 * CPF, matches one to the card, stores it and opens the search.
 */
import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { nomeDeTratamento } from '#core/session/usuario-logado';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { StringUtils } from '#core/text/string-utils';
import { compararTextos } from '#core/text/texto';
import type { DadosSegurado } from '../../../../lines/health/dados-segurado';
import { GuiaStore } from '../../../../lines/health/guia-store';
import { SaudeSeguradoraService } from '../../../../lines/health/saude-seguradora-service';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { PAGINA_UNICA, QuadroDeEscolhaComponent } from './quadro-de-escolha-component';

@Component({
  selector: 'gmsv2-planos-segurado',
  imports: [QuadroDeEscolhaComponent],
  template: `
    <quadro-de-escolha
      descricao="Selecione o plano no qual deseja realizar a busca"
      [titulo]="'Boas-vindas, ' + nome"
      [lista]="segurados"
      [linhas]="linhas"
      [enviando]="submit.emCurso()"
      (proximo)="submit($event)"
    />
  `,
})
export class PlanosSeguradoPage {
  private readonly avisoService = inject(AvisoService);
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly store = inject(GuiaStore);

  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly nome = nomeDeTratamento(this.usuario);
  /** Sorted by type in reverse order, which puts the holder first. */
  protected readonly segurados = listaPaginada({
    // `sort` changes its array in place, so it works on a copy. The swapped `b` and `a` give the
    // reverse order.
    stream: () =>
      this.saudeSeguradoraService.getDadosSegurados().pipe(
        map(exigirLista),
        map((lista) => [...lista].sort((a, b) => compararTextos(b.segurado.tipo, a.segurado.tipo))),
      ),
    tamanho: PAGINA_UNICA,
  });
  /**
   * Without a plan code the third line stays empty instead of reading 'PLANO - undefined'.
   */
  protected readonly linhas = ({ segurado }: DadosSegurado) => [
    StringUtils.toTitleCase(segurado.pessoa.nome),
    segurado.nomePlano,
    segurado.codigoPlano && `PLANO - ${segurado.codigoPlano}`,
    segurado.nomeSituacao,
  ];

  protected readonly submit = umaVez(async (escolha: DadosSegurado | null) => {
    if (!escolha) return;
    const { segurado, seguradoContrato } = escolha;
    // A newborn may have no CPF yet. The family has the same plan, so ask with the member's CPF.
    const numeroCpf = segurado.pessoa.cpf || (this.usuario?.cpf ?? '');
    const planos = await aindaAqui(
      dadosOuNada(this.guiaService.obterPlanoCarteirinha({ pagina: '1', numeroCpf })),
    );
    // From the surest match to the loosest: card number, contract, plan code, and last a plan that
    // is the only one. With plans A and B, where only B has the card's contract, the second step
    // picks B. `!!numContrato` keeps two missing contract numbers from counting as equal.
    const plano =
      planos?.find(({ numeroCarteirinha }) => numeroCarteirinha === segurado.codigo) ??
      planos?.find(({ numContrato }) => !!numContrato && numContrato === segurado.contractNumber) ??
      planos?.find(({ planoCodigo }) => planoCodigo === segurado.codigoPlano) ??
      (planos?.length === 1 ? planos[0] : undefined);
    // No match, or no plans at all: the store and the page stay as they are, and the member can
    // try again.
    if (!plano)
      return this.avisoService.mostrar('Não foi possível abrir o plano. Tente novamente.');

    this.store.setState({ plano });
    // A missing scope counts as not national, and upper or lower case makes no difference.
    const nacional = seguradoContrato?.indicadorAbrangencia?.toLowerCase() === 'nacional';
    await this.navegacaoService.avancar('/guia-medico-seguros/busca', {
      queryParams: nacional ? {} : { indLogado: 'S' },
    });
  });
}
