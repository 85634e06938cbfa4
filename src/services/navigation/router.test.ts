import { createRouter } from './router';

test.each(['constructor', '__proto__', '%5F_proto__', 'toString'])(
  'an id such as "constructor" in a deep link gets a prefix, so that it cannot clash with a built-in property: %s',
  (id) => {
    const router = createRouter();
    router.addRoute('lesson', 'lesson/:id', (params) => ({ type: 'open', payload: params.id }));
    const { payload } = router.execute(`//lesson/${id}`)!;
    expect(String(payload) in {}).toBe(false);
  },
);
