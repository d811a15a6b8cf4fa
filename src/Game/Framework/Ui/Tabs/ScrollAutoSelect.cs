namespace Hollyrest;

/// Selects the tab of the section that a long list shows.
public class ScrollAutoSelect : Layout
{
    const float LeastMove = 0.01f;

    /// Far down a long list, positions are no longer exact to the hundredth.
    const float Rounding = 1e-6f;

    readonly ScrollView scrollRect = null!;
    readonly Selector? selector;
    readonly Container container = null!;

    /// For each tab the entry that its section begins with; -1 for a tab without a section.
    List<int> selectorTargetIndexes = [];

    /// The furthest of them.
    int lastTargetIndex;
    float lastCheckedPosition;

    /// Rests while the list does.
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
        // The last sections never come up to the top. Of those, the one that was pressed stays selected.
        return selector is { SelectedIndex: >= 0 and var chosen } && chosen < Count && !HasPassed(this[chosen]) ? chosen : hidden > 0 ? Count - 1 : found;
    }

    bool HasPassed(float place) => place - MathF.Max(LeastMove, place * Rounding) <= Position;

    public override void OnUpdate()
    {
        // A list that is being filled may not have come so far yet.
        if (Count == 0 || lastTargetIndex >= container.Count || (OnlyCheckOncePerPos && MathF.Abs(Position - lastCheckedPosition) < LeastMove)) return;
        int index = GetIndexForPosition();
        RefreshLastCheckedPosition();
        if (selector is null || selector.SelectedIndex == index) return;
        selector.MoveTo(index);
        OnMoveSelector?.Invoke();
    }

    public void RefreshLastCheckedPosition() => lastCheckedPosition = Position;

    /// Switched on again, it leaves the tab as it is until the list moves.
    public void ToggleEnabled(bool value)
    {
        if (value) RefreshLastCheckedPosition();
        else selector?.KillTween();
        Enabled = value;
    }
}
