using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// A co-op event, which friends play in teams of two: its content data, and the player's progress from the server.
public sealed class CoopData
{
    List<CoopTeamData?>? teams;

    public int MaxCount { get; } = 3;

    public CoopProgressDto? ProgressDto { get; private set; }
    public CoopCMSData? CMSData { get; private set; }
    public CurrencyData? CurrencyData { get; private set; }

    public int Id => CMSData?.Id ?? 0;
    public long EndTime => CMSData?.End ?? 0;
    public string CurrencyIcon => CurrencyData?.SpriteIcon ?? "";

    public bool IsValid => CMSData is { Enabled: true } && ProgressDto is not null;
    public bool IsEnded => EndTime < Time.Now;

    // ---- teams by slot; null for an empty slot ----

    public IReadOnlyList<CoopTeamData?> Teams => teams ?? [];
    public IEnumerable<CoopTeamData> ActiveTeams => Teams.OfType<CoopTeamData>();
    public CoopTeamData? this[int slot] => Teams.ElementAtOrDefault(slot);
    public CoopTeamData? this[string? teamId] => ActiveTeams.FirstOrDefault(team => team.Id == teamId);

    public int TeamCount => ActiveTeams.Count();
    public bool HasAnyTeams => TeamCount > 0;
    public bool TeamsAreFull => TeamCount == MaxCount;
    public bool HasPartner(int userId) => ActiveTeams.Any(team => team.MyPartnerProfile?.UserId == userId);

    public bool HasAnyProgress => ActiveTeams.Any(static team => team.Progress > 0);
    public bool HasAnyMyProgress => ActiveTeams.Any(static team => team.MyUser?.Progress > 0);
    public bool HasAnyPartnerProgress => ActiveTeams.Any(static team => team.PartnerUser?.Progress > 0);
    public bool IsAnyTeamClaimable => ActiveTeams.Any(static team => team.IsClaimable);

    public bool IsCompleted => TeamsAreFull && ActiveTeams.All(static team => team.IsCompleted);
    public bool IsGrandPrizeClaimable => ProgressDto?.IsGrandPrizeClaimable == true;
    public bool IsGrandPrizeClaimed => ProgressDto?.IsGrandPrizeClaimed == true;

    /// The rewards of every team level, and the grand prize.
    public List<LineItem> AllRewards
    {
        get
        {
            if (CMSData is not { } row) return [];
            var tracks = row.RewardTracks.Select(static id => GlobalData.GameData?.RewardTracks[id]).OfType<RewardTrackCMSData>();
            return [.. tracks.SelectMany(static track => track.Rewards).SelectMany(static step => step), .. row.GrandPrize];
        }
    }

    // ---- updates ----

    public void Set(CoopProgressDto? progress)
    {
        if (progress is null) return;
        ProgressDto = progress;
        progress.Teams ??= [];
        teams ??= [.. Enumerable.Repeat<CoopTeamData?>(null, MaxCount)];
        for (int slot = 0; slot < MaxCount; slot++)
            if (progress.Teams.ElementAtOrDefault(slot) is { Id: not null, Members: not null } team) (teams[slot] ??= new()).Set(team);
            else teams[slot] = null;
    }

    public void Set(CoopCMSData? row)
    {
        if (row is null) return;
        CMSData = row;
        if (teams is null) return;
        CurrencyData = new LineItem(Table.Currency, row.CurrencyId, 1).GetCurrency();
        for (int slot = 0; slot < MaxCount; slot++) teams[slot]?.Set(row, slot);
    }

    public void Clear() => (CMSData, ProgressDto) = (null, null);

    public override string ToString()
    {
        string isClaimable = IsGrandPrizeClaimable ? "true" : "false", isClaimed = IsGrandPrizeClaimed ? "true" : "false";
        return $$"""
            {{CMSData}}
            {"Teams":[{{string.Join(',', Teams)}}],"IsGrandPrizeClaimable":{{isClaimable}},"IsGrandPrizeClaimed":{{isClaimed}}}
            """;
    }
}
