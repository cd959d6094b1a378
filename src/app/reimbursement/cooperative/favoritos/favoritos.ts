import type { Resposta } from '#core/http/api-service';
import { motivoDaFalha } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import { aceito } from '../../shared/envio';

export const FAVORITOS = 'Produto/vestra/saude/reembolsos/';

/** The member whose favourites are meant. */
export interface Associado {
  cpfAssociado: string;
  carteirinhaAssociado: string;
}

/** Done with the code "0", or without one. The text is for the member either way. */
export interface RetornoDoFavorito {
  codRetorno?: Codigo | null;
  msgRetorno: string;
}

export interface PrestadorFavorito {
  idExecutante: Codigo;
  nomeExecutante: string;
  numeroInscricaoFiscal: string;
  siglaConselho: string;
  numeroCrm: string;
  ufConselho: string;
  cep?: string | null;
}

export interface DadoBancarioFavorito {
  idConta: Codigo;
  codBanco: string;
  codAgencia: string;
  dvAgencia?: string;
  numContaCorrente: string;
  numDvCc: string;
}

/** Tells the member how a change of the favourites ended, and whether it was made. */
export async function relatarFavorito(
  avisoService: AvisoService,
  resposta: Resposta<RetornoDoFavorito>,
): Promise<boolean> {
  let motivo = '';
  const retorno = await aceito(resposta).catch(
    (erro: unknown) => void (motivo = motivoDaFalha(erro)),
  );
  const feito = !!retorno && String(retorno.codRetorno ?? 0) === '0';
  void avisoService.mostrarNoAlto(
    retorno?.msgRetorno ?? (motivo || 'Não foi possível alterar os favoritos. Tente novamente.'),
    feito ? 'tertiary' : 'danger',
  );
  return feito;
}
