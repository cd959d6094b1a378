/** While what the first tap has opened is still there, a second one opens nothing. */
export function umaVez(acao: () => Promise<void>): () => Promise<void> {
  let emCurso = false;
  return async () => {
    if (emCurso) return;
    emCurso = true;
    try {
      await acao();
    } finally {
      emCurso = false;
    }
  };
}
