namespace Hollyrest;

/// The bed in which the player and those friends stand who were here last. All sway a little. Below it is the player's own row.
public class FriendsMeadow : Layout<FriendsMeadow.Data>
{
    const float Sway = 1.5f, SwaySeconds = 3.4f;
    const double Apart = 0.06;

    /// From the middle outwards; the first is the player's own.
    readonly List<FriendFlower> flowers = [];

    readonly FriendButtonLayout ownRow = null!;

    /// Those that the player can give.
    readonly CurrencyBadge gifts = null!;

    List<ProfileData>? shown;

    /// Takes the player's own row and the friends.
    public new sealed record Data(FriendButtonData Own, List<FriendButtonData> Friends)
    {
        /// There is one bed, whoever stands in it: it takes the news without being made anew.
        public bool Equals(Data? other) => other is not null;
        public override int GetHashCode() => 0;
    }

    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnInventoryChanged, GameEvent.OnGiftingStateUpdated]) this.Listen(news, ShowGifts, whileEnabled: true);
    }

    protected override void Take(Data bed)
    {
        List<ProfileData> who = [.. bed.Friends.Prepend(bed.Own).Select(static one => one.UserData?.Profile).OfType<ProfileData>().Take(flowers.Count)];
        for (int i = 0; i < flowers.Count; i++) flowers[i].SetData(who.ElementAtOrDefault(i));
        ownRow.SetData(bed.Own);
        ShowGifts();
        // They come up once a visit.
        if (shown is null)
            for (int i = 0; i < flowers.Count; i++) flowers[i].Grow((i + 1) / 2 * Apart);
        shown = who;
    }

    void ShowGifts()
    {
        var gifting = Engine.Get<GiftingManager>();
        gifts.SetActive(gifting is { IsVisible: true });
        gifts.SetData(GiftingManager.CurrentGiftsLineItem);
        gifts.OverrideOnPressedAction(() => gifting?.OpenGiftingGiftsPopup());
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        for (int i = 0; i < flowers.Count; i++)
            flowers[i].Object.LocalAngles = new(0, 0, Sway * MathF.Sin((float)(Loop.Now / SwaySeconds) * MathF.Tau + i * 1.7f));
    }

    public override bool RemoveIfInvisible() => false;

    public override void Clear()
    {
        base.Clear();
        shown = null;
        foreach (var flower in flowers) flower.Clear();
        ownRow.Clear();
    }
}
