using Tollmere.Transactions;
using Verrow.Common.GiftingWheel;

namespace Hollyrest;

/// The wheel: ten petals, and in their middle the button that turns them and points at what was won.
public class WheelLayout : Layout<SpinStatusData>
{
    /// Counterclockwise, with petal 0 at the end. Z-order: it is last in the template, so that it lies over both its neighbours.
    readonly List<WheelPetal> petals = [];

    readonly Button spinButton = null!;
    readonly Label spinButtonCounterLabel = null!, spinButtonLabel = null!;
    readonly GenericAreaPulse pulse = null!;
    readonly WheelImageOverride spinButtonImage = null!, spinButtonDimmer = null!;

    public readonly SceneObject PetalsPivot = null!;

    List<WheelPetalData> shown = [];

    /// Whether a spin request is pending. It may outlast the player's visit to the screen.
    bool isRequestPending;

    /// Called when the wheel has stopped, with the prize and whether it is the main one.
    public Action<LineItem, bool>? OnWon { get; set; }

    /// Called as soon as the server has answered, with whether the main prize was won.
    public Action<bool>? OnResultReceived { get; set; }

    public Action? OnSpinning { get; set; }

    static GiftingManager? Manager => Engine.Get<GiftingManager>();

    WheelSpinAnimation SpinAnimation => field ??= Get<WheelSpinAnimation>()!;

    public bool IsSpinning => SpinAnimation.IsPlaying;
    public bool IsBusy => isRequestPending || IsSpinning;

    protected override void Take(SpinStatusData status)
    {
        spinButtonImage.Set(WheelArt.Current.WheelSpinButtonUp);
        spinButtonDimmer.Set(WheelArt.Current.WheelSpinButtonDown);
        shown = Manager?.WheelPetalDataList ?? [];
        for (int i = 0; i < petals.Count; i++)
            if (shown.Count > 0) At(i).SetData((shown[i % shown.Count], i));
    }

    WheelPetal At(int index) => petals[(index + petals.Count - 1) % petals.Count];

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } status) return;
        spinButtonCounterLabel.Text = $"{status.SpinsRemaining}";
        string spins = status.SpinsRemaining == 1 ? StringConstants.Gifting.Spin : StringConstants.Gifting.Spins;
        spinButtonLabel.Text = spins.ToUpper(TextFormat.GetCurrentCulture());
        // The count is hidden while the wheel turns, because it would reveal that another spin was won.
        bool canSpin = status.SpinsRemaining > 0 && !IsBusy;
        spinButtonCounterLabel.SetActive(canSpin);
        spinButtonLabel.SetActive(canSpin);
        spinButton.Interactable = canSpin;
        spinButtonDimmer.SetActive(!canSpin);
    }

    public async void OnSpinPressed()
    {
        if (Shown is not { SpinsRemaining: > 0 } wheel || IsBusy || Manager is not { } manager) return;
        isRequestPending = true;
        Refresh();
        pulse.KillSequence();
        EventManager.Invoke(NUFEvent.OnGiftingWheelPressed);
        var answer = await manager.SpinWheel(wheel.WheelId);
        isRequestPending = false;
        if (!this.Exists() || !Object.IsActive || Shown != wheel)
        {
            // The player has left the screen. The result is kept for the next visit.
            if (answer?.SpinResult is not null) wheel.Set(answer);
            return;
        }
        if (answer?.SpinResult is null)
        {
            SetDirty();
            return;
        }
        // Order: OnSpinning completes the last prize's animation, which would open the summary if the status had already changed.
        OnSpinning?.Invoke();
        wheel.Set(answer);
        Spin(answer.SpinResult, StoreUtilities.ToLineItem(answer.SpinResult.SpinReward ?? new()));
        SetDirty();
    }

    void Spin(WheelSpinResult result, LineItem reward)
    {
        int petal = Find(result.WheelIndex, reward);
        bool isHero = IsHero(result.WheelIndex, reward);
        OnResultReceived?.Invoke(isHero);
        SpinAnimation.PlaySpinAnimation(petal, () =>
        {
            if (!this.Exists()) return;
            SetDirty();
            EventManager.Invoke(isHero ? AudioEvent.OnWheelHeroPetalWon : AudioEvent.OnWheelRewardShown);
            OnWon?.Invoke(reward, isHero);
        });
    }

    /// Returns the index of the petal that shows the reward. The configured petals may have changed since the wheel was started.
    int Find(int index, LineItem reward)
    {
        if (shown.ElementAtOrDefault(index)?.LineItem == reward) return index;
        int same = shown.FindIndex(petal => petal.LineItem == reward);
        return same < 0 ? index : same;
    }

    /// Whether the reward is the wheel's main prize.
    public bool IsHero(int index, LineItem reward) => shown.ElementAtOrDefault(Find(index, reward))?.IsHero == true;

    public override void Clear()
    {
        base.Clear();
        foreach (var petal in petals) petal.Clear();
    }
}
