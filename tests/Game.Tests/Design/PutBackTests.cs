using Hollyrest;
using Stage;

public class PutBackTests : DesignTest
{
    [Fact]
    public void What_was_put_back_comes_again_as_one_step_and_takes_no_later_one_away()
    {
        TakenItem? taken = null;
        Manager.Listen(DesignEvent.OnItemTakenAway, one => taken = (TakenItem)one!);
        Own(Daisy);
        Own(Rose);
        Enter();
        Choose(0, Daisy);
        Manager.SelectSpawner(Spawners[0], doubleTap: true, logUndo: true);
        taken!.PutBack();
        Choose(1, Rose);
        var steps = Design.UndoController;
        for (int i = 0; i < 3; i++) steps.Undo();
        Assert.Equal(0, Design.EntryData.Items[0]);
        for (int i = 0; i < 3; i++) steps.Redo();
        Assert.Equal((Daisy, Rose), (Design.EntryData.Items[0], Design.EntryData.Items[1]));
    }
}
