using Hollyrest;
using Stage;

/// A test with the item picker in a real garden, and the catalogue that the server publishes. The first slot is chosen.
public abstract class PickerTest : PlayingTest
{
    /// One of them is open on every day. There is enough to choose from for their first places.
    static readonly string[] gardens = ["the-blue-courtyard", "above-the-harbour"];

    protected PickerTest()
    {
        var open = Content.Challenges.SELECT(GameConstants.SQLFilters.LiveChallenges);
        Complete(Manager.TryEnterChallenge(open.First(static challenge => gardens.Contains(Path.GetFileName(challenge.Scene)))));
        Until(static () => DesignManager.IsInsideChallenge && Canvas.TopScreen!.Get<Panel>() is { IsAnimating: false });
        Panel = Canvas.TopScreen!.Below<SelectionPanel>() ?? Place();
        Choose(0);
    }

    protected SelectionPanel Panel { get; }

    protected static GameData Content => GlobalData.GameData!;
    protected static DesignManager Manager => Engine.Get<DesignManager>()!;
    protected static DesignData Design => Manager.DesignData!;

    /// Below the garden, which the test has no need to see.
    static SelectionPanel Place()
    {
        var panel = Templates.Create("SelectionPanel", Canvas.TopScreen!)!.Get<SelectionPanel>()!;
        panel.Rectangle.AnchorMax = new(1, 0.54f);
        panel.SetData(Design);
        Design.OnChanged += panel.SetDirty;
        return panel;
    }

    protected void Choose(int slot)
    {
        Manager.SelectSpawner(Design.SceneData.Spawners[slot], doubleTap: false, logUndo: true);
        Settle();
    }

    /// Until the list shows what was asked for last.
    protected void Settle()
    {
        Frames(2);
        Until(() => Panel.Object.AllBelow<PendingBlocker>().All(static blocker => !blocker.IsBlocking));
        Frames(30);
    }

    protected void Press(int tab)
    {
        Finger.Tap(Panel.Object.Below<Selector>()!.Tabs[tab]);
        Settle();
    }

    protected ItemButton Tile(int index) => Panel.Object.AllBelow<ItemButton>().First(tile => tile.Index == index);

    protected Container List => Panel.Object.AllBelow<Container>().First(static container => container.Template is ItemButton);

    /// All that the list holds, in sight or not.
    protected List<ItemData> Items
    {
        get
        {
            var list = List;
            return [.. Enumerable.Range(0, list.Count).Select(index => list[index]).OfType<ItemData>()];
        }
    }
}
