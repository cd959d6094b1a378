/*
 * Composes drawings from people, things and basic shapes once, so that several pictures can use
 * the same object. The inks are still names here: `make.ts` paints them for each path, so one
 * drawing can come out in different looks.
 */
import { people } from './people.ts';
import { drawing, marker, scene, spot } from './scenes.ts';
import { box, circle, faces, line, plant, sign } from './shapes.ts';
import { bigHeart, calendar, cross, disc, envelope, key, padlock, pin, sheet } from './things.ts';

/** Drawings that several lines of list.ts use. */

export const alert = spot(circle('soft', 32, 32, 28), line('deep', 6, 'M32 18v16M32 45v.1'));
/**
 * `paint` replaces only names, so this hex colour is written as it stands in every look. The
 * stroke of length .1 becomes a dot through its round ends.
 */
export const notice = spot(circle('glow', 32, 32, 28), line('#5c2a00', 6, 'M32 18v16M32 45v.1'));
export const done = spot(circle('soft', 32, 32, 28), line('deep', 6, 'M20 33l8 8 16-17'));
export const report = scene(sheet(), sign('alert'));
export const mail = scene(envelope(), sign('done'));
export const lock = scene(padlock, key);
export const noFavourites = scene(bigHeart(faces.asleep(120, 92, 'paper')), plant(52));
export const noDates = scene(calendar(faces.asleep(120, 112)), plant(48));
export const place = marker(pin('main', cross(20, 19, 6)));
export const here = marker(
  circle('soft', 20, 24, 18),
  circle('paper', 20, 24, 11),
  circle('main', 20, 24, 8),
);
/**
 * The dots must stay adjacent siblings: `circle+circle` delays the second and third by .2s, and
 * the longer selector then sets the third to .4s. The first follows a rect and starts at once.
 */
export const typing = drawing(
  64,
  40,
  `<style>circle{animation:a 1.2s infinite}circle+circle{animation-delay:.2s}circle+circle+circle{animation-delay:.4s}@keyframes a{50%{opacity:.3}}@media(prefers-reduced-motion){circle{animation:none}}</style>`,
  box('soft', 0, 0, 64, 40, 20),
  circle('main', 18, 20, 5),
  circle('main', 32, 20, 5),
  circle('main', 46, 20, 5),
);
export const teleconsultation = scene(people.doctorOnScreen);

/** Badges for a provider's qualifications, the same in all three guides. */
export const qualified = {
  accredited: spot(disc('ribbon*')),
  reportsEvents: spot(disc('megaphone*')),
  doctorate: spot(disc('school*')),
  specialised: spot(disc('bookmarks*')),
  master: spot(disc('book*')),
  residency: spot(disc('fa:house-medical*')),
  monitored: spot(disc('stats-chart*')),
  specialist: spot(disc('fa:user-doctor*')),
  iso9001: spot(disc('fa:certificate*')),
  certified: spot(disc('business*')),
  safe: spot(disc('shield-checkmark*')),
  otherwise: spot(disc('star*')),
};
