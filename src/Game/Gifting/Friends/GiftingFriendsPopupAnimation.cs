using System.Numerics;

namespace Hollyrest;

/// An opened gift lets its tickets fly to the bar, one after the other.
public sealed class GiftingFriendsPopupAnimation : Component
{
    const double StaggerSeconds = 0.1, BoxSeconds = 0.4, FadeSeconds = 0.5, PopSeconds = 0.2, RestSeconds = 0.35, FlySeconds = 0.7;
    const float Size = 90, PoppedScale = 1.3f, ArcOffset = 220;

    readonly GiftingProgressBarLayout progressBar = null!;
    readonly List<Sequence> sequences = [];

    public bool IsAnimating => sequences.Exists(static one => one.IsPlaying);

    public override void OnCreate() =>
        this.Listen(UIEvent.GiftingFriendButtonLayoutOpenGift, row => { if (row is GiftingFriendButtonLayout opened) Play(opened); }, whileEnabled: true);

    static SceneObject? EffectsParent => CanvasManager.Instance?.Layers.Effects.RaisedObjects;

    void Play(GiftingFriendButtonLayout row)
    {
        row.Opens = true;
        var sequence = new Sequence();
        OpenBox(sequence, row.TicketSource.Position);
        for (int i = 0; i < Math.Max(1, row.ClaimableTickets); i++) Fly(sequence, BoxSeconds + i * StaggerSeconds, row.TicketSource.Position);
        sequences.Add(sequence.Append(() =>
        {
            if (row.Exists()) row.Opens = false;
            sequences.Remove(sequence);
            if (sequences.Count == 0 && progressBar.Exists()) progressBar.SetDirty();
        }));
    }

    static void OpenBox(Sequence sequence, Vector3 place)
    {
        SceneObject closed = Make(GameConstants.Images.GetImage(GameConstants.Images.ClosedGiftId), place),
            open = Make(GameConstants.Images.GetImage(GameConstants.Images.OpenGiftId), place);
        sequence.Insert(0, closed.ScaleTo(PoppedScale, BoxSeconds).Ease(Ease.OutBack)).Insert(0, closed.Wobble(new(0, 0, 6), BoxSeconds, swings: 6))
            .Insert(BoxSeconds, () =>
            {
                closed.Destroy();
                open.LocalScale = new(PoppedScale);
            })
            .Insert(BoxSeconds, open.ScaleTo(2, RestSeconds + FadeSeconds)).Insert(BoxSeconds + RestSeconds, open.GetOrAdd<CanvasGroup>().FadeTo(0, FadeSeconds))
            .Insert(BoxSeconds + RestSeconds + FadeSeconds, open.Destroy);
    }

    void Fly(Sequence sequence, double at, Vector3 place)
    {
        var ticket = Make(LineItemUtils.GetCurrencyImage(GiftingManager.CurrentTicketsLineItem), place);
        ticket.LocalAngles = new(0, 0, -45);
        double leaves = at + PopSeconds + RestSeconds;
        sequence.Insert(at, ticket.ScaleTo(PoppedScale, PopSeconds)).Insert(at, ticket.RotateTo(Vector3.Zero, PopSeconds).Ease(Ease.OutQuad))
            .Insert(leaves, ticket.MoveAlong(() =>
            {
                var end = progressBar.Tip.Position;
                return [end, place + new Vector3(-ArcOffset, 0, 0), end + new Vector3(0, ArcOffset, 0)];
            }, FlySeconds).Ease(Ease.InOutQuad))
            .Insert(leaves, ticket.ScaleTo(1, FlySeconds))
            .Insert(leaves + FlySeconds, () =>
            {
                ticket.Destroy();
                if (progressBar.Exists()) progressBar.AddProgress();
            });
    }

    static SceneObject Make(string? picture, Vector3 place)
    {
        var item = new SceneObject("flying", EffectsParent);
        item.Rectangle!.SizeDelta = new(Size);
        item.Add<Image>().Fit = Fit.Contain;
        item.Add<ImageLoader>().SetData(picture);
        (item.Position, item.LocalScale) = (place, Vector3.Zero);
        return item;
    }

    /// Completes the running animations, so that all tickets count as landed.
    public void Clear()
    {
        foreach (var sequence in sequences.ToArray()) sequence.Complete();
    }
}
