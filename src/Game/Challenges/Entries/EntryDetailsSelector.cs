namespace Hollyrest;

/// Leads to what stands in a garden, and to its plants.
public class EntryDetailsSelector : Layout
{
    readonly Selector selector = null!;

    EntryDetailsPanel? panel;

    /// On its way to a section that was pressed.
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

    /// The next garden begins with its first tab, and the place of its page is looked at anew.
    public override void OnDisable()
    {
        selector.Set(0);
        lastPosition = float.NaN;
    }

    /// The section begins below the tabs.
    public void MoveScroll(int index)
    {
        if (panel is not { SelectorTargetIndexes: var targets } || index >= targets.Count || !panel.Container.IsValidIndex(targets[index])) return;
        TweenUtils.SafeKill(scrolling);
        scrolling = panel.ScrollRect.MoveContentToAnchoredPos(panel.Container.GetRect(targets[index]).Y - Rectangle.Height);
    }

    /// Follows the page, whether a finger, the wheel or its momentum moves it.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (panel is not { SelectorTargetIndexes: [_, var highlights] } || scrolling is { IsActive: true }) return;
        float position = panel.ScrollRect.Content.AnchoredPosition.Y;
        if (position == lastPosition) return;
        lastPosition = position;
        // A short last section never comes up to the tabs.
        bool isAtEnd = panel.ScrollRect.NormalizedPosition.Y <= 0.001f;
        bool showsHighlights = panel.Container.IsValidIndex(highlights)
            && (isAtEnd || position + Rectangle.Height >= panel.Container.GetRect(highlights).Y);
        int shown = showsHighlights ? 1 : 0;
        if (shown != selector.SelectedIndex) selector.MoveTo(shown);
    }
}
