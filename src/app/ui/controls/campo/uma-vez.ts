/** While what the first tap has opened is still there, a second one opens nothing. */
export function umaVez<T extends unknown[]>(
  acao: (...dados: T) => Promise<unknown>,
): (...dados: T) => Promise<void> {
  let emCurso = false;
  return async (...dados) => {
    if (emCurso) return;
    emCurso = true;
    try {
      await acao(...dados);
    } finally {
      emCurso = false;
    }
  };
}
