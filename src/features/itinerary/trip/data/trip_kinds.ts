/** The server's numbers for the makers of a trip: the operator for everybody, the operator for one customer, a user. */
export const tripKind = { template: 1, customised: 2, own: 3 } as const;
