namespace Hollyrest;

/// Thanks the player for items that others have borrowed, and hands over the experience earned by that.
public abstract class HelpedPopup : Panel<FriendsHelpedData>
{
    readonly Label membersLabel = null!, experienceLabel = null!;
    readonly FreeUseProfileIcon freeUseProfileIcon = null!;
    readonly Button claimButton = null!;

    /// Whether the experience is flying to the level, whose display is on hold until it has landed.
    bool isClaimed;

    protected override void Take(FriendsHelpedData helped)
    {
        isClaimed = false;
        // Texts from the server may contain unknown placeholders. The player has to get the experience even if formatting fails.
        try
        {
            freeUseProfileIcon.SetData(helped.UserProfiles);
            membersLabel.Text = GetBorrowersText(helped.UserProfiles?.Count ?? 0);
            experienceLabel.Text = string.Format(Amount, TextFormat.FormatExp(helped.Experience));
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Format string for the experience.
    protected abstract string Amount { get; }

    /// The text that says how many players have borrowed something.
    protected abstract string GetBorrowersText(int count);

    /// The player already owns the experience, so it flies to the level whether the popup is closed by its button, the back key or a tap beside it.
    public override void OnClosePressed()
    {
        isClaimed = true;
        FriendsManager.ClaimPlayersHelpedReward(claimButton.Object.Position);
        base.OnClosePressed();
    }

    /// If a link closes the popup, nothing flies, and the display of the level is released here.
    public override void Close()
    {
        if (!isClaimed) EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, false);
    }

    public override void Clear()
    {
        base.Clear();
        freeUseProfileIcon.Clear();
    }
}
