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
    public void OpenGrandPrizeClaimPopup()
    {
        if (CanvasManager.Instance?.HasOpenPopupOfType<CoopLevelUpPopup>() == false)
            CanvasManager.Instance.GetOpenPopupOfType<CoopTeamProgressPopup>()?.MakeRoom();
        CanvasManager.Instance?.QueuePopup<CoopGrandPrizeClaimPopup>(onOpen: _ => Flags.SaveFlag(LastPrize, coopData.Id));
    }

    /// What came for the tokens that were left, until the player has read of it, if only after the next start.
    LineItem? Untold
    {
        get => Flags.GetFlag(UntoldGift, "") is { Length: > 0 } gift ? new(gift, Flags.GetFlag(UntoldCount, 0L)) : null;
        set
        {
            Flags.SaveFlag(UntoldCount, value?.c ?? 0);
            Flags.SaveFlag(UntoldGift, value?.Key ?? "");
        }
    }

    public void OpenCoopEventEndedPopup(LineItem given)
    {
        Untold = given;
        TellEnd();
    }

    /// Whoever is adding tokens hears at once why there is no more to add. Others don't while something else has opened.
    void TellEnd()
    {
        if (Untold is not { } given || CanvasManager.Instance is not { } canvas) return;
        if (canvas.IsTopPopup<CoopTeamProgressPopup>()) canvas.OpenPopup<CoopEventEndedPopup>(given, _ => Untold = null);
        else if (HasRoomForPopup) canvas.QueuePopup<CoopEventEndedPopup>(given, _ => Untold = null);
    }

    internal void OpenExpiryAlertPopup() => CanvasManager.Instance?.OpenPopup<CoopEventExpiryAlertPopup>(coopData);

    public void OpenCoopTeamProgressPopup(CoopTeamData team)
    {
        SetMaxTokens();
        CanvasManager.Instance?.OpenPopup<CoopTeamProgressPopup>(team);
    }

    /// Nothing else has something to say.
    static bool HasRoomForPopup => CanvasManager.Instance is { IsAnyPopupToCome: false };

    /// What a garden or a round of votes has brought may still fly on the feed.
    static Wait UntilLanded => Wait.While(static () => IsOnFeed && Attention.IsTaken);

    /// The player is about to be greeted, or to read how an event has ended that he has played.
    public bool HasNews => IsWelcomeDue || Untold is not null || IsInEndedGracePeriod && coopData.HasAnyTeams && LastPlayedEventId != coopData.Id;

    /// Once for each event, unless the player has found his way into it before. In its last minutes he only reads how many there are.
    bool IsWelcomeDue => IsEventLive && IsEventStarted && !IsEnding;

    /// On the feed, once there is room.
    public async void ShowWelcomePopup()
    {
        if (Attention.IsTaken) await UntilLanded;
        if (!this.Exists() || !IsOnFeed || !IsWelcomeDue || !HasRoomForPopup) return;
        NoteWelcome();
        CanvasManager.Instance?.QueuePopup<CoopWelcomePopup>(coopData);
    }

    void NoteWelcome() => Flags.SaveFlag(LastWelcome, coopData.Id);
}
