namespace Hollyrest;

/// Scroll spy: selects the tab of the section that a long list currently shows.
public class ScrollAutoSelect : Layout
{
    const float MinScrollDistance = 0.01f;

    /// Float precision: tolerance relative to the position, since far down a long list MinScrollDistance is too fine.
    const float RelativeTolerance = 1e-6f;

    readonly ScrollView scrollRect = null!;
    readonly Selector? selector;
    readonly Container container = null!;

    /// Index of the entry with which each tab's section begins. -1 counts as reached at any position.
    List<int> selectorTargetIndexes = [];

    /// The highest of these indexes.
    int lastTargetIndex;
    float lastCheckedPosition;

    /// Skips the check while the list doesn't move.
    public bool OnlyCheckOncePerPos { get; set; }
    public Action? OnMoveSelector { get; set; }

    public int Count => selectorTargetIndexes.Count;
    public float this[int tab] => GetTargetRectPosition(tab);

    float Position => scrollRect.Content.AnchoredPosition.Y;

    public override void SetData(object? data)
    {
        base.SetData(data);
        selectorTargetIndexes = SafeSet.CheckType(data, out List<int>? indexes) && indexes is not null ? indexes : [];
        lastTargetIndex = selectorTargetIndexes.DefaultIfEmpty(-1).Max();
    }

    public float GetTargetRectPosition(int tab)
    {
        if (tab < 0 || tab >= Count)
        {
            Log.LogError($"invalid tab index {tab}\ncount is {Count}", Log.Channel.Release);
            return int.MinValue;
        }
        int entry = selectorTargetIndexes[tab];
        return entry < 0 ? int.MinValue : container.GetRect(entry).Y;
    }

    public int GetIndexForPosition()
    {
        float hidden = scrollRect.Content.Height - scrollRect.Viewport.Height;
        int found = 0;
        for (int tab = 0; tab < Count; tab++)
            if (HasPassed(this[tab])) found = tab;
        if (!scrollRect.Vertical || !HasPassed(hidden)) return found;
        // The last sections can't scroll up to the top. At the end of the list, a tab among them that was pressed stays selected.
        return selector is { SelectedIndex: >= 0 and var chosen } && chosen < Count && !HasPassed(this[chosen]) ? chosen : hidden > 0 ? Count - 1 : found;
    }

    bool HasPassed(float place) => place - MathF.Max(MinScrollDistance, place * RelativeTolerance) <= Position;

    public override void OnUpdate()
    {
        // A list that is still being filled may lack the last sections.
        if (Count == 0 || lastTargetIndex >= container.Count || (OnlyCheckOncePerPos && MathF.Abs(Position - lastCheckedPosition) < MinScrollDistance)) return;
        int index = GetIndexForPosition();
        RefreshLastCheckedPosition();
        if (selector is null || selector.SelectedIndex == index) return;
        selector.MoveTo(index);
        OnMoveSelector?.Invoke();
    }

    public void RefreshLastCheckedPosition() => lastCheckedPosition = Position;

    /// Switches the automatic selection. After it is switched on, the selected tab stays until the list moves.
    public void ToggleEnabled(bool value)
    {
        if (value) RefreshLastCheckedPosition();
        else selector?.KillTween();
        Enabled = value;
    }
}
