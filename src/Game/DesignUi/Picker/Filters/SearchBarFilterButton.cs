using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Chip of an active filter in the search bar. A tap removes the filter.
public class SearchBarFilterButton : Layout<FilterData>
{
    /// Width beside the label, and the extra width of a chip that is greyed out.
    const float Padding = 60, WarningPadding = 7;

    readonly Graphic buttonBG = null!, removeButton = null!;
    readonly Label label = null!;
    readonly NUFTarget? clearTarget;

    public FilterData? Filter => Shown;

    /// Whether the list has items for the filter.
    public bool IsActive { get; private set; } = true;

    /// Whether the tutorial dims the screen: the slot's own chip can't be removed then.
    public static bool IsTutorialActive => TargetUtils.TutorialHighlight?.IsDim == true;

    protected override void Take(FilterData filter)
    {
        label.Text = filter.Name;
        clearTarget?.SetTarget("searchBarFilterClear" + filter.Name);
        UpdateCompatibility(isApplicable: true);
    }

    public override void Clear()
    {
        base.Clear();
        clearTarget?.Clear();
    }

    public void UpdateCompatibility(bool isApplicable)
    {
        IsActive = isApplicable;
        buttonBG.Color = isApplicable ? Colors.TextDefaultDarkBlue : Colors.DisabledGrey;
        removeButton.Color = isApplicable ? Colors.DisabledGrey : Color.White;
        removeButton.Rectangle.AnchoredPosition = removeButton.Rectangle.AnchoredPosition with { X = isApplicable ? -15 : -12 };
        Rectangle.Width = label.PreferredWidth + Padding + (isApplicable ? 0 : WarningPadding);
    }

    public void OnRemoveFilterButtonPressed()
    {
        if (Shown is not null && (Index > 0 || !IsTutorialActive)) Object.Above<SearchBar>()?.HandleRemoveFilter(Shown);
    }
}
