import { createRouter } from './router';

test.each(['constructor', '__proto__', '%5F_proto__', 'toString'])(
  'the id "%s" in a deep link is escaped, so that it cannot match an Object.prototype key',
  (id) => {
    const router = createRouter();
    router.addRoute('lesson', 'lesson/:id', (params) => ({ type: 'open', payload: params.id }));
    const { payload } = router.execute(`//lesson/${id}`)!;
    expect(String(payload) in {}).toBe(false);
  },
);
