/** Plays a conference room: members enter muted, can switch microphone and camera, and leave. */
export const videoRoom = `<style>
  #tela { display: grid; place-content: center; min-height: 18rem; border-radius: 1rem; background: #222a36; color: #fff; text-align: center; }
  #controles { display: flex; flex-wrap: wrap; gap: .5rem; }
  #controles button { flex: 1; min-height: 3rem; border: 0; border-radius: 1.5rem; background: #e8ecf2; color: inherit; font: inherit; }
  #controles [aria-pressed=true] { background: #17694a; color: #fff; }
  #controles #sair { background: #b3261e; color: #fff; }
</style>
<p id="tela" role="status">Você está na sala.<br />Esta chamada é simulada.</p>
<div id="controles">
  <button aria-pressed="false">Microfone</button>
  <button aria-pressed="false">Câmera</button>
  <button id="sair">Sair</button>
</div>
<script>
  for (const botao of document.querySelectorAll('[aria-pressed]'))
    botao.onclick = () => (botao.ariaPressed = botao.ariaPressed !== 'true');
  sair.onclick = () => {
    tela.innerText = 'Chamada encerrada.\\nFeche esta página para voltar.';
    controles.remove();
  };
</script>`;
