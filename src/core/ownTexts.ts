import type { Dictionary } from './translate';

const FRENCH = {
  'You are offline': 'Vous êtes hors ligne',
  'Lumacrest starts as soon as you have a connection again.': 'Lumacrest démarre dès que la connexion revient.',
  'This takes longer than usual': 'C’est plus long que d’habitude',
  'No answer yet. Lumacrest keeps trying.': 'Pas encore de réponse. Lumacrest continue d’essayer.',
  'Lumacrest could not start': 'Lumacrest n’a pas pu démarrer',
  'Something went wrong. Starting again helps in most cases.': 'Un problème est survenu. Relancer l’application suffit en général.',
  'Start again': 'Relancer',
  'Try again': 'Réessayer',
  'Sign out': 'Se déconnecter',
  'Something went wrong': 'Un problème est survenu',
  'Lumacrest has to start again. What you have written stays.': 'Lumacrest doit redémarrer. Ce que vous avez écrit est conservé.',
  'If this page comes back, sign out. Unsent messages are lost then.':
    'Si cette page revient, déconnectez-vous. Les messages pas encore envoyés seront alors perdus.',
  'Lumacrest does not run on this device, because its protection has been removed.':
    'Lumacrest ne fonctionne pas sur cet appareil, car sa protection a été retirée.',
};
export type OwnText = keyof typeof FRENCH;

/** What the app says as long as it has no texts from the back end. The keys are the English texts. */
export const OWN_TEXTS: Readonly<Record<string, Dictionary>> = { en: {}, fr: FRENCH };
