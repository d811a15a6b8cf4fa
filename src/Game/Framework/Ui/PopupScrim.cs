namespace Hollyrest;

/// Dims what lies behind a popup, blurs it behind the newest one, and closes the popup when it is tapped.
public class PopupScrim : Component
{
    /// Blur radius in canvas units for a BlurAmount of 1.
    const float BlurRadiusPerAmount = 6;

    static readonly List<PopupScrim> allScrims = [];

    static readonly Color scrimUnblurredColor = new(0.31f, 0.34f, 0.45f, 0.5f), scrimBlurredColor = new(0.75f, 0.77f, 0.81f, 0.75f);

    const float BlurAmount = 2;

    SceneObject? scrim;
    CanvasGroup? scrimCanvasGroup;
    Panel? popup;
    Sequence? fade;
    float shown;
    double openedAt;
    bool isBlurring;

    public bool ShouldUseScrim { get; set; } = true;
    public bool ShouldUseBlur { get; set; } = true;
    public bool ShouldClosePopupFromScrimTap { get; set; } = true;

    /// The image that dims; the scrim's own unless the template names another.
    public Image? Background { get; set; }

    public void Setup(SceneObject popupLayer, Panel owner)
    {
        popup = owner;
        if (scrim.Exists() || !ShouldUseScrim) return;
        scrim = CreateUtils.Create(popupLayer, "scrim");
        if (scrim is null) return;
        scrim.Name = $"Scrim - {Name}";
        scrimCanvasGroup = scrim.GetOrAdd<CanvasGroup>();
        scrim.Get<Button>().SetListener(OnScrimTapped);
        Background ??= scrim.Get<Image>();
        Show(0);
    }

    public Sequence? OpenScrim(float duration)
    {
        if (!ShouldUseScrim || !scrim.Exists() || scrimCanvasGroup is null) return null;
        (scrimCanvasGroup.BlocksPointer, scrimCanvasGroup.Interactable) = (true, true);
        scrim.ActiveSelf = true;
        openedAt = Loop.UnscaledNow;
        SetSiblingIndex();
        allScrims.Remove(this);
        allScrims.Add(this);
        ShuffleBlurLayer();
        if (Object.Get<IPopupScrimAnimation>()?.GetOpenScrimTween(scrimCanvasGroup) is not { } own) return fade = Fade(1, duration).Append(ShuffleBlurLayer);
        Tint(1);
        return fade = own;
    }

    public Sequence? CloseScrim(float duration)
    {
        if (!scrim.Exists() || scrimCanvasGroup is null) return null;
        // Discards the cached background: another screen may have opened behind the closing popup.
        Background.OrNull()?.CachesBackdrop = false;
        TweenUtils.SafeKill(fade);
        return Object.Get<IPopupScrimAnimation>()?.GetCloseScrimTween(scrimCanvasGroup) ?? Fade(0, duration).Append(Hide);
    }

    Sequence Fade(float to, float duration) => new Sequence().Append(Tweens.To(() => shown, Show, to, duration).With(this));

    /// Sets the dimming and the blur, from 0 (none) to 1 (full).
    void Show(float share)
    {
        scrimCanvasGroup.SetAlpha(share);
        Tint(share);
    }

    void Tint(float share)
    {
        shown = share;
        if (!Background.Exists()) return;
        // Caches the blurred background only while no other popup is opening or closing, since that has to be visible.
        Background.CachesBackdrop = allScrims.TrueForAll(other => other == this || other.shown >= 1);
        Background.Blur = isBlurring ? MathF.Max(share, 0.01f) * BlurAmount * BlurRadiusPerAmount : 0;
        Background.Color = isBlurring ? Color.Lerp(Color.White, scrimBlurredColor.WithAlpha(1), share) : scrimUnblurredColor;
    }

    /// Hides the scrim at once, without an animation.
    public void Hide()
    {
        if (scrimCanvasGroup is not null) scrimCanvasGroup.BlocksPointer = false;
        scrim.SafeSetActive(false);
        allScrims.Remove(this);
        ShuffleBlurLayer();
        Show(0);
    }

    /// Z-order: moves the scrim directly beneath the popup.
    public void SetSiblingIndex()
    {
        if (!scrim.Exists()) return;
        scrim.SiblingIndex = int.MaxValue;
        scrim.SiblingIndex = Object.SiblingIndex;
    }

    public void OnScrimTapped()
    {
        if (ShouldClosePopupFromScrimTap && !Pointers.IsSecondTap(openedAt)
            && popup.OrNull() is { Sequence: not { IsPlaying: true }, IsWaiting: false } standing) standing.OnClosePressed();
    }

    /// Only the newest scrim blurs, since it blurs the others with the rest.
    public static void ShuffleBlurLayer()
    {
        bool taken = Popups.IsInDesignScreen;
        for (int i = allScrims.Count - 1; i >= 0; i--)
        {
            if (!allScrims[i].Background.Exists()) continue;
            allScrims[i].isBlurring = !taken && allScrims[i].ShouldUseBlur;
            taken |= allScrims[i].isBlurring;
            allScrims[i].Tint(allScrims[i].shown);
        }
    }

    public override void OnDestroy()
    {
        allScrims.Remove(this);
        scrim.OrNull()?.Destroy();
    }
}
