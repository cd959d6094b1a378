import { Service, inject } from '@angular/core';

import {
  type AutorizacaoDezeviZaude,
  aguardaLiberacao,
  filtroDoPaciente,
} from '../../../authorisations/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../../authorisations/saude-seguradora-autorizacao-service';
import { dadosOuNada } from '../../../core/http/dados-ou-nada';
import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import { GestaoPermissoesService } from '../../../profile/gestao-permissoes-service';

/** Finds an authorisation that waits for the member, among those of the family, and opens it. */
@Service()
export class LiberarAutorizacaoService {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Opens nothing when it waits no more. */
  async abrir(numero: string): Promise<void> {
    const pacientes = await dadosOuNada(
      this.gestaoPermissoesService.GetPacientes('AUTORIZAR_PEDIDO_SAUDE'),
    );
    const segurados = (pacientes?.dadosSegurados ?? [])
      .map(({ dadoSegurado }) => dadoSegurado.segurado)
      .filter(({ pessoa }) => pessoa.permissionGranted);
    const deCadaUm = await Promise.all(
      segurados.map(async ({ nomePlano, pessoa }) =>
        (await this.obterAutorizacoes(pessoa)).map((autorizacao) => ({ autorizacao, nomePlano })),
      ),
    );
    // The same one may be listed for two persons.
    const achada = deCadaUm.flat().find(({ autorizacao }) => String(autorizacao.numero) === numero);
    if (!achada || !aguardaLiberacao(achada.autorizacao)) return;

    await this.navegacaoService.avancar(
      ['/produtos', 'saude-seguradora-autorizacoes', 'detalhe-autorizacao'],
      {
        state: {
          ...achada,
          cpf: achada.autorizacao.segurado.cpf,
          subStatusBiometria: true,
          isLiberacao: true,
          permiteCancelar: null,
          defaultHref: '/orbel/notificacoes',
        },
      },
    );
  }

  private async obterAutorizacoes(pessoa: {
    nome: string;
    cpf: string;
  }): Promise<AutorizacaoDezeviZaude[]> {
    const pedido = this.autorizacaoService.getAutorizacoes(filtroDoPaciente(pessoa), true, true);
    return (await dadosOuNada(pedido)) ?? [];
  }
}
