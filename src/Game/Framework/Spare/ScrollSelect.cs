using System.Collections;

namespace Hollyrest;

/// Scrolls a long list to the section whose tab was pressed.
public class ScrollSelect : Layout
{
    readonly ScrollView scrollRect = null!;
    readonly Container container = null!;
    Selector? selector;
    Routine? selectorRefresh;

    List<string> selectorTabNames = [];
    List<int> selectorTargetIndexes = [];

    /// Takes the names of the tabs, and the index of the first entry in each section.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out (List<string> Names, List<int> Indexes) sections)) (selectorTabNames, selectorTargetIndexes) = sections;
    }

    /// Waits for the selector, which may be created later as part of a list header.
    public void WaitForHeaderSelector()
    {
        if (selectorRefresh is not { IsRunning: true }) selectorRefresh = Run(FindSelector());
    }

    IEnumerator FindSelector()
    {
        while (!selector.Exists())
        {
            selector = Object.Below<Selector>();
            yield return null;
        }
    }

    public void SetSelector()
    {
        if (!selector.Exists()) return;
        selector.Clear();
        selector.SetData(selectorTabNames);
        selector.OnTabPressed -= OnTabPressed;
        selector.OnTabPressed += OnTabPressed;
        selector.Set(0);
        OnTabPressed(0);
    }

    public void OnTabPressed(int index)
    {
        if (index == selectorTargetIndexes.Count - 1) scrollRect.ScrollToBottom();
        else scrollRect.MoveContentToAnchoredPos(GetTargetRectPosition(index));
    }

    public float GetTargetRectPosition(int tab) => container.GetRect(selectorTargetIndexes[tab]).Y;
}
