namespace Hollyrest;

/// Creates the in-memory table of grown plants whenever new content is loaded. The nursery fills it.
public class InMemoryDatabaseManager : Component
{
    public override void OnCreate() => this.Listen(GameEvent.OnGameDataChanged, data =>
    {
        if (data is not GameData fresh) return;
        fresh.InMemoryItemData.CreateDatabase($"nurtureUnlockedCount INTEGER default 0, nurtureRarityId INTEGER default 0", "items");
        fresh.InMemoryItemData.AttachGameData(fresh);
    });
}
