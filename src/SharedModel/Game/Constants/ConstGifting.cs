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

    /// From when on a wheel can start after one that started then: at an hour of the day, where 24 is midnight.
    public static DateTime NextWheel(DateTime last, int resetHour) => last.Date.AddDays(last.Hour >= resetHour ? 1 : 0).AddHours(resetHour);

    /// The flags that end the tutorial's own gifting and its own wheel.
    public const string FriendsGiftingNUFCompletedFlag = "nuf_friends_gifting_completed";
    public const string CompletedGiftWheelNUFKey = "nuf_gift_wheel_completed";
}
