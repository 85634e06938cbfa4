import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { GET_PDFS } from './library.graphql';
import { actions } from './pdfSection';
import { toFile } from './toFile';

type Request = ReturnType<typeof actions.requestLoadPDFs>;

export class PdfSagas {
  static loadPDFs = withRequest<Request>(
    ({ payload }) => payload.requestName,
    {},
    function* ({ payload: { docId, requestName: _name, ...variables } }) {
      const result = yield* AuthService.getService().query(GET_PDFS, {
        ...variables,
        docIds: docId,
        skipCache: true,
        types: ['pdf'],
      });
      if (!result.ok) return result;
      const pdfs = result.data.documents.map((document) => toFile(document));
      const received = receivedLength(result.data.documents);
      const paging = { nextSkip: variables.skip + received, isComplete: received < variables.limit };
      yield* put(
        variables.skip === 0 ? actions.loadPdfsSuccess(pdfs, paging) : actions.loadMorePdfsSuccess(pdfs, paging),
      );
      return result;
    },
  );

  static *loop(): Saga {
    yield* watch(latestBy(actions.requestLoadPDFs, ({ payload }) => payload.requestName, PdfSagas.loadPDFs));
  }
}
