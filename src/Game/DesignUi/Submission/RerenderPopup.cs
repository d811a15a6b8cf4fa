namespace Hollyrest;

/// Asks whether the picture of a garden shall be taken anew. Takes the entry's id.
public class RerenderPopup : Panel
{
    readonly Checkbox checkbox = null!;
    readonly Button acceptButton = null!;

    string? entryId;

    public override void OnCreate() => checkbox.OnPressedAction += UpdateButton;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref entryId);
        checkbox.Set(false);
        UpdateButton(false);
    }

    void UpdateButton(bool isTicked) => acceptButton.Interactable = isTicked;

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
