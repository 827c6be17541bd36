/** Makes a line of text answer within 44 points without moving what stands around it. */
export const thumbRoom = { paddingVertical: 15, marginVertical: -15 } as const;
