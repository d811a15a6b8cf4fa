namespace Kinloft.Common.Loot;

public interface ISyncLootService
{
    LootResult GenerateLoot(LootGenerator? root, Dictionary<string, object?>? parameters, LootGenerationOptions? options);
    LootResult<T> GenerateSpecificLoot<T>(LootGenerator? root, Dictionary<string, object?>? parameters, LootGenerationOptions? options) where T : ChosenLoot;
    void ConsumeChosenLoot<T>(LootGenerator? root, LootResult<T> lootResult) where T : ChosenLoot;
}

public interface ILootService : ISyncLootService
{
    IEnumerable<ChosenLoot> GetPossibleLoot(LootGenerator? root);
    List<T> GetSpecificPossibleLoot<T>(LootGenerator? root) where T : ChosenLoot;
}
