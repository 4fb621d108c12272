import { fileURLToPath } from 'node:url';
import { type Connect, type Plugin, runnerImport } from 'vite';

const SERVERS = /^\/(ZRT2|app|reportes|pages_txn|PelmoIndicadores|stand-in)\//;

/** Stand-ins for the servers, on the application's own address: for development and tests, never part of what is built. */
export function standIns(): Plugin {
  const attach = async ({ middlewares }: { middlewares: Connect.Server }) => {
    const { module } = await runnerImport<typeof import('./serve')>(
      fileURLToPath(new URL('./serve.ts', import.meta.url)),
    );
    middlewares.use((request, response, next) => {
      if (SERVERS.test(request.url ?? '')) module.serve(request, response).catch(next);
      else next();
    });
  };
  return { name: 'stand-ins', configureServer: attach, configurePreviewServer: attach };
}
