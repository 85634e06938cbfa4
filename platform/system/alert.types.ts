/**
 * Describes an alert's text and its buttons, each with its `answer`.
 */
export type AlertButton<Answer extends string = string> = { answer: Answer; label: string; isCancel?: boolean };
export type AlertText = { title: string; message?: string };
