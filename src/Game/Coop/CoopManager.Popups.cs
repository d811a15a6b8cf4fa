using Tollmere.Transactions;

namespace Hollyrest;

public partial class CoopManager
{
    public static void OpenCoopInfoPopup() => CanvasManager.Instance?.OpenPopup<CoopInfoPopup>();
    public static void OpenGrandPrizeInfoPopup() => CanvasManager.Instance?.OpenPopup<CoopGrandPrizeInfoPopup>();
    public static void OpenCoopLevelUpPopUp(CoopTeamData team) => CanvasManager.Instance?.OpenPopup<CoopLevelUpPopup>(team);
    public static void OpenTeamProgressRewardPopup(CoopTeamData team) => CanvasManager.Instance?.OpenPopup<CoopTeamProgressRewardPopup>(team);
    public static void OpenCoopEventEndedPopup(LineItem given) => CanvasManager.Instance?.OpenPopup<CoopEventEndedPopup>(given);

    public void OpenGrandPrizeClaimPopup() =>
        CanvasManager.Instance?.QueuePopup<CoopGrandPrizeClaimPopup>(onOpen: _ => Flags.SaveFlag(LastPrize, coopData.Id));

    internal void OpenExpiryAlertPopup() => CanvasManager.Instance?.OpenPopup<CoopEventExpiryAlertPopup>(coopData);

    public void OpenCoopTeamProgressPopup(CoopTeamData team)
    {
        SetMaxTokens();
        CanvasManager.Instance?.OpenPopup<CoopTeamProgressPopup>(team);
    }

    /// Queues the welcome popup. The flag keeps it from being queued again for the same event.
    public void ShowWelcomePopup()
    {
        if (!IsEventLive) return;
        Flags.SaveFlag(LastWelcome, coopData.Id);
        CanvasManager.Instance?.QueuePopup<CoopWelcomePopup>(coopData, isStillDue: () => IsEventLive);
    }
}
