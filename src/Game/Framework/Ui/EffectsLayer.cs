namespace Hollyrest;

/// Where the effects over the game stand: coins that fly up, toasters, results.
public class EffectsLayer : Component
{
    public readonly SceneObject EffectsLayerController = null!, CurrencyRewardController = null!, ResultsAnimation = null!, StarScoreAnimationController = null!;
    public readonly SceneObject ProgressToasterController = null!, TitleAchievementAnimationController = null!, DropdownCurrencyButtonController = null!;

    /// Holds what flies up.
    public readonly SceneObject FlyUpInstanceContainer = null!;

    /// Holds what is raised above the screens for a moment.
    public readonly SceneObject RaisedObjects = null!;
}
