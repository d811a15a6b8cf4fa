namespace Hollyrest;

/// Leads to what stands in a garden, and to its plants.
public class EntryDetailsSelector : Layout
{
    readonly Selector selector = null!;

    EntryDetailsPanel? panel;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref panel) || selector.Count > 1) return;
        selector.SetData(GameConstants.Selectors.EntryDetails);
        selector.OnTabPressed = MoveScroll;
        selector.Set(0);
    }

    /// The section begins below the tabs.
    public void MoveScroll(int index)
    {
        if (panel is not { SelectorTargetIndexes: var targets } || index >= targets.Count || !panel.Container.IsValidIndex(targets[index])) return;
        panel.ScrollRect.MoveContentToAnchoredPos(panel.Container.GetRect(targets[index]).Y - Rectangle.Height);
    }

    /// Follows the page when a finger moves it.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (panel is not { SelectorTargetIndexes: [_, var highlights] } || !panel.ScrollRect.IsDragging) return;
        int shown = panel.Container.IsValidIndex(highlights) && panel.ScrollRect.Content.AnchoredPosition.Y + Rectangle.Height >= panel.Container.GetRect(highlights).Y ? 1 : 0;
        if (shown != selector.SelectedIndex) selector.MoveTo(shown);
    }
}
