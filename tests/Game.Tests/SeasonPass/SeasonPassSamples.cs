using Hollyrest;
using Verrow.Common.SeasonPass;

sealed class SeasonPassSamples : Samples
{
    public SeasonPassSamples() => Add("SeasonPassGroup", static () => Pass("Autumn Pass", SeasonPassType.SeasonPass, 12),
        ("new player", static () => Pass("Welcome Pass", SeasonPassType.NewUserSeasonPass, 2)), ("long", static () => Pass("Der große Herbstgartenpass am Hafen", SeasonPassType.SeasonPass, 1)));

    static SeasonPassData Pass(string name, SeasonPassType type, int days)
    {
        var end = Stage.Loop.UtcNow.AddDays(days).AddMinutes(190.5);
        return new(new SeasonPassCMSData { Id = 1, Name = name, End = Tollmere.Time.ToLong(end) }, new() { PassType = type, EndDate = end });
    }
}
