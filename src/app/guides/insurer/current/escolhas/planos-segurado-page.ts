import { Component, DestroyRef, inject } from '@angular/core';
import { map } from 'rxjs';

import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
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
  private readonly destroyRef = inject(DestroyRef);
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly store = inject(GuiaStore);

  protected readonly nome = StringUtils.primeiroNome(
    inject(AuthService).currentUserValue?.usuario.nome,
  );
  /** Backwards by kind, which puts the holder first. */
  protected readonly segurados = listaPaginada({
    stream: () =>
      this.saudeSeguradoraService.getDadosSegurados().pipe(
        map(exigirLista),
        map((lista) => [...lista].sort((a, b) => compararTextos(b.segurado.tipo, a.segurado.tipo))),
      ),
    tamanho: PAGINA_UNICA,
  });
  protected readonly linhas = ({ segurado }: DadosSegurado) => [
    StringUtils.toTitleCase(segurado.pessoa.nome),
    segurado.nomePlano,
    segurado.codigoPlano && `PLANO - ${segurado.codigoPlano}`,
    segurado.nomeSituacao,
  ];

  protected readonly submit = umaVez(async (escolha: DadosSegurado | null) => {
    if (!escolha) return;
    const { segurado, seguradoContrato } = escolha;
    const planos = await dadosOuNada(
      this.guiaService.obterPlanoCarteirinha({ pagina: '1', numeroCpf: segurado.pessoa.cpf }),
    );
    if (this.destroyRef.destroyed) return;
    if (!planos)
      return this.avisoService.mostrar('Não foi possível abrir o plano. Tente novamente.');

    const doCartao = planos.find(({ numeroCarteirinha }) => numeroCarteirinha === segurado.codigo);
    this.store.setState({ plano: doCartao ?? planos[0] });
    const nacional = seguradoContrato?.indicadorAbrangencia?.toLowerCase() === 'nacional';
    await this.navegacaoService.avancar('/guia-medico-seguros/busca', {
      queryParams: nacional ? {} : { indLogado: 'S' },
    });
  });
}
