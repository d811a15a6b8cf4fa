namespace Hollyrest;

/// The way that a design has come, step by step. A new step takes the place of those that were undone.
public sealed class UndoController
{
    public sealed record Step(Action Undo, Action Redo);

    readonly List<Step> steps = [];

    /// So many can be undone.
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
