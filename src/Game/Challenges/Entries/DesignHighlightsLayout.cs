namespace Hollyrest;

/// Adds an entry's plants to a list, three at a time, with their pictures alternately on the right and on the left.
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

    /// Takes item ids. Plants that the player has yet to unlock in the nursery are left out, so that they stay a secret.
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
