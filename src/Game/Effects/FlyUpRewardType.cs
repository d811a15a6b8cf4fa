namespace Hollyrest;

/// What flies up to where it is counted.
public enum FlyUpRewardType
{
    Coin,
    Diamond,
    XP,
    CoopToken,
    Water,
}
