namespace Hollyrest;

/// Marks a UI target with a pulsing effect until the step ends.
public class NUFPulse : NUFTargetedContent
{
    bool isLight, logsError, includesGradient;
    int areaPulseRectOffset, areaOutlineBottomMargin;
    NUFPulseEffect? spawnedPulse;
    SpawnerIcon? icon;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        (isLight, logsError, includesGradient) =
            (contentData.GetParsed("light", false), contentData.GetParsed("logError", true), contentData.GetParsed("includeGradient", true));
        (areaPulseRectOffset, areaOutlineBottomMargin) =
            (contentData.GetParsed("areaPulseRectOffset", 30), contentData.GetParsed("areaOutlineBottomMargin", 100));
    }

    protected override void OnDelayComplete()
    {
        if (Look(logsError) is { } found) Place(found);
        else if (logsError) NUFFlow.LogError($"Unable to find UITarget with name {Target}");
        else Log.LogChannel($"Unable to find UITarget with name {Target}", Log.Channel.NUF);
        OnContentComplete();
    }

    protected void Place(UITarget target)
    {
        bool isArea = target is not NUFTarget { UseAreaPulse: false };
        spawnedPulse = CreateUtils.Create<NUFPulseEffect>(NUFPulseEffect.GetPulseObject(target),
            isArea ? "NUFAreaPulse" : isLight ? "NUFPointPulse_Light" : "NUFPointPulse");
        if (spawnedPulse is null) return;
        spawnedPulse.SetTarget(target);
        if (!includesGradient) spawnedPulse.HideGradient();
        if (isArea) spawnedPulse.SetMargins(areaPulseRectOffset, areaOutlineBottomMargin);
        (icon = target.Get<SpawnerIcon>())?.SetSpawnerIconPulsing(true);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        Remove();
    }

    protected void Remove()
    {
        spawnedPulse.OrNull()?.Object.Destroy();
        icon.OrNull()?.SetSpawnerIconPulsing(false);
        (spawnedPulse, icon) = (null, null);
    }
}

// ---- targets in the design screen ----

public sealed class NUFPulseSelectedSpawner : NUFPulse
{
    bool isAtPriceTag;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        isAtPriceTag = contentData.GetParsed("priceTag", false);
    }

    protected override string? FindTarget() => DesignTargets.SelectedSpawner(isAtPriceTag);
}

public sealed class NUFPulseFailedSubmitRequirement : NUFPulse
{
    protected override string? FindTarget() => DesignTargets.FailedRequirement;
}

public sealed class NUFPulseFilterSpawnerRequirement : NUFPulse
{
    protected override string? FindTarget() => DesignTargets.RequirementFilter;
}

public sealed class NUFPulseRequirementFilterClearButton : NUFPulse
{
    protected override string? FindTarget() => DesignTargets.LastFilter;
}

/// Marks an empty slot, and another one as soon as that is filled.
public sealed class NUFUnpopulatedSpawnerPulser : NUFPulse
{
    public override void ActivateContent()
    {
        base.ActivateContent();
        EventManager.AddListener(NUFEvent.ItemSpawned, PulseNextSlot);
    }

    protected override string? FindTarget() => DesignTargets.EmptySpawner;

    void PulseNextSlot()
    {
        Remove();
        if (FindTarget() is { } next && TargetUtils.FindUITarget(next) is { } place) Place(place);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        EventManager.RemoveListener(NUFEvent.ItemSpawned, PulseNextSlot);
    }
}

/// Marks a slot that takes items of one of the given categories.
public sealed class NUFSpawnerTypePulser : NUFPulse
{
    List<string?>? categories;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        categories = contentData.ContainsKey("spawnerTypeTarget") ? contentData.GetStringList("spawnerTypeTarget") : null;
    }

    protected override string? FindTarget()
    {
        if (categories is not null) return DesignTargets.SpawnerFor(categories) ?? Target;
        NUFFlow.LogError("NUFError: spawnerTypeTarget is null!");
        return null;
    }
}
