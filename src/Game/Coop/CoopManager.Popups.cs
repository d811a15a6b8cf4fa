using Tollmere.Transactions;

namespace Hollyrest;

// What the event shows, and what waits for its turn.
public partial class CoopManager
{
    static CanvasManager? Canvas => Engine.Get<CanvasManager>();

    public static void OpenCoopInfoPopup() => Canvas?.OpenPopup<CoopInfoPopup>();
    public static void OpenGrandPrizeInfoPopup() => Canvas?.OpenPopup<CoopGrandPrizeInfoPopup>();
    public static void OpenCoopLevelUpPopUp(CoopTeamData team) => Canvas?.OpenPopup<CoopLevelUpPopup>(team);
    public static void OpenTeamProgressRewardPopup(CoopTeamData team) => Canvas?.OpenPopup<CoopTeamProgressRewardPopup>(team);

    /// Whoever has just finished the last team needn't leave it first.
    public static void OpenGrandPrizeClaimPopup()
    {
        if (Canvas?.IsTopPopup(nameof(CoopTeamProgressPopup)) == true) Canvas.CloseCurrentPopup();
        Canvas?.QueuePopup<CoopGrandPrizeClaimPopup>();
    }

    /// What came for the tokens that were left, until there is room to tell it.
    LineItem? untold;

    /// Whoever is adding tokens hears at once why there is no more to add. Others don't while something else has opened.
    public void OpenCoopEventEndedPopup(LineItem given)
    {
        if (Canvas?.IsTopPopup(nameof(CoopTeamProgressPopup)) == true) Canvas.OpenPopup<CoopEventEndedPopup>(given);
        else if (HasRoomForPopup) Canvas?.QueuePopup<CoopEventEndedPopup>(given);
        else untold = given;
    }

    void TellEnd()
    {
        if (untold is not { } given || !HasRoomForPopup) return;
        untold = null;
        OpenCoopEventEndedPopup(given);
    }

    internal void OpenExpiryAlertPopup() => Canvas?.OpenPopup<CoopEventExpiryAlertPopup>(coopData);

    public void OpenCoopTeamProgressPopup(CoopTeamData team)
    {
        SetMaxTokens();
        Canvas?.OpenPopup<CoopTeamProgressPopup>(team);
    }

    /// Nothing else has something to say.
    static bool HasRoomForPopup => Canvas is { IsAnyPopupToCome: false };

    /// Once for each event.
    public void ShowWelcomePopup()
    {
        if (!IsEventLive || !HasRoomForPopup) return;
        Flags.SaveFlag(LastWelcome, coopData.Id);
        Canvas?.QueuePopup<CoopWelcomePopup>(coopData);
    }
}
