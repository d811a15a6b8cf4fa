namespace Hollyrest;

/// Selects a tab. It never completes, so the step has to end with the event that the tab raises.
public sealed class NUFSelector : NUFTargetedContent
{
    int tabIndex;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        tabIndex = contentData.GetInt("value");
    }

    protected override void OnDelayComplete() => Look()?.Get<Selector>()?.PressTab(tabIndex);
}

/// Selects a slot of the garden.
public sealed class NUFSpawnerSelector : NUFTargetedContent
{
    protected override void OnDelayComplete()
    {
        if (Look()?.Get<Spawner>() is { } spawner) Engine.Get<DesignManager>()?.SelectSpawner(spawner, doubleTap: false, logUndo: false);
        else NUFFlow.LogError($"Unable to find spawner with target {Target}");
        OnContentComplete();
    }
}
