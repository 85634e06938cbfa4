/** Lets people use the app in bad weather for longer than the tests do. `CHANGES` and `SEED` choose how long and what happens. */
import { spawnSync } from 'node:child_process';

const env = { CHANGES: '1000', ...process.env };
const run = spawnSync('npx', ['jest', '--selectProjects=app', '--testPathPatterns=src/state/outbox'], {
  stdio: 'inherit',
  env,
});
process.exitCode = run.status ?? 1;
