import { fileURLToPath } from 'node:url';
import * as icons from '@mdi/js';
import { defineConfig, type Plugin } from 'vite';
import { VitePWA } from 'vite-plugin-pwa';
import { standIns } from './server/stand-ins.ts';

const documents = ['index', 'offline', 'menu'];

export default defineConfig({
  root: 'src/pages',
  publicDir: '../../public',
  envDir: '../..',
  build: {
    target: ['chrome109', 'firefox121', 'safari16.4'],
    outDir: '../../dist',
    emptyOutDir: true,
    rolldownOptions: {
      input: documents.map((name) => fileURLToPath(new URL(`src/pages/${name}.html`, import.meta.url))),
      output: {
        // Each start loads the list of all parts: only those that come by themselves have names there.
        chunkFileNames: ({ isDynamicEntry, name }) => `assets/${isDynamicEntry ? `${name}-` : ''}[hash].js`,
      },
    },
  },
  worker: { format: 'es' },
  plugins: [
    standIns(),
    iconsInPlace(),
    contentSecurityPolicy(),
    VitePWA({
      injectRegister: false,
      manifest: {
        name: 'Vantu',
        short_name: 'Vantu',
        lang: 'es',
        start_url: 'menu.html',
        display: 'standalone',
        background_color: '#f3f6f5',
        theme_color: '#f3f6f5',
        icons: [
          { src: 'icons/icon-192.png', sizes: '192x192', type: 'image/png' },
          { src: 'icons/icon-512.png', sizes: '512x512', type: 'image/png', purpose: 'any maskable' },
        ],
      },
      workbox: {
        globPatterns: ['**/*.{html,js,css,wasm,svg,png}'],
        maximumFileSizeToCacheInBytes: 4_000_000,
        navigateFallback: null,
        // A link's parameters are the application's own business: it opens without a network all the same.
        ignoreURLParametersMatching: [/./],
        clientsClaim: true,
      },
    }),
  ],
});

/**
 * Puts each icon where it is used. The collection is a single module: imported as such, it would bring every phone the icons of
 * all companies.
 */
function iconsInPlace(): Plugin {
  const drawings = new Map<string, string>(Object.entries(icons));
  const constant = (name: string) => `const ${name} = ${JSON.stringify(drawings.get(name))};`;
  return {
    name: 'icons-in-place',
    apply: 'build',
    enforce: 'pre',
    transform: (code) =>
      code.replace(/import \{([^}]+)\} from '@mdi\/js';/, (_, names: string) =>
        names.match(/\w+/g)!.map(constant).join(''),
      ),
  };
}

/** The built documents run no code but their own, and speak to the configured servers only. */
function contentSecurityPolicy(): Plugin {
  let settings: Record<string, string>;
  /** Nothing for an address on the application's own server, which the documents may use anyway. */
  const origin = (address = '') => (URL.canParse(address) ? new URL(address).origin : '');
  return {
    name: 'content-security-policy',
    apply: 'build',
    configResolved: ({ env }) => {
      settings = env;
    },
    transformIndexHtml() {
      const { VITE_MAIN_SERVER, VITE_PRODUCT_SERVER, VITE_INDICATORS_SERVER, VITE_MAP } = settings;
      const servers = [VITE_MAIN_SERVER, VITE_PRODUCT_SERVER, VITE_INDICATORS_SERVER].map(origin).join(' ');
      const policy = [
        "default-src 'self'",
        "script-src 'self' 'wasm-unsafe-eval'",
        `img-src 'self' data: blob: ${servers}`,
        `connect-src 'self' ${servers}`,
        `frame-src 'self' ${origin(VITE_MAP)}`,
        "object-src 'none'",
        "base-uri 'none'",
        "form-action 'none'",
      ];
      return [
        {
          tag: 'meta',
          attrs: { 'http-equiv': 'Content-Security-Policy', content: policy.join('; ') },
          injectTo: 'head-prepend',
        },
      ];
    },
  };
}
