namespace Hollyrest.Backend.Content;

/// Every third weekend, on which neighbours pay double for fulfilled wishes.
readonly record struct GenerousWeekend(DateTime From)
{
    public const int Times = 2;

    const int Lasts = 2, Between = 21;

    static readonly DateTime saturday = DateTime.UnixEpoch.AddDays(2);

    public DateTime Until => From.AddDays(Lasts);

    /// The current weekend of this kind, or else the next one.
    public static GenerousWeekend After(DateTime now)
    {
        int days = (now - saturday).Days, since = days % Between;
        return new(saturday.AddDays(days - since + (since < Lasts ? 0 : Between)));
    }

    public static bool Includes(DateTime time) => After(time).From <= time;
}
