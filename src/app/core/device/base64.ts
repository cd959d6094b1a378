import { deBase64 } from '#core/storage/cripto-service';

/** Files are sent as Base64 in request bodies, to plugins and in data URLs. */
export function blobDeBase64(base64: string, tipo: string): Blob {
  return new Blob([deBase64(base64)], { type: tipo });
}

export function base64DeBlob(conteudo: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const leitor = new FileReader();
    leitor.onload = () => resolve((leitor.result as string).split(',')[1] ?? '');
    leitor.onerror = () => reject(leitor.error ?? new Error('O arquivo não pôde ser lido'));
    leitor.readAsDataURL(conteudo);
  });
}
