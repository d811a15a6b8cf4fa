using Tollmere.Transactions;

namespace Hollyrest;

// What the event shows, and what waits for its turn.
public partial class CoopManager
{
    public static void OpenCoopInfoPopup() => CanvasManager.Instance?.OpenPopup<CoopInfoPopup>();
    public static void OpenGrandPrizeInfoPopup() => CanvasManager.Instance?.OpenPopup<CoopGrandPrizeInfoPopup>();
    public static void OpenCoopLevelUpPopUp(CoopTeamData team) => CanvasManager.Instance?.OpenPopup<CoopLevelUpPopup>(team);
    public static void OpenTeamProgressRewardPopup(CoopTeamData team) => CanvasManager.Instance?.OpenPopup<CoopTeamProgressRewardPopup>(team);

    /// Whoever has just finished the last team needn't leave it first.
    public static void OpenGrandPrizeClaimPopup()
    {
        if (CanvasManager.Instance?.IsTopPopup<CoopTeamProgressPopup>() == true) CanvasManager.Instance.CloseCurrentPopup();
        CanvasManager.Instance?.QueuePopup<CoopGrandPrizeClaimPopup>();
    }

    /// What came for the tokens that were left, until there is room to tell it.
    LineItem? untold;

    /// Whoever is adding tokens hears at once why there is no more to add. Others don't while something else has opened.
    public void OpenCoopEventEndedPopup(LineItem given)
    {
        if (CanvasManager.Instance?.IsTopPopup<CoopTeamProgressPopup>() == true) CanvasManager.Instance.OpenPopup<CoopEventEndedPopup>(given);
        else if (HasRoomForPopup) CanvasManager.Instance?.QueuePopup<CoopEventEndedPopup>(given);
        else untold = given;
    }

    void TellEnd()
    {
        if (untold is not { } given || !HasRoomForPopup) return;
        untold = null;
        OpenCoopEventEndedPopup(given);
    }

    internal void OpenExpiryAlertPopup() => CanvasManager.Instance?.OpenPopup<CoopEventExpiryAlertPopup>(coopData);

    public void OpenCoopTeamProgressPopup(CoopTeamData team)
    {
        SetMaxTokens();
        CanvasManager.Instance?.OpenPopup<CoopTeamProgressPopup>(team);
    }

    /// Nothing else has something to say.
    static bool HasRoomForPopup => CanvasManager.Instance is { IsAnyPopupToCome: false };

    /// Once for each event.
    public void ShowWelcomePopup()
    {
        if (!IsEventLive || !HasRoomForPopup) return;
        Flags.SaveFlag(LastWelcome, coopData.Id);
        CanvasManager.Instance?.QueuePopup<CoopWelcomePopup>(coopData);
    }
}
