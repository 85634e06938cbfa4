import { useState } from 'react';

/** Gives the translation key of what is wrong with a text, or nothing. */
export type Rule = (value: string) => string | undefined;

export const required =
  (message: string): Rule =>
  (value) =>
    value.trim() === '' ? message : undefined;
export const email =
  (message: string): Rule =>
  (value) =>
    /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(value.trim()) ? undefined : message;
export const minLength =
  (length: number, message: string): Rule =>
  (value) =>
    value.length < length ? message : undefined;

/**
 * The texts of a form and what is wrong with them. It checks when the form is submitted, not while one types; a field
 * that is typed in again loses its message.
 */
export function useForm<const Name extends string>(
  rules: Readonly<Record<Name, readonly Rule[]>>,
  initial?: Readonly<Record<Name, string>>,
) {
  const names = Object.keys(rules) as Name[];
  const [values, setValues] = useState(
    () => Object.fromEntries(names.map((name) => [name, initial?.[name] ?? ''])) as Record<Name, string>,
  );
  const [errors, setErrors] = useState<Partial<Record<Name, string>>>({});

  const change = (name: Name) => (value: string) => {
    setValues((before) => ({ ...before, [name]: value }));
    setErrors((before) => ({ ...before, [name]: undefined }));
  };

  function submit(send: (values: Record<Name, string>) => void) {
    const found = Object.fromEntries(
      names.map((name) => [name, firstError(rules[name], values[name])]),
    ) as typeof errors;
    setErrors(found);
    if (names.every((name) => found[name] === undefined)) send(values);
  }

  return { values, errors, change, submit };
}

function firstError(rules: readonly Rule[], value: string): string | undefined {
  for (const rule of rules) {
    const error = rule(value);
    if (error) return error;
  }
  return undefined;
}
