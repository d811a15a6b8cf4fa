using System.Collections;

namespace Aldervane.Torvane;

/// Tells the tester how a test went.
public sealed class TorvaneUserFeedback : OverlayPanel
{
    const double HighlightSeconds = 10;

    static readonly Color highlightColor = new(1, 0, 0);

    readonly Label feedbackMessageText = null!;
    readonly Color errorColor = Color.White, defaultColor = Color.White;
    double endHighlightTime;

    /// Raised with the message, and whether it is an error. A listener shows the message itself, so this panel hides.
    public static event Action<string, bool>? OnFeedbackShown;

    public override bool IsVisible
    {
        get => base.IsVisible;
        set
        {
            if (!value && IsVisible) endHighlightTime = Loop.UnscaledNow + HighlightSeconds;
            base.IsVisible = value;
        }
    }

    public override void OnCreate()
    {
        base.OnCreate();
        TorvaneTestRunner.OnTestFailure += DoOnTestFailure;
        TorvaneTestRunner.OnTestSuccess += DoOnTestSuccess;
    }

    public override void OnDestroy()
    {
        TorvaneTestRunner.OnTestFailure -= DoOnTestFailure;
        TorvaneTestRunner.OnTestSuccess -= DoOnTestSuccess;
    }

    public static string GetErrorMessage(TorvaneTest test, TorvaneCommand? failedCommand) => $"Test \"{test.Name}\" failed : \n";

    void DoOnTestFailure(TorvaneTest test, TorvaneCommand? failedCommand) => ShowFeedback(GetErrorMessage(test, failedCommand), isError: true);
    void DoOnTestSuccess(TorvaneTest test) => ShowFeedback($"Torvane test \"{test.Name}\" completed successfully.", isError: false);

    public void ShowFeedback(string message, bool isError)
    {
        (feedbackMessageText.Text, feedbackMessageText.Color) = (message, isError ? errorColor : defaultColor);
        IsVisible = true;
        if (OnFeedbackShown is not { } listeners) return;
        listeners(message, isError);
        IsVisible = false;
    }

    /// Pulses all graphics of an object in red, until ten seconds after the panel was last hidden.
    public IEnumerator HighlightTestFailureObject(SceneObject? sceneObject)
    {
        var own = sceneObject?.AllBelow<Graphic>().Select(static graphic => (Graphic: graphic, graphic.Color)).ToList() ?? [];
        float share = 0, way = 1;
        while (own.Count > 0 && sceneObject.Exists() && (endHighlightTime < 0 || endHighlightTime > Loop.UnscaledNow))
        {
            foreach (var (graphic, color) in own) graphic.Color = Color.Lerp(color, highlightColor, share).WithAlpha(graphic.Color.A);
            yield return null;
            share += way * Loop.UnscaledDelta;
            if (share is < 0 or > 1) (share, way) = (Math.Clamp(share, 0, 1), -way);
        }
        foreach (var (graphic, color) in own) graphic.Color = color;
    }
}
