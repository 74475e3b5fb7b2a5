// npm start: sets up what is missing, builds the game and serves it on this machine.
import { ensurePackages, projectFolder } from './setup.mjs';

process.chdir(projectFolder);
try {
  ensurePackages();
  const { build, preview } = await import('vite');
  await build({ logLevel: 'warn' });
  const server = await preview({ logLevel: 'warn' });
  console.log(`\nKestrune Davizuzor is running: ${server.resolvedUrls.local[0]}\nCtrl+C stops it.`);
} catch (error) {
  console.error(error.message);
  process.exit(1);
}
