/** A phone has all of the app's code. */
export { lazy } from 'react';
