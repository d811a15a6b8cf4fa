namespace Verrow.Common.Constants;

public static class ConstGifting
{
    /// Friend gifts, which fill the prize wheel.
    public const string FortuneWheelGiftingKey = "fortune-wheel";

    public const string SeedPackGiftingKey = "seedpack";

    public const int DefaultMinLevelForFriendsGifting = 6;
    public const int DefaultSentGiftExpiration = 90;
    public const int DefaultGiftHistoryExpiration = 6;
    public const int GiftsPerDayThreshold = 30;
    public const int DefaultFriendTicketsCap = 15;

    /// User flags that mark the gift and the prize wheel of the tutorial as completed.
    public const string FriendsGiftingNUFCompletedFlag = "nuf_friends_gifting_completed";
    public const string CompletedGiftWheelNUFKey = "nuf_gift_wheel_completed";
}
