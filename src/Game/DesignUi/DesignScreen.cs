namespace Hollyrest;

/// Where the player designs a garden for a challenge.
public class DesignScreen : Panel, IPointerClick
{
    readonly Label slot = null!, item = null!;
    readonly Button undo = null!, redo = null!;

    DesignData? design;

    /// 0 while there is no design.
    public int CurrentChallengeId => design?.ChallengeData.Id ?? 0;

    static DesignManager Manager => Engine.Get<DesignManager>()!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        design.OnChanged += SetDirty;
        EventManager.Invoke(DesignEvent.OnChallengeEntered);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (design is null) return;
        slot.Text = design.SelectedSpawner?.Name["Spawner_".Length..].Split('_')[0] ?? design.Name;
        item.Text = design.SelectedItem?.Name ?? "–";
        (undo.Interactable, redo.Interactable) = (design.UndoController.CanUndo, design.UndoController.CanRedo);
    }

    public void OnPointerClick(PointerEvent e)
    {
        var pressed = Collider.First(design!.SceneData.Camera.RayThrough(e.Position))?.Object.Above<Spawner>();
        EventManager.Invoke(DesignEvent.OnSpawnerPressed, pressed?.GroupController ?? pressed);
    }

    public void OnSlot() => Manager.SelectSpawner(design!.SceneData.Spawners[(design.SpawnerIndex + 1) % design.SceneData.Spawners.Count], doubleTap: false, logUndo: true);

    public void OnItem()
    {
        if (design!.SelectedSpawner is { } spawner && Manager.GetFitting(spawner) is { Count: > 0 } items) Manager.SelectItem(spawner, items[(items.FindIndex(one => one == design.SelectedItem) + 1) % items.Count], logUndo: true);
    }

    public void OnUndo() => design!.UndoController.Undo();
    public void OnRedo() => design!.UndoController.Redo();

    public override void Close()
    {
        design?.OnChanged -= SetDirty;
        EventManager.Invoke(AudioEvent.OnSceneExited);
        EventManager.Invoke(SceneEvent.OnSceneExited);
        Manager.DestroyScene();
    }
}
