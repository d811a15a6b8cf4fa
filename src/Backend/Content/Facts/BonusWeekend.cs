namespace Hollyrest.Backend.Content;

/// Every third weekend, on which neighbours pay double for fulfilled wishes.
readonly record struct BonusWeekend(DateTime From)
{
    public const int Times = 2;

    const int DurationDays = 2, IntervalDays = 21;

    static readonly DateTime saturday = DateTime.UnixEpoch.AddDays(2);

    public DateTime Until => From.AddDays(DurationDays);

    /// The current weekend of this kind, or else the next one.
    public static BonusWeekend After(DateTime now)
    {
        int days = (now - saturday).Days, since = days % IntervalDays;
        return new(saturday.AddDays(days - since + (since < DurationDays ? 0 : IntervalDays)));
    }

    public static bool IsOn(DateTime time) => After(time).From <= time;
}
