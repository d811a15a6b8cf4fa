using ProtoBuf;

namespace Kinloft.Client.Services;

/// Commodities that the player has spent in a game, and of which the server doesn't know yet.
[ProtoContract]
public class LocalGameCommodityDeductions
{
    /// By game, then by commodity key.
    public Dictionary<string, Dictionary<string, int>> CommodityDeductions { get; set; } = [];

    public void Add(string gameId, string commodityKey, int quantity)
    {
        if (!CommodityDeductions.TryGetValue(gameId, out var game)) CommodityDeductions[gameId] = game = [];
        game[commodityKey] = checked(game.GetValueOrDefault(commodityKey) + quantity);
    }

    public void Remove(string gameId) => CommodityDeductions.Remove(gameId);
    public void RemoveAll() => CommodityDeductions.Clear();
    public Dictionary<string, int>? Get(string gameId) => CommodityDeductions.GetValueOrDefault(gameId);

    // Protobuf doesn't support nested maps.
    [ProtoMember(1, OverwriteList = true)]
    GameDeductions[] Games
    {
        get => [.. CommodityDeductions.Select(game => new GameDeductions { GameId = game.Key, Quantities = game.Value })];
        set => CommodityDeductions = value.ToDictionary(game => game.GameId, game => game.Quantities);
    }

    [ProtoContract]
    class GameDeductions
    {
        [ProtoMember(1)] public string GameId { get; set; } = null!;
        [ProtoMember(2)] public Dictionary<string, int> Quantities { get; set; } = [];
    }
}
