namespace Hollyrest;

/// Read access to the player's achievements for the progress toasts; tests replace it.
public interface IAchievements
{
    List<AchievementItemData> GetAllAchievements();

    List<AchievementItemData> GetVisibleAchievements();

    bool HasUserClaimedAny();
}
