/** Where a trip comes from, as the server counts it: made by the operator for everybody or for one customer, or by a user. */
export const tripKind = { template: 1, customised: 2, own: 3 } as const;
