using Tollmere.Transactions;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// A team of two players: its members, its progress, and how much of that progress the player has already seen.
public sealed class CoopTeamData
{
    const string FileName = "CoopTeamData";

    CoopTeamDto dto = new();
    List<CoopUserProgressData> members = [];
    List<int> imageIds = [];
    List<Color> colors = [];

    public string Id => dto.Id ?? "";
    public string GoalName { get; private set; } = "";

    /// Image ids by level; the first one shows the goal before level 1.
    public IReadOnlyList<int> ImageIds => imageIds;
    public Color MainColor => colors.ElementAtOrDefault(0) is { A: > 0 } own ? own : GameConstants.Colors.EnabledGreen;
    public Color LightColor => colors.ElementAtOrDefault(1) is { A: > 0 } own ? own : MainColor;

    // ---- progress ----

    public RewardTrackData RewardTrack { get; } = new();

    public int Level => RewardTrack.NextRewardIndex;
    public int MaxLevel => RewardTrack.Count;
    public int Progress => RewardTrack.Progress;
    public float ProgressPercent => RewardTrack.GetPercentToNext(Progress);
    public bool IsCompleted => RewardTrack.IsCompleted;

    public bool IsClaimable => RewardTrack.IsClaimable;
    public List<LineItem>? NextRewards => IsCompleted ? null : RewardTrack.GetRewards(Level);
    public int CurrentImageId => imageIds.Count == 0 ? 0 : imageIds[Math.Min(Level, imageIds.Count - 1)];

    // ---- members ----

    public IReadOnlyList<CoopUserProgressData> Members => members;
    public CoopUserProgressData? MyUser => members.ElementAtOrDefault(0);
    public CoopUserProgressData? PartnerUser => members.ElementAtOrDefault(1);
    public ProfileData? MyUserProfile => MyUser?.ProfileData;
    public ProfileData? MyPartnerProfile => PartnerUser?.ProfileData;

    static bool IsMyUser(CoopUserDto member) => member.Profile?.Id == GlobalData.UserId;

    // ---- updates from the server ----

    public void Set(CoopTeamDto team)
    {
        dto = team;
        members = [.. (team.Members ??= []).OrderByDescending(IsMyUser).Select(static member => new CoopUserProgressData(member))];
        RewardTrack.Set(MyUser?.ProgressData.Progress);
        LoadLastProgress();
    }

    public void Set(CoopCMSData row, int slot)
    {
        imageIds = row.GoalImages.ElementAtOrDefault(slot) ?? [];
        colors = row.TeamColors.ElementAtOrDefault(slot) ?? [];
        GoalName = row.GoalName ?? "";
        RewardTrack.Set(GlobalData.GameData?.RewardTracks[row.RewardTracks.ElementAtOrDefault(slot)]);
    }

    /// Merges a response. Responses can arrive out of order, and tokens and levels never decrease, so the larger values win.
    public void Update(CoopTeamDto answer)
    {
        foreach (var told in answer.Members ?? [])
        {
            if (members.Find(member => member.ProgressData.Profile?.Id == told.Profile?.Id)?.ProgressData is not { } known) continue;
            told.IndividualProgress = Math.Max(told.IndividualProgress, known.IndividualProgress);
            told.Progress?.NextReward = Math.Max(told.Progress.NextReward, known.Progress?.NextReward ?? 0);
        }
        Set(answer);
        SumMemberProgress();
    }

    /// Applies a push event about a member's tokens. The team's progress is the sum of what its members have added.
    public void AddProgress(CoopProgressEvent added)
    {
        if (members.Find(member => member.ProgressData.Profile?.Id == added.UserId) is not { } giver) return;
        giver.Add(added);
        SumMemberProgress();
    }

    void SumMemberProgress()
    {
        int sum = members.Sum(static member => member.Progress);
        foreach (var member in members) member.ProgressData.Progress?.Progress = sum;
    }

    // ---- progress that the player has already seen; a new team starts with its current values ----

    public int LastMyProgressPopup { get; private set; }
    public int LastPartnerProgressPopup { get; private set; }
    public int LastPartnerProgressFeed { get; private set; }

    public bool HasPendingMyPopupTokens => MyUser is { } me && LastMyProgressPopup != me.Progress;
    public bool HasPendingPartnerPopupTokens => PartnerUser is { } partner && LastPartnerProgressPopup != partner.Progress;

    public string TeamKeyFeed => $"LastProgressFeed_{Id}";
    public string TeamKeyPopup => $"LastProgressPopup_{Id}";
    public string MyTeamKeyPopup => $"MyLastProgressPopup_{Id}";

    int MyProgress => MyUser?.Progress ?? 0;
    int PartnerProgress => PartnerUser?.Progress ?? 0;

    public void LoadLastProgress()
    {
        LastMyProgressPopup = LocalStorage.GetFlag(FileName, MyTeamKeyPopup, MyProgress);
        LastPartnerProgressFeed = Load(TeamKeyFeed);
        LastPartnerProgressPopup = Load(TeamKeyPopup);
    }

    /// Reads the partner's progress that the player saw last. The first call saves the current value as the baseline for what is new later.
    int Load(string key)
    {
        if (Id.Length > 0 && PartnerUser is not null && !LocalStorage.FlagExists(FileName, key)) LocalStorage.SaveFlag(FileName, key, PartnerProgress);
        return LocalStorage.GetFlag(FileName, key, PartnerProgress);
    }

    public void SaveLastProgressFeed() => LocalStorage.SaveFlag(FileName, TeamKeyFeed, LastPartnerProgressFeed = PartnerProgress);

    public void SaveLastProgressPopup()
    {
        (LastPartnerProgressPopup, LastMyProgressPopup) = (PartnerProgress, MyProgress);
        LocalStorage.SaveFlag(FileName, MyTeamKeyPopup, LastMyProgressPopup);
        LocalStorage.SaveFlag(FileName, TeamKeyPopup, LastPartnerProgressPopup);
    }

    public override string ToString()
    {
        string partner = $"{MyPartnerProfile?.UserId} {MyPartnerProfile?.Name}", theirs = $"{PartnerUser?.Progress}", mine = $"{MyUser?.Progress}";
        return $$"""{"id":"{{Id}}","partner":"{{partner}}","partner progress":"{{theirs}}","my progress":"{{mine}}","progress":"{{Progress}}"}""";
    }
}
