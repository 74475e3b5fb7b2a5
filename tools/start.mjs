// npm start: sets up what is missing, builds the game and serves it on this machine.
import { ensurePackages, projectFolder } from './setup.mjs';

process.chdir(projectFolder);
try {
  ensurePackages();
  const { build, preview } = await import('vite');
  console.log('Building the game …');
  // Chunk sizes are of no use to a player; `npm run build` still reports them.
  await build({ logLevel: 'warn', build: { chunkSizeWarningLimit: Number.POSITIVE_INFINITY } });
  const server = await preview({ logLevel: 'warn' });
  console.log(`\nKestrune Davizuzor is running: ${server.resolvedUrls.local[0]}\nCtrl+C stops it.`);
} catch (error) {
  console.error(error.message);
  process.exit(1);
}
