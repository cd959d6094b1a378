/**
 * Writes the drawings for the icon classes that pages and the back end use ("fal fa-home"). They come from
 * ionicons, so that all icons on a screen match. No page waits for an icon font:
 *
 * - src/theme/icons.css has the icons of the first pages.
 * - src/theme/more-icons.css loads with the first icon that icons.css lacks. It holds the everyday icons.
 * - All others are small files, which load when they are shown.
 *
 * An icon that is missing here still shows, from the icon font, which then loads. To draw it like the others,
 * add a line and run `npm run icons`.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';

import { iconShapes } from './icon-shapes.ts';

/**
 * Icons that nearly every page or the homes show: they are part of the style sheet, so that no request is
 * needed for each.
 */
const everyday = new Set(
  `arrow-back chevron-back chevron-forward chevron-down chevron-up close checkmark checkmark-circle
  alert-circle information-circle help-circle ellipsis-vertical options search eye eye-off refresh add
  home notifications settings time copy call person people barcode chatbubbles checkmark-done-circle
  fa:person-running gift id-card location newspaper open receipt videocam`.split(/\s+/),
);

/** The icons of the log-in page and of the home's header, and those that tell of a lost connection. */
const first = new Set(
  `angle-down angle-left arrow-left bell chevron-down chevron-left chevron-right cog exclamation-circle
  eye eye-slash home phone question-circle search times`.split(/\s+/),
);

/** Icon class without "fa-" → file of ionicons, or "fa:" and a file of the icon font's package. */
const outlined: Record<string, string> = {
  'address-card': 'id-card',
  'angle-down': 'chevron-down',
  'angle-left': 'chevron-back',
  'angle-right': 'chevron-forward',
  'angle-up': 'chevron-up',
  'arrow-down': 'arrow-down',
  'arrow-left': 'arrow-back',
  'arrow-right': 'arrow-forward',
  'arrow-up': 'arrow-up',
  'arrows-v': 'swap-vertical',
  award: 'ribbon',
  'baby-carriage': 'fa:baby-carriage',
  'badge-percent': 'pricetag',
  'balance-scale': 'body',
  ban: 'ban',
  barcode: 'barcode',
  bars: 'menu',
  bed: 'bed',
  bell: 'notifications',
  'bell-exclamation': 'notifications',
  bicycle: 'bicycle',
  'birthday-cake': 'balloon',
  book: 'book',
  'book-open': 'book',
  bookmark: 'bookmark',
  brain: 'fa:brain',
  briefcase: 'briefcase',
  'briefcase-medical': 'medkit',
  broom: 'fa:broom',
  building: 'business',
  calculator: 'calculator',
  calendar: 'calendar-clear',
  'calendar-alt': 'calendar',
  'calendar-check': 'calendar-number',
  camera: 'camera',
  capsules: 'fa:capsules',
  car: 'car',
  'chart-bar': 'bar-chart',
  'chart-line': 'trending-up',
  'chart-pie': 'pie-chart',
  check: 'checkmark',
  'check-circle': 'checkmark-circle',
  'check-double': 'checkmark-done',
  'check-square': 'checkbox',
  'chevron-down': 'chevron-down',
  'chevron-left': 'chevron-back',
  'chevron-right': 'chevron-forward',
  'chevron-up': 'chevron-up',
  clipboard: 'clipboard',
  'clipboard-check': 'checkmark-done-circle',
  'clipboard-list': 'clipboard',
  'clinic-medical': 'fa:house-medical',
  clock: 'time',
  close: 'close',
  coffee: 'cafe',
  cog: 'settings',
  coins: 'cash',
  comment: 'chatbubble',
  'comment-alt': 'chatbox',
  'comment-alt-exclamation': 'chatbox-ellipses',
  'comment-dots': 'chatbubble-ellipses',
  comments: 'chatbubbles',
  'comments-alt': 'chatbubbles',
  compress: 'contract',
  copy: 'copy',
  'credit-card': 'card',
  desktop: 'desktop',
  disease: 'fa:virus',
  'door-open': 'exit',
  download: 'download',
  edit: 'create',
  'ellipsis-h': 'ellipsis-horizontal',
  'ellipsis-v': 'ellipsis-vertical',
  envelope: 'mail',
  'envelope-open-text': 'mail-open',
  'exclamation-circle': 'alert-circle',
  'exclamation-triangle': 'warning',
  'external-link': 'open',
  'external-link-alt': 'open',
  expand: 'expand',
  eye: 'eye',
  'eye-slash': 'eye-off',
  'face-viewfinder': 'scan',
  file: 'document',
  'file-alt': 'document-text',
  'file-certificate': 'ribbon',
  'file-contract': 'document-text',
  'file-invoice': 'receipt',
  'file-invoice-dollar': 'receipt',
  'file-lines': 'document-text',
  'file-medical': 'document-text',
  'file-pdf': 'document-text',
  'file-signature': 'create',
  'file-upload': 'document-attach',
  filter: 'funnel',
  fingerprint: 'finger-print',
  fire: 'flame',
  flag: 'flag',
  flask: 'flask',
  folder: 'folder',
  'folder-open': 'folder-open',
  frown: 'sad',
  gift: 'gift',
  'gift-card': 'card',
  globe: 'globe',
  'globe-americas': 'globe',
  'graduation-cap': 'school',
  'grin-beam-sweat': 'happy',
  'hand-holding-heart': 'fa:hand-holding-heart',
  'hands-heart': 'fa:hand-holding-heart',
  handshake: 'fa:handshake',
  headset: 'headset',
  heart: 'heart',
  'heart-pulse': 'fitness',
  'heart-rate': 'pulse',
  heartbeat: 'fitness',
  history: 'time',
  home: 'home',
  'home-heart': 'home',
  hospital: 'fa:hospital',
  'hourglass-half': 'hourglass',
  house: 'home',
  'id-card': 'id-card',
  image: 'image',
  images: 'images',
  'info-circle': 'information-circle',
  key: 'key',
  'laugh-beam': 'happy',
  link: 'link',
  list: 'list',
  'list-alt': 'list',
  lock: 'lock-closed',
  'lock-alt': 'lock-closed',
  'location-arrow': 'locate',
  map: 'map',
  'map-marked-alt': 'map',
  'map-marker': 'location',
  'map-marker-alt': 'location',
  'map-pin': 'location',
  medal: 'medal',
  microphone: 'mic',
  minus: 'remove',
  'minus-circle': 'remove-circle',
  mobile: 'phone-portrait',
  'money-bill': 'cash',
  moon: 'moon',
  newspaper: 'newspaper',
  'notes-medical': 'clipboard',
  paperclip: 'attach',
  'paper-plane': 'paper-plane',
  pause: 'pause',
  pen: 'create',
  pencil: 'create',
  'people-carry': 'people',
  phone: 'call',
  'phone-alt': 'call',
  'piggy-bank': 'fa:piggy-bank',
  pills: 'fa:pills',
  plane: 'airplane',
  play: 'play',
  plus: 'add',
  'plus-circle': 'add-circle',
  'plus-square': 'fa:square-plus',
  popcorn: 'film',
  prescription: 'document-text',
  print: 'print',
  procedures: 'bed',
  qrcode: 'qr-code',
  'question-circle': 'help-circle',
  receipt: 'receipt',
  redo: 'refresh',
  'redo-alt': 'refresh',
  running: 'fa:person-running',
  save: 'save',
  search: 'search',
  seedling: 'leaf',
  share: 'share-social',
  'share-alt': 'share-social',
  shield: 'shield',
  'shield-alt': 'shield-half',
  'shield-check': 'shield-checkmark',
  'shoe-prints': 'footsteps',
  'shopping-cart': 'cart',
  'sign-out': 'log-out',
  'sign-out-alt': 'log-out',
  'sliders-h': 'options',
  smile: 'happy',
  'smile-wink': 'wink',
  star: 'star',
  stethoscope: 'fa:stethoscope',
  stopwatch: 'stopwatch',
  store: 'storefront',
  sync: 'sync',
  syringe: 'fa:syringe',
  table: 'grid',
  th: 'grid',
  'thumbs-down': 'thumbs-down',
  'thumbs-up': 'thumbs-up',
  'ticket-alt': 'ticket',
  times: 'close',
  'times-circle': 'close-circle',
  tint: 'water',
  tools: 'construct',
  tooth: 'fa:tooth',
  trash: 'trash',
  'trash-alt': 'trash',
  trophy: 'trophy',
  truck: 'fa:truck',
  umbrella: 'umbrella',
  upload: 'cloud-upload',
  user: 'person',
  'user-check': 'fa:user-check',
  'user-circle': 'person-circle',
  'user-edit': 'fa:user-pen',
  'user-friends': 'people',
  'user-injured': 'bandage',
  'user-md': 'fa:user-doctor',
  'user-md-chat': 'chatbubbles',
  'user-plus': 'person-add',
  'user-shield': 'shield-checkmark',
  'user-slash': 'person-remove',
  users: 'people',
  'users-cog': 'people-circle',
  utensils: 'restaurant',
  video: 'videocam',
  'watch-fitness': 'watch',
  weight: 'scale',
  wifi: 'wifi',
  'wifi-slash': 'cloud-offline',
  window: 'browsers',
  'wine-glass': 'wine',
  wrench: 'construct',
  xmark: 'close',
};

/** Filled icons: those with the class "fas", and the marks of the product lines. */
const solid: Record<string, string> = {
  'check-circle': 'checkmark-circle',
  'exclamation-circle': 'alert-circle',
  'graduation-cap': 'school',
  'hand-holding-heart': 'fa:hand-holding-heart',
  heart: 'heart',
  'heart-pulse': 'fa:heart-pulse',
  heartbeat: 'fa:heart-pulse',
  home: 'fa:house',
  'info-circle': 'information-circle',
  'map-marker-alt': 'location',
  'piggy-bank': 'fa:piggy-bank',
  seedling: 'fa:seedling',
  star: 'star',
  'times-circle': 'close-circle',
  tooth: 'fa:tooth',
  user: 'person',
};

const brands: Record<string, string> = {
  facebook: 'logo-facebook',
  instagram: 'logo-instagram',
  linkedin: 'logo-linkedin',
  twitter: 'logo-twitter',
  whatsapp: 'logo-whatsapp',
  youtube: 'logo-youtube',
};

/** The icon as a CSS mask: only its shape counts, not its colour. */
function mask(name: string, full: boolean): string {
  const { viewBox, shapes } = iconShapes(name, full);
  const svg = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='${viewBox}'>${shapes}</svg>`;
  if (everyday.has(name) && !full) {
    return `url("data:image/svg+xml,${svg.replaceAll('#', '%23')}")`;
  }
  const file = `${name.replace('fa:', '')}${full ? '' : '-outline'}.svg`;
  writeFileSync(`src/assets/icons/${file}`, svg);
  return `url(/assets/icons/${file})`;
}

type Sheet = 'first' | 'more';

/** Icon classes with the same drawing share one CSS rule. */
function rules(names: Record<string, string>, sheet: Sheet, prefix: string, full: boolean) {
  const byDrawing = new Map<string, string[]>();
  for (const [name, file] of Object.entries(names)) {
    if (first.has(name) !== (sheet === 'first')) continue;
    byDrawing.set(file, [...(byDrawing.get(file) ?? []), `${prefix}.fa-${name}`]);
  }
  return [...byDrawing].map(
    ([file, selectors]) => `${selectors.join(',')}{--drawn: ;--icon:${mask(file, full)}}`,
  );
}

rmSync('src/assets/icons', { recursive: true, force: true });
mkdirSync('src/assets/icons', { recursive: true });

function drawings(sheet: Sheet): string {
  return [
    ...rules(outlined, sheet, '', false),
    ...rules(brands, sheet, '', true),
    ...rules(solid, sheet, '.fas', true),
  ].join('\n');
}

const written = '/* Written by tools/icons.ts (npm run icons): change the names there. */';
const classes = '.fa,.fal,.far,.fas,.fad,.fab';
// Values that begin with `var(--drawn)` apply only where a drawing sets `--drawn`. An icon without a drawing
// starts an animation, by which src/main.ts knows that the next style sheet is needed.
//
// In high-contrast mode backgrounds keep only system colours. If the browser darkens pages, only text gets
// light: the icon is then cut out of a large letter that is one solid block. Screen readers don't read it.
writeFileSync(
  'src/theme/icons.css',
  `${written}
${classes}{--icon-ink:var(--drawn) currentColor;--icon-text:var(--drawn) "";--icon-font:var(--drawn) sans-serif;--icon-call:var(--drawn) none;display:inline-block;flex:none;width:1em;height:1em;font-size:min(1.25em,24px);line-height:1;vertical-align:-.15em;font-style:normal;text-align:center}
:is(${classes})::before{display:block;width:1em;height:1em;background:var(--icon-ink,none);mask:var(--icon,none) center/contain no-repeat;content:var(--icon-text,var(--fa,""));animation:var(--icon-call,var(--icon-next,more-icons)) 1ms}
@media(forced-colors:active){${classes}{--icon-ink:var(--drawn) var(--icon-forced,CanvasText)}}
.text-icons :is(${classes}){--icon-ink:var(--drawn) none;--icon-text:var(--drawn) "\u2588"/"";--icon-zoom:var(--drawn) 4}
.text-icons :is(${classes})::before{contain:layout;width:calc(1em/var(--icon-zoom,1));height:calc(1em/var(--icon-zoom,1));font-size:calc(1em*var(--icon-zoom,1));line-height:calc(1/var(--icon-zoom,1))}
@keyframes more-icons{to{opacity:1}}
@keyframes icon-font{to{opacity:1}}
${drawings('first')}
`,
);
writeFileSync(
  'src/theme/more-icons.css',
  `${written}
:root{--icon-next:icon-font}
${drawings('more')}
`,
);
