using System.Collections;

namespace Hollyrest;

/// The layer on which tutorials highlight UI objects: these are lifted out of their views, above a blocker that dims the rest and takes its taps.
public class TutorialHighlight : Component
{
    readonly Graphic screenBlocker = null!, screenBlocker_Transparent = null!, allInputBlocker = null!;
    readonly List<HighlightData> highlights = [];

    Routine? fadeIn;
    float originalAlpha;
    double reenableInputTime;
    int inputBlockerWaitCount;
    bool isBelowPopups;

    public float FadeInTime { get; set; } = 0.1f;
    public Ease FadeInCurve { get; set; } = Ease.Linear;

    /// Seconds for which ToggleInputBlocker blocks all input by default.
    public float MaxBlockerTime { get; set; } = 1.5f;

    public bool IsDim => screenBlocker.Object.ActiveSelf || screenBlocker_Transparent.Object.ActiveSelf;
    public bool HasHighlight => highlights.Count > 0;
    public bool Blocked => IsDim || allInputBlocker.Object.ActiveSelf;

    static TutorialHighlight? Layer => CanvasManager.Instance?.Layers.Tutorial.OrNull();

    public static void RaiseUI(SceneObject? element, bool transparentBlocker = false, bool noBlocker = false, bool freezeScroll = false)
    {
        if (element.Exists()) Layer?.AddHighlight(element, transparentBlocker, noBlocker, freezeScroll);
    }

    public static void ReturnUI(SceneObject element) => Layer?.RemoveHighlight(element);

    /// Puts back everything that was lifted out of the view. Called when a list returns the view to its pool.
    public static void ReturnPartsOf(SceneObject view)
    {
        foreach (var lifted in Layer?.highlights.FindAll(one => one.BelongsTo(view)) ?? []) ReturnUI(lifted.PromotedObject);
    }

    public override void OnCreate()
    {
        originalAlpha = screenBlocker.Color.A;
        this.Listen(UIEvent.OnResolutionChanged, () => Run(Follow()));
        this.Listen(EngineEvent.OnPopupOpened, () => SetBelowPopups(true));
        this.Listen(EngineEvent.OnPopupClosed,
            () => SetBelowPopups(CanvasManager.Instance?.TopPopup is { } top && !highlights.Exists(one => one.BelongsTo(top))));
    }

    /// Z-order: the layer goes below a popup that opens during the tutorial, so that the player can answer it first.
    void SetBelowPopups(bool isBelow)
    {
        if (isBelow == isBelowPopups || Layer != this || CanvasManager.Instance?.Layers is not { } layers) return;
        isBelowPopups = isBelow;
        Object.SiblingIndex = (isBelow ? layers.Popups : layers.PopupsOverlay).Object.SiblingIndex;
    }

    IEnumerator Follow()
    {
        // Layout pass: screens are laid out again in the frame after a resize, and highlights follow them.
        for (int frame = 0; frame < 2; frame++) yield return null;
        foreach (var lifted in highlights) lifted.Follow();
    }

    public void AddHighlight(SceneObject element, bool transparentBlocker = false, bool noBlocker = false, bool freezeScroll = false)
    {
        // An object that is lifted twice would take this layer for its original parent.
        if (!highlights.Exists(one => one.PromotedObject == element))
        {
            var lifted = new HighlightData(element) { FreezeScroll = freezeScroll };
            lifted.Lift();
            highlights.Add(lifted);
        }
        SetBelowPopups(false);
        if (!noBlocker && !IsDim) BlockInput(transparentBlocker);
    }

    public void RemoveHighlight(SceneObject element)
    {
        if (highlights.Find(one => one.PromotedObject == element) is not { } lifted) return;
        lifted.PutBack();
        highlights.Remove(lifted);
        if (highlights.Count == 0) Clear();
    }

    public void Clear()
    {
        foreach (var lifted in highlights) lifted.PutBack();
        highlights.Clear();
        RemoveBlockers();
    }

    public void SetBlockers(bool block, bool transparent = false)
    {
        if (block) BlockInput(transparent);
        else RemoveBlockers();
    }

    public void BlockInput(bool transparent = false)
    {
        (transparent ? screenBlocker_Transparent : screenBlocker).SetActive(true);
        if (transparent) return;
        fadeIn?.Stop();
        fadeIn = Run(FadeIn());
    }

    IEnumerator FadeIn()
    {
        for (float t = 0; t <= 1; t += Loop.Delta / FadeInTime)
        {
            screenBlocker.SetAlpha((float)FadeInCurve.At(t) * originalAlpha);
            yield return null;
        }
        screenBlocker.SetAlpha(originalAlpha);
    }

    public void RemoveBlockers()
    {
        screenBlocker.SetActive(false);
        screenBlocker_Transparent.SetActive(false);
    }

    /// Blocks all input, or takes one such request back. The duration is in seconds: 0 stands for MaxBlockerTime, a negative one for no limit.
    public void ToggleInputBlocker(bool toggle, float duration = 0)
    {
        if (toggle)
        {
            inputBlockerWaitCount++;
            reenableInputTime = duration < 0 ? double.PositiveInfinity : Loop.Now + (duration == 0 ? MaxBlockerTime : duration);
        }
        else inputBlockerWaitCount = Math.Max(0, inputBlockerWaitCount - 1);
        allInputBlocker.SetActive(inputBlockerWaitCount > 0);
    }

    public override void OnUpdate()
    {
        if (inputBlockerWaitCount == 0 || Loop.Now <= reenableInputTime) return;
        inputBlockerWaitCount = 0;
        allInputBlocker.SetActive(false);
    }
}
