import type { Ponto } from '#core/device/google-maps-service';
import { juntar } from '#core/text/juntar';
import { lerPonto } from '../shared/contato-do-prestador-service';
import {
  type Credenciado,
  CredenciadoHelper,
  type EnderecoCredenciado,
  type EspecialidadeGuiaMedico,
  type QualificacaoGuiaMedico,
} from './guia-medico-models';

export function qualificacoesDoCredenciado(
  { qualificacoes }: Credenciado,
  todas: readonly QualificacaoGuiaMedico[] = [],
): QualificacaoGuiaMedico[] {
  const codigos = (qualificacoes ?? []).map((uma) =>
    String(typeof uma === 'object' ? uma?.codigo : uma),
  );
  return todas.filter(({ codigo }) => codigos.includes(String(codigo)));
}

/** The provider's specialties, each name once. */
export function especialidadesDe(
  { especialidades }: Credenciado,
  todas: readonly EspecialidadeGuiaMedico[],
): EspecialidadeGuiaMedico[] {
  return todas
    .filter(({ codigo, urgenciaEmergencia }) =>
      especialidades?.some(
        (dele) =>
          String(dele.codigoEspecialidade) === String(codigo) &&
          !dele.urgenciaEmergencia === !urgenciaEmergencia,
      ),
    )
    .filter(
      ({ nome }, indice, lista) => lista.findIndex((outra) => outra.nome === nome) === indice,
    );
}

export function pontoDoCredenciado(credenciado: Credenciado): Ponto | undefined {
  const [latitude, longitude] = credenciado.localizacao?.coordinates ?? [];
  return CredenciadoHelper.temLocalizacao(credenciado) ? lerPonto(latitude, longitude) : undefined;
}

/** "Rua A, 10, Sala 2 - Centro, Recife - PE" */
export function enderecoPorExtenso(endereco: EnderecoCredenciado = {}): string {
  const { logradouro, numero, complemento, bairro, cidade, estado } = endereco;
  return juntar(
    ' - ',
    juntar(', ', logradouro, numero, complemento),
    juntar(', ', bairro, cidade),
    estado,
  );
}

/** Kilometres are rounded up, or "less than" would not be true. */
export function textoDaDistancia(metros: number, emMetros: boolean): string {
  return emMetros
    ? `Menos de ${Math.round(metros)} metros`
    : `Menos de ${(Math.max(1, Math.ceil(metros / 100)) / 10).toLocaleString('pt-BR')} km`;
}
