using ProtoBuf;

namespace Kinloft.Common;

/// Gathers how one game went for each of its players.
public class GameStats
{
    public Dictionary<int, PlayerSingleGameStats> PlayerGameStats { get; set; } = [];

    public void AddWinner(int userId, long score) => Add(new(userId) { Winner = true, Score = score });

    public void AddLooser(int userId, int score) => Add(new(userId) { Looser = true, Score = score });

    public void AddTie(int userId, int score) => Add(new(userId) { Tie = true, Score = score });

    public void AddResigned(int userId) => Add(new(userId) { Resigned = true });

    public void SetUserCompletedGame(int userId) => GetStatsForPlayer(userId).GameCompleted = true;

    public void Accumulate(int userId, string statisticsName, List<int> scores) =>
        GetStatsForPlayer(userId).AccumulationStats[statisticsName] = scores;

    public void Count(int userId, string name, int count) => GetStatsForPlayer(userId).CountStats[name] = count;

    public PlayerSingleGameStats GetStatsForPlayer(int userId) =>
        PlayerGameStats.GetValueOrDefault(userId) ?? throw new InvalidOperationException("You must Add a player first");

    void Add(PlayerSingleGameStats stats)
    {
        if (!PlayerGameStats.TryAdd(stats.User, stats)) throw new InvalidOperationException("A player with that id has been already added");
    }
}

[ProtoContract]
public class PlayerSingleGameStats(int user)
{
    PlayerSingleGameStats() : this(0) { }

    [ProtoMember(1)] public int User { get; set; } = user;
    [ProtoMember(2)] public bool Winner { get; set; }
    [ProtoMember(3)] public bool Looser { get; set; }
    [ProtoMember(4)] public bool Resigned { get; set; }
    [ProtoMember(5)] public long Score { get; set; }
    [ProtoMember(6)] public bool GameCompleted { get; set; }
    [ProtoMember(7)] public bool Tie { get; set; }
    [ProtoMember(8)] public Dictionary<string, List<int>> AccumulationStats { get; set; } = [];
    [ProtoMember(9)] public Dictionary<string, int> CountStats { get; set; } = [];
}
