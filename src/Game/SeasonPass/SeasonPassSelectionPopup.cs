namespace Hollyrest;

/// Lets a new player, who has two season passes, choose which one to open.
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
