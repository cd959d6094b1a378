/** The content of a file as a data address, and the same as a blob, to be sent. */
export interface Conteudo {
  base64: string;
  blob: Blob;
}

const ROTEIRO = `onmessage = ({ data }) => {
  const base64 = new FileReaderSync().readAsDataURL(data);
  postMessage({ base64, blob: new Blob([base64]) });
}`;

/** Reads beside the page, which a large photo would hold up. */
export function lerArquivo(arquivo: Blob): Promise<Conteudo> {
  const roteiro = URL.createObjectURL(new Blob([ROTEIRO], { type: 'application/javascript' }));
  const worker = new Worker(roteiro);
  return new Promise<Conteudo>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Conteudo>) => resolve(data);
    worker.onerror = (evento) => {
      console.error('Worker error:', evento);
      reject(new Error('O arquivo não pôde ser lido'));
    };
    worker.postMessage(arquivo);
  }).finally(() => {
    worker.terminate();
    URL.revokeObjectURL(roteiro);
  });
}
