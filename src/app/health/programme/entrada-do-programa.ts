import { computed, effect, inject, resource, signal, untracked } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { recurso, valorDe } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada, desfechoDesconhecido } from '#core/http/desfecho';
import type { Beneficiario } from '#core/models/beneficiario';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ehSim } from '#core/text/eh-sim';
import { lerMomentoDaClinica } from '#core/text/momento';
import { beneficiarioSelecionado } from '../shared/beneficiario-selecionado';
import { fichaDoPaciente } from './ficha-do-paciente';
import { FormularioDinamicoService } from './formulario-dinamico-service';
import { GlicosimetroService } from './glicosimetro-service';

/** The names by which the care system knows where a term was accepted. */
type Origem = 'FRMLUMIO' | 'ACCUCHECK';

const CONFIRA = 'Abra o programa outra vez e confira o termo';

type Entrada =
  { recusa: string } | { recusa?: undefined; cdPaciente: number; termoValido: boolean };

/**
 * The checks before a page of the programme opens: whether the selected person may take part, their code in the
 * care system, and whether they have accepted the term. The page keeps this in a field.
 */
export class EntradaDoPrograma {
  private readonly avisoService = inject(AvisoService);
  private readonly formularioService = inject(FormularioDinamicoService);
  private readonly glicosimetroService = inject(GlicosimetroService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly origem: Origem;

  readonly beneficiario = beneficiarioSelecionado();
  readonly passos = resource({
    params: () => this.beneficiario(),
    loader: ({ params }) => this.entrar(params),
  });
  readonly textoTermo = recurso({ stream: () => this.glicosimetroService.getTextoTermo() });
  readonly aceite = new EnvioUnico(CONFIRA, 'Erro ao gravar termo.');
  readonly revogacao = new EnvioUnico(CONFIRA, 'Erro ao revogar termo.');
  /** The sheet for revoking the term is open. */
  readonly revogando = signal(false);

  private readonly saiu = signal(false);
  private readonly paciente = computed(() => {
    const entrada = valorDe(this.passos);
    return entrada?.recusa === undefined ? entrada : undefined;
  });

  /** The person's code in the care system. Undefined unless the term is valid. */
  readonly cdPaciente = computed(() =>
    this.paciente()?.termoValido ? this.paciente()?.cdPaciente : undefined,
  );
  readonly pedeTermo = computed(() => this.paciente()?.termoValido === false && !this.saiu());

  constructor(origem: Origem) {
    this.origem = origem;
    effect(() => {
      const recusa = valorDe(this.passos)?.recusa;
      if (recusa) untracked(() => void this.sair().then(() => this.avisoService.mostrar(recusa)));
    });
  }

  async aceitarTermoconsentimento(): Promise<void> {
    const cdPaciente = this.paciente()?.cdPaciente;
    if (cdPaciente === undefined) return;
    const termo = { cdAtendimento: 0, cdPaciente, cdUsuarioMV: this.origem } as const;
    const aceito = await this.aceite.executar(async () => {
      const resposta = await firstValueFrom(
        this.glicosimetroService.gravarTermoConsentimento(termo),
      );
      if (!ehSim(resposta.Valido)) throw new EscritaRecusada();
      return resposta;
    });
    if (!aceito) return;
    this.passos.set({ cdPaciente, termoValido: true });
    // At the top of the screen, since the page opens a sheet from below.
    await this.avisoService.mostrarNoAlto('Termo de consentimento aceito com sucesso!', 'tertiary');
  }

  async revogarTermoconsentimento(): Promise<void> {
    const cdPaciente = this.cdPaciente();
    if (cdPaciente === undefined) return;
    const revogado = await this.revogacao.executar(() =>
      firstValueFrom(this.glicosimetroService.cancelarTermoConsentimento({ cdPaciente })),
    );
    // If the member has closed the sheet during the request, open it again: it shows the reason.
    if (!revogado) return this.revogando.set(true);
    if (!this.revogacao.abandonado) await this.sair();
    await this.avisoService.confirmar('Termo de consentimento revogado com sucesso!', 3000);
  }

  exibirRevogarTermoconsentimento(): void {
    this.revogacao.falha.set('');
    this.revogando.set(true);
  }

  sair(): Promise<boolean> {
    this.saiu.set(true);
    this.revogando.set(false);
    return this.navegacaoService.voltarPara('/');
  }

  private async entrar(beneficiario: Beneficiario): Promise<Entrada> {
    const { numeroCarteira: carteira, nome: noPessoa } = beneficiario;
    const acesso = await firstValueFrom(this.glicosimetroService.beneficiarioAcessoLumio(carteira));
    if (!acesso.permiteAcessoProgramaLumio) {
      return {
        recusa: `Entre em contato com o Lumio Bem no telefone ${environment.telefoneLumioBem} e confira os critérios para participação.`,
      };
    }
    if (this.origem === 'ACCUCHECK') {
      const participa = await firstValueFrom(
        this.glicosimetroService.postParticipaProgramaLumio({ carteira, noPessoa }),
      );
      if (participa !== 'S') return { recusa: 'O beneficiário não participa do Programa Lumio' };
    }
    const cdPaciente = await this.buscaCodigoPaciente(beneficiario);
    const termo = await firstValueFrom(
      this.glicosimetroService.getTermoConsentimentoValido({ cdPaciente }),
    );
    return { cdPaciente, termoValido: ehSim(termo?.Valido) };
  }

  /**
   * The person's code in the care system. The questionnaires register people who have none; the glucometer page
   * refuses them.
   */
  private async buscaCodigoPaciente(beneficiario: Beneficiario): Promise<number> {
    const busca = { cdPaciente: beneficiario.numeroCarteira, noPaciente: beneficiario.nome };
    const achado = await firstValueFrom(this.glicosimetroService.buscaCodigoPaciente(busca)).catch(
      (erro: unknown) => {
        // The search itself has failed, so nobody knows whether the person is registered.
        if (this.origem === 'ACCUCHECK' || desfechoDesconhecido(erro)) throw erro;
        return null;
      },
    );
    if (achado?.nrPaciente) return achado.nrPaciente;
    if (this.origem === 'ACCUCHECK') throw new Error('Paciente não encontrado');

    const dados = await firstValueFrom(soDados(this.glicosimetroService.buscarContrato()));
    const ficha = fichaDoPaciente(beneficiario, dados, beneficiario.fimValidadeCarteira, (dia) =>
      // Midnight in São Paulo, whatever the phone's time zone.
      lerMomentoDaClinica(dia).toISOString(),
    );
    const { pCdPaciente, pTxMensagem } = await firstValueFrom(
      this.formularioService.cadastrarPacienteNoSistemaMV(ficha),
    );
    if (!pCdPaciente) throw new Error(pTxMensagem);
    return pCdPaciente;
  }
}
