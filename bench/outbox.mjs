/** Runs the tests of the outbox with 1,000 changes. The environment variable `SEED` repeats a certain run. */
import { spawnSync } from 'node:child_process';

const env = { CHANGES: '1000', ...process.env };
const run = spawnSync('npx', ['jest', '--selectProjects=app', '--testPathPatterns=src/state/outbox'], {
  stdio: 'inherit',
  env,
});
process.exitCode = run.status ?? 1;
