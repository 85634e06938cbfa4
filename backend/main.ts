/** Entry point of the development back end: `node backend/main.ts`. Its settings are defined in `settings.ts`. */
import { startServer } from './server.ts';
import { readSettings } from './settings.ts';

const settings = readSettings();
// An unhandled rejection from one request must not crash the server.
process.on('unhandledRejection', (error) => console.error('Unhandled promise rejection:', error));
try {
  console.log(`The back end answers at ${await startServer(settings)}`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${settings.port} is in use. Choose another one with BACKEND_PORT.`);
  process.exit(1);
}
// When started with an IPC channel, the server exits together with its parent process.
process.on('disconnect', () => process.exit());
