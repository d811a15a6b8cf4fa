namespace Hollyrest;

/// Thanks the player for what others have put into their gardens.
public abstract class HelpedPopup : Panel<FriendsHelpedData>
{
    readonly Label membersLabel = null!, experienceLabel = null!;
    readonly FreeUseProfileIcon freeUseProfileIcon = null!;
    readonly Button claimButton = null!;

    /// The experience is on its way to the level, which moves again once it is there.
    bool isClaimed;

    protected override void Take(FriendsHelpedData helped)
    {
        isClaimed = false;
        // The server's texts may want what there isn't. Whoever can't read them all still gets his experience.
        try
        {
            freeUseProfileIcon.SetData(helped.UserProfiles);
            membersLabel.Text = Describe(helped.UserProfiles?.Count ?? 0);
            experienceLabel.Text = string.Format(Amount, TextFormat.FormatExp(helped.Experience));
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// The text for experience.
    protected abstract string Amount { get; }

    /// Who so many are.
    protected abstract string Describe(int count);

    /// The experience is the player's already: it flies to the level that it belongs to, whichever way he leaves.
    public override void OnClosePressed()
    {
        isClaimed = true;
        FriendsManager.ClaimPlayersHelpedReward(claimButton.Object.Position);
        base.OnClosePressed();
    }

    /// A link may lead the player away. Nothing flies then.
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
