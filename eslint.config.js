/*
 * Decides which ESLint rules apply to which files of the app, its back end and its tools. The
 * configuration is a list of blocks; a file gets the rules of the blocks whose globs match it, and
 * a later block overrides an earlier one for the same rule. Two values are worked out while the
 * configuration loads: the browser year, read from .browserslistrc, and the result of
 * `addressesOfPages()`, which is awaited. The path of .browserslistrc is relative, so ESLint has
 * to be started in the folder that holds it. A line `baseline 2024` there gives the text "2024",
 * which `Number(year)` turns into the limit for `baseline/use-baseline`.
 */
import { readFileSync } from 'node:fs';

import { defineConfig, globalIgnores } from 'eslint/config';
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import baseline from 'eslint-plugin-baseline-js';
import typescript from 'typescript-eslint';

import { addresses, addressesOfPages } from './tools/lint/addresses.ts';
import { borders } from './tools/lint/borders.ts';
import { circles } from './tools/lint/circles.ts';
import { ionicParts } from './tools/lint/ionic-parts.ts';
import { names } from './tools/lint/names.ts';

/** The year of the browsers for which the app is compiled. */
const [, year] = /^baseline (\d+)$/m.exec(readFileSync('.browserslistrc', 'utf8')) ?? [];

/**
 * Two rules share this message because each sees one way of writing the same call:
 * `no-restricted-globals` reports a bare `open(...)`, and `no-restricted-properties` reports
 * `window.open(...)`. Dropping either would let that spelling through.
 */
const newTab =
  'NovaAbaService, in core/device, also opens what Safari refuses once the tap is over.';

/**
 * The key under `plugins` becomes the prefix of the rule, so `circles` is switched on as
 * `own/circles`. The first block registers this object for scripts, and the `own/addresses` block
 * does so again because it also matches HTML files, which the first block's globs leave out. Both
 * must pass this same object: ESLint refuses a second, different plugin under a name that a file
 * already has.
 */
const own = { rules: { addresses, borders, circles, 'ionic-parts': ionicParts, names } };

/**
 * Order matters: exceptions come after the block that they loosen. For example, camera-service.ts
 * gets `no-restricted-syntax` as an error from the `src` block, then "off" from the later block
 * for device services, which silences both selectors and not just the one about file choosers. A
 * block that sets a rule again with options replaces the earlier options instead of adding to
 * them, so a new restriction belongs in the existing list. `processInlineTemplates` hands the
 * templates inside components to ESLint as HTML files, so the template rules near the end cover
 * them as well.
 */
export default defineConfig(
  globalIgnores(['dist', 'packages', '.angular', '.cache', 'test-results']),
  {
    files: ['**/*.{js,mjs,ts}'],
    extends: [eslint.configs.recommended, typescript.configs.strict, typescript.configs.stylistic],
    plugins: { own },
    rules: {
      // The compiler checks this better, in plain JavaScript too.
      'no-undef': 'off',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      // A function that does nothing is a good default.
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true }],
      'own/circles': 'error',
    },
  },
  {
    // These rules need the types from the compiler.
    files: ['**/*.ts'],
    ignores: ['**/*.examples.ts', 'tools/{controls,bench}/**'],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      '@typescript-eslint/no-deprecated': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': [
        'error',
        // A method that its base class declares as `void`, such as `submit`, may be asynchronous.
        { checksVoidReturn: { inheritedMethods: false } },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // Inputs and outputs keep the names that the pages use.
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      'own/ionic-parts': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector:
            "CallExpression[callee.name='umaVez'] AwaitExpression[argument.callee.name=/^dados(OuNada|De)$/]",
          message:
            'The member may have gone on by then: aindaAqui, in core/state/ainda-aqui.ts, waits for the answer.',
        },
        {
          selector: "AssignmentExpression[left.property.name='type'][right.value='file']",
          message:
            'CameraService, in core/device, opens a chooser as Safari wants it; custom-input-file is the field for it.',
        },
      ],
      'no-restricted-globals': ['error', { name: 'open', message: newTab }],
      'no-restricted-properties': [
        'error',
        {
          object: 'window',
          property: 'open',
          message: newTab,
        },
        {
          object: 'navigator',
          property: 'clipboard',
          message: 'ClipboardService, in core/device, copies on phones too.',
        },
      ],
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: 'dayjs',
          message: 'It comes with its language and plugins from core/text/dayjs.ts.',
          allowTypeImports: true,
        },
        {
          name: '@angular/core',
          importNames: ['injectAsync'],
          message: 'It never asks again for code that did not come: use servicoAoUsar.',
        },
        {
          name: '@angular/common',
          importNames: ['TitleCasePipe'],
          message: 'The one in core/text/title-case-pipe.ts knows how names are written.',
        },
        {
          name: '@angular/common/http',
          importNames: ['HttpClient'],
          message: 'ApiService, in core/http/api-service.ts, is the one way to the back end.',
        },
        {
          name: '@angular/core/rxjs-interop',
          importNames: ['rxResource'],
          message:
            'core/http/consulta.ts has consulta, consultaPor and recurso, which also ask again when the member tries again.',
        },
      ],
    },
  },
  {
    files: [
      'src/app/core/text/{dayjs,title-case-pipe}.ts',
      // `models` is below `text`, and can't import the app's own `TitleCasePipe`.
      'src/app/core/models/endereco.ts',
      'src/app/core/http/{api-service,consulta}.ts',
      '**/*.spec.ts',
    ],
    rules: { '@typescript-eslint/no-restricted-imports': 'off' },
  },
  {
    files: ['src/app/core/device/{camera,clipboard,nova-aba}-service.ts', '**/*.spec.ts'],
    rules: { 'no-restricted-properties': 'off', 'no-restricted-syntax': 'off' },
  },
  { files: ['src/app/**/*.ts'], rules: { 'own/borders': 'error' } },
  {
    files: ['src/**/*.ts'],
    ignores: ['**/*.{spec,examples}.ts', 'src/test{-*,/**}'],
    plugins: { baseline: { rules: baseline.rules } },
    rules: {
      'baseline/use-baseline': [
        'error',
        {
          available: Number(year),
          includeWebApis: { preset: 'type-aware' },
          includeJsBuiltins: { preset: 'type-aware' },
          // Some browsers lack parts of these features. The app either checks for a feature before it uses it,
          // or uses only the parts that all browsers have.
          ignoreFeatures: [
            'canvas-2d',
            'keyboard-events',
            'media-source',
            'requestidlecallback',
            'share',
            'video',
            'window',
          ],
        },
      ],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: ['**/*.{spec,examples}.ts'],
    rules: { 'own/names': 'error' },
  },
  {
    files: ['src/app/**/*.{html,ts}', 'backend/content/sections/*.ts'],
    ignores: ['**/*.{spec,examples}.ts'],
    plugins: { own },
    rules: { 'own/addresses': ['error', await addressesOfPages()] },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    // `linha` and `htmlDeFora` fill the element with text.
    rules: {
      '@angular-eslint/template/elements-content': [
        'error',
        { allowList: ['linha', 'htmlDeFora'] },
      ],
    },
  },
  { files: ['**/*.spec.ts'], rules: { '@typescript-eslint/no-non-null-assertion': 'off' } },
);
