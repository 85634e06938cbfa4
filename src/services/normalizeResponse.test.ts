import { normalizeResponse, receivedLength } from './normalizeResponse';

test('a null or missing list in a GraphQL response becomes an empty array', () => {
  const document =
    'query Load($ids: [ID!] = ["}"]) { found: documents(docIds: $ids, search: "a) \\" {") { title author { userGrants { name } } answers { title } } }';
  const data = {
    found: [
      { title: null, author: { userGrants: null }, answers: null },
      { title: 'b', author: null },
    ],
  };

  normalizeResponse(document, data);

  expect(data).toEqual({
    found: [
      { title: null, author: { userGrants: [] }, answers: [] },
      { title: 'b', author: null, answers: [] },
    ],
  });
});

test("null entries are dropped from a response's list, but paging can still read how many entries the server sent", () => {
  const data = { documents: [{ docId: '1' }, null, { docId: '3' }] };

  normalizeResponse('{ documents { docId } }', data);

  expect(data.documents).toEqual([{ docId: '1' }, { docId: '3' }]);
  expect(receivedLength(data.documents)).toBe(3);
});
