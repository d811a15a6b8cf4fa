using Hollyrest;
using Kinloft.Common;
using Tollmere.Ads;
using Verrow.Common.Ads;

sealed class NoticeboardSamples : Samples
{
    public NoticeboardSamples() => Add("NoticeboardPopup",
        static () => Board(
            ("Camille Dubois", "Vote on ten gardens", 4, 10, 25, WishState.Open),
            ("Idris Costa", "Hand in a garden with a bench", 0, 1, 75, WishState.Open),
            ("Ingrid Lindqvist", "Bring a plant to bloom", 1, 1, 50, WishState.Granted)),
        ("long", static () => Board(
            ("Maximiliane von der Wiesenburg-Nightingale", "Gib einen Garten ab, der nachts leuchtet und von dem noch lange erzählt wird",
                1234, 10_000, 123_456, WishState.Open),
            ("Idris Costa", "Stimm über dreißig Gärten ab", 30, 30, 50, WishState.Thanked), ("Bram", "Gieß", 10, 10, 5, WishState.Paid))),
        ("missing", static () => new Noticeboard(new())));

    internal static Noticeboard Board(params (string Name, string Text, int Done, int Count, int Diamonds, WishState State)[] wishes) => new(new()
    {
        End = Tollmere.Time.DateTimeNow.AddHours(9),
        Wishes = [.. wishes.Select(static (wish, i) => new WishDto
        {
            Neighbour = new() { Id = 1_000_007 + i, DisplayName = wish.Name }, Text = wish.Text, Done = wish.Done, Count = wish.Count,
            Reward = new() { CommodityKey = "1_1", Quantity = wish.Diamonds }, State = wish.State, Link = "NurseryScreen",
        })],
    });
}
