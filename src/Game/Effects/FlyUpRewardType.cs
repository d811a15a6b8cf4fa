namespace Hollyrest;

/// Rewards that can fly to a counter.
public enum FlyUpRewardType
{
    Coin,
    Diamond,
    XP,
    CoopToken,
    Water,
}
