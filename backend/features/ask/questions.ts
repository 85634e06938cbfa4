/*
 * Takes a question from being asked to being answered, keeping it as a document in the library and
 * telling the people involved through chats, notifications and broadcasts. One question object is
 * shared and changed in place: `recipient` is the expert it is assigned to now, and
 * `conversationId` is the chat in which that expert received it. Assigning goes through `handTo`,
 * which sets the recipient before posting, because `show` records the conversation just for the
 * current recipient. Permission checks run before the first change, so a refused call leaves the
 * question as it was.
 */
import { GraphQLError } from 'graphql';
import type { Backend } from '../../backend.ts';
import { editText, inEveryLanguage } from '../../localize.ts';
import { idOf } from '../../world/library/content.ts';
import type { Answer, Document, Question } from '../../world/library/document.ts';
import { CHAT_TYPES } from '../../world/library/supportedTypes.ts';
import type { Readers } from '../../world/library/questionRights.ts';
import { answerDocument, questionDocument } from '../../world/library/questions.ts';
import type { Person } from '../../world/people.ts';
import { isExpert } from '../../world/rights.ts';
import type { Tag } from '../../world/tags.ts';
import { referenceTo } from '../chat/references.ts';

/** A question is asked and assigned to an expert, who answers it, rejects it or passes it on to another expert. */
export class Questions {
  private readonly library: Backend['library'];
  private readonly chats: Backend['chats'];
  private readonly notifications: Backend['notifications'];
  /**
   * Goes into the id of a new question, so that two questions by one user in the same millisecond
   * are built from different texts, such as `7 1000 1` and `7 1000 2`.
   */
  private count = 0;

  constructor({
    library,
    chats,
    notifications,
    people,
  }: Pick<Backend, 'library' | 'chats' | 'notifications' | 'people'>) {
    this.library = library;
    this.chats = chats;
    this.notifications = notifications;
    // Unanswered library questions that wait for a demo account get their chat message here, with
    // the question's own date. Posting also fills in `conversationId`, which `waitingIn` compares.
    if (!CHAT_TYPES.includes('question')) return;
    for (const { type, question } of library.all())
      if (type === 'question' && question?.answers.length === 0 && people.demo.includes(question.recipient!))
        this.show(question, question.author, question.recipient!, 'message_question_sent', question.date);
  }

  private documentOf = ({ questionId }: Question): Document => this.library.find(questionId)!;

  /** Sends a chat message that links to the question. `text` is the key of the message's translated text. */
  private show(
    question: Question,
    from: Person,
    to: Person,
    text: string,
    date?: number,
    document = this.documentOf(question),
  ) {
    const conversation = this.chats.openDirectChat(from, to);
    this.chats.post(from, conversation.conversationId, {
      type: 'REFERENCE',
      data: { isLocalized: true, text },
      reference: referenceTo(document),
      date,
    });
    // `recipient` must be set before the call. An answer goes to the author, whom `handTo` never
    // accepts as recipient, so it leaves the expert's conversation id alone.
    if (question.recipient === to) question.conversationId = conversation.conversationId;
  }

  /** Tells an expert's devices to reload the list of questions to answer in this conversation. */
  private refresh({ conversationId }: Question, person: Person) {
    if (conversationId)
      this.chats.broadcast(this.chats.enter(person, conversationId).conversation, 'action', { conversationId }, [
        person.userId,
      ]);
  }

  /** Removes a question from an expert's conversation once it is no longer assigned to that expert. */
  private withdraw(question: Question, expert: Person) {
    if (!question.conversationId) return;
    const { conversation } = this.chats.enter(expert, question.conversationId);
    // Messages that the expert wrote stay. The others are collected in a new array first, so that
    // removing them cannot make the loop skip one.
    const received = conversation.messages.filter(
      ({ reference, author }) => reference?.refId === question.questionId && author !== expert,
    );
    for (const message of received) conversation.remove(message);
    this.refresh(question, expert);
  }

  /** Saves a new question, and posts it in the user's conversation with the Q&A assistant. */
  ask(author: Person, text: string, tags: readonly Tag[]): Question {
    if (!text.trim()) throw new GraphQLError('There is nothing to ask');
    this.count += 1;
    const date = Date.now();
    const questionId = idOf(`${author.userId} ${date} ${this.count}`);
    const question: Question = { questionId, title: inEveryLanguage(text.trim()), author, tags, date, answers: [] };
    this.library.add(questionDocument(question));
    const talk = this.chats.of(author).find(({ type }) => type === 'ASK') ?? this.chats.create([author], 'ASK');
    this.chats.post(author, talk.conversationId, { type: 'TEXT', data: { text: text.trim() } });
    return question;
  }

  private find(questionId: string): Question {
    const question = this.library.find(questionId)?.question;
    if (!question) throw new GraphQLError('This question does not exist');
    return question;
  }

  /** Returns the question, or throws unless it is assigned to this expert. */
  private findFor(expert: Person, questionId: string): Question {
    const question = this.find(questionId);
    if (question.recipient !== expert) throw new GraphQLError('This question was not asked to you');
    return question;
  }

  /**
   * Assigns the question, links it in the chat between `from` and the expert, then notifies the
   * expert. The author cannot be the expert. The check comes first, so a refused expert leaves the
   * earlier assignment in place.
   */
  private handTo(question: Question, expert: Person | undefined, from: Person, text: string) {
    if (!expert || !isExpert(expert) || expert === question.author)
      throw new GraphQLError('This colleague answers no questions');
    question.recipient = expert;
    this.show(question, from, expert, text);
    this.notifications.notify(expert, {
      type: 'newMyQuestionAnswer',
      author: from,
      about: { document: this.documentOf(question) },
    });
    this.refresh(question, expert);
  }

  askExpert(author: Person, questionId: string, expert: Person | undefined): Question {
    const question = this.find(questionId);
    if (question.author !== author) throw new GraphQLError('This is not your question');
    // Asking the current expert again does nothing, so no second message goes out. The `!expert`
    // part matters for a question without a recipient: undefined would equal undefined, and the
    // call would seem to succeed instead of throwing in `handTo`.
    if (question.recipient !== expert || !expert) this.handTo(question, expert, author, 'message_question_sent');
    return question;
  }

  transfer(expert: Person, questionId: string, other: Person | undefined): Question {
    const question = this.findFor(expert, questionId);
    // The copy keeps the old `conversationId`, since `handTo` overwrites it. If the question moves
    // from chat c1 to chat c2, `withdraw` must still clear c1.
    const before = { ...question };
    this.handTo(question, other, expert, 'message_question_transferred');
    question.earlierExperts = [...(question.earlierExperts ?? []), expert];
    this.withdraw(before, expert);
    return question;
  }

  reject(expert: Person, questionId: string, comment: string): Question {
    const question = this.findFor(expert, questionId);
    if (question.answers.length > 0) throw new GraphQLError('This question has an answer');
    const data = comment.trim() ? { text: comment.trim() } : { text: 'message_question_rejected', localize: true };
    this.chats.post(expert, this.chats.openDirectChat(expert, question.author).conversationId, { type: 'TEXT', data });
    // The recipient is cleared before `withdraw` tells the expert's devices to reload, so
    // `waitingIn` no longer returns the question by then. `conversationId` stays, because
    // `withdraw` needs it to find the messages.
    question.recipient = undefined;
    question.earlierExperts = [...(question.earlierExperts ?? []), expert];
    this.withdraw(question, expert);
    return question;
  }

  /** Saves an expert's answer. A second answer by the same expert replaces the first. */
  answer(expert: Person, questionId: string, text: string, tags: readonly Tag[], readers?: Readers): Answer {
    if (!text.trim()) throw new GraphQLError('There is nothing to answer');
    const question = this.findFor(expert, questionId);
    // The recipient is kept after an answer, so the same expert can answer again. That changes the
    // stored answer in place, keeps its id and sends the author no new message or notification.
    const earlier = question.answers.find(({ author }) => author === expert);
    const content = { text: inEveryLanguage(text.trim()), tags, readers, date: Date.now() };
    if (earlier) {
      Object.assign(earlier, content);
      this.updateDocuments(question, earlier);
      return earlier;
    }
    const answer: Answer = { ...content, answerId: idOf(`${questionId} ${expert.userId}`), author: expert };
    question.answers.push(answer);
    // `updateDocuments` looks the answer's document up by id, so the document has to be added
    // first.
    this.library.add(answerDocument(question, answer));
    this.updateDocuments(question, answer);
    this.show(question, expert, question.author, 'message_answer_sent', undefined, this.library.find(answer.answerId));
    this.notifications.notify(question.author, {
      type: 'newAnswer',
      author: expert,
      about: { document: this.documentOf(question) },
      text: answer.text,
    });
    this.refresh(question, expert);
    return answer;
  }

  /**
   * Copies the answer's text, tags and date to its document, which holds its own values for them,
   * then reindexes that document and the question's.
   */
  private updateDocuments(question: Question, answer: Answer) {
    const document = this.library.find(answer.answerId)!;
    Object.assign(document, { title: answer.text, tags: answer.tags, date: answer.date });
    this.library.reindex(document);
    this.library.reindex(this.documentOf(question));
  }

  /**
   * Changes the text in one language and keeps the answer's date, unlike a second call to
   * `answer`. The right to edit depends on the answer's author, not on the current recipient, so
   * an expert who has passed the question on can still correct it.
   */
  edit(author: Person, answerId: string, language: 'en' | 'fr', text: string): Answer {
    const { question, answer } = this.library.find(answerId) ?? {};
    if (!question || answer?.author !== author) throw new GraphQLError('Only its author may change an answer');
    if (!text.trim()) throw new GraphQLError('There is nothing to answer');
    answer.text = editText(answer.text, language, text.trim());
    this.updateDocuments(question, answer);
    return answer;
  }

  /** The unanswered questions that are assigned to the expert in this conversation. */
  waitingIn = (expert: Person, conversationId: string): Question[] =>
    this.library.all().flatMap(({ type, question }) => {
      const isWaiting =
        type === 'question' &&
        question?.recipient === expert &&
        question.conversationId === conversationId &&
        question.answers.length === 0;
      return isWaiting ? [question] : [];
    });
}
