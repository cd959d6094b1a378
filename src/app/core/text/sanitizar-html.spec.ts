import { sanitizarHtml } from './sanitizar-html';

it.each([
  ['<b>a</b><script>alert(1)</script>', '<b>a</b>'],
  ['<img src="x.png" onerror="alert(1)">', '<img src="x.png">'],
  ['<a href=" java\nscript:alert(1)">a</a>', '<a>a</a>'],
  ['<iframe srcdoc="<script>alert(1)</script>"></iframe>a', 'a'],
  [
    '<p><iframe src="https://www.youtube.com/embed/a_B-9?rel=0"></iframe></p>',
    '<p><a href="https://www.youtube.com/watch?v=a_B-9" target="_blank">Assistir ao vídeo</a></p>',
  ],
  ['<iframe src="https://x.com/?//www.youtube.com/embed/a_B-9"></iframe>a', 'a'],
  ['<a href="https://x.com">a</a>', '<a href="https://x.com" target="_blank">a</a>'],
  ['<style>ion-app { display: none }</style>a', 'a'],
  ['<form action="https://x.com"><input name="senha"></form>', '<input name="senha">'],
  [null, ''],
])('cleans %j', (html, limpo) => expect(sanitizarHtml(html)).toBe(limpo));

it.each([
  '<p id="nota" class="font-18" style="color: red" data-chave="1">a<br>b</p>',
  '<a href="https://vestra.example" target="_blank">a</a>',
  '<a href="whatsapp://send?phone=5511">a</a>',
  '<a href="tel:08001234567">a</a>',
  '<img src="data:image/png;base64,AA==" alt="">',
])('keeps %s', (html) => expect(sanitizarHtml(html)).toBe(html));
