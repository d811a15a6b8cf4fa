namespace Hollyrest;

/// Events while a garden is being designed. The numeric values are fixed.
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
    /// Raised once the design view shows the design of the entered challenge.
    OnChallengeEntered,
    OnChallengeCompleted,
    OnFinishUnmetRequirements = 21,
    OnPlayEntryAnimationCompleted,
    OnMaxBorrowedReached,
    OnDebugLoadItem = 25,
    OnCloseChallengeBundle,
    OnDesignSubmitted,
    OnSpawnerAnimationComplete,
    /// Raised after an undo or a redo.
    OnUndoOrRedo,
}
