using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

// For developers. A number in the menu's field chooses the team.
public partial class CoopManager
{
    const string Folder = "Tests/Coop";
    const int Step = 10, PartnerStep = 3;

    static readonly LineItem someCoins = new(Table.Currency, Currency.Coins, 100);

    static int SlotIndex => Math.Clamp(DebugMenu.InputInt, 0, 2);
    CoopTeamData? DebugTeam => coopData[SlotIndex];
    CoopTeamData? FirstTeam => coopData.ActiveTeams.FirstOrDefault();

    void AddTools()
    {
        Add("Refresh Progress", async () => { await FetchProgress(); Log.LogError(coopData.ToString()); });
        Add("Reset Progress", ResetTeam);
        Add("Reset Grand Prize", async () => Show((await CoopServices.DebugResetGrandPrize()).Data));
        Add("Add Progress", () => { if (DebugTeam is { } team) _ = AddProgressToTeam(team, 1); });
        Add("Claim Team Reward", () => { if (DebugTeam is { } team) _ = ClaimTeamReward(team); });
        Add("Invite Friend", () => _ = InviteFriend(DebugMenu.InputInt, GlobalData.UserId, $"{PartnershipSources.unknown}", 0, false));
        Add("Accept Invitation", () => _ = AcceptInvitation(DebugMenu.InputInt));
        Add("Debug Invite", async () => Show((await CoopServices.DebugInvite()).Data));
        Add("Get Team Ids", () => { foreach (var team in coopData.ActiveTeams) Output.Info(team.Id); });
        Add("Drop Team", () => _ = DropTeam(SlotIndex));
        Add("Drop All Teams", async () => { for (int slot = 0; slot < coopData.MaxCount; slot++) await DropTeam(slot); });
        Add("Drop All Invites", async () => Output.Info($"DebugDropAllInvites success: {(await CoopServices.DebugDropAllInvites()).IsSuccess}"));
        Add("Trigger Fake CoopEvent Ended", () =>
        {
            if (!IsVisible) return;
            OpenCoopEventEndedPopup(someCoins);
            EventManager.Invoke(GameEvent.OnCoopEventEnded, coopData.Id);
        });
        Add("Print Coop CMS Data", () => { if (IsVisible) Output.Info($"{coopData.CMSData}"); });
        Add("Reset Event Ended Flag", async () => { await CoopServices.DebugResetEventEndedFlag(); endedId = 0; });
        Add($"+{Step} Tokens", static () => GiveTokens(Step));
        Add($"-{Step} Tokens", static () => GiveTokens(-Step));
        Add("Partner Adds Progress", () => { if (DebugTeam is { PartnerUser: { } partner } team) Handle(new CoopProgressEvent { TeamId = team.Id, UserId = partner.ProfileData.UserId, Amount = PartnerStep }); });
        AddPopups();
        DebugMenu.AddCommand("fair", Prepare);
    }

    /// Whatever it takes to look at an event: `fair 40` gives the player the level, partners, and so many tokens.
    async void Prepare(string? tokens)
    {
        Engine.Get<UserLevelManager>()?.HandleExpChange((await UserServices.SetLevel(Math.Max(MinLevel, GlobalData.Level))).Data);
        for (int slot = 0; slot < coopData.MaxCount; slot++) await CoopServices.DebugInvite();
        if (int.TryParse(tokens, out int count)) GiveTokens(count);
        if (Engine.Get<UserManager>() is { } user) await user.CatchUp();
        await FetchProgress();
    }

    void AddPopups()
    {
        Add("Popup/Invite Users Popup", static () => Canvas?.OpenPopup<CoopInviteUsersPopup>());
        Add("Popup/Level Up Popup", () => { if (coopData[0] is { } team) OpenCoopLevelUpPopUp(team); });
        Add("Popup/Event Ended Popup", () => OpenCoopEventEndedPopup(someCoins));
        Add("Popup/Welcome Popup", () => Canvas?.OpenPopup<CoopWelcomePopup>(coopData));
        Add("Popup/Grand Prize Info Popup", OpenGrandPrizeInfoPopup);
        Add("Popup/Info Popup", OpenCoopInfoPopup);
        Add("Popup/Grand Prize Claim Popup", static () => Canvas?.OpenPopup<CoopGrandPrizeClaimPopup>());
        Add("Popup/Invite Received Popup", async () =>
        {
            if (await FetchInviteUserList() is [{ Profile.Id: var somebody }, ..]) AddPushInvite(new(somebody, []));
        });
        Add("Popup/Event Expiry Alert Popup", OpenExpiryAlertPopup);
        Add("Popup/Team Progress Popup", () => { if (FirstTeam is { } team) OpenCoopTeamProgressPopup(team); });
        Add("Popup/Team Progress Reward Popup", () => { if (FirstTeam is { } team) OpenTeamProgressRewardPopup(team); });
    }

    static void Add(string name, Action action) => DebugMenu.AddButton($"{Folder}/{name}", action);

    void Show(CoopProgressDto? progress)
    {
        SetCoopData(progress);
        TellChange();
    }

    static void GiveTokens(int count) => DebugMenu.Do($"server give {GlobalData.UserId} {Table.Currency}_{Currency.CoopToken1} {count}");

    async void ResetTeam()
    {
        if (DebugTeam is not { } team) return;
        var answer = await CoopServices.DebugSetTeamProgress(team.Id, 0, resetRewards: true, dropTeam: false);
        if (answer is { IsSuccess: true, Data: { } reset }) team.Set(reset);
        else HandleError(answer.Error);
        TellChange();
    }

    async Task DropTeam(int slot)
    {
        if (coopData[slot] is not { } team) return;
        await CoopServices.DebugSetTeamProgress(team.Id, 0, resetRewards: false, dropTeam: true);
        await FetchProgress();
    }
}
