/** The same text on the phones of a community's staff and of the user; between two users each side names the other. */
export function createRoomId(chatType: number, communityId: number | null | undefined, userId: number) {
  const side = typeof communityId === 'number' ? 'B' : 'C';
  return `room_${chatType}_${communityId || 0}_${userId}_${side}`;
}

export function parsingRoomId(roomId: string) {
  const [, chatType = '', communityId = '', userId = ''] = roomId.split('_');
  return { chatType, communityId, userId };
}
