/** The content of a file as a data URL, and the same text as a blob, which is sent. */
export interface Conteudo {
  base64: string;
  blob: Blob;
}

const ROTEIRO = `onmessage = ({ data }) => {
  const base64 = new FileReaderSync().readAsDataURL(data);
  postMessage({ base64, blob: new Blob([base64]) });
}`;

/** Reads the file in a worker: a large photo would block the page. */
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
