namespace Hollyrest;

/// Above the garden: the way back, which icons show, undo and redo, and what there is to spend.
public class DesignHeader : Layout
{
    readonly Layout? userLevelButtonHolder, backButton, visibilityIconParent, undoRedoGroup, currencyButtonHolder, loginHeader;

    public IconViewState CurrentViewState { get; private set; }

    /// What the tutorial leaves of it.
    public void SetNUFButtonStates(bool enablePlayerLevel, bool enableBackButton, bool enableVisibilityButton, bool enableUndoRedoButton, bool enableCurrencyButton, bool nufLoginHeader)
    {
        userLevelButtonHolder?.Object.ActiveSelf = enablePlayerLevel;
        backButton?.Object.ActiveSelf = enableBackButton;
        visibilityIconParent?.Object.ActiveSelf = enableVisibilityButton;
        undoRedoGroup?.Object.ActiveSelf = enableUndoRedoButton;
        currencyButtonHolder?.Object.ActiveSelf = enableCurrencyButton;
        loginHeader?.Object.ActiveSelf = nufLoginHeader;
    }
}
