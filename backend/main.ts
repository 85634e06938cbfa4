/** The development back end: `node backend/main.ts`. Its settings stand in `settings.ts`. */
import { startServer } from './server.ts';
import { readSettings } from './settings.ts';

const settings = readSettings();
// Whatever a call leaves behind, the others go on.
process.on('unhandledRejection', (error) => console.error('Something failed after its call had ended:', error));
try {
  console.log(`The back end answers at ${await startServer(settings)}`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${settings.port} is in use. Choose another one with BACKEND_PORT.`);
  process.exit(1);
}
// Whoever started it over a message channel takes it along when it ends.
process.on('disconnect', () => process.exit());
