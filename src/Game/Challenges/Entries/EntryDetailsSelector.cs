namespace Hollyrest;

/// Tabs for the items and the plants of an entry. They scroll to their sections, and follow when the page is scrolled.
public class EntryDetailsSelector : Layout
{
    readonly Selector selector = null!;

    EntryDetailsPanel? panel;

    Sequence? scrolling;
    float lastPosition;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref panel) || selector.Count > 1) return;
        selector.SetData(GameConstants.Selectors.EntryDetails);
        selector.OnTabPressed = MoveScroll;
        selector.Set(0);
    }

    /// Selects the first tab for the next entry. NaN makes the next update evaluate the scroll position again.
    public override void OnDisable()
    {
        selector.Set(0);
        lastPosition = float.NaN;
    }

    /// Scrolls to a section so that it begins right below the tabs.
    public void MoveScroll(int index)
    {
        if (panel is not { SelectorTargetIndexes: var targets } || index >= targets.Count || !panel.Container.IsValidIndex(targets[index])) return;
        TweenUtils.SafeKill(scrolling);
        scrolling = panel.ScrollRect.MoveContentToAnchoredPos(panel.Container.GetRect(targets[index]).Y - Rectangle.Height);
    }

    /// Selects the tab of the visible section, however the page was scrolled.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (panel is not { SelectorTargetIndexes: [_, var highlights] } || scrolling is { IsActive: true }) return;
        float position = panel.ScrollRect.Content.AnchoredPosition.Y;
        if (position == lastPosition) return;
        lastPosition = position;
        // A short last section never scrolls up to the tabs, so the end of the page counts as well.
        bool isAtEnd = panel.ScrollRect.NormalizedPosition.Y <= 0.001f;
        bool showsHighlights = panel.Container.IsValidIndex(highlights)
            && (isAtEnd || position + Rectangle.Height >= panel.Container.GetRect(highlights).Y);
        int shown = showsHighlights ? 1 : 0;
        if (shown != selector.SelectedIndex) selector.MoveTo(shown);
    }
}
