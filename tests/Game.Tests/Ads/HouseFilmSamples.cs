using Hollyrest;
using Tollmere.Ads;
using Tollmere.Econ;

sealed class HouseFilmSamples : Samples
{
    public HouseFilmSamples() => Add("HouseFilmPopup",
        static () => new HouseFilm(new()) { Reward = new(Table.Currency, Currency.Coins, 123_456) },
        ("unasked", static () => new HouseFilm(new()) { IsRewarded = false }));
}
