using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A group of filters, such as colours.
public class FilterGroupButton : Layout<FilterType>
{
    readonly Graphic bg = null!;
    readonly Label label = null!;

    FilterPanel? FilterPanel => Object.Above<FilterPanel>();

    protected override void Take(FilterType type) => label.Text = Loc.Get(type.ToString());

    public override void Refresh()
    {
        base.Refresh();
        bool isSelected = FilterPanel?.ShouldBoldGroupLabel(Index) == true;
        (label.Bold, label.Color) = (isSelected, Colors.TextDefaultDarkBlue);
        bg.Color = isSelected ? Colors.SelectedFilterButton : Color.White;
    }

    public override void Clear()
    {
        base.Clear();
        Object.Get<UITarget>()?.Clear();
    }

    public void OnPressed() => FilterPanel?.HandleOnCategoryPressed(Index);
}
