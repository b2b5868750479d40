/*
 * Sets the lint rules for the game's TypeScript and its Angular templates. TypeScript files get
 * the recommended sets first and then the house's own rules and exceptions, which win because they
 * come later. Backend files get one more rule on top, and HTML files have a block of their own.
 */
import js from '@eslint/js';
import angular from 'angular-eslint';
import ts from 'typescript-eslint';
import { importsForNode } from './tools/node-imports.js';
import { roomsInOrder } from './tools/rooms.js';

/**
 * The first object has nothing but `ignores`, which makes it hold for the whole run; beside
 * `files`, as in the backend block, `ignores` narrows that block alone. The processor hands
 * templates written inside components on as HTML, so the last block checks them as well. Types may
 * still come from the Ionic index, as such imports are gone once compiled and bring no control
 * along.
 */
export default ts.config(
  {
    ignores: [
      '**/dist*/',
      'android/',
      'ios/',
      'node_modules/',
      '.angular/',
      'data/',
      'look/',
      'playwright-report/',
      'test-results/',
      'content/drawing/',
    ],
  },
  {
    files: ['**/*.ts'],
    extends: [
      js.configs.recommended,
      ...ts.configs.recommended,
      ...ts.configs.stylistic,
      ...angular.configs.tsRecommended,
    ],
    processor: angular.processInlineTemplates,
    plugins: { house: { rules: { 'rooms-in-order': roomsInOrder, 'imports-for-node': importsForNode } } },
    rules: {
      'house/rooms-in-order': 'error',
      'house/imports-for-node': 'error',
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', caughtErrors: 'none' },
      ],
      // The package's own index brings every control along with the first one.
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@ionic/angular',
              allowTypeImports: true,
              message: "Import from '@ionic/angular/ion-content' and the like.",
            },
            {
              name: '@ionic/angular/modal-controller',
              message: "Import from 'platform/modal-controller': nobody provides the framework's own.",
            },
          ],
        },
      ],
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-non-null-assertion': 'off',
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: ['ab', 'app', 'blm', 'hw', 'lib', 'ms', 'rep', 'wx'], style: 'kebab-case' },
      ],
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-rename': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
    },
  },
  {
    // Strangers cause errors: `backend/log.ts` keeps them from filling the disk.
    files: ['backend/**/*.ts'],
    ignores: ['backend/log.ts'],
    rules: { 'no-console': ['error', { allow: ['log'] }] },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
