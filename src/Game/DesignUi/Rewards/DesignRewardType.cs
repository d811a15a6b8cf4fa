namespace Hollyrest;

public enum DesignRewardType { Xp, Coins, Diamonds, Water, Coop, FriendGift }
