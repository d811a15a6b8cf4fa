using System.Numerics;

namespace Hollyrest;

/// Currency button for screens that have none. It slides in from above while rewards fly to it or a popup needs it.
public class DropdownCurrencyButton : FlyUpAnimationTarget
{
    static readonly Vector2 hiddenPosition = new(0, 80), shownPosition = new(0, -100);

    public readonly CurrencyButton CurrencyButton = null!;

    readonly HashSet<object> sources = [];
    Sequence? slide;
    bool isShown;

    /// Seconds.
    public float SlideDuration { get; set; } = 0.4f;
    public Ease ShowCurve { get; set; } = Ease.OutBack;
    public Ease HideCurve { get; set; } = Ease.InQuad;

    public override void OnCreate()
    {
        this.Listen(InputEvent.OnBackPressed, Hide);
        this.Listen(EngineEvent.OnScreenChanged, Hide);
        CurrencyButton.SetActive(false);
        CurrencyButton.Rectangle.AnchoredPosition = hiddenPosition;
    }

    /// If rewards are about to fly to this button, activates it off-screen and leaves them out of its counts. Does nothing while it is shown: several flights
    /// may start together.
    public void PrepareFor(CurrencyButton purse, long coins, long diamonds)
    {
        if (purse != CurrencyButton || isShown || slide is { IsActive: true }) return;
        CurrencyButton.SetActive(true);
        CurrencyButton.CoinCount -= coins;
        CurrencyButton.DiamondCount -= diamonds;
    }

    public override bool IsAvailable(FlyUpAnimation flyUp) => CurrencyButton.CurrencyButtonAnimation.IsAvailable(flyUp);
    public override Vector3 GetTargetPosition(FlyUpAnimation flyUp) => CurrencyButton.CurrencyButtonAnimation.GetTargetPosition(flyUp);

    public override Sequence TargetSequence(FlyUpAnimation flyUp)
    {
        ToggleDropdown(flyUp, true);
        return CurrencyButton.CurrencyButtonAnimation.TargetSequence(flyUp).OnKill(() => ToggleDropdown(flyUp, false));
    }

    /// Shows the button on behalf of a source, or ends the request of that source. Without any source, the button slides out.
    public void ToggleDropdown(object source, bool shown)
    {
        if (shown) sources.Add(source);
        else sources.Remove(source);
        Slide(sources.Count > 0);
    }

    void Hide()
    {
        sources.Clear();
        Slide(false);
    }

    void Slide(bool shown)
    {
        if (shown == isShown) return;
        isShown = shown;
        EventManager.Invoke(UIEvent.OnCurrencyDropdownToggled, shown);
        TweenUtils.SafeKill(slide);
        if (shown) CurrencyButton.SetActive(true);
        slide = new Sequence().Append(CurrencyButton.SlideTo(shown ? shownPosition : hiddenPosition, SlideDuration).Ease(shown ? ShowCurve : HideCurve));
        if (!shown) slide.Append(() => CurrencyButton.SetActive(false));
    }
}
