using Hollyrest;
using Tollmere.Transactions;

namespace Tollmere.Ads;

/// Shows a scene of the house. Whoever came for a reward gets it at the end, and may leave before.
public abstract class HouseScenePopup : Panel
{
    protected const float Lasts = 15;
    const float LineAfter = 1, LineFade = 0.6f;

    /// Nobody is held longer who hasn't asked to come.
    const float LeastUnasked = 5;

    /// A frame that took longer counts as one that didn't: nobody saw anything meanwhile.
    const float LongestFrame = 0.25f;

    /// Where no graphics card draws them, a soft picture that moves is better than a sharp one that doesn't.
    const int PixelsWithoutCard = 450_000;

    readonly SpaceImage view = null!;
    readonly CanvasGroup live = null!, line = null!;
    readonly Label countdown = null!, rewardLabel = null!;
    readonly Ring ring = null!;
    readonly Twig twig = null!;
    readonly SceneObject reward = null!, closeButton = null!;
    readonly RewardPicture rewardPicture = null!;

    HouseScene? shown;

    /// How it was when the player left. On its way out the popup is still there.
    bool isSeen;

    protected float Elapsed { get; private set; }

    bool MayLeave => shown is not { IsRewarded: false } || Elapsed >= LeastUnasked;

    public override void SetData(object? data)
    {
        base.SetData(data);
        (Elapsed, isSeen) = (0, false);
        (live.Alpha, line.Alpha) = (0, 0);
        if (data is null) Invite();
        else if (CheckData(data, ref shown)) Begin(shown);
    }

    /// For developers who open it by its name.
    async void Invite()
    {
        if (await Prepare() is HouseScene prepared && this.Exists() && IsActiveAndEnabled) SetData(prepared);
    }

    async void Begin(HouseScene scene)
    {
        try { await Enter(scene); }
        catch (Exception exception) { Log.LogException(exception, $"{scene.Name} can't be entered"); }
    }

    protected abstract Task<IHouseScene?> Prepare();

    /// Brings what moves. Until it is there, and if it never is, a picture stands in its place.
    protected abstract Task Enter(HouseScene scene);

    protected abstract void Go(float seconds);

    /// What was brought goes again.
    protected abstract void Leave();

    protected bool IsShowing(HouseScene scene) => this.Exists() && shown == scene;

    protected void Show(Camera camera, double fade)
    {
        if (!Machine.HasGraphicsCard) view.MostPixels = PixelsWithoutCard;
        view.Camera = camera;
        live.FadeTo(1, fade).With(this);
    }

    public override void Refresh()
    {
        base.Refresh();
        var paid = shown is { IsRewarded: true } ? shown.Reward : default;
        reward.ActiveSelf = !paid.IsDefault;
        rewardLabel.Text = paid.IsDefault ? "" : TextFormat.ToCurrencyValue(paid);
        rewardPicture.SetData(paid.IsDefault ? null : paid);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        Cover(!IsAnimating);
        if (shown is null) return;
        Elapsed = Math.Min(Lasts, Elapsed + Math.Min(Loop.UnscaledDelta, LongestFrame));
        Go(Elapsed);
        countdown.Text = $"{Math.Ceiling(Lasts - Elapsed)}";
        ring.FillAmount = 1 - Elapsed / Lasts;
        twig.FillAmount = Elapsed / Lasts;
        line.Alpha = Math.Clamp((Elapsed - LineAfter) / LineFade, 0, 1);
        closeButton.ActiveSelf = MayLeave;
        if (Elapsed >= Lasts && !IsAnimating) OnClosePressed();
    }

    /// The garden that the player is designing rests meanwhile.
    static void Cover(bool isCovered) => Engine.Get<RenderManager>()?.IsCovered = isCovered;

    public override void OnClosePressed()
    {
        if (!MayLeave || IsAnimating) return;
        isSeen = Elapsed >= Lasts;
        base.OnClosePressed();
    }

    public override bool OnBackPressed() => !MayLeave;

    /// Whoever has left it gets nothing for it any more.
    public override bool ComesBack => false;

    public override void Clear()
    {
        base.Clear();
        Cover(false);
        view.Camera = null;
        Leave();
        var left = shown;
        shown = null;
        left?.End(isSeen);
    }

    public override void OnDestroy() => Clear();
}
