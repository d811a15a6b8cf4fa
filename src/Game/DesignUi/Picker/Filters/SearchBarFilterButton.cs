using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A filter that is on. A tap takes it away.
public class SearchBarFilterButton : Layout<FilterData>
{
    /// What lies beside the text, and what a warning takes up more.
    const float Padding = 60, WarningPadding = 7;

    readonly Graphic buttonBG = null!, removeButton = null!;
    readonly Label label = null!;
    readonly NUFTarget? clearTarget;

    public FilterData? Filter => Shown;

    /// Something is left over that passes it.
    public bool IsActive { get; private set; } = true;

    /// While the tutorial veils the screen, the slot's own chip stays.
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
