// npm start: sets up what is missing, builds the game and serves it on this machine.
// npm start -- --host also serves it to the other devices of the network.
import { buildGame, ensurePackages, projectFolder } from './setup.mjs';

process.chdir(projectFolder);
try {
  ensurePackages();
  await buildGame();
  const { preview } = await import('vite');
  const server = await preview({
    logLevel: 'warn',
    preview: process.argv.includes('--host') ? { host: true } : {},
  });
  const { local, network } = server.resolvedUrls;
  console.log(`\nKestrune Davizuzor is running: ${local[0]}`);
  for (const address of network) console.log(`On a phone in the same network: ${address}`);
  const { port } = server.config.preview;
  if (!local[0].endsWith(`:${port}/`)) {
    console.log(
      `Port ${port} is in use. A browser keeps its saves for each port, so those made there do not show here.`,
    );
  }
  console.log('Ctrl+C stops it.');
} catch (error) {
  console.error(error.message);
  process.exit(1);
}
