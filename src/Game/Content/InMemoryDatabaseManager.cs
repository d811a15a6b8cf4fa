namespace Hollyrest;

/// Gives new content its table of what the player has grown; the nursery fills it.
public class InMemoryDatabaseManager : Component
{
    public override void OnCreate() => this.Listen(GameEvent.OnGameDataChanged, data =>
    {
        if (data is not GameData fresh) return;
        fresh.InMemoryItemData.CreateDatabase($"nurtureUnlockedCount INTEGER default 0, nurtureRarityId INTEGER default 0", "items");
        fresh.InMemoryItemData.AttachGameData(fresh);
    });
}
