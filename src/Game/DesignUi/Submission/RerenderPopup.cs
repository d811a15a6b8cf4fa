namespace Hollyrest;

/// Asks whether the picture of a garden shall be taken anew. Takes the entry's id.
public class RerenderPopup : Panel
{
    readonly Checkbox checkbox = null!;
    readonly Button acceptButton = null!;
    readonly Label acceptLabel = null!;

    string? entryId;
    IReadOnlyList<Shadow>? shadows;

    public override void OnCreate() => checkbox.OnPressedAction += UpdateButton;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref entryId);
        checkbox.Set(false);
        UpdateButton(false);
    }

    void UpdateButton(bool isTicked)
    {
        var ground = acceptButton.Object.Get<Box>()!;
        shadows ??= ground.Shadows;
        acceptButton.Interactable = isTicked;
        (ground.Gradient, ground.Shadows) = isTicked ? (Styles.Get<Gradient>("loudLeaf"), shadows) : (null, []);
        ground.Color = Styles.Get<Color>(isTicked ? "white" : "faint");
        acceptLabel.Color = Styles.Get<Color>(isTicked ? "white" : "off");
    }

    public void OnSubmitPressed()
    {
        if (entryId is not null && Engine.Get<ChallengeManager>()?.RerenderEntry(entryId) is { } rendering)
            Engine.Get<PendingBlockManager>()?.BlockWhile(() => !rendering.IsCompleted);
        base.OnClosePressed();
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(GameEvent.OnRerender);
    }
}
