/** The server's numbers for the types of places. */
export const placeType = { sight: 1, stay: 2, food: 3, activity: 4, other: 5, shopping: 6 } as const;
