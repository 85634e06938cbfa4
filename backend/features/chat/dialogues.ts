/** One message of a demo dialogue. Placeholders such as {product} are filled in; {member} mentions a colleague. */
export type Line =
  | string
  | { answer: string }
  | { shared: string }
  | { picture: string }
  | { gallery: readonly string[] }
  | { file: string; size: number }
  | { sound: number };
type Talk = { exchanges: readonly (readonly Line[])[]; products: readonly string[]; days: readonly string[] };

export const SHADES = [
  'Nude 120',
  'Rosewood 214',
  'Amber 305',
  'Porcelain 010',
  'Terracotta 418',
  'Plum 522',
  'Sand 130',
  'Brick 409',
];

export const DIALOGUES: Readonly<Record<'en' | 'fr', Talk>> = {
  en: {
    products: [
      'the night cream',
      'Velvet Matte',
      'the Hydra serum',
      'the SPF 50 stick',
      'the cleansing oil',
      'Éclat foundation',
      'the brow gel',
      'the gift set',
    ],
    days: ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'tomorrow'],
    exchanges: [
      ['Good morning everyone ☀️', 'Morning!', 'Hello hello'],
      [
        'Do you still have {product} in {shade}?',
        'Let me look.',
        { answer: 'Three left. Shall I keep one for you?' },
        'Yes please, I’ll come by {day}.',
      ],
      ['Could anyone cover my Saturday?', 'I can, if you take my {day}.', { answer: 'Deal. You’re a star ⭐' }],
      [
        { picture: 'window display' },
        'First try for the new window. Honest opinions, please.',
        'Love the colours. Maybe a little less on the left?',
        'Agreed, the left is busy.',
      ],
      [
        'A client told me that {product} stings a little on her cheeks. She has rosacea and had a peel last week. I suggested that she stops for ten days, keeps to the cleansing oil and the plain cream, and comes back to see me. Would you have said the same?',
        'Exactly the same. And no retinol until the redness has gone.',
        'Thank you, that is a relief.',
      ],
      [
        '{member} can you send me the training slides?',
        { file: 'Spring training.pdf', size: 2_480_112 },
        'Got them, thanks!',
      ],
      [
        'https://example.com/spring-collection',
        'This is the page for the spring collection.',
        'Finally! I’ve been waiting for it.',
      ],
      [
        'We sold {number} pieces of {product} today 🎉',
        'Wow!',
        'How did you do it?',
        'A small tester table by the door. People stop, and then they stay.',
      ],
      ['Who has the key to the stockroom?', 'Me, sorry! Back in five minutes.', '😅'],
      [
        { gallery: ['blush', 'lipstick', 'eyeliner'] },
        'Three looks for the make-up evening. Which one first?',
        'The second.',
        'Second for me too.',
      ],
      [
        'Is the delivery for {day} confirmed?',
        'Yes, before ten. {number} boxes.',
        'Then I’ll be there at half past nine.',
      ],
      [
        'What do you say when someone finds {product} too expensive?',
        'I show how little it takes: one drop is enough, so it lasts four months.',
        'Nice, I’ll borrow that.',
      ],
      [{ sound: 14_000 }, 'Listen to this, a client just sang our jingle.', 'I’m crying 😂'],
      [
        'Quiz night {day}, who’s in?',
        'Me!',
        'Me too. Last time was so close.',
        { answer: 'You only won because of the fragrance round.' },
      ],
      [
        'The till is acting up again.',
        'Switch it off, count to ten, switch it on.',
        'It worked. Why does that always work?',
      ],
      ['{member} your client from last week is here and asks for you.', 'Tell her two minutes!', '👍'],
      ['Does {shade} suit very fair skin?', 'With a warm undertone, yes. Otherwise take Porcelain 010.'],
      [
        'Reminder: the inventory starts {day} at eight. Please put the testers aside before you leave.',
        'Noted.',
        'Done for the perfume wall.',
      ],
      [
        'How was the training?',
        'Really good. The part about sun filters was an eye-opener.',
        'Would you tell us about it {day}?',
        'With pleasure.',
      ],
      ['Thanks for today, everyone. What a team 💛', 'See you {day}!'],
      [
        { shared: 'insight-sixty-second-cleanse' },
        'Try this with your next customer.',
        'I did, she counted along out loud 😄',
      ],
      ['Anything good for a new colleague?', { shared: 'shop-first-thirty-seconds' }, 'Perfect, she starts {day}.'],
      [{ shared: 'card-quiz-car-window' }, 'I got it wrong. You?', 'Wrong too!'],
      [
        'A customer asked me about retinol again.',
        { shared: 'question-retinol-first-weeks' },
        'That’s exactly what I needed.',
      ],
    ],
  },
  fr: {
    products: [
      'la crème de nuit',
      'le Velvet Matte',
      'le sérum Hydra',
      'le stick SPF 50',
      'l’huile démaquillante',
      'le teint Éclat',
      'le gel sourcils',
      'le coffret',
    ],
    days: ['lundi', 'mardi', 'mercredi', 'jeudi', 'vendredi', 'samedi', 'demain'],
    exchanges: [
      ['Bonjour à toutes et à tous ☀️', 'Coucou !', 'Bonjour !'],
      [
        'Il vous reste {product} en {shade} ?',
        'Je regarde.',
        { answer: 'Il m’en reste trois. Je t’en garde un ?' },
        'Oui, merci ! Je passe {day}.',
      ],
      [
        'Quelqu’un pourrait me remplacer samedi ?',
        'Moi, si tu prends mon {day}.',
        { answer: 'Marché conclu. Tu me sauves ⭐' },
      ],
      [
        { picture: 'vitrine' },
        'Premier essai pour la nouvelle vitrine. Dites-moi franchement.',
        'J’adore les couleurs. Peut-être un peu moins à gauche ?',
        'D’accord avec toi.',
      ],
      [
        'Une cliente me dit que {product} picote un peu sur les joues. Elle a de la rosacée et sort d’un peeling. Je lui ai conseillé d’arrêter dix jours, de garder l’huile démaquillante et la crème toute simple, puis de repasser me voir. Vous auriez dit pareil ?',
        'Exactement pareil. Et pas de rétinol tant que les rougeurs sont là.',
        'Merci, ça me rassure.',
      ],
      [
        '{member} tu peux m’envoyer les supports de la formation ?',
        { file: 'Formation printemps.pdf', size: 2_480_112 },
        'Bien reçu, merci !',
      ],
      [
        'https://example.com/collection-printemps',
        'Voilà la page de la collection de printemps.',
        'Enfin ! Je l’attendais.',
      ],
      [
        '{number} ventes sur {product} aujourd’hui 🎉',
        'Bravo !',
        'Comment tu as fait ?',
        'Une petite table de testeurs près de l’entrée. On s’arrête, et puis on reste.',
      ],
      ['Qui a la clé de la réserve ?', 'Moi, pardon ! Je reviens dans cinq minutes.', '😅'],
      [
        { gallery: ['blush', 'rouge', 'eye-liner'] },
        'Trois idées pour la soirée maquillage. On commence par laquelle ?',
        'La deuxième.',
        'Pareil, la deuxième.',
      ],
      [
        'La livraison de {day} est confirmée ?',
        'Oui, avant dix heures. {number} cartons.',
        'Alors je serai là à neuf heures et demie.',
      ],
      [
        'Vous répondez quoi quand on trouve {product} trop cher ?',
        'Je montre qu’une goutte suffit : le flacon dure quatre mois.',
        'Joli, je te l’emprunte.',
      ],
      [{ sound: 9_000 }, 'Écoutez ça, une cliente vient de chanter notre jingle.', 'Je pleure de rire 😂'],
      [
        'Soirée quiz {day}, qui vient ?',
        'Moi !',
        'Moi aussi. C’était si serré la dernière fois.',
        { answer: 'Tu as gagné grâce aux parfums, c’est tout.' },
      ],
      [
        'La caisse fait encore des siennes.',
        'Tu éteins, tu comptes jusqu’à dix, tu rallumes.',
        'Ça marche. Pourquoi ça marche toujours ?',
      ],
      ['{member} ta cliente de la semaine dernière te demande.', 'Deux minutes, j’arrive !', '👍'],
      ['{shade}, ça va sur une peau très claire ?', 'Avec un sous-ton chaud, oui. Sinon, prends Porcelain 010.'],
      [
        'Rappel : l’inventaire commence {day} à huit heures. Mettez les testeurs de côté avant de partir, s’il vous plaît.',
        'C’est noté.',
        'Fait pour le mur des parfums.',
      ],
      [
        'Alors, cette formation ?',
        'Passionnante. J’ai enfin compris les filtres solaires.',
        'Tu nous raconteras {day} ?',
        'Avec plaisir.',
      ],
      ['Merci pour aujourd’hui. Quelle équipe 💛', 'À {day} !'],
      [
        { shared: 'insight-sixty-second-cleanse' },
        'À essayer avec ta prochaine cliente.',
        'C’est fait, elle a compté tout haut 😄',
      ],
      ['Tu as quelque chose pour bien démarrer ?', { shared: 'shop-first-thirty-seconds' }, 'Parfait, merci !'],
      [{ shared: 'card-quiz-car-window' }, 'J’ai tout faux. Et toi ?', 'Pareil !'],
      [
        'On m’a encore demandé pour le rétinol.',
        { shared: 'question-retinol-first-weeks' },
        'Exactement ce qu’il me fallait.',
      ],
    ],
  },
};
