import { createRouter } from './router';

test.each(['constructor', '__proto__', '%5F_proto__', 'toString'])(
  'an id in a deep link gets a prefix if every object has a property of that name, such as "constructor": %s',
  (id) => {
    const router = createRouter();
    router.addRoute('lesson', 'lesson/:id', (params) => ({ type: 'open', payload: params.id }));
    const { payload } = router.execute(`//lesson/${id}`)!;
    expect(String(payload) in {}).toBe(false);
  },
);
