namespace Benchmarks.Design;

/// The longest frame in which an item is placed, compared with a usual one of the garden.
sealed class PlacedItems : IMeasure
{
    public string Name => "placing";
    public double Limit => 2;

    public double Ratio()
    {
        using var game = new LocalGame();
        var slot = LocalGame.Design.SceneData.Spawners[0];
        var items = LocalGame.Manager.GetFittingItems(slot);
        LocalGame.Manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        return LocalGame.MeasureLongestFrame(round => LocalGame.Manager.SelectItem(slot, items[round % items.Count], logUndo: true));
    }
}
