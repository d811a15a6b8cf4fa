namespace Hollyrest;

/// Undo history of a design. A new step discards the steps that were undone.
public sealed class UndoController
{
    public sealed record Step(Action Undo, Action Redo);

    readonly List<Step> steps = [];

    /// Number of steps that can be undone; those behind it can be redone.
    int index;

    public bool CanUndo => index > 0;
    public bool CanRedo => index < steps.Count;

    public void LogUndo(Step step)
    {
        steps.RemoveRange(index, steps.Count - index);
        steps.Add(step);
        index++;
    }

    public void Undo()
    {
        if (CanUndo) steps[--index].Undo();
    }

    public void Redo()
    {
        if (CanRedo) steps[index++].Redo();
    }

    public void Clear()
    {
        steps.Clear();
        index = 0;
    }
}
