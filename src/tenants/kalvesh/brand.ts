import { amount, type Input } from '../../kit/inputs/inputs';
import { say } from '../../kit/page/dialogs';

export interface Brand {
  marca: string;
  precio?: string;
}

const isNumber = (text: string) => !Number.isNaN(Number(text));

/** A brand's price, as it is typed. What is no price is refused as soon as the promoter leaves it. */
export function price(label: string, { marca }: Brand, isPrice = isNumber): Input {
  const wrong = (text: string) => !isPrice(text) && `El precio para la marca ${marca} no es valido`;
  return {
    ...amount(label, undefined, '$'),
    refuses: wrong,
    starts(_, text) {
      const refusal = wrong(text);
      if (refusal) say('warning', refusal);
    },
  };
}
