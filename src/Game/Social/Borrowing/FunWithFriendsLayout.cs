namespace Hollyrest;

/// Suggests finding friends, who lend items, to a player who has none.
public class FunWithFriendsLayout : Layout
{
    readonly Label subtitle = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        subtitle.Text = TextFormat.Highlight(StringConstants.Friends.AddFriendsAndChoose);
    }

    public void OnInfoButtonPressed() => Object.Above<SelectionPanel>()?.ExplainBorrowing();

    public void OnPressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnAddFriendsFromEmptyFreeUse);
        FriendsManager.OpenSearchPopup(true);
    }
}
