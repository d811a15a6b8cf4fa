namespace Hollyrest;

/// Asks which pass it shall be, for a new player who has two.
public class SeasonPassSelectionPopup : Panel
{
    readonly SeasonPassSelectionLayout seasonPassLayout = null!, newUserSeasonPassLayout = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        seasonPassLayout.SetData(GlobalData.SeasonPassData);
        newUserSeasonPassLayout.SetData(GlobalData.NewUserSeasonPassData);
    }

    public override void Clear()
    {
        base.Clear();
        seasonPassLayout.Clear();
        newUserSeasonPassLayout.Clear();
    }
}
