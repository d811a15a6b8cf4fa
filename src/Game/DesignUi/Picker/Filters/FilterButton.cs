using static Hollyrest.GameConstants;

namespace Hollyrest;

/// One filter of a group, or a rule of the challenge.
public class FilterButton : Layout
{
    const float MinHeight = 60, Margins = 20;

    readonly Graphic bg = null!;
    readonly Label label = null!;

    /// Check box of a rule, ticked once the garden meets it.
    readonly Rectangle? completionMarker;
    readonly Component? completionMarkerCheckmark;

    LayoutData? buttonData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref buttonData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (buttonData is null || Object.Above<FilterPanel>() is null) return;
        bool isActive = buttonData.IsActive();
        (label.Text, label.Bold) = (buttonData.Name, isActive);
        label.Color = buttonData.HasItems ? Colors.TextDefaultDarkBlue : Colors.TextDisabledGrey3;
        bg.Color = isActive ? Colors.SelectedFilterButton : Color.White;
        ShowCompletion(buttonData.RuleData);
        Resize();
    }

    void ShowCompletion(RuleData? rule)
    {
        var entry = rule is null ? null : GlobalData.DesignData?.EntryData;
        completionMarker.SetActive(entry is not null);
        if (entry is null) return;
        completionMarkerCheckmark.SetActive(RuleUtils.Evaluate(rule!, entry, out _, checkPreviews: true));
        if (RuleUtils.DescribeProgress(rule!, entry) is { Length: > 0 } progress) label.Text += $"\n{progress}";
    }

    /// Fits the row's height to the label, which may need several lines.
    void Resize()
    {
        float height = MathF.Max(MinHeight, label.PreferredHeight + Margins);
        if (completionMarker is not null) completionMarker.AnchoredPosition = completionMarker.AnchoredPosition with { Y = height > MinHeight ? -13 : -18 };
        if (Object.Above<Container>() is not { } container || container.GetRect(Index) is var rect && rect.Height == height) return;
        container.ModifyRect(Index, new(rect.Position, rect.Size with { Y = height }), setRect: true);
    }

    public override void Clear()
    {
        base.Clear();
        buttonData = null;
        Object.Get<UITarget>()?.Clear();
    }

    public void OnPressed() => buttonData?.OnPressed();

    public sealed record LayoutData(string Name, Action OnPressed, Func<bool> IsActive)
    {
        /// Whether the catalogue has items for this filter that fit the slot.
        public bool HasItems { get; init; } = true;
        public RuleData? RuleData { get; init; }
    }
}
