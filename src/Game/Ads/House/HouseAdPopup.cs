using Hollyrest;
using Tollmere.Transactions;

namespace Tollmere.Ads;

/// Base of the popups that show a house ad. The player gets the reward, if there is one, for staying to the end.
public abstract class HouseAdPopup : Panel
{
    protected const float DurationSeconds = 15;
    const float LineDelay = 1, LineFadeSeconds = 0.6f;

    /// Seconds until the player can close an interstitial. A rewarded ad can be closed at any time.
    const float MinInterstitialSeconds = 5;

    /// Limit in seconds for the time that a single frame adds, so that a stutter doesn't skip a part of the ad.
    const float MaxFrameSeconds = 0.25f;

    /// Resolution limit for software rendering, in pixels: a smooth animation matters more than a sharp picture.
    const int MaxSoftwarePixels = 450_000;

    readonly CameraImage view = null!;
    readonly CanvasGroup live = null!, line = null!;
    readonly Label countdown = null!, rewardLabel = null!;
    readonly Ring ring = null!;
    readonly Twig twig = null!;
    readonly SceneObject reward = null!, closeButton = null!;
    readonly RewardPicture rewardPicture = null!;

    HouseAd? shown;

    /// Whether the player has stayed to the end. Stored when the popup begins to close, because the time goes on during the closing animation.
    bool isSeen;

    protected float Elapsed { get; private set; }

    bool CanClose => shown is not { IsRewarded: false } || Elapsed >= MinInterstitialSeconds;

    public override void SetData(object? data)
    {
        base.SetData(data);
        (Elapsed, isSeen) = (0, false);
        (live.Alpha, line.Alpha) = (0, 0);
        if (data is null) Invite();
        else if (CheckData(data, ref shown)) Begin(shown);
    }

    /// Debug tools open the popup without data, so it prepares an ad itself.
    async void Invite()
    {
        if (await Prepare() is HouseAd prepared && this.Exists() && IsActiveAndEnabled) SetData(prepared);
    }

    async void Begin(HouseAd ad)
    {
        try { await Enter(ad); }
        catch (Exception exception) { Log.LogException(exception, $"{ad.Name} can't be entered"); }
    }

    protected abstract Task<IHouseAd?> Prepare();

    /// Loads the 3D scene. A still picture is shown until it is loaded, or if that fails.
    protected abstract Task Enter(HouseAd ad);

    /// Moves the scene to this time, in seconds since its start.
    protected abstract void Go(float seconds);

    /// Releases what Enter has loaded.
    protected abstract void Leave();

    protected bool IsShowing(HouseAd ad) => this.Exists() && shown == ad;

    protected void Show(Camera camera, double fade)
    {
        if (!Machine.HasGraphicsCard) view.MaxPixels = MaxSoftwarePixels;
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
        Elapsed = Math.Min(DurationSeconds, Elapsed + Math.Min(Loop.UnscaledDelta, MaxFrameSeconds));
        Go(Elapsed);
        countdown.Text = $"{Math.Ceiling(DurationSeconds - Elapsed)}";
        ring.FillAmount = 1 - Elapsed / DurationSeconds;
        twig.FillAmount = Elapsed / DurationSeconds;
        line.Alpha = Math.Clamp((Elapsed - LineDelay) / LineFadeSeconds, 0, 1);
        closeButton.ActiveSelf = CanClose;
        if (Elapsed >= DurationSeconds && !IsAnimating) OnClosePressed();
    }

    /// Stops the rendering of the garden that is being designed behind the popup.
    static void Cover(bool isCovered) => Engine.Get<RenderManager>()?.IsCovered = isCovered;

    public override void OnClosePressed()
    {
        if (!CanClose || IsAnimating) return;
        isSeen = Elapsed >= DurationSeconds;
        base.OnClosePressed();
    }

    public override bool OnBackPressed() => !CanClose;

    /// False, because the player has left the ad and can't earn its reward any more.
    public override bool CanReopen => false;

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
