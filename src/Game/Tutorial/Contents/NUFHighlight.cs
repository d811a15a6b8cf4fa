namespace Hollyrest;

/// Highlights a UI target until the step ends: lifts it above a layer that darkens everything else.
public class NUFHighlight : NUFTargetedContent
{
    const int BackPriority = 1;

    static (NUFHighlight? By, long Frame) last;

    bool isTransparent, hasNoBlocker, shouldDeleteElement, shouldClearLayer, freezesScroll;
    SceneObject? raisedElement;

    protected bool Persists { get; private set; }
    protected virtual bool BlocksBack => true;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        (isTransparent, hasNoBlocker, freezesScroll) =
            (contentData.GetBool("transparent"), contentData.GetBool("noBlocker"), contentData.GetBool("freezeScroll", true));
        (Persists, shouldDeleteElement, shouldClearLayer) = (contentData.GetBool("persist"), contentData.GetBool("delete"), contentData.GetBool("clear", true));
    }

    protected override void OnDelayComplete()
    {
        if (BlocksBack) NUFManager.Instance?.DisableHardwareBack(true, BackPriority);
        if (Look() is { } found)
        {
            raisedElement = ((found as NUFTarget)?.Highlighted ?? found.Rectangle).Object;
            TutorialHighlight.RaiseUI(raisedElement, isTransparent, hasNoBlocker, freezesScroll);
            last = (this, Loop.Frame);
        }
        else
        {
            NUFFlow.LogError($"Unable to find UITarget with name {Target}");
            // Without any highlight on the layer, the back key would be disabled for no reason.
            if (BlocksBack && TutorialHighlight is not { HasHighlight: true }) NUFManager.Instance?.DisableHardwareBack(false, BackPriority);
        }
        OnContentComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        var raised = raisedElement.OrNull();
        raisedElement = null;
        if (raised is not null && !Persists) TutorialHighlight.ReturnUI(raised);
        // A highlight that the next step has added in the same frame has to stay.
        if (shouldClearLayer && (last.By == this || last.Frame != Loop.Frame)) ClearLayer();
        if (shouldDeleteElement) raised?.Destroy();
    }

    internal static void ClearLayer()
    {
        TutorialHighlight?.Clear();
        NUFManager.Instance?.DisableHardwareBack(false, BackPriority);
    }
}

public sealed class NUFClearHighlight : NUFContent
{
    public override void ActivateContent()
    {
        base.ActivateContent();
        NUFHighlight.ClearLayer();
        OnContentComplete();
    }
}

// ---- targets in the design screen ----

public sealed class NUFHighlightSelectedItem : NUFHighlight
{
    protected override string? FindTarget() => DesignTargets.SelectedItem;
}

public sealed class NUFHighlightFilterSpawnerRequirement : NUFHighlight
{
    protected override string? FindTarget() => DesignTargets.RequirementFilter;
}

public sealed class NUFHighlightSelected : NUFHighlight
{
    string element = "";

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        element = contentData.GetString("element");
    }

    protected override string? FindTarget()
    {
        switch (element)
        {
            case "itemButton": return DesignTargets.SelectedItem;
            case "spawnerIcon" or "priceTag": return DesignTargets.SelectedSpawner(element == "priceTag");
            case "lastPreview": return DesignTargets.OldestPreview(priceTag: true);
        }
        NUFFlow.LogError($"unrecognized type {element}");
        return Target;
    }
}

/// Highlights the player's first title, in a brighter colour.
public sealed class NUFFirstTitleHighlight : NUFHighlight
{
    Label? title;
    Color originalColor;

    protected override bool BlocksBack => false;

    protected override void OnDelayComplete()
    {
        title = CanvasManager.Instance?.FindUITarget("ProfileLayout", showError: true)?.Get<ProfileLayout>()?.TitleLabel;
        if (title is not null) (originalColor, title.Color) = (title.Color, GameConstants.Colors.LumbrelYellow);
        base.OnDelayComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (!Persists) title.OrNull()?.Color = originalColor;
        title = null;
    }
}
