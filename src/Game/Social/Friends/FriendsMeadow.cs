namespace Hollyrest;

/// Flower bed with the player and the first friends of the list: those who ask for seeds, then those who played last. The player's own row is below it.
public class FriendsMeadow : Layout<FriendsMeadow.Data>
{
    const float SwayDegrees = 1.5f, SwaySeconds = 3.4f;
    const double StaggerSeconds = 0.06;

    /// From the middle outwards; the first is the player's own.
    readonly List<FriendFlower> flowers = [];

    readonly FriendButtonLayout ownRow = null!;

    /// Number of gifts that the player can send.
    readonly CurrencyBadge gifts = null!;

    List<ProfileData>? shown;

    public new sealed record Data(FriendButtonData Own, List<FriendButtonData> Friends)
    {
        /// All instances are equal, so that a list keeps the view when it is filled again.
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
        // The flowers grow only once per visit.
        if (shown is null)
            for (int i = 0; i < flowers.Count; i++) flowers[i].Grow((i + 1) / 2 * StaggerSeconds);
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
            flowers[i].Object.LocalAngles = new(0, 0, SwayDegrees * MathF.Sin((float)(Loop.Now / SwaySeconds) * MathF.Tau + i * 1.7f));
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
