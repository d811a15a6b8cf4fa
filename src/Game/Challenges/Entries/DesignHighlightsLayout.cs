namespace Hollyrest;

/// Adds the plants of a garden to a page, a few at a time, with their picture now on the right and now on the left.
public class DesignHighlightsLayout : Component
{
    const int LoadMoreIncrement = 3;
    const float Gap = 24;

    readonly Container container = null!;
    readonly Layout highlightsHeader = null!, highlightsItemLayout = null!, highlightsItemLayoutFlipped = null!, loadMoreLayout = null!;

    List<ItemData> items = [];
    int currentIndex, buttonIndex;

    /// The garden is the player's own.
    public bool IsMe { get; set; } = true;

    public Action? OnMoreLoaded { get; set; }

    /// Plants that the player hasn't come to know yet stay a secret.
    public void SetData(List<int> ids)
    {
        items = [.. ids.Distinct().Where(static id => id != 0).Select(static id => GlobalData.GameData?.Items[id]).OfType<ItemData>()
            .Where(static item => item.IsOrganic() && (item.IsOwned() || !NurtureUtils.LockedByNurture(item)))];
        currentIndex = buttonIndex = 0;
    }

    public void PushHighlights()
    {
        if (currentIndex >= items.Count) return;
        if (buttonIndex > 0) container.RemoveAt(buttonIndex);
        else
        {
            container.ChildLayout = new ListLayout();
            container.Push(IsMe ? StringConstants.Profile.YourDesignHighlightsTitle : StringConstants.Profile.DesignHighlightsTitle, highlightsHeader);
        }
        container.PushSpace(Gap);
        container.ChildLayout = new ListLayout(spacing: new(0, Gap), padding: new(32, 0));
        foreach (var item in items.Skip(currentIndex).Take(LoadMoreIncrement))
            container.Push(item, currentIndex++ % 2 == 0 ? highlightsItemLayout : highlightsItemLayoutFlipped);
        if (currentIndex < items.Count)
        {
            buttonIndex = container.Count;
            container.Push((Action)PushHighlights, loadMoreLayout);
        }
        else container.PushSpace(Gap);
        container.UpdateLayouts();
        OnMoreLoaded?.Invoke();
    }
}
