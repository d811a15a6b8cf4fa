using System.Collections;

namespace Hollyrest;

/// Creates temporary tooltips over whatever is open, and hides them by id.
public class TooltipManager : Component
{
    const string DefaultTemplateName = "TooltipPopup";

    readonly Dictionary<int, TooltipPopup> tooltips = [];
    int tipCount;

    public override void OnDestroy()
    {
        foreach (var tooltip in tooltips.Values) tooltip.OrNull()?.Object.Destroy();
    }

    /// Returns the tooltip's id. With 0 seconds, the tooltip stays until it is hidden.
    public int ShowTooltip(TooltipData data, int hideAfterSeconds, bool removeOnTouchAnywhere, string? templateName = null)
    {
        int id = tipCount++;
        if (LoadTemplate(templateName ?? "", CanvasManager.Instance?.Layers.PopupsOverlay) is not { } tooltip) return id;
        data.DestroyInClose = true;
        tooltips[id] = tooltip;
        tooltip.OnForceClose = () => tooltips.Remove(id);
        tooltip.SetData(data);
        // The touch that closes the tooltip also reaches what lies below, such as the next row's button.
        if (removeOnTouchAnywhere) tooltip.Get<CanvasGroup>()!.BlocksPointer = false;
        if (hideAfterSeconds > 0) HideAfterSeconds(id, hideAfterSeconds);
        if (removeOnTouchAnywhere) Run(HideWhenTouched(id));
        return id;
    }

    /// A missing template is reported, and replaced with the default one.
    public static TooltipPopup? LoadTemplate(string templateName, Rectangle? anchor)
    {
        bool isThere = templateName.Length > 0 && Templates.Load(templateName) is not null;
        return CreateUtils.Create<TooltipPopup>(anchor?.Object, isThere ? templateName : DefaultTemplateName);
    }

    public bool HasTooltip(int id) => tooltips.ContainsKey(id);

    public void HideTooltip(int id)
    {
        if (tooltips.Remove(id, out var tooltip)) tooltip.OrNull()?.ForceClose();
    }

    /// Removes the tooltip without fading it out.
    public void DestroyTooltip(int id)
    {
        if (tooltips.Remove(id, out var tooltip)) tooltip.OrNull()?.Object.Destroy();
    }

    public void HideAfterSeconds(int id, int seconds)
    {
        Run(Hide());

        IEnumerator Hide()
        {
            yield return Wait.Seconds(seconds);
            HideTooltip(id);
        }
    }

    /// Waits for the end of the opening animation, so that the tap that opened the tooltip doesn't close it.
    IEnumerator HideWhenTouched(int id)
    {
        yield return Wait.Until(() => !tooltips.TryGetValue(id, out var tooltip) || InputManager.IsTouching && tooltip.FinishedAnimatingIn);
        HideTooltip(id);
    }
}
