/*
 * Provides validators and a hook that keeps a form's values and errors. Validators are built with
 * their message key; `submit` runs them over the fields and passes the values on only if none
 * reports an error.
 */
import { useState } from 'react';

/** A validator: returns the translation key of the error, or undefined if the value is valid. */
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

/** Holds a form's values and errors. Validates on submit only; editing a field clears its error. */
export function useForm<const Name extends string>(
  rules: Readonly<Record<Name, readonly Rule[]>>,
  initial?: Readonly<Record<Name, string>>,
) {
  const names = Object.keys(rules) as Name[];
  // The initial values are read on the first render only; later changes to `initial` have no
  // effect.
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
    // Checks `found` rather than `errors`, which keeps its old value until the next render.
    if (names.every((name) => found[name] === undefined)) send(values);
  }

  return { values, errors, change, submit };
}

function firstError(rules: readonly Rule[], value: string): string | undefined {
  // The order of the rules matters, since only the first error is shown.
  for (const rule of rules) {
    const error = rule(value);
    if (error) return error;
  }
  return undefined;
}
