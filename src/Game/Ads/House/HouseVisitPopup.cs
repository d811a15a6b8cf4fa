using Hollyrest;
using Tollmere.Transactions;

namespace Tollmere.Ads;

/// A neighbour shows his garden, and says something about it. Whoever came for a reward gets it at the end, and may leave before.
public class HouseVisitPopup : Panel
{
    const float Lasts = 15, Walk = 13, LineAfter = 1, LineFade = 0.6f, GardenFade = 0.5f;

    /// Nobody is held longer who hasn't asked to come.
    const float LeastUnasked = 5;

    /// A frame that took longer counts as one that didn't: nobody saw anything meanwhile.
    const float LongestFrame = 0.25f;

    /// Where no graphics card draws them, a soft picture that moves is better than a sharp one that doesn't.
    const int PixelsWithoutCard = 450_000;

    readonly SpaceImage view = null!;
    readonly CanvasGroup live = null!, line = null!;
    readonly ImageLoader picture = null!;
    readonly Portrait face = null!;
    readonly Label nameLabel = null!, placeLabel = null!, lineLabel = null!, countdown = null!, rewardLabel = null!;
    readonly Ring ring = null!;
    readonly Twig twig = null!;
    readonly SceneObject reward = null!, closeButton = null!;
    readonly RewardPicture rewardPicture = null!;

    HouseVisit? visit;
    VisitedGarden? garden;
    Stroll? stroll;
    float elapsed;

    /// How it was when the player left. On its way out the popup is still there.
    bool isSeen;

    bool MayLeave => visit is not { IsRewarded: false } || elapsed >= LeastUnasked;

    public override void SetData(object? data)
    {
        base.SetData(data);
        (elapsed, isSeen) = (0, false);
        (live.Alpha, line.Alpha) = (0, 0);
        if (data is null) Invite();
        else if (CheckData(data, ref visit)) Enter(visit);
    }

    /// For developers who open it by its name.
    async void Invite()
    {
        if (await HouseVisit.Prepare() is HouseVisit prepared && this.Exists() && IsActiveAndEnabled) SetData(prepared);
    }

    async void Enter(HouseVisit entered)
    {
        picture.SetData(entered.Picture);
        try
        {
            var loaded = await entered.Enter();
            if (!this.Exists() || visit != entered) loaded?.Destroy();
            else if (loaded is not null) Show(loaded);
        }
        // Its picture stays.
        catch (Exception exception) { Log.LogException(exception, "The neighbour's garden can't be entered"); }
    }

    void Show(VisitedGarden loaded)
    {
        garden = loaded;
        loaded.Scene.SetWindActive(RenderManager.UseWind);
        stroll = new(loaded.Scene);
        if (!Machine.HasGraphicsCard) view.MostPixels = PixelsWithoutCard;
        view.Camera = loaded.Scene.Camera;
        live.FadeTo(1, GardenFade).With(this);
    }

    public override void Refresh()
    {
        base.Refresh();
        var (told, neighbour) = (visit?.Visit, visit?.Visit.Neighbour);
        face.Seed = $"{neighbour?.Id}";
        (nameLabel.Text, placeLabel.Text, lineLabel.Text) = (neighbour?.DisplayName ?? "", told?.Place ?? "", told?.Line ?? "");
        var paid = visit is { IsRewarded: true } ? visit.Reward : default;
        reward.ActiveSelf = !paid.IsDefault;
        rewardLabel.Text = paid.IsDefault ? "" : TextFormat.ToCurrencyValue(paid);
        rewardPicture.SetData(paid.IsDefault ? null : paid);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        Cover(!IsAnimating);
        if (visit is null) return;
        elapsed = Math.Min(Lasts, elapsed + Math.Min(Loop.UnscaledDelta, LongestFrame));
        stroll?.Go(Math.Min(1, elapsed / Walk));
        countdown.Text = $"{Math.Ceiling(Lasts - elapsed)}";
        ring.FillAmount = 1 - elapsed / Lasts;
        twig.FillAmount = elapsed / Lasts;
        line.Alpha = Math.Clamp((elapsed - LineAfter) / LineFade, 0, 1);
        closeButton.ActiveSelf = MayLeave;
        if (elapsed >= Lasts && !IsAnimating) OnClosePressed();
    }

    /// The garden that the player is designing rests meanwhile.
    static void Cover(bool isCovered) => Engine.Get<RenderManager>()?.IsCovered = isCovered;

    public override void OnClosePressed()
    {
        if (!MayLeave || IsAnimating) return;
        isSeen = elapsed >= Lasts;
        base.OnClosePressed();
    }

    public override bool OnBackPressed() => !MayLeave;

    public override void Clear()
    {
        base.Clear();
        Cover(false);
        view.Camera = null;
        garden?.Destroy();
        picture.Clear();
        var left = visit;
        (visit, garden, stroll) = (null, null, null);
        left?.End(isSeen);
    }

    public override void OnDestroy() => Clear();
}
