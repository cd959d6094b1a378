/*
 * Checks a half slice and a full ring.
 */
import { slicePath } from './slice-path';

it.each([
  [0, 0.5, 'M0.00,-50.00A50,50 0 0 1 50.00,0.00A50,50 0 0 1 0.00,50.00L0.00,32.50'],
  [0, 1, 'M0.00,-50.00A50,50 0 0 1 0.00,50.00A50,50 0 0 1 0.00,-50.00M0.00,-32.50'],
])('goes round the ring from %f to %f', (from, to, outside) => {
  // Tiny negative results of sine and cosine print as `-0.00`.
  expect(slicePath(from, to).replaceAll('-0.00', '0.00')).toContain(outside);
});
