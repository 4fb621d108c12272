import { defineConfig } from 'vite';
export default defineConfig({ root: 'src/pages', build: { outDir: '../../dist', emptyOutDir: true, rollupOptions: { input: ['src/pages/menu.html'] } } });
