namespace Hollyrest;

/// What others ask of the player's achievements.
public interface IAchievements
{
    List<AchievementItemData> GetAllAchievements();

    /// Those that are shown, in their order.
    List<AchievementItemData> GetVisibleAchievements();

    bool HasUserClaimedAny();
}
