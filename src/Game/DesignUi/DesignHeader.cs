namespace Hollyrest;

/// Header of the design screen: back button, icon visibility, undo and redo, and the player's currencies. After submission, the player's level, stars and
/// season pass take the place of the buttons.
public class DesignHeader : Layout
{
    readonly SceneObject backButton = null!, visibilityIconParent = null!, undoRedoGroup = null!,
        userLevelButtonHolder = null!, seasonPassHolder = null!, currencyButtonHolder = null!, loginHeader = null!;
    readonly Button undoButton = null!, redoButton = null!;
    readonly UserLevelButton userLevelButton = null!;
    readonly CurrencyButton currencyButton = null!;
    readonly CanvasGroup currencyGroup = null!;
    readonly StarScore starScoreButton = null!;

    /// Icons of the visibility button, indexed by IconViewState.
    readonly List<ToggleAlpha> viewIcons = [];

    DesignData? design;

    public IconViewState CurrentViewState { get; private set; }

    /// Holder of the currency button, which the screen slides into the window's corner.
    public Rectangle CurrencyHolder => currencyButtonHolder.Rectangle!;

    static ProfileData? Profile => GlobalData.UserData?.Profile;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnPlayerXpChanged, () => userLevelButton.SetDataWithoutVisualChange(Level));
        this.Listen(GameEvent.OnPlayerLevelUp, () => userLevelButton.SetDataWithoutVisualChange(Level));
        this.Listen(EngineEvent.OnScreenChanged, () => userLevelButton.SetData(Level));
        // Hides the header's currencies while the drop-down ones show. Alpha is used instead of ActiveSelf, since a button that is enabled again syncs with the
        // inventory and would count rewards before they are claimed.
        this.Listen(UIEvent.OnCurrencyDropdownToggled, isThere =>
            (currencyGroup.Alpha, currencyGroup.BlocksPointer) = isThere is false ? (1, true) : (0, false));
        this.Listen(DesignEvent.OnSpawnerPressed, () =>
        {
            if (CurrentViewState == IconViewState.ShowAll) OnViewPressed();
        });
    }

    static UserLevelButtonData Level => new(Profile?.PlayerXpState);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        CurrentViewState = IconViewState.ShowUnfilled;
        for (int i = 0; i < viewIcons.Count; i++) viewIcons[i].Set(i == (int)CurrentViewState);
        userLevelButton.SetData(Level);
        SetSubmittedState(false);
        (currencyButtonHolder.ActiveSelf, loginHeader.ActiveSelf) = (true, false);
    }

    public override void Refresh()
    {
        base.Refresh();
        (undoButton.Interactable, redoButton.Interactable) = (design?.UndoController.CanUndo == true, design?.UndoController.CanRedo == true);
        currencyButton.Refresh();
    }

    public void OnBackPressed()
    {
        EventManager.Invoke(NUFEvent.BackPressed);
        InputManager.OnBackPressed();
    }

    public void OnUndoPressed() => Step(static steps => steps.Undo());
    public void OnRedoPressed() => Step(static steps => steps.Redo());

    void Step(Action<UndoController> go)
    {
        if (design is null) return;
        go(design.UndoController);
        Refresh();
        EventManager.Invoke(DesignEvent.OnUndoOrRedo);
    }

    public void OnViewPressed()
    {
        CurrentViewState = (IconViewState)(((int)CurrentViewState + 1) % viewIcons.Count);
        EventManager.Invoke(DesignEvent.OnViewPressed, CurrentViewState);
        for (int i = 0; i < viewIcons.Count; i++)
            if (i == (int)CurrentViewState) viewIcons[i].Play(true);
            else viewIcons[i].Set(false);
    }

    public void SetOnDesignSubmittedButtonStates() => SetSubmittedState(true);
    public void SetDefaultButtonStates() => SetSubmittedState(false);

    void SetSubmittedState(bool submitted)
    {
        starScoreButton.SetData(Profile?.StarScore);
        userLevelButtonHolder.ActiveSelf = starScoreButton.Object.ActiveSelf = seasonPassHolder.ActiveSelf = submitted;
        backButton.ActiveSelf = visibilityIconParent.ActiveSelf = undoRedoGroup.ActiveSelf = !submitted;
    }

    /// Lets the tutorial show or hide parts of the header.
    public void SetNUFButtonStates(bool enablePlayerLevel, bool enableBackButton, bool enableVisibilityButton,
        bool enableUndoRedoButton, bool enableCurrencyButton, bool nufLoginHeader)
    {
        userLevelButtonHolder.ActiveSelf = enablePlayerLevel;
        backButton.ActiveSelf = enableBackButton;
        visibilityIconParent.ActiveSelf = enableVisibilityButton;
        undoRedoGroup.ActiveSelf = enableUndoRedoButton;
        currencyButtonHolder.ActiveSelf = enableCurrencyButton;
        loginHeader.ActiveSelf = nufLoginHeader;
    }
}
