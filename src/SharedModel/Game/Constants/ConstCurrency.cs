namespace Verrow.Common.Constants;

/// The ids in the currency table.
public static class ConstCurrency
{
    public const int None = 0;
    public const int Diamonds = 1;
    public const int Cash = 2;
    public const int DiamondsAndCoins = 3;
    public const int OTP = 4;
    public const int Borrowed = 5;
    public const int RezozoReveToken = 6;
    public const int Water = 7;
    public const int Sprout = 8;
    public const int SproutBoost = 9;
    public const int GuaranteeNewBoost = 10;
    public const int StoreXP = 11;
    public const int CoopToken = 12;
    public const int WaterCan = 13;
    public const int GlassToken = 14;
    public const int TulipToken = 15;
    public const int USP = 16;
    public const int FriendTicket = 17;
    public const int FriendGift = 18;
    public const int Spin = 19;
}
