/** How two entries of a list stand to each other, as `sort` takes it. */
export type Order<T> = (a: T, b: T) => number;

type Figure<T> = (entry: T) => number | null | undefined;

export function highestFirst<T>(figure: Figure<T>): Order<T> {
  return missingLast(figure, (a, b) => b - a);
}

export function lowestFirst<T>(figure: Figure<T>): Order<T> {
  return missingLast(figure, (a, b) => a - b);
}

export function byText<T>(text: (entry: T) => string): Order<T> {
  return (a, b) => (text(a) < text(b) ? -1 : text(a) > text(b) ? 1 : 0);
}

/** Each order decides where the ones before it tie. */
export function inTurn<T>(...orders: Order<T>[]): Order<T> {
  return (a, b) => orders.reduce((decided, order) => decided || order(a, b), 0);
}

function missingLast<T>(figure: Figure<T>, compare: Order<number>): Order<T> {
  return (a, b) => {
    const [one, other] = [figure(a) ?? null, figure(b) ?? null];
    if (one === null || other === null) return Number(one === null) - Number(other === null);
    return compare(one, other);
  };
}
