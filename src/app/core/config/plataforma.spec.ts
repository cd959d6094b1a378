import { temAppStore } from './plataforma';

it.each([
  ['an iPhone', 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X)', 5, true],
  ['an iPad, which says that it is a Mac,', 'Mozilla/5.0 (Macintosh; Intel Mac OS X)', 5, true],
  ['a Mac', 'Mozilla/5.0 (Macintosh; Intel Mac OS X)', 0, false],
  ['an Android phone', 'Mozilla/5.0 (Linux; Android 10; K)', 5, false],
])(
  "to a browser on %s apps come from Apple's store or not",
  (_, userAgent, maxTouchPoints, tem) => {
    vi.stubGlobal('navigator', { userAgent, maxTouchPoints });
    expect(temAppStore()).toBe(tem);
    vi.unstubAllGlobals();
  },
);
