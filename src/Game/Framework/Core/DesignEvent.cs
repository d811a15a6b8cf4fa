namespace Hollyrest;

/// What happens while a garden is designed. Each keeps its number.
public enum DesignEvent
{
    OnItemPressed,
    OnSpawnerPressed,
    OnItemLoaded,
    OnViewPressed = 5,
    OnMaxPreviewsReached,
    OnLockedItemPressed,
    OnIconVisibilityChanged,
    OnNoItems,
    OnFilterNotApplicable,
    OnNoSearchResults,
    OnSpawnerFilterRemoved,
    OnRequirementPressed,
    OnShowHint,
    OnItemPurchase,
    OnUpdateReflections,
    OnStartReflectionsUpdates,
    /// The design view has the design of the challenge that is being entered.
    OnChallengeEntered,
    OnChallengeCompleted,
    OnFinishUnmetRequirements = 21,
    OnPlayEntryAnimationCompleted,
    OnMaxBorrowedReached,
    OnDebugLoadItem = 25,
    OnCloseChallengeBundle,
    OnDesignSubmitted,
    OnSpawnerAnimationComplete,
    /// One step of the design was undone or done again.
    OnStepped,
}
