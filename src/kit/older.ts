import { attempt } from './button';
import { atOnce, type Fields, fields, type Inputs, type Saving, save } from './fields';
import type { Input } from './inputs';
import type { AnyBlock, Block, Drawing, OpenPage, Operation } from './page';
import type { Held } from './rows';
import type { Table } from './table';

/*
 * Words that have given way: each says by which. They go once no company uses them.
 */

/** `fields(table, inputs, where)`. */
export const fieldsWhere = <T extends Table, const I extends Inputs<T>>(table: T, where: Held<T>, inputs: I) =>
  fields(table, inputs, where);

/** `save`. */
export const add: typeof save = (form, saving) => save(form, saving);
/** `save`. */
export const saveAll: typeof save = (forms, saving) => save(forms, saving);

/** `atOnce(form, rules)`. */
export const saved = <T extends Table, Id extends string>(form: Fields<T, Id>, saving: Saving<T, Id>): Fields<T, Id> =>
  atOnce(form, { says: 'Se guardaron los datos correctamente', ...saving });

/** `atOnce(form)`. */
export const savedEach = <T extends Table, Id extends string>(form: Fields<T, Id>): Fields<T, Id> => atOnce(form);

/** `starts`, on the inputs that it is about. */
export const onEntering = <Form extends Block>(form: Form, operation: Operation): Form => ({
  ...form,
  inputs: Object.fromEntries(
    Object.entries(form.inputs ?? {}).map(([id, input]) => [
      id,
      { ...input, starts: (page: OpenPage) => operation(page) },
    ]),
  ),
});

/** `{ ...form, write }`, or `also` in the rules of its save. */
export const writing = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  write: Fields<T, Id>['write'],
): Fields<T, Id> => ({ ...form, write });

/** Nothing: no save keeps the blanks around a typed text. */
export const trimmed = <Form>(form: Form): Form => form;

/** `clean`, on the input. */
export const plain = <C extends string>(input: Input<C>, dropped: RegExp): Input<C> => ({
  ...input,
  clean: (text) => text.replace(dropped, '').trim(),
});

/** `atOnce` over `fieldsOf`, or over a form that writes in a way of its own. */
export function drawOver(
  page: OpenPage,
  id: string,
  input: Input,
  value: string | undefined,
  keep: (entered: string) => unknown,
): Drawing {
  const form: AnyBlock = {
    inputs: { [id]: input },
    write: keep,
    atOnce: (page) =>
      page.isChanged(id) &&
      attempt(page, async () => {
        const entered = page.values[id]!;
        await keep(entered);
        if (page.values[id] === entered) page.settle([id]);
        page.redraw();
      }),
    draw: () => input.draw(id, page),
  };
  page.knows(form);
  page.show(id, value);
  return form.draw(page, {});
}
